import { screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { writeCode } from '@service/records/shareCodes';
import { teamOf } from '@service/trade/teams';
import { getSharedThing, type ShareCodeDetail } from '@/core/api/sharedThings';
import type { CodeType } from '@/core/api/sharing';
import { callApi } from '@/core/net/callApi';
import { renderScreen } from '@/testing/renderScreen';
import { ShareCard } from './ShareCard';

const { world } = testService();
const trader = world.traders.find((each) => teamOf(world, each))!;
const { id: team } = teamOf(world, trader)!;

/** Servers may send the records of other kinds as empty ones. */
const others = { GoodsInfo: {}, TeamInfo: {}, ReplaceInfo: {}, FurnaceInfo: {}, ShopInfo: {} };

test.each<[CodeType, string, (found: ShareCodeDetail) => string]>([
  [2, trader.id, ({ ShopInfo }) => ShopInfo!.ShopName || ShopInfo!.UserName],
  [3, team, ({ TeamInfo }) => TeamInfo!.TeamName],
])('the card of kind %s shows its own record', async (kind, word, nameOf) => {
  const found = (await callApi(getSharedThing, { PnCode: writeCode(kind, word) }))!;
  const own = Object.fromEntries(Object.entries(found).filter(([, value]) => value !== null));
  renderScreen(<ShareCard info={{ ...others, ...own } as never} />);
  expect(screen.getByText(nameOf(found))).toBeTruthy();
});
