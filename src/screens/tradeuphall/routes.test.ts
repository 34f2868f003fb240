import { formulasOf, isInSquare } from '@service/trade/formulas/formulas';
import { thisMonth } from '@/core/helpers/timeTexts';
import { testRoutes } from '@/testing/testRoutes';

testRoutes('tradeuphall', {
  '/TradeUPContainer': {},
  '/DiagnosisList': {},
  '/DiagnosisGradeImage': { params: () => ({ yearMonth: thisMonth() }) },
  '/UserDiagnosisDetails': { params: ({ world }) => ({ userId: world.traders[0]!.id, userName: '一只鱼' }) },
  '/RecipeDetails': {
    params: ({ world }) => ({
      FormulaID: [...formulasOf(world).values()].find(isInSquare)!.id,
      canPublishPurchase: true,
    }),
    // A formula that doesn't exist.
    closedBy: 'itself',
  },
  '/TradeUpUserPage': { params: ({ world }) => ({ userNum: world.traders[0]!.id, nickName: '一只鱼' }) },
});
