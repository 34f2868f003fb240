import type { ShareCodeDetail } from '@/core/api/sharedThings';
import { iconOf, say } from '@service/records/records';
import { formulasOf, isReadable, simulate, tradeUpsOf } from '@service/trade/formulas/formulas';
import { shared } from '../goods/sharing';

/** Share codes of formulas and of real trade-ups. */

shared[6] = (word, visit): Partial<ShareCodeDetail> | undefined => {
  const formula = formulasOf(visit.world).get(word);
  if (!formula || !isReadable(formula, visit.user)) return undefined;
  const { outcomes } = simulate(formula.materials, visit.world);
  const Icons = outcomes.slice(0, 3).map(({ type }) => iconOf(type));
  return { ReplaceInfo: { FormulaID: word, FormulaName: formula.name, Icons } };
};

shared[7] = (word, visit) => {
  const tradeUp = tradeUpsOf(visit.world).find(({ id }) => id === word);
  return (
    tradeUp && {
      ReplaceInfo: {
        FormulaID: word,
        FormulaName: say(tradeUp.product.type.name, visit),
        Icons: [iconOf(tradeUp.product.type)],
      },
    }
  );
};
