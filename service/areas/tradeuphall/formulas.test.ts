import './formulas';
import '@service/trade/formulas/demo';
import { dispatch } from '@service/core/dispatch';
import { formulasOf, isInSquare } from '@service/trade/formulas/formulas';
import { demoPhone, World } from '@service/world';
import type { Page } from '@/core/contract';
import type { CollectedFormula } from '@/screens/tradeuphall/api';

const world = new World();
const user = world.userByPhone(demoPhone);
const visit = { world, user, language: '1', headers: {}, origin: '' };

test('the formula that was collected last comes first', async () => {
  const oldest = [...formulasOf(world).values()]
    .filter((formula) => isInSquare(formula) && !formula.collectors.has(user.id))
    .reduce((one, other) => (one.publishedAt! < other.publishedAt! ? one : other));
  await dispatch('main', 'GET', 'ReplaceSimulation/AddMyCollection', { formulaID: oldest.id }, visit);
  const query = { SearchValue: '', SortType: '2', GameId: '730', PageIndex: '1', PageSize: '20' };
  const answer = await dispatch('main', 'GET', 'ReplaceSimulation/MyCollectionFormulaList', query, visit);
  const { PageResult } = answer!.StatusData.ResultData as Page<CollectedFormula>;
  expect(PageResult[0]!.FormulaID).toBe(oldest.id);
});
