import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { GoodsStickersView } from '@/components/goods/GoodsStickersView';
import { WearAmount } from '@/components/goods/Wear';
import { AppText } from '@/components/text/AppText';
import { useBackKey } from '@/core/navigation/useBackKey';
import { Common181822, CommonABB4C7, CommonWhite } from '@/core/theme/colours';
import { space, tabularNums, useScreen } from '@/core/theme/design';
import { isEmptyZero } from '@/core/helpers/checks';
import { connection } from '@/core/net/connection';
import { WEBSITE } from '@/core/settings';
import { useToken } from '@/core/login/session';
import { useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { lockLandscape, lockPortrait } from '@/platform/orientation';
import { TradeBar } from '../TradeBar';
import { useTradeActions } from '../useTradeActions';
import { useChanges, useGoods, type Goods } from '../useGoods';
import { usePresentParams } from '../usePresentParams';
import { CloudGameWebView } from './CloudGameWebView';
import { LandscapeBar } from './LandscapeBar';
import { playAddress } from './playAddress';
import { usePlay } from './usePlay';

/** The item's details below the game. */
function Facts({ goods: { name, facts, isCS2 } }: { goods: Goods }) {
  const t = useTexts();
  const { width } = useScreen();
  const isPainted = isCS2 && (facts.PaintIndex ?? 0) > 0;
  const applied = facts.TypeKey === 'CSGO_Tool_Keychain' ? [] : [...(facts.Keychains ?? []), ...(facts.Stickers ?? [])];
  return (
    <View style={styles.facts}>
      <AppText size="large" bold colour={CommonWhite} numberOfLines={2}>
        {name}
      </AppText>
      {!isEmptyZero(facts.PaintWear) && (
        <WearAmount
          wearAmount={facts.PaintWear}
          fade={facts.PaintSeedLabel}
          textSize={12}
          textColor={CommonABB4C7}
          maxWidth={width / 2}
          indicatorHeight={4}
          arrowSize={{ width: 8, height: 5 }}
        />
      )}
      {isPainted && (facts.PaintSeed ?? -1) >= 0 && (
        <AppText size="small" colour={CommonABB4C7} style={tabularNums}>
          {`${t('sy_paintseed2')}${t('colon')}${facts.PaintSeed}`}
        </AppText>
      )}
      {isPainted && (
        <AppText size="small" colour={CommonABB4C7} style={tabularNums}>
          {`${t('sy_paintindex')}${t('colon')}${facts.PaintIndex}`}
        </AppText>
      )}
      {applied.length > 0 && <GoodsStickersView stickers={applied} itemImageSize={30} />}
    </View>
  );
}

/** Shows the item in the game, which is streamed for two minutes, with the trade bar. */
export default function ViewCsPlay() {
  const params = useParams('/ViewCsPlay');
  const t = useTexts();
  const page = usePage();
  const goods = useGoods(usePresentParams(params.page));
  useChanges(goods);
  const actions = useTradeActions(goods);
  // Waits for a first request, which renews the token or opens the login if necessary. The address is then kept, since a new one would restart
  // the game.
  const [isAsked, setAsked] = useState(false);
  const token = useToken();
  const site = useStored('ShareUrlKey') ?? `${WEBSITE}/`;
  const [address, setAddress] = useState<string>();
  if (!address && isAsked && token && goods.asset)
    setAddress(playAddress(site, { name: goods.name, assetId: goods.asset, token }));
  const play = usePlay(!!address);
  const hasNothing = isAsked && !goods.asset && !!goods.failure;
  const [isLandscape, setLandscape] = useState(false);

  const reload = useEffectEvent(() => goods.refresh());
  const begin = useEffectEvent(() => {
    setAsked(true);
    if (connection.isLost) play.lose();
  });
  useEffect(() => {
    void reload().then(() => begin());
    return lockPortrait;
  }, []);

  const turn = (toLandscape: boolean) => {
    setLandscape(toLandscape);
    if (toLandscape) lockLandscape();
    else lockPortrait();
  };
  const close = async () => {
    const question = { message: t('sy_surefinishinspect'), sure: t('sy_surefinish') };
    if (!play.isPlaying || (await page.ask(question))) page.close();
  };
  useBackKey(() => void close(), play.isPlaying);

  return (
    <View style={styles.screen}>
      {!isLandscape && (
        <CommonNavigationHeader title={`TAVRolin ${t('youxineijianshi')}`} onGoBack={() => void close()} />
      )}
      <CloudGameWebView
        play={hasNothing ? { ...play, status: 'lost' } : play}
        address={address}
        title={goods.name}
        isLandscape={isLandscape}
        onTurn={() => turn(!isLandscape)}
        onClose={() => void close()}
        custom={
          <LandscapeBar
            goods={goods}
            actions={{
              ...actions,
              // Screens that an action opens are in portrait format.
              run: (action) => {
                turn(false);
                actions.run(action);
              },
            }}
          />
        }
      />
      {!isLandscape && (
        <>
          <Facts goods={goods} />
          {!!params.page.from && <TradeBar goods={goods} actions={actions} is3D isInGame />}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Common181822 },
  facts: { padding: space.l, gap: 6 },
});
