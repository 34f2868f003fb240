/*
 * Puts up a button for each overlay, and the overlays themselves beside the buttons. They are
 * opened in two ways: most follow the single opened state through their visible prop, while three
 * are called through refs. Those that hang near the buttons first need the measured position of
 * the box. A choice made in one of the state-driven overlays usually goes through take, which
 * stores it and closes; close alone drops it.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { MonthPicker, DayPicker } from '@/components/forms/DatePickers';
import { ImageBrowser } from '@/components/images/ImageBrowser';
import { measure } from '@/components/overlays/Floating';
import { ArrowPosition, PopupView } from '@/components/overlays/PopupView';
import { ReportContentAlert, ReportRecipeDetailAlert } from '@/components/overlays/ReportDialogs';
import { space } from '@/core/theme/design';
import { serviceOrigin } from '@/core/settings';
import { frontPage } from '@/core/navigation/page';
import { ReceiveSteamAccountPicker, type ReceiveAccountHandle } from '@/trade/accounts/ReceiveSteamAccountPicker';
import { RightSeleteGameView } from '@/trade/accounts/RightSeleteGameView';
import { ShareGoodsModal } from '@/trade/share/ShareGoodsModal';
import { SteamAccountModal } from '@/trade/accounts/SteamAccountModal';
import { BasePriceMemoDialog, type BasePriceMemoHandle } from '@/trade/listings/BasePriceMemoDialog';
import { UserDealInfoCard, type DealInfoHandle } from '@/trade/listings/UserDealInfoCard';
import { useItemTypes } from './samples';
import type { Section } from './sections';

/**
 * Names the overlay that is open, with undefined for none, so two of these can't be open together.
 * The three overlays opened through refs have no name here.
 */
type Opened = 'accounts' | 'popup' | 'day' | 'month' | 'reasons' | 'report' | 'share' | 'notice' | 'pictures';

/**
 * "as const" keeps the literal strings that a View's style type asks for.
 */
const grid = { flexDirection: 'row', flexWrap: 'wrap', gap: space.s } as const;

const Open = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Button title={title} isMain={false} height={40} onPress={onPress} />
);

/** A button for each dialog, sheet and menu. */
function Menus() {
  const [opened, setOpened] = useState<Opened>();
  // The last thing picked, whichever overlay it came from. SteamAccountModal gets it back as its
  // SteamId, so an account picked there is handed in when it opens again; choosing all accounts
  // stores '-1'.
  const [chosen, setChosen] = useState('');
  // The y of the button box when last measured. The popup is placed at top + 40 and the account
  // list at top + 44, so a box at 300 gives 340 and 344.
  const [top, setTop] = useState(0);
  // Must stay on the outer View, as both openAt and the UserDealInfoCard button measure it.
  const box = useRef<View>(null);
  // This ref and the two below are null until their overlays have mounted, hence the "?." at each
  // call. These overlays are told to show by a method and not by a prop, so close has no effect on
  // them.
  const card = useRef<DealInfoHandle>(null);
  const receiver = useRef<ReceiveAccountHandle>(null);
  const memo = useRef<BasePriceMemoHandle>(null);
  // The first type fills the share dialog and up to three give the pictures for the browser. Until
  // they arrive the dialog's item props are undefined and the picture list is empty.
  const types = useItemTypes('', 3);

  const close = () => setOpened(undefined);
  // Keeps the value before closing, so it outlives the overlay that gave it.
  const take = (what: string) => {
    setChosen(what);
    close();
  };
  // Measures at each tap, because the gallery may have scrolled since the last one. The position
  // is set before the overlay is opened; the other way round, it could be drawn for a moment at
  // the old place. If measuring fails, neither is set and nothing opens.
  const openAt = async (what: Opened) => {
    setTop((await measure(box.current)).y);
    setOpened(what);
  };

  // The overlays stay mounted and compare opened with their own name. ShareGoodsModal is here
  // twice under two names, once for an item and once for a notice with a link, so each keeps its
  // own props. UserDealInfoCard doesn't use top: its button measures the box and passes y + 100
  // straight to showModal.
  return (
    <View ref={box} style={grid}>
      <Open title="PopupView" onPress={() => void openAt('popup')} />
      <Open title="SteamAccountModal" onPress={() => void openAt('accounts')} />
      <Open title="ReceiveSteamAccountPicker" onPress={() => receiver.current?.showModal()} />
      <Open
        title="UserDealInfoCard"
        onPress={async () => card.current?.showModal('', (await measure(box.current)).y + 100, 100, true)}
      />
      <Open
        title="BasePriceMemoDialog"
        onPress={() => memo.current?.showModel({ AssetId: '', Memo: '传家宝', BasePrice: 12.5 })}
      />
      <Open title="DayPicker" onPress={() => setOpened('day')} />
      <Open title="MonthPicker" onPress={() => setOpened('month')} />
      <Open title="ReportRecipeDetailAlert" onPress={() => setOpened('reasons')} />
      <Open title="ReportContentAlert" onPress={() => setOpened('report')} />
      <Open title="ShareGoodsModal" onPress={() => setOpened('share')} />
      <Open title="ShareGoodsModal · notice" onPress={() => setOpened('notice')} />
      <Open title="ImageBrowser" onPress={() => setOpened('pictures')} />
      <Open title="AggrementWeb" onPress={() => frontPage().push('/AggrementWeb', { id: '101' })} />
      <Open
        title="CommonWebView"
        onPress={() => frontPage().push('/CommonWebView', { url: `${serviceOrigin}/guide` })}
      />
      <RightSeleteGameView onImgPress={() => undefined} />

      <PopupView
        visible={opened === 'popup'}
        options={['收藏', '分享', '举报']}
        style={{ width: 130 }}
        showNoticeY={top + 40}
        showNoticeX={60}
        arrowPosition={ArrowPosition.TopRight}
        furnaceRegisterVoucher
        onTapOption={take}
        closePopup={close}
      />
      <SteamAccountModal
        visible={opened === 'accounts'}
        modalTop={top + 44}
        isShowAll
        steamInfo={{ SteamId: chosen }}
        tagSteam={({ SteamId }) => take(SteamId)}
        onSelectAllSteam={() => take('-1')}
        closeClick={close}
      />
      <ReceiveSteamAccountPicker ref={receiver} closeClick={() => receiver.current?.hideModal()} />
      <UserDealInfoCard ref={card} />
      <BasePriceMemoDialog ref={memo} />
      <DayPicker
        visible={opened === 'day'}
        maxLimiteTime="2026-07-31"
        dateTime="2026-02-28"
        clickSure={take}
        clickBack={close}
      />
      <MonthPicker visible={opened === 'month'} clickSure={take} clickBack={close} />
      <ReportRecipeDetailAlert visible={opened === 'reasons'} sendReport={async () => true} closeClick={close} />
      <ReportContentAlert visible={opened === 'report'} sureClick={take} closeClick={close} />
      <ShareGoodsModal
        visible={opened === 'share'}
        codeType={1}
        codeWord={types[0]?.Id}
        goodsId={types[0]?.Id}
        goodsName={types[0]?.GoodsName}
        imgUrl={types[0]?.GoodsImg}
        tapClose={close}
      />
      <ShareGoodsModal
        visible={opened === 'notice'}
        shareNotice
        goodsName="公告"
        noticeLink="https://example.com/notice"
        tapClose={close}
      />
      <ImageBrowser
        visible={opened === 'pictures'}
        imageUrls={types.map(({ GoodsImg }) => ({ url: GoodsImg }))}
        onClose={close}
      />
    </View>
  );
}

export const openedSections: Section[] = [{ title: 'Menus, sheets and dialogs', draw: Menus }];
