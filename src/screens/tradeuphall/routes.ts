import { comingSoon, overlay, page, type AnyParams } from '@/core/navigation/routes';

export const tradeuphallRoutes = {
  '/TradeUPContainer': page<AnyParams>(comingSoon, { headerShown: false }),
  '/DiagnosisList': page<AnyParams>(comingSoon, { title: 'trade_up_check' }),
  '/DiagnosisGradeImage': overlay<AnyParams>(comingSoon),
  '/UserDiagnosisDetails': page<AnyParams>(comingSoon, {
    login: true,
    title: 'formula_diagnosis_title',
    headerTransparent: true,
    headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' },
    headerShadowVisible: false,
  }),
};
