import { FormulaStatus, getMyFormulas } from '@/core/api/formulas';
import type { Page } from '@/core/contract';
import {
  cancelPublishing,
  collectFormula,
  copyFormula,
  deleteFormula,
  findFormulas,
  getChangeRecords,
  getCollectedFormulas,
  getRealResults,
  getUserFormulas,
  getUserResults,
  switchVisibility,
  uncollectFormula,
  type PublishedFormula,
} from '@/screens/tradeuphall/api';
import { refuse, serve, serveSignedIn, type SignedVisit, type Visit } from '@service/core/dispatch';
import { iconOf, propertiesOf, say, yuan } from '@service/records/records';
import {
  formulasOf,
  isInSquare,
  isReadable,
  newFormula,
  priceOf,
  simulate,
  tradeUpsOf,
  type Formula,
} from '@service/trade/formulas/formulas';
import { authorRecord, formulaRow, ownFormulaRow } from '@service/trade/formulas/records';
import type { World } from '@service/world';
import { serverTime } from '@service/world/time';
import { levelOf } from '@service/world/people';
import { matchesType, matchesWords, page } from '../home/market';

/** What the hall lists, and what is done with its formulas. */

/** "07-31": rows have no room for more. */
const dayOf = (moment: number | undefined): string => (moment ? serverTime(moment).slice(5, 10) : '');

/** Deleted by their owners; whoever has collected one still finds it, as gone. */
const deletedOf = (world: World): Map<string, Formula> => world.part('deletedFormulas', () => new Map());

const paged = <Row>(
  formulas: readonly Formula[],
  at: { PageIndex: unknown; PageSize: unknown },
  row: (formula: Formula) => Row,
): Page<Row> => ({
  PageResult: page(formulas, { PageIndex: Number(at.PageIndex), PageSize: Number(at.PageSize) }).map(row),
  TotalRecord: formulas.length,
});

/** What the square and the collection show. */
function publishedRow(formula: Formula, visit: Visit): PublishedFormula {
  const { best } = simulate(formula.materials, visit.world);
  return {
    ...formulaRow(formula, visit),
    ...authorRecord(formula),
    SimulateMaxPrice: yuan(priceOf(best.type, visit.world)),
  };
}

const byTime = (one: Formula, other: Formula) =>
  (other.publishedAt ?? other.createdAt) - (one.publishedAt ?? one.createdAt);
const byHeat = (one: Formula, other: Formula) => other.hot - one.hot;

/** A word may name the formula, or what it leads to. */
function isNamed(formula: Formula, word: string | undefined, { world }: Visit): boolean {
  if (!word) return true;
  const { best } = simulate(formula.materials, world);
  return matchesWords(best.type, word, formula.name);
}

serve(findFormulas, (query, visit) => {
  const found = [...formulasOf(visit.world).values()].filter((formula) => {
    if (!isInSquare(formula)) return false;
    const { best, cost, breakEven, success } = simulate(formula.materials, visit.world);
    return (
      breakEven >= query.CapitalPreservationRate &&
      success >= query.SynthesisRate &&
      (!query.EstimatedCost || yuan(cost) <= Number(query.EstimatedCost)) &&
      (!query.Levels.length || query.Levels.includes(levelOf(formula.owner))) &&
      matchesType(best.type, { GoodsType: query.GoodsType, Property: query.Property }) &&
      isNamed(formula, query.SPName, visit)
    );
  });
  return paged(found.sort(byTime), query, (formula) => ({
    ...publishedRow(formula, visit),
    PublishTime: dayOf(formula.publishedAt),
  }));
});

serveSignedIn(getMyFormulas, (query, visit) => {
  const own = [...formulasOf(visit.world).values()]
    .filter((formula) => formula.owner === visit.user && isNamed(formula, query.SPName, visit))
    .sort(query.Type === '2' ? byHeat : (one, other) => other.createdAt - one.createdAt);
  return paged(own, query, (formula) => ownFormulaRow(formula, visit));
});

serveSignedIn(getCollectedFormulas, (query, visit) => {
  const { world, user } = visit;
  const collectedAt = ({ collectors }: Formula) => collectors.get(user.id)!;
  const collected = [...formulasOf(world).values(), ...deletedOf(world).values()]
    .filter((formula) => formula.collectors.has(user.id) && isNamed(formula, query.SearchValue, visit))
    .sort(query.SortType === '1' ? byHeat : (one, other) => collectedAt(other) - collectedAt(one));
  return paged(collected, query, (formula) => ({
    ...publishedRow(formula, visit),
    ShowTime: dayOf(collectedAt(formula)),
    FormulaListStatus: Number(!isInSquare(formula) || deletedOf(world).has(formula.id)),
  }));
});

const gone = () => refuse(3002, ['该配方不存在或已删除', 'This formula no longer exists']);

function ownFormula(id: string, { world, user }: SignedVisit): Formula {
  const formula = formulasOf(world).get(id);
  return formula?.owner === user ? formula : gone();
}

function seenFormula(id: string, { world, user }: Visit): Formula {
  const formula = formulasOf(world).get(id);
  return formula && isReadable(formula, user) ? formula : gone();
}

serveSignedIn(deleteFormula, ({ formulaID }, visit) => {
  const formula = ownFormula(formulaID, visit);
  formulasOf(visit.world).delete(formulaID);
  if (formula.collectors.size) deletedOf(visit.world).set(formulaID, formula);
  return true;
});

serveSignedIn(cancelPublishing, ({ formulaID }, visit) => {
  const formula = ownFormula(formulaID, visit);
  if (formula.status !== FormulaStatus.inReview && formula.status !== FormulaStatus.inSecondReview)
    return refuse(500, ['该配方不在审核中', 'This formula isn’t in review']);
  formula.status = FormulaStatus.withdrawn;
  return true;
});

serveSignedIn(switchVisibility, ({ formulaID }, visit) => {
  const formula = ownFormula(formulaID, visit);
  if (formula.status !== FormulaStatus.passed)
    return refuse(500, ['该配方尚未通过审核', 'This formula hasn’t passed its review']);
  formula.isPublic = !formula.isPublic;
  return true;
});

serveSignedIn(collectFormula, ({ formulaID }, visit) => {
  const formula = seenFormula(formulaID, visit);
  if (!isInSquare(formula))
    return refuse(500, ['该配方未公开，无法收藏', 'This formula isn’t public, so it can’t be a favourite']);
  if (!formula.collectors.has(visit.user.id)) formula.hot += 1;
  formula.collectors.set(visit.user.id, Date.now());
  return true;
});

serveSignedIn(uncollectFormula, ({ formulaID }, { world, user }) => {
  const formula = formulasOf(world).get(formulaID) ?? deletedOf(world).get(formulaID) ?? gone();
  return formula.collectors.delete(user.id);
});

serveSignedIn(copyFormula, ({ FormulaID, FormulaDescribe }, visit) => {
  const { materials } = seenFormula(FormulaID, visit);
  const copy = newFormula(visit.world, visit.user, FormulaDescribe, materials);
  formulasOf(visit.world).set(copy.id, copy);
  return true;
});

serve(getRealResults, ({ formulaId }, visit) => ({
  PageResult: tradeUpsOf(visit.world)
    .filter((tradeUp) => tradeUp.formulaId === formulaId)
    .slice(0, 20)
    .map(({ user, at, product, value }) => ({
      Icon: user.avatar,
      UserName: user.name,
      ReplaceTiem: serverTime(at).slice(0, 16),
      Property: propertiesOf(product.type, visit),
      RealProbability: product.chance,
      RealImg: iconOf(product.type),
      RealValue: yuan(value),
    })),
}));

serve(getChangeRecords, ({ formulaID }, visit) => {
  const { owner, changes } = seenFormula(formulaID, visit);
  return changes.map(({ at, text }) => ({
    UserProfile: owner.avatar,
    UserNickName: owner.name,
    EditRecord: `${serverTime(at).slice(0, 16)} ${say(text, visit)}`,
  }));
});

// a user's page

serve(getUserFormulas, ({ UserID, SPName, pageIndex, PageSize }, visit) => {
  const own = [...formulasOf(visit.world).values()]
    .filter((formula) => formula.owner.id === UserID && isInSquare(formula) && isNamed(formula, SPName, visit))
    .sort(byTime);
  return paged(own, { PageIndex: pageIndex, PageSize }, (formula) => ({
    ...formulaRow(formula, visit),
    FormulaListDescribe: formula.name,
    UserProfile: formula.owner.avatar,
    UserNickName: formula.owner.name,
    Hot: formula.hot,
    ShowTime: serverTime(formula.publishedAt ?? formula.createdAt).slice(0, 10),
  }));
});

serve(getUserResults, ({ userKey, searchContent, PageIndex, PageSize }, visit) => {
  const { world } = visit;
  const own = tradeUpsOf(world).filter(
    ({ user, product }) =>
      user.id === userKey && (!searchContent || matchesType(product.type, { GoodsName: searchContent })),
  );
  const rows = page(own, { PageIndex: Number(PageIndex), PageSize: Number(PageSize) });
  return {
    PageResult: rows.map(({ id, materials, product, value }) => {
      const { best } = simulate(materials, world);
      return {
        Id: id,
        SimulatedProperty: propertiesOf(best.type, visit),
        SimulationImg: iconOf(best.type),
        SimulatedProbability: best.chance,
        SimulatedValue: yuan(priceOf(best.type, world)),
        Property: propertiesOf(product.type, visit),
        RealImg: iconOf(product.type),
        RealWear: product.wear ?? null,
        RealValue: yuan(value),
      };
    }),
    TotalRecord: own.length,
  };
});
