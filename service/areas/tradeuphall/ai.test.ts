import './ai';
import { dispatch } from '@service/core/dispatch';
import { aiFormulasOf, simulate } from '@service/trade/formulas/formulas';
import { demoPhone, World, type ItemType } from '@service/world';
import type { ListedFormula } from '@/core/api/formulas';

const world = new World();
const visit = { world, user: world.userByPhone(demoPhone), language: '1', headers: {}, origin: '' };

test.each([
  ['AK-47 | Nine Tails', 'normal', 'WearCategory2', ''],
  ['AK-47 | Nine Tails', 'strange', 'WearCategory0', ''],
  ['AK-47 | Nine Tails', 'normal', 'WearCategory1', '0.1'],
])('the AI finds formulas that lead to %s (%s, %s, wear "%s")', async (SPName, Quality, Exterior, wear) => {
  jest.useFakeTimers();
  const wish = { SPName, Quality, Exterior, WearValue: wear || '0' };
  const answer = dispatch('main', 'POST', 'AIRecommendation/StartAIGeneration', wish, visit);
  await jest.advanceTimersByTimeAsync(7000);
  const found = (await answer)!.StatusData.ResultData as ListedFormula[];
  jest.useRealTimers();
  expect(found.length).toBeGreaterThan(0);
  for (const { FormulaID } of found) {
    const { outcomes } = simulate(aiFormulasOf(world).get(FormulaID)!.materials, world);
    const wished = outcomes.find(({ type }) => type.hashName.includes(SPName) && type.exterior?.key === Exterior);
    expect(wished?.type.quality.key).toBe(Quality);
    if (wear) expect(wished!.wear).toBeCloseTo(Number(wear), 2);
  }
});

test('a search finds only what exists in the quality', async () => {
  const isCounted = ({ quality }: ItemType) => quality.key === 'strange';
  const [plain] = world.types.filter(
    (type) => type.collection && type.wear && type.quality.key === 'normal' && !world.family(type).some(isCounted),
  );
  const SearchValue = plain!.name[1].split(' (')[0]!;
  const countOf = async (QualityEnum: string) => {
    const sent = { SearchValue, QualityEnum, gameId: '730' };
    const answer = await dispatch('main', 'GET', 'Goods/KeyWordSearch2', sent, { ...visit, language: '2' });
    return (answer!.StatusData.ResultData as unknown[]).length;
  };
  expect([await countOf('normal'), await countOf('strange'), await countOf('')]).toEqual([1, 0, 1]);
});
