import { getFormula, saveSimulation } from '@/core/api/formulas';
import { callApi } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { allMaterials } from '@/trade/formulas/records';
import { makeToken } from '@service/core/tokens';
import { testService } from '@service/testService';
import { formulasOf } from '@service/trade/formulas/formulas';
import { demoPhone } from '@service/world';

const { world } = testService();

test('a material of unknown wear has none in its saved formula, either', async () => {
  stored.set('TokenKey', makeToken('access', world.userByPhone(demoPhone).id));
  const materials = [...formulasOf(world).values()][0]!.materials;
  const { FormulaID } = await callApi(saveSimulation, {
    GameId: '730',
    Materials: materials.map(({ type }, Sort) => ({ HashName: type.hashName, WearValue: null, Sort })),
    FormulaDescribe: 'Any wear',
    IsEditWearInfo: false,
  });
  const saved = await callApi(getFormula, { FormulaID, GameId: '730' });
  const wears = allMaterials(saved?.MaterialFromWeaponBoxs).map(({ WearValue }) => WearValue ?? null);
  expect(wears).toEqual(materials.map(() => null));
});
