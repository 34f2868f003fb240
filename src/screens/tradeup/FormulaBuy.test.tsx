import { fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { listingRecord } from '@service/records/listingRecords';
import { demoPhone } from '@service/world';
import { checkStock } from '@/core/api/market';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import { getPurchaseMaterials } from './api';
import FormulaBuy from './FormulaBuy';
import { signIn } from '@/testing/signIn';

const service = testService();

test('a listing that was sold meanwhile is left out, also when its number isn’t a text', async () => {
  const { world } = service;
  const user = world.userByPhone(demoPhone);
  signIn(user.id);
  const rows = [...world.listings.values()]
    .filter(({ asset, seller }) => asset.type.game === '730' && seller !== user)
    .slice(0, 2)
    .map((listing) => ({
      ...listingRecord(listing, { world, user, language: '1', headers: {}, origin: '' }),
      GoodsNum: Number(listing.num),
    }));
  service.before(getPurchaseMaterials.path, () => reply(rows));
  // The numbers go back as they came.
  service.before(checkStock.path, ({ sent }) =>
    reply((sent as { GoodsNums: number[] }).GoodsNums.map((num) => ({ CheckResult: num !== rows[0]!.GoodsNum }))),
  );
  renderScreen(<FormulaBuy />, { params: { FormulaId: '1' } });
  fireEvent.press(await screen.findByRole('button', { name: t('syt_confirm_payment') }));
  await screen.findByText(`${t('sy_shangpin')} 1 · ${t('sy_totalprice')}`);
});
