import { useState } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { LeftTextRightTextAndImgView, RowGroup, SettingsPage } from '@/components/forms/SettingRows';
import { CS2, useChooseGame, useGame } from '@/core/account/selectedGame';
import { useColours } from '@/core/theme/colours';
import { session } from '@/core/login/session';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { MoreServerDatas, type MineEntry } from './tab/entries';

/** The services that aren't on the "Mine" tab. */
export default function MoreServiceList() {
  const colours = useColours();
  const t = useTexts();
  const isCS2 = useGame() === CS2;
  const choose = useChooseGame();
  const [isAsking, setAsking] = useState(false);
  const open = (entry: MineEntry) => {
    if (!entry.isOpenToGuests && !session.isSignedIn) Router.login();
    // Only CS2 has trade-ups.
    else if (entry.title === 'trade_up_simulation' && !isCS2) setAsking(true);
    else void entry.open(0);
  };
  const close = () => setAsking(false);
  return (
    <>
      <SettingsPage>
        <RowGroup>
          {MoreServerDatas.map((entry) => (
            <LeftTextRightTextAndImgView
              key={entry.title}
              icon={
                <entry.icon size={22} strokeWidth={1.7} color={colours.ThemeColor} fill={`${colours.ThemeColor}1F`} />
              }
              title={t(entry.title)}
              onPress={() => open(entry)}
            />
          ))}
        </RowGroup>
      </SettingsPage>
      <CommonAlert
        visible={isAsking}
        title={t('change_gametip_title')}
        cancel={t('cancel')}
        sure={t('change_game')}
        closeClick={close}
        sureClick={() => {
          close();
          choose(CS2);
        }}
      />
    </>
  );
}
