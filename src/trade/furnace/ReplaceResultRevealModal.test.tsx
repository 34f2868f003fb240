import { createRef } from 'react';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { ReplaceResultRevealModal, type RevealHandle } from './ReplaceResultRevealModal';

const service = testService();

test('a result that the server has no record of has its name', async () => {
  stored.set('LanguageAutoKey', false);
  service.before('SteamGoods/QuerySteamGoodsRelationshipPost', () => reply(null));
  const reveal = createRef<RevealHandle>();
  renderScreen(<ReplaceResultRevealModal ref={reveal} />);
  act(() => reveal.current!.showHashNameModal('AK-47 | Redline (Field-Tested)', 5));
  fireEvent.press(await screen.findByText('直接查看'));
  await screen.findByText('AK-47 | Redline (Field-Tested)');
});
