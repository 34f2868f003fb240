/*
 * Lets the user pick a channel, gets a share code for it from the server, and passes on a link, a
 * picture or a text with that code. `ShareSheet` gathers the facts for the texts, `makeCode`
 * requests the code, and the `share` action takes it to the clipboard or another app. The code
 * channel doesn't end there: its text goes into state, and the code dialog then replaces the
 * sheet. Notices skip the code and use their own link.
 */
import type { Id } from '@/core/helpers/sameId';
import { useState } from 'react';
import { ActivityIndicator, View } from 'react-native';
import Aperture from 'lucide-react-native/icons/aperture';
import Hash from 'lucide-react-native/icons/hash';
import Link2 from 'lucide-react-native/icons/link-2';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import MessagesSquare from 'lucide-react-native/icons/messages-square';
import { Sheet } from '@/components/overlays/Dialog';
import { Picture } from '@/components/images/Picture';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useGame } from '@/core/account/selectedGame';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { callApi, emptyResponse, shownFailure } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { CommonF67027, CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { stored } from '@/core/store';
import { useIsMounted } from '@/core/helpers/useIsMounted';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { checkSubsidy, getLowestListing, getPnCode, getSiteConfig } from '@/core/api/sharing';
import { parseNumber } from '@/core/helpers/money';
import { keepOwnCode } from '@/trade/links/readCommand';
import { shareTo, type ShareTarget } from '@/platform/share';
import { recordShare, SharePNCodeModal } from './SharePNCodeModal';
import { codeTextOf, descriptionOf, kindOf, linkOf, type Shared } from './shareTexts';

interface ShareGoodsModalProps extends Shared {
  visible: boolean;
  /** Called when the user closes the sheet. */
  tapClose: () => void;
  /**
   * Only shown in the preview. It isn't handed to the app that receives the share.
   */
  imgUrl?: string;
  /** Steam's id of the game; the selected game by default. */
  gameId?: string;
  /** The item type's id, to load its lowest price and its subsidy. */
  goodsId?: Id;
  /** `price` is already the lowest price, so it isn't loaded. */
  isPackage?: boolean;
  /** The listing is private. */
  isPrivateShare?: boolean;
  /** The name in the share code's text, if it differs from `goodsName`. */
  codeTitle?: string;
  /** A picture as a data URL, which is shared instead of a page. */
  shareImage?: string;
  /** Mentions the voucher for new users. */
  furnaceRegisterVoucher?: boolean;
  /** For notices and help articles: shares their own link, without a code. */
  shareNotice?: boolean;
  /**
   * As long as it is empty, the channels of a notice are disabled.
   */
  noticeLink?: string;
}

/**
 * The link and the code go through the clipboard; the other channels are passed to `shareTo`.
 */
type Channel = ShareTarget | 'link' | 'code';

interface ChannelLook {
  channel: Channel;
  title: TextKey;
  icon: typeof Link2;
  colour: string;
}

/** The channels in the order of the server's numbers, which begin at 1. */
const channels: readonly ChannelLook[] = [
  { channel: 'weixin', title: 'weixin', icon: MessageCircle, colour: '#1FB65D' },
  { channel: 'qq', title: 'share_qq', icon: MessagesSquare, colour: '#2E9BF0' },
  { channel: 'timeline', title: 'timeline', icon: Aperture, colour: '#1FB65D' },
  { channel: 'link', title: 'co_copy_link', icon: Link2, colour: '#4B6BEA' },
  { channel: 'code', title: 'sy_copypncode', icon: Hash, colour: '#F08E17' },
];

/**
 * Sent instead of a channel's number. The five channels take 1 to 5, so a sixth entry in
 * `channels` would collide with it.
 */
const PRIVATE = 6;

/**
 * The share sheet for listings, item types, shops, teams, formulas, furnaces and notices. It includes the dialog for
 * the share code.
 */
export function ShareGoodsModal({ visible, ...others }: ShareGoodsModalProps) {
  // The sheet is unmounted while it is hidden. Each opening thus starts with the channels again
  // and not with the previous code.
  return visible && <ShareSheet {...others} />;
}

function ShareSheet({
  tapClose,
  imgUrl,
  goodsId = '',
  isPackage,
  isPrivateShare,
  shareImage,
  furnaceRegisterVoucher,
  shareNotice,
  noticeLink = '',
  gameId: ownGame,
  codeTitle,
  ...shared
}: Omit<ShareGoodsModalProps, 'visible'>) {
  // Without a `codeType`, the thing counts as a listing (0).
  const { codeType = 0, codeWord = '', goodsName = '', price, paintWear } = shared;
  const t = useTexts();
  const selectedGame = useGame();
  const gameId = ownGame || selectedGame;
  const [codeText, setCodeText] = useState<string>();
  const [tapped, setTapped] = useState<Channel>();
  // A function, so that `makeCode` can ask again after its request has been answered.
  const isOpen = useIsMounted();

  const about = useApiQuery(getSiteConfig, null, { quiet: true }).data?.PlatformDescription || t('websitedesc');
  // Only needed for an item type whose lowest price the caller doesn't know. Until it has loaded,
  // or if it fails, the texts simply leave the price out.
  const lowestListing = useApiQuery(
    getLowestListing,
    { Id: goodsId, gameId },
    { quiet: true, when: codeType === 1 && !isPackage && !shareNotice && !!goodsId },
  ).data?.MinPrice;
  const wear = lowestListing?.Asset?.PaintWear;
  // Only the texts of item types read this. A missing wear becomes NaN, which isn't above 0, so
  // `paintWear` is used then.
  const lowest = { price: isPackage ? price : lowestListing?.SellingPrice, wear: Number(wear) > 0 ? wear : paintWear };

  const title = codeType === 8 && !shareNotice ? t('furnace_share_title') : goodsName;
  // Without a `codeType`, `descriptionOf` returns only the platform's description, which suits a
  // notice.
  const thing: Shared = shareNotice ? {} : { ...shared, codeType };
  // The joint depends on the place: a price of 12.5 and a wear of 0.12 become "￥12.5 · 0.12" in
  // the preview and "￥12.5_0.12" for QQ.
  const describe = (joint: string) => descriptionOf(thing, lowest, about, t, joint);

  /** Creates a code for a channel, so that the server can tell the channels apart. Throws if there is no code, or if the sheet has closed. */
  const makeCode = async (channel: Channel): Promise<string> => {
    // The position in `channels` is the number: "qq" has index 1 and is sent as 2. Reordering the
    // list would change what the server is told. A private listing sends 6 for every channel.
    const ShareType = isPrivateShare ? PRIVATE : channels.findIndex((each) => each.channel === channel) + 1;
    const { PnCode } = await callApi(getPnCode, { CodeType: codeType, CodeWord: codeWord, ShareType, gameId });
    // If the sheet was closed in the meantime, the clipboard stays unchanged.
    if (!isOpen()) throw shownFailure();
    if (!PnCode) throw emptyResponse();
    if (codeType === 0 || codeType === 4) {
      const Items = [{ GoodsNum: goodsId, PnCode, GoodsPrice: parseNumber(price) }];
      // Not awaited, and a failure is ignored: the share must not wait for this check or fail
      // because of it.
      callApi(checkSubsidy, { Items }, { quiet: true }).catch(() => undefined);
    }
    // Stored before the text can reach the clipboard, so that the app recognises the command as
    // the user's own when it reads it there.
    keepOwnCode(PnCode);
    return PnCode;
  };

  // The sheet closes only at the end. A failed code, copy or share leaves before that, so the user
  // can try another channel.
  const share = useAction(async (channel: Channel) => {
    setTapped(channel);
    // Deliberately not awaited here. The pending promise goes to `copyAndTell`, so that copying
    // starts during the tap; browsers may refuse the clipboard if it is first requested after a
    // network answer.
    const code = shareNotice ? undefined : makeCode(channel);
    if (channel === 'code') {
      // Neither recorded nor closed here, because the dialog does both once the user has copied
      // the message.
      if (code) setCodeText(codeTextOf(await code, thing, lowest, t));
      return;
    }
    // The stored address has to end with a slash, since `linkOf` appends "share/" and the code
    // directly.
    const link = code ? code.then((made) => linkOf(stored.get('ShareUrlKey') ?? '', made)) : noticeLink;
    if (channel === 'link') {
      if (!(await copyAndTell(link, t('v3d_copy_link_success')))) return;
    } else {
      if (
        !(await shareTo(
          channel,
          shareImage
            ? { picture: shareImage }
            : { title, description: describe(channel === 'qq' ? '_' : '\n'), link: await link },
        ))
      ) {
        ToastUtil.showText(t('sy_notinstallapp'));
        return;
      }
    }
    // Awaiting the same promise again makes no second request. `recordShare` skips a text that is
    // just the code, so shops, teams and furnaces aren't reported.
    if (code) recordShare(codeTextOf(await code, thing, lowest, t));
    tapClose();
  });

  // Has to stay below all hooks, since React expects the same hooks in every render. Copying and
  // cancelling both close the whole sheet, without a way back to the channels.
  if (codeText)
    return (
      <SharePNCodeModal
        visible
        shareType={kindOf[codeType]}
        title={codeTitle ?? goodsName}
        pnCode={codeText}
        tapClose={tapClose}
        tapShare={tapClose}
      />
    );
  const offered = shareNotice ? channels.filter(({ channel }) => channel !== 'code') : channels;
  return (
    <Sheet title={t('share')} onClose={tapClose}>
      <Preview picture={imgUrl} title={title} description={describe(' · ')} />
      {furnaceRegisterVoucher && (
        <AppText size="small" colour={CommonF67027} align="center" style={{ paddingVertical: space.s }}>
          {t('invite_new_user_register')}
        </AppText>
      )}
      <View style={{ flexDirection: 'row', paddingHorizontal: space.s, paddingTop: space.s, paddingBottom: space.xl }}>
        {offered.map((look) => (
          <ChannelCell
            key={look.channel}
            {...look}
            isBusy={share.isBusy && tapped === look.channel}
            isDisabled={share.isBusy || (shareNotice && !noticeLink)}
            onPress={() => void share.run(look.channel)}
          />
        ))}
      </View>
    </Sheet>
  );
}

/** A preview of the shared page. */
function Preview({ picture, title, description }: { picture?: string; title: string; description: string }) {
  const colours = useColours();
  return (
    <View
      style={{
        marginHorizontal: space.l,
        marginBottom: space.s,
        padding: space.m,
        gap: space.m,
        flexDirection: 'row',
        alignItems: 'center',
        borderRadius: corner.m,
        backgroundColor: colours.TagBackGroundColor,
      }}
    >
      {picture && <Picture address={picture} width={56} height={42} />}
      <View style={{ flex: 1, gap: 2 }}>
        <AppText numberOfLines={1}>{title}</AppText>
        <AppText size="small" tone="light" numberOfLines={1}>
          {description}
        </AppText>
      </View>
    </View>
  );
}

/**
 * While one channel is busy, all are disabled. The busy one keeps its full opacity and shows a
 * spinner, and the others fade to 0.4.
 */
function ChannelCell({
  title,
  icon: Icon,
  colour,
  isBusy,
  isDisabled,
  onPress,
}: ChannelLook & { isBusy: boolean; isDisabled?: boolean; onPress: () => void }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <Touchable
      label={t(title)}
      disabled={isDisabled}
      accessibilityState={{ busy: isBusy, disabled: isDisabled }}
      hitSlop={0}
      onPress={onPress}
      style={{
        flex: 1,
        alignItems: 'center',
        gap: space.s,
        paddingVertical: space.s,
        opacity: isDisabled && !isBusy ? 0.4 : 1,
      }}
    >
      <View
        style={{
          width: 48,
          height: 48,
          borderRadius: corner.l,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: colour,
        }}
      >
        {isBusy ? <ActivityIndicator size="small" color={CommonWhite} /> : <Icon size={24} color={CommonWhite} />}
      </View>
      <AppText size="small" align="center" numberOfLines={2} colour={colours.SubTitleColor}>
        {t(title)}
      </AppText>
    </Touchable>
  );
}
