import { act } from '@testing-library/react-native';
import { simulationRecord } from '@service/trade/formulas/records';
import { formulasOf } from '@service/trade/formulas/formulas';
import { iconOf, propertiesOf } from '@service/records/records';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { testRoutes, type Start } from '@/testing/testRoutes';
import type { SimulationResultsParams } from '@/trade/formulas/params';

/** An item type that can be a material, as the lists of materials have it. */
function goods(start: Start) {
  const type = start.world.itemTypeNamed('730', 'MAC-10 | Taotie Bronze (Field-Tested)')!;
  return {
    GoodsNum: type.id,
    HashName: type.hashName,
    GoodsName: type.name[0],
    GoodsImg: iconOf(type),
    LowestPrice: 25,
    Property: propertiesOf(type, start),
    WearValueStart: 0.15,
    WearValueEnd: 0.38,
  };
}
const ownFormula = ({ world, user }: Start) => [...formulasOf(world).values()].find(({ owner }) => owner === user)!;

let listed: ReturnType<typeof goods>;
let simulated: SimulationResultsParams;

testRoutes('tradeup', {
  '/SaveFormulaInput': { params: () => ({ name: 'Ten pistols', saveFormula: async () => true }) },
  '/TradeUpSimulateContainer': {},
  '/TradeUpSearch': { params: () => ({ text: '', onSearch: () => undefined }) },
  '/TradeUpAdd': { params: () => ({ category: '受限', quality: '普通' }) },
  '/TradeUpWearInput': { params: (start) => ({ goodsInfo: goods(start) }) },
  '/TradeUpSKU': { params: (start) => ({ goodsInfo: goods(start) }) },
  '/SimulationResultsDetails': {
    params: (start) => {
      listed = goods(start);
      const results = simulationRecord(ownFormula(start).materials, start);
      return (simulated = { type: 4, results, describe: 'Ten pistols' });
    },
    // There is no hall below, so it takes the place of this page, and of those where the formula was put together.
    walk: async (press) => {
      act(() => {
        Router.push('/TradeUpSKU', { goodsInfo: listed });
        Router.push('/SimulationResultsDetails', simulated);
      });
      await press(t('sy_save'));
      await press(t('sure'));
      expect(Router.getCurrentRouteName()).toBe('/TradeUPContainer');
      const names = ['/TradeUpSKU', '/SimulationResultsDetails'] as const;
      expect(names.filter((name) => Router.isContainRouterName(name))).toEqual([]);
    },
  },
  '/FormulaBuy': { params: (start) => ({ FormulaId: ownFormula(start).id }) },
});
