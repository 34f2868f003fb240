import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import PackageCheck from 'lucide-react-native/icons/package-check';
import PackageX from 'lucide-react-native/icons/package-x';
import { FailedView, LoadingView, Placeholder } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { frontPage } from '@/core/navigation/page';
import { NoticeStrip } from '@/trade/listings/NoticeStrip';
import { useOwnOrder } from '@/trade/orders/ownOrder';
import { Gems, Keychains, Stickers } from './Applied';
import { Facts } from './Facts';
import { PreRents, RentTerms } from './Lease';
import type { GoodsDetailParams } from './params';
import { Card, Fact } from './parts';
import { SellerCard } from './SellerCard';
import { Stage } from './Stage';
import { TradeBar } from './TradeBar';
import { useTradeActions } from './useTradeActions';
import { useChanges, useGoods, type Goods } from './useGoods';
import { useInspection } from './useInspection';

/** The item's properties and Steam's description. */
function Properties({ goods: { facts } }: { goods: Goods }) {
  const t = useTexts();
  const hasColours = facts.Intro?.length === facts.IntroColor?.length;
  const lines = (hasColours && facts.Intro) || [];
  if (!facts.Property?.length && !lines.length) return null;
  const names = {
    Rarity: 'pinzhi',
    Quality: 'leibie',
    Exterior: 'waiguan',
    Type: 'leixing',
    ItemSet: 'kc_collection',
  } as const;
  return (
    <Card title={t('properties')}>
      {facts.Property?.map(({ Category, Value }, at) => (
        <Fact key={Category} name={t(names[Category] ?? 'qita')} isFirst={!at}>
          {Value}
        </Fact>
      ))}
      {lines.map((line, at) => (
        <AppText
          key={at}
          size="small"
          colour={facts.IntroColor?.[at] || undefined}
          tone="sub"
          style={{ marginTop: space.s, lineHeight: 18 }}
        >
          {line}
        </AppText>
      ))}
    </Card>
  );
}

function Gone({ goods }: { goods: Goods }) {
  const t = useTexts();
  const { page, isLoading, failure } = useOwnOrder(goods, true);
  if (isLoading) return <LoadingView />;
  if (failure) return <FailedView failure={failure} />;
  return page ? (
    <Placeholder
      icon={PackageCheck}
      title={t('listing_ordered')}
      button={t('see_order')}
      onPress={() => frontPage().push(...(page as [never, never]))}
    />
  ) : (
    <Placeholder icon={PackageX} title={t('listing_gone')} />
  );
}

interface BodyProps {
  params: GoodsDetailParams;
  /** Closes the notice. Undefined once it is closed. */
  onCloseNotice?: () => void;
  /** Rendered over the pictures. */
  children?: ReactNode;
}

/** The scrollable page of a listing or item, with its trade bar. */
export function GoodsBody({ params, onCloseNotice, children }: BodyProps) {
  const goods = useGoods(params);
  const inspection = useInspection(goods);
  useChanges(goods);
  const actions = useTradeActions(goods);
  const { insets } = useScreen();
  const { facts, isCS2, isTransfer, isGone } = goods;
  const failure = goods.failure ?? goods.steam.latestFailure;

  // The page was opened with only an id, so it has nothing to show for a listing that is gone.
  if (!goods.name && isGone) return <Gone goods={goods} />;
  if (!goods.name && failure) return <FailedView failure={failure} />;
  const isGem = facts.TypeKey === 'socket_gem';
  const applied = isCS2 ? facts.Stickers : isGem ? undefined : facts.Gems;
  return (
    <View style={{ flex: 1 }}>
      <ScrollView contentContainerStyle={{ paddingBottom: space.l + insets.bottom }}>
        <Stage goods={goods} inspection={inspection} />
        {children}
        {!!params.prompt && onCloseNotice && (
          <NoticeStrip prompt={params.prompt} jumpLink={params.jumpLink} onClose={onCloseNotice} />
        )}
        <Facts goods={goods} inspection={inspection} />
        {isTransfer && goods.isLoaded && <RentTerms goods={goods} />}
        {isTransfer && <PreRents goods={goods} />}
        {!!applied?.length && (isCS2 ? <Stickers goods={goods} inspection={inspection} /> : <Gems goods={goods} />)}
        {facts.TypeKey !== 'CSGO_Tool_Keychain' && !!facts.Keychains?.length && <Keychains goods={goods} />}
        <SellerCard goods={goods} />
        <Properties goods={goods} />
        {isGem && !!facts.Gems?.length && <Gems goods={goods} isItself />}
      </ScrollView>
      <TradeBar goods={goods} actions={actions} />
    </View>
  );
}
