import { screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { renderScreen } from '@/testing/renderScreen';
import DiagnosisGradeImage from './DiagnosisGradeImage';

const service = testService();

test('a month without a picture says so instead of loading on', async () => {
  service.before('ReplaceDiagnosis/QueryReplaceLevelView', () => reply({ Base64: '' }));
  renderScreen(<DiagnosisGradeImage />, { params: { yearMonth: '2026-07' } });
  expect(await screen.findByText('Could not load')).toBeTruthy();
});
