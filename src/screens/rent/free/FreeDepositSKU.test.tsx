import { screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { itemTypeRecord } from '@service/trade/itemTypeRecord';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import FreeDepositSKU from './FreeDepositSKU';

const service = testService();

test('listings show even if Steam’s facts about them never come', async () => {
  const { world } = service;
  const visit = { world, user: world.userByPhone(demoPhone), language: '2', origin: '', headers: {} };
  const listing = [...world.listings.values()].find(({ trade, state }) => trade === 'rent' && state === 'live')!;
  service.before('SteamGoods/QueryPreviewAssets', () => new Promise(() => undefined));
  renderScreen(<FreeDepositSKU />, { params: { skuInfo: itemTypeRecord(listing.asset.type, visit) } });
  await screen.findAllByText(t('rent_without_rent'));
});
