import { ScrollView } from 'react-native';
import { useParams } from '@/core/navigation/router';
import type { StudentCertRecord } from './api';
import { StudentHeader, StudentState } from './StudentAuth';

export interface StudentAuthResultParams {
  result: StudentCertRecord;
}

/** A single student certification. */
export default function StudentAuthResult() {
  const { result } = useParams('/StudentAuthResult');
  return (
    <ScrollView>
      <StudentHeader />
      {result.State !== -1 && <StudentState record={result} />}
    </ScrollView>
  );
}
