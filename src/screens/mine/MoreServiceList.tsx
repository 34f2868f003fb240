import { sameId, type Id } from '@/core/helpers/sameId';
import { useState } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { LeftTextRightTextAndImgView, RowGroup, SettingsPage } from '@/components/forms/SettingRows';
import { CS2, getCurrentGame } from '@/core/account/selectedGame';
import { useColours } from '@/core/theme/colours';
import { session } from '@/core/login/session';
import { stored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { MoreServerDatas, type MineEntry } from './tab/entries';

const isCS2 = ({ SteamGameID }: { SteamGameID: Id }) => sameId(SteamGameID, CS2);

function selectCs2(): void {
  const game = stored.get('GameDatas')?.findLast(isCS2);
  if (game) stored.set('SELECTGAME', game);
}

/** The services that have no place on the Mine tab. */
export default function MoreServiceList() {
  const colours = useColours();
  const t = useTexts();
  const [isAsking, setAsking] = useState(false);
  const open = (entry: MineEntry) => {
    const game = getCurrentGame();
    if (!entry.isOpenToGuests && !session.isSignedIn) Router.login();
    // Only CS2 has trade-ups.
    else if (entry.title === 'trade_up_simulation' && !(game && isCS2(game))) setAsking(true);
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
          selectCs2();
        }}
      />
    </>
  );
}
