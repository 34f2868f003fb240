import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { useNavigation } from '@react-navigation/native';
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import { Touchable } from '@/components/buttons/Touchable';
import { Toggle } from '@/components/forms/Toggle';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { measure } from '@/components/overlays/Floating';
import { AppText } from '@/components/text/AppText';
import { useEvent } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { editResponse, tryAgain, useApiQuery } from '@/core/net/queries';
import { useIsSignedIn } from '@/core/login/session';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useGoodsFilter } from '@/trade/goodsFilter/useGoodsFilter';
import { getPurchaseState, switchPurchases } from './api';
import { PopView } from './PopView';
import { PublishAskBuySearchView } from './PublishAskBuySearchView';
import { RequestList, type ListKind } from './requests/RequestList';

const fields = [
  'GoodsType',
  'Property',
  'StartPice',
  'EndPice',
  'Color',
  'StartPaintWear',
  'EndPaintWear',
  'SkinId',
] as const;

const kinds: readonly ListKind[] = ['buying', 'paused'];

interface AskBuyingViewProps {
  isShown: boolean;
  /** Opens the page for a new request. */
  onPublish: () => void;
}

/** The user's purchase requests: the active ones, and the paused ones. */
export function AskBuyingView({ isShown, onPublish }: AskBuyingViewProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const isSignedIn = useIsSignedIn();
  const [index, setIndex] = useState(0);
  const [searches, setSearches] = useState(['', '']);
  const kind = kinds[index]!;
  /** The lists in select mode. Each keeps its selection while another page is in front. */
  const [editing, setEditing] = useState<readonly ListKind[]>([]);
  const isEditing = editing.includes(kind);
  const edit = (isOn: boolean) => setEditing([...editing.filter((each) => each !== kind), ...(isOn ? [kind] : [])]);
  // Another tab ends the select mode; a screen above this one doesn't.
  const navigation = useNavigation();
  useEffect(
    () =>
      navigation.addListener('blur', () => {
        const tabs = navigation.getState();
        if (tabs?.routes[tabs.index]?.name !== '/Buy') setEditing([]);
      }),
    [navigation],
  );
  const filters = [useGoodsFilter('12', fields), useGoodsFilter('12', fields)];
  const filter = filters[index]!;
  const search = (text: string) => setSearches(searches.map((word, at) => (at === index ? text : word)));

  const state = useApiQuery(getPurchaseState, undefined, { when: isSignedIn, quiet: true, empty: false });
  const show = (isOpen: boolean | null | undefined) => editResponse(getPurchaseState, undefined, () => !!isOpen);
  useEvent('PurchaseStateMessageNoti', ({ IsOpen }) => void show(IsOpen));
  const change = useQuickAction(async (IsOpen: boolean) => {
    try {
      show(await callApi(switchPurchases, { IsOpen }));
    } catch (error) {
      void state.refresh();
      throw error;
    }
  });

  const help = useRef<View>(null);
  const [bubble, setBubble] = useState<{ y: number; x: number }>();
  const explain = async () => {
    const { x, y, width, height } = await measure(help.current);
    setBubble({ x: x + width / 2, y: y + height });
  };
  const textButton = (title: string, onPress: () => void) => (
    <Touchable
      onPress={onPress}
      hitSlop={{ top: 2, bottom: 2, left: 4, right: 4 }}
      style={{ height: 40, justifyContent: 'center' }}
    >
      <AppText size={13} tone="theme" numberOfLines={1}>
        {title}
      </AppText>
    </Touchable>
  );

  return (
    <View style={{ flex: 1 }}>
      <PublishAskBuySearchView
        searchText={searches[index]!}
        business="正在求购"
        onSearch={search}
        onPressFilter={filter.open}
        filterState={filter.isOn}
      />
      <View style={{ paddingRight: 15, gap: space.m, flexDirection: 'row', alignItems: 'center' }}>
        <View style={{ flex: 1 }}>
          <PageTabs
            tabs={[{ title: t('ask_qiugouzhong') }, { title: t('ask_zantingzhong') }]}
            index={index}
            onPress={setIndex}
            height={40}
          />
        </View>
        {textButton(t(isEditing ? 'mine_complete' : 'sy_friendsmanagement'), () => edit(!isEditing))}
        {textButton(t('一键定价'), () => page.push('/PurchaseFastPricingList'))}
      </View>
      <View
        style={{
          height: 40,
          marginHorizontal: space.l,
          marginBottom: space.xs,
          paddingHorizontal: space.m,
          gap: space.xs,
          flexDirection: 'row',
          alignItems: 'center',
          borderRadius: corner.m,
          backgroundColor: colours.ItemBackGroundColor,
        }}
      >
        <AppText size={13}>{t('ask_state')}</AppText>
        <View ref={help} collapsable={false}>
          <Touchable label={t('ask_state_help')} hitSlop={12} onPress={() => void explain()}>
            <CircleQuestionMark size={16} color={colours.LightGrayTitleColor} />
          </Touchable>
        </View>
        <View style={{ flex: 1 }} />
        {state.data !== undefined ? (
          <Toggle
            label={t('ask_state')}
            isOn={state.data}
            isBusy={change.isBusy}
            onChange={() => void change.run(!state.data)}
          />
        ) : (
          state.failure && (
            <Touchable onPress={() => tryAgain()}>
              <AppText size={13} tone="theme">
                {t('try_again')}
              </AppText>
            </Touchable>
          )
        )}
      </View>
      <Pager
        index={index}
        onChange={setIndex}
        pages={kinds.map((each, at) => () => (
          <RequestList
            kind={each}
            searchText={searches[at]!}
            conditions={filters[at]!.conditions}
            onClear={filters[at]!.clear}
            isShown={isShown && index === at}
            isEditing={editing.includes(each)}
            onEndEditing={() => edit(false)}
            onPublish={onPublish}
          />
        ))}
      />
      {bubble && (
        <PopView
          content={t(state.data ? 'ask_off_top_tip' : 'ask_on_top_tip')}
          showNoticeX={bubble.x}
          showNoticeY={bubble.y}
          closeNoticeModal={() => setBubble(undefined)}
        />
      )}
    </View>
  );
}
