import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { addCustomItem } from '../api';
import TradeUpWearInput from './TradeUpWearInput';
import { signIn } from '@/testing/signIn';

const service = testService();

test.each([true, false, null])(
  'a made-up item exists once the server says so, not when it answers %j',
  async (answer) => {
    signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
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
