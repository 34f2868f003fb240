import { FormulaStatus, type OwnFormula } from '@/core/api/formulas';
import { stageOf } from './status';

test.each([
  // Servers may leave out a 0.
  [{}, 'publish'],
  [{ FormulaStatus: FormulaStatus.private }, 'publish'],
  [{ FormulaStatus: FormulaStatus.inReview }, 'withdraw'],
  [{ FormulaStatus: 99 }, undefined],
])('with %j the next step is: %s', (item, step) => expect(stageOf(item as OwnFormula)?.step).toBe(step));
