import { formulasOf, isInSquare } from '@service/trade/formulas/formulas';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { setVisibility } from './visibility';
import { signIn } from '@/testing/signIn';

const service = testService();

beforeEach(() => signIn(service.world.userByPhone(demoPhone).id));
const publicFormula = () => {
  const user = service.world.userByPhone(demoPhone);
  return [...formulasOf(service.world).values()].find((each) => each.owner === user && isInSquare(each))!;
};

it('doesn’t undo what was done on another phone', async () => {
  const formula = publicFormula();
  formula.isPublic = false;
  await setVisibility(formula.id, false);
  expect(formula.isPublic).toBe(false);
  formula.isPublic = true;
});

it('doesn’t undo a change whose response was lost', async () => {
  const formula = publicFormula();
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
