import { getFormula, saveSimulation } from '@/core/api/formulas';
import { callApi } from '@/core/net/callApi';
import { allMaterials } from '@/trade/formulas/records';
import { testService } from '@service/testService';
import { formulasOf } from '@service/trade/formulas/formulas';
import { demoPhone } from '@service/world';
import { signIn } from '@/testing/signIn';

const { world } = testService();

test('a material of unknown wear has none in its saved formula, either', async () => {
  signIn(world.userByPhone(demoPhone).id);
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
