import { overlay, page } from '@/core/navigation/routes';
import type { RecipeDetailsParams, TradeUpUserPageParams } from '@/trade/formulas/params';
import type { DiagnosisListParams } from './diagnosis/DiagnosisList';
import type { GradePictureParams } from './diagnosis/DiagnosisGradeImage';
import type { UserDiagnosisParams } from './diagnosis/UserDiagnosisDetails';
import type { HallParams } from './TradeUPContainer';

const clear = { headerTransparent: true, headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' } };

export const tradeuphallRoutes = {
  '/TradeUPContainer': page<HallParams | undefined>(() => import('./TradeUPContainer'), {
    headerShown: false,
    restorable: true,
  }),
  '/DiagnosisList': page<DiagnosisListParams | undefined>(() => import('./diagnosis/DiagnosisList'), {
    title: 'trade_up_check',
    restorable: true,
  }),
  '/DiagnosisGradeImage': overlay<GradePictureParams | undefined>(() => import('./diagnosis/DiagnosisGradeImage')),
  '/UserDiagnosisDetails': page<UserDiagnosisParams>(() => import('./diagnosis/UserDiagnosisDetails'), {
    ...clear,
    login: true,
    title: 'formula_diagnosis_title',
    headerShadowVisible: false,
    restorable: true,
  }),
  '/RecipeDetails': page<RecipeDetailsParams>(() => import('./formula/RecipeDetails'), {
    title: 'recipe_details',
    restorable: true,
  }),
  '/TradeUpUserPage': page<TradeUpUserPageParams>(() => import('./user/TradeUpUserPage'), {
    ...clear,
    title: 'trade_up_main_page',
    restorable: true,
  }),
};
