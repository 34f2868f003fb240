import type { Id } from '@/core/helpers/sameId';
import {
  FormulaStatus,
  getFormula,
  MaterialSource,
  publishFormula,
  saveSimulation,
  type SimulationMaterial,
} from '@/core/api/formulas';
import { isEmpty } from '@/core/helpers/checks';
import { getAiFormula, getPurchaseMaterials, startSimulation } from '@/screens/tradeup/api';
import { refuse, serve, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { listingRecord } from '@service/records/listingRecords';
import {
  aiFormulasOf,
  formulasOf,
  isReadable,
  newFormula,
  newFormulaId,
  reviewFormula,
  simulate,
  type Formula,
  type Material,
} from '@service/trade/formulas/formulas';
import { authorRecord, simulationRecord } from '@service/trade/formulas/records';
import type { Listing, World } from '@service/world';
import { serverTime } from '@service/world/time';

/** Simulations, and the formulas that are saved from them. */

function readMaterials(lines: readonly SimulationMaterial[], world: World): Material[] {
  return lines.map(({ HashName, WearValue, Sort, MaterialSource: source, MatId }) => {
    const type = world.itemTypeNamed('730', HashName);
    if (!type?.wear) return refuse(3002, ['配方中有无法汰换的饰品', 'An item in this formula can’t be traded up']);
    const wear = isEmpty(WearValue) ? undefined : Number(WearValue);
    if (wear !== undefined && !(wear >= 0 && wear <= 1))
      return refuse(500, ['磨损值不正确', 'A wear lies between 0 and 1']);
    return {
      id: MatId || newFormulaId(world),
      type,
      ...(wear !== undefined && { wear }),
      source: source ?? MaterialSource.other,
      sort: Sort,
    };
  });
}

/** Materials get their ids once they are saved. */
serve(startSimulation, ({ Materials }, visit) => {
  const materials = readMaterials(Materials, visit.world).map((material) => ({ ...material, id: '' }));
  return simulationRecord(materials, visit);
});

const gone = () => refuse(3002, ['配方不存在', 'This formula doesn’t exist any more']);

const ownFormula = (id: Id | undefined, { user, world }: SignedVisit): Formula => {
  const formula = formulasOf(world).get(String(id));
  return formula?.owner === user ? formula : gone();
};

/** What has changed isn't reviewed yet. */
const hide = { status: FormulaStatus.private, isPublic: false, publishedAt: undefined };

serveSignedIn(saveSimulation, (sent, visit) => {
  const { user, world } = visit;
  const name = String(sent.FormulaDescribe ?? '').trim();
  if (!name || name.length > 50) return refuse(500, ['请输入1-50字的配方名称', 'A name has 1 to 50 characters']);
  const edited = sent.EditWearInfo;
  if (sent.IsEditWearInfo && edited) {
    const formula = ownFormula(sent.FormulaID, visit);
    const material = formula.materials.find(({ id }) => id === edited.MatId);
    const wear = Number(edited.Wear);
    if (!material) return refuse(3002, ['材料不存在', 'This material isn’t in the formula any more']);
    const [from, to] = material.type.wear!;
    if (!(wear >= from && wear <= to))
      return refuse(500, [`磨损值需在${from}-${to}之间`, `The wear of this item lies between ${from} and ${to}`]);
    const before = material.wear;
    Object.assign(formula, hide, {
      materials: formula.materials.map((each) =>
        each === material || (edited.IsSameMatAllEdit && each.type === material.type) ? { ...each, wear } : each,
      ),
    });
    formula.changes.unshift({
      at: Date.now(),
      text: [
        `${material.type.name[0]} 的磨损值由 ${before ?? '无'} 改为 ${wear}`,
        `${material.type.name[1]}: wear changed from ${before ?? 'none'} to ${wear}`,
      ],
    });
    return { FormulaID: formula.id };
  }

  const materials = readMaterials(sent.Materials, world);
  simulate(materials, world);
  if (sent.FormulaID) {
    const formula = ownFormula(sent.FormulaID, visit);
    Object.assign(formula, hide, { name, materials });
    formula.changes.unshift({ at: Date.now(), text: ['更换了配方材料', 'Changed the materials'] });
    return { FormulaID: formula.id };
  }
  const formula = newFormula(world, user, name, materials);
  formulasOf(world).set(formula.id, formula);
  return { FormulaID: formula.id };
});

const auditOf = ({ status }: Formula): number | null =>
  status === FormulaStatus.inReview || status === FormulaStatus.inSecondReview
    ? 0
    : status === FormulaStatus.passed
      ? 1
      : null;

serve(getFormula, ({ FormulaID }, visit) => {
  const formula = formulasOf(visit.world).get(String(FormulaID));
  if (!formula || !isReadable(formula, visit.user)) return gone();
  const record = simulationRecord(formula.materials, visit);
  return {
    ...record,
    ...authorRecord(formula),
    UserID: formula.owner.id,
    PublishTime: formula.publishedAt ? serverTime(formula.publishedAt) : '',
    FormulaDescribe: formula.name,
    IsPublicStatus: formula.isPublic,
    AuditStatus: auditOf(formula),
    IsSelf: formula.owner === visit.user,
    IsCollection: !!visit.user && formula.collectors.has(visit.user.id),
    MaterialFromWeaponBoxs: record.MaterialFromWeaponBoxs.map((group) => ({
      ...group,
      FormulaMaterials: group.FormulaMaterials!.map((material) => ({ ...material, isSave: true })),
    })),
  };
});

serveSignedIn(publishFormula, ({ formulaID }, visit) => {
  const formula = ownFormula(formulaID, visit);
  if (auditOf(formula) === 0) return refuse(500, ['该配方正在审核中', 'This formula is in review already']);
  reviewFormula(formula, visit.world);
  return true;
});

serve(getAiFormula, ({ formulaID }, visit) => {
  const formula = aiFormulasOf(visit.world).get(String(formulaID));
  return formula ? simulationRecord(formula.materials, visit) : null;
});

/** For each material the listing that comes closest to its wear, and no listing twice. */
serveSignedIn(getPurchaseMaterials, ({ FormulaID }, visit) => {
  const { user, world } = visit;
  const taken = new Set<Listing>();
  for (const { type, wear = 0 } of ownFormula(FormulaID, visit).materials) {
    const distance = ({ asset }: Listing) => Math.abs((asset.wear ?? 0) - wear);
    const [best] = [...world.offered(type, 'sale')]
      .filter((listing) => !taken.has(listing) && listing.seller !== user)
      .sort((one, other) => distance(one) - distance(other));
    if (best) taken.add(best);
  }
  return [...taken].map((listing) => ({
    ...listingRecord(listing, visit),
    UserProfile: listing.seller.avatar,
    UserNickName: listing.seller.name,
  }));
});
