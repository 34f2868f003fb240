import { LeftTextRightTextAndImgView, RowGroup, SettingsPage } from '@/components/forms/SettingRows';
import { CS2, useChooseGame, useGame } from '@/core/account/selectedGame';
import { useColours } from '@/core/theme/colours';
import { session } from '@/core/login/session';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { MoreServerDatas, type MineEntry } from './tab/entries';

/** The services that aren't on the "Mine" tab. */
export default function MoreServiceList() {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const isCS2 = useGame() === CS2;
  const choose = useChooseGame();
  const open = async (entry: MineEntry) => {
    if (!entry.isOpenToGuests && !session.isSignedIn) Router.login();
    // Only CS2 has trade-ups.
    else if (entry.title === 'trade_up_simulation' && !isCS2) {
      if (await page.ask({ title: t('change_gametip_title'), sure: t('change_game') })) choose(CS2);
    } else void entry.open(0);
  };
  return (
    <SettingsPage>
      <RowGroup>
        {MoreServerDatas.map((entry) => (
          <LeftTextRightTextAndImgView
            key={entry.title}
            icon={
              <entry.icon size={22} strokeWidth={1.7} color={colours.ThemeColor} fill={`${colours.ThemeColor}1F`} />
            }
            title={t(entry.title)}
            onPress={() => void open(entry)}
          />
        ))}
      </RowGroup>
    </SettingsPage>
  );
}
