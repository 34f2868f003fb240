import { stored } from '@/core/store';
import { makeToken } from '@service/core/tokens';
import { formulasOf, isInSquare } from '@service/trade/formulas/formulas';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { setVisibility } from './visibility';

const service = testService();

it('doesn’t undo a change whose response was lost', async () => {
  const user = service.world.userByPhone(demoPhone);
  stored.set('TokenKey', makeToken('access', user.id));
  const formula = [...formulasOf(service.world).values()].find((each) => each.owner === user && isInSquare(each))!;
  const path = 'ReplaceSimulation/UpdateFormulaIsOpen';

  // It arrives, but its response doesn't.
  service.before(path, () => {
    formula.isPublic = false;
    throw new Error('lost');
  });
  await expect(setVisibility(formula.id, false)).rejects.toThrow();
  service.before(path, undefined);
  await setVisibility(formula.id, false);
  expect(formula.isPublic).toBe(false);
  await setVisibility(formula.id, true);
  expect(formula.isPublic).toBe(true);
});
