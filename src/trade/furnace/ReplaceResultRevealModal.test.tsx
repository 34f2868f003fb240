import { createRef } from 'react';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { ReplaceResultRevealModal, type RevealHandle } from './ReplaceResultRevealModal';

const service = testService();
beforeEach(() => stored.set('LanguageAutoKey', false));

test.each([reply(null), reply({ CurrentGoods: { Name: '' }, RelationshipGoods: null }), reply(null, 500, '系统繁忙')])(
  'a result whose record can’t be read has its name: %j',
  async (answer) => {
    service.before('SteamGoods/QuerySteamGoodsRelationshipPost', () => answer);
    const reveal = createRef<RevealHandle>();
    renderScreen(<ReplaceResultRevealModal ref={reveal} />);
    act(() => reveal.current!.showHashNameModal('AK-47 | Redline (Field-Tested)', 5));
    fireEvent.press(await screen.findByText('直接查看'));
    await screen.findByText('AK-47 | Redline (Field-Tested)');
  },
);

test('a result that is known is shown, though its case can’t be looked up', async () => {
  service.before('SteamGoods/QuerySteamGoodsRelationshipPost', () => reply(null, 500, '系统繁忙'));
  const reveal = createRef<RevealHandle>();
  renderScreen(<ReplaceResultRevealModal ref={reveal} />);
  act(() => void reveal.current!.showModal({ FurnaceID: 'F1', HashName: 'P250', SPName: 'P250 | 沙丘' }));
  fireEvent.press(await screen.findByText('直接查看'));
  expect(screen.getByText('P250 | 沙丘')).toBeTruthy();
  expect(screen.queryByText('系统繁忙')).toBeNull();
});
