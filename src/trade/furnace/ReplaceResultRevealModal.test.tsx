import { createRef } from 'react';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { ReplaceResultRevealModal, type RevealHandle } from './ReplaceResultRevealModal';

const service = testService();

test.each([null, { CurrentGoods: { Name: '' }, RelationshipGoods: null }])(
  'a result whose record is %p has its name',
  async (answer) => {
    stored.set('LanguageAutoKey', false);
    service.before('SteamGoods/QuerySteamGoodsRelationshipPost', () => reply(answer));
    const reveal = createRef<RevealHandle>();
    renderScreen(<ReplaceResultRevealModal ref={reveal} />);
    act(() => reveal.current!.showHashNameModal('AK-47 | Redline (Field-Tested)', 5));
    fireEvent.press(await screen.findByText('直接查看'));
    await screen.findByText('AK-47 | Redline (Field-Tested)');
  },
);
