import '..';
import { dispatch } from '@service/core/dispatch';
import { demoPhone, World } from '@service/world';
import { formulasOf } from '@service/trade/formulas';
import { boxesOf } from '@service/trade/boxes';
test('x', async () => {
  const world = new World();
  const user = world.userByPhone(demoPhone);
  const visit = { world, user, language: '2', headers: {}, origin: '' };
  for (const formula of [...formulasOf(world).values()].slice(0, 4)) {
    const box = boxesOf(world).find((b) => b.items.some((i) => world.family(i).includes(formula.materials[0]!.type)));
    const r = (await dispatch(
      'main',
      'POST',
      'Purchase/GetBoxPurchasePage',
      { GameId: '730', BoxHashName: box?.hashName, FormulaId: formula.id },
      visit,
    ))!.StatusData;
    console.log(formula.materials[0]!.type.name[0], JSON.stringify(r).slice(0, 400));
  }
});
