import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { identityOf } from '@service/outside/steam';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { emit } from '@/core/events';
import { renderScreen } from '@/testing/renderScreen';
import SteamListing from './SteamListing';
import { signIn } from '@/testing/signIn';

const service = testService();
const user = service.world.userByPhone(demoPhone);

test('“select all” and “confirm” after a tap on a listing confirm listings, and no new phone number', async () => {
  const { steamId } = user.accounts.find(({ guarded }) => guarded)!;
  const { authenticator: info } = identityOf(service.world, steamId);
  signIn(user.id, { STEAMTOKEN: [{ key: steamId, value: { info } }] });
  const conf = ([3, 5, 3] as const).map((type, place) => ({
    id: `id ${place}`,
    nonce: `nonce ${place}`,
    type,
    type_name: '',
    creation_time: 1_772_000_000,
    headline: `row ${place}`,
  }));
  const answer = (Body: object) => () => reply({ HttpStatusCode: 200, ErrorCode: 1, Body });
  service.before('SteamApi/QueryConfirmations', answer({ Confirmation: { success: true, conf } }));
  service.before('SteamApi/MultiConfirm', answer({ Success: true }));

  renderScreen(<SteamListing />, { params: { steamID: steamId, nick: '' } });
  fireEvent.press(await screen.findByText('row 2'));
  act(() => emit('TokenListingListNoti', 'sale_select_all'));
  act(() => emit('TokenListingListNoti', 'put_on_shelves'));
  await waitFor(() => expect(screen.queryByText('row 0')).toBeNull());
  expect(screen.getByText('row 1')).toBeOnTheScreen();
  const Confirmations = [0, 2].map((place) => ({
    ConfirmationId: `id ${place}`,
    ConfirmationKey: `nonce ${place}`,
    ConfirmType: 3,
  }));
  expect(service.seen.filter(({ path }) => path === 'SteamApi/MultiConfirm').map(({ sent }) => sent)).toEqual([
    { SteamId: steamId, Content: { Accept: true, DeviceId: info.device_identifier, Confirmations } },
  ]);
});
