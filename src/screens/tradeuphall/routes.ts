import { later, overlay, page, type AnyParams } from '@/shell/routes';

export const tradeuphallRoutes = {
  '/TradeUPContainer': page<AnyParams>(later, { headerShown: false }),
  '/DiagnosisList': page<AnyParams>(later, { title: 'trade_up_check' }),
  '/DiagnosisGradeImage': overlay<AnyParams>(later),
  '/UserDiagnosisDetails': page<AnyParams>(later, { login: true, title: 'formula_diagnosis_title', headerTransparent: true, headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' }, headerShadowVisible: false }),
};
