import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { makeToken } from '@service/core/tokens';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { addCustomItem } from '../api';
import TradeUpWearInput from './TradeUpWearInput';

const service = testService();

test.each([true, false, null])(
  'a made-up item exists once the server says so, not when it answers %j',
  async (answer) => {
    stored.change({ LanguageAutoKey: false, TokenKey: makeToken('access', service.world.userByPhone(demoPhone).id) });
    const close = jest.spyOn(Router, 'close').mockImplementation().mockClear();
    service.seen.length = 0;
    service.before(addCustomItem.path, () => reply(answer));
    const goodsInfo = {
      HashName: 'MAC-10 | Taotie Bronze (Field-Tested)',
      GoodsName: 'MAC-10',
      GoodsImg: '',
      Property: [],
      WearValueStart: 0.15,
      WearValueEnd: 0.38,
    };
    renderScreen(<TradeUpWearInput />, { params: { goodsInfo } });
    fireEvent.changeText(screen.getByPlaceholderText('0.15-0.38'), '0.2');
    fireEvent.press(screen.getByText('确定'));
    await waitFor(() => expect([service.count(addCustomItem.path), service.waiting]).toEqual([1, 0]));
    expect(close).toHaveBeenCalledTimes(answer ? 1 : 0);
    screen.getByDisplayValue('0.2');
  },
);
