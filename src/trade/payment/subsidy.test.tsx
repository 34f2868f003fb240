import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { inProcess } from '@service/inProcess';
import { makeToken } from '@service/core/tokens';
import { Button } from '@/components/buttons/Button';
import { LayerHost } from '@/components/overlays/Layer';
import { useAction } from '@/core/net/queries';
import { stored } from '@/core/store';
import type { UserInfo } from '@/core/api/user';
import { useSubsidy } from './subsidy';

// Nobody waits between two taps here.
jest.mock('@/core/helpers/tap', () => ({ HandleSingleTap: (action: () => unknown) => action() }));

const pay = jest.fn(async () => undefined);

function Purchase() {
  const { payWithSubsidy, dialog } = useSubsidy(pay);
  const buy = useAction(() => payWithSubsidy('thing', '7', 200));
  return (
    <>
      <Button title="买" onPress={() => void buy.run()} />
      {dialog}
      <LayerHost />
    </>
  );
}

/** Somebody who isn't a member yet, led here by a share code. */
function begin() {
  pay.mockClear();
  const service = inProcess();
  const me = service.world.userByPhone('13912345678');
  stored.change({
    LanguageAutoKey: false,
    TokenKey: makeToken('access', me.id),
    USERINFO: { UserId: me.id, SpbInfo: { Status: 0 } } as UserInfo,
    ShareOpenRecords: [{ GoodsNum: '7', PnCode: 'X' }],
  });
  render(<Purchase />);
  return service;
}

const press = (name: string) => act(async () => void fireEvent.press(screen.getByText(name)));

it('who joins pays less, and is known as a member from then on', async () => {
  begin();
  await press('买');
  expect(pay).not.toHaveBeenCalled();
  await press('开通并支付');
  await waitFor(() => expect(pay).toHaveBeenCalledWith('thing', '2.00'));
  expect(stored.get('USERINFO')?.SpbInfo?.Status).toBe(1);
});

it('a subsidy that can’t be looked up doesn’t stand in the way', async () => {
  const service = begin();
  service.before('Expert/QueryExpertGoodsSubsidy', () => ({
    StatusCode: 0,
    StatusMsg: '',
    StatusData: { ResultCode: 500, ResultMsg: '繁忙', ResultData: null },
  }));
  await press('买');
  await press('继续购买');
  await waitFor(() => expect(pay).toHaveBeenCalledWith('thing', ''));
});
