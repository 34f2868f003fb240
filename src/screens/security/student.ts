import { removeHtmlTags } from '@/core/helpers/html';
import type { LookUp, TextKey } from '@/core/i18n/texts';
import type { StudentCertRecord } from './api';

interface Shown {
  isGood: boolean;
  title: string;
  about: string;
  /** Only for a passed certification. */
  enrolment?: { state: string; until: string };
}

const titles: Partial<Record<number, TextKey>> = {
  0: 'yanzhengzhong',
  1: 'yanzhengchenggong',
  2: 'yanzhengshibai',
  3: 'student_expired',
};

/** Whether the certification is still being verified: its state is 0, which some servers leave out. */
export const isBeingVerified = ({ State }: Pick<StudentCertRecord, 'State'>): boolean => !State;

export const stateTitle = ({ State = 0 }: Pick<StudentCertRecord, 'State'>, t: LookUp): string => {
  const title = titles[State];
  return title ? t(title) : '';
};

/** The texts for a certification. `tip` describes its benefits. */
export function stateOf(record: StudentCertRecord, t: LookUp, tip?: { tipContent: string; IsEnabled: boolean }): Shown {
  const { State = 0, Remark, EducationState, EdgraduationState, Expected, Expectedgraduationdate } = record;
  const about: Partial<Record<number, string>> = {
    0: t('yanzhengdengdai'),
    1: tip?.IsEnabled ? removeHtmlTags(tip.tipContent) : '',
    2: Remark || t('yanzhengshibai2'),
    3: Remark || t('yanzhengyibiye'),
  };
  return {
    isGood: State === 0 || State === 1,
    title: stateTitle(record, t),
    about: about[State] ?? '',
    enrolment:
      State === 1
        ? {
            // A record may hold both fields, with a value in only one of them.
            state: t(EducationState === 1 || EdgraduationState === 1 ? 'zaiji' : 'feizaiji'),
            until: (Expected || Expectedgraduationdate || '').replaceAll('-', '.'),
          }
        : undefined,
  };
}
