import { useState } from 'react';
import { View } from 'react-native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { Button } from '@/components/buttons/Button';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { BottomBar } from '@/components/layout/BottomBar';
import { FadingPage } from '@/components/layout/FadingPage';
import { ArrowPosition, PopupView } from '@/components/overlays/PopupView';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { CS2 } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useApiQuery, usePoll } from '@/core/net/queries';
import { reloadAndWait } from '@/core/net/reload';
import { getFurnace, getFurnaceChanges, getFurnaceVoucherConfig } from '@/trade/furnace/api';
import { FurnaceStateText, type FurnaceDetailInfo } from '@/trade/furnace/records';
import { askAboutLateOrder } from '@/trade/furnace/lateOrder';
import { explain } from '@/trade/links/explain';
import { useFurnaceActions } from '../finish/useFurnaceActions';
import { FurnaceDetailHeader } from './FurnaceDetailHeader';
import { FurnacePublicityFooter } from './FurnacePublicityFooter';
import { FurnaceSectionBody } from './FurnaceSectionBody';
import { FurnaceSectionHeader } from './FurnaceSectionHeader';
import { sectionsOf, type SectionName } from './sections';

/** How often the page reloads, in milliseconds, while other users may add materials, the platform trades up, or a payout is due. */
const POLL = 8000;
const moving: string[] = [FurnaceStateText.pooling, FurnaceStateText.tradingUp];
const isMoving = ({ FurnaceState: state, RemainingTime }: FurnaceDetailInfo): boolean =>
  moving.includes(state) || (state === FurnaceStateText.onDisplay && !(RemainingTime > 0));

/** The server's ids of the explanations on this page. */
const Tip = { openFee: 21, realIncome: 22, newUsers: 36 } as const;

/** The page of a furnace, with its materials, its possible outcomes and its result. */
export default function FurnaceInfnDetailView() {
  const page = usePage();
  const { FurnaceID } = useParams('/FurnaceInfnDetailView');
  const t = useTexts();

  const key = { furnaceId: FurnaceID, GameId: CS2 };
  const query = useApiQuery(getFurnace, key);
  const changes = useApiQuery(getFurnaceChanges, key, { quiet: true, empty: [] });
  const voucher = useApiQuery(getFurnaceVoucherConfig, undefined, { quiet: true });
  const refresh = () => Promise.all([query.refresh(), changes.refresh()]).then(() => undefined);
  const actions = useFurnaceActions(query.data, FurnaceID);
  const { furnace } = actions;
  usePoll(() => reloadAndWait([getFurnace, getFurnaceChanges]), POLL, !!furnace && isMoving(furnace));

  const [toggled, setToggled] = useState<Partial<Record<SectionName, boolean>>>({});
  const [isMenuOpen, setMenuOpen] = useState(false);
  const hasVoucher = voucher.data?.EnableFurnaceRegisterVoucher ?? false;
  const { FurnaceState: state } = furnace ?? {};

  return (
    <View style={{ flex: 1 }}>
      <FadingPage
        title={t('furnace_detail')}
        onRefresh={refresh}
        isLoading={query.isLoading}
        rightButton={(colour) =>
          furnace && (
            <ClickImageView
              icon={Ellipsis}
              label={t('more')}
              size={20}
              tintColor={colour}
              onPress={() => setMenuOpen(true)}
            />
          )
        }
        top={
          furnace && (
            <FurnaceDetailHeader
              furnace={furnace}
              onTapShowFurnaceCost={() => void explain(page, Tip.openFee, t('furnace_cost_money'))}
              onTapShowOverFurnace={actions.finish}
              onTapIsShowSteamVer={actions.tradeUp}
              onTapShowChangePublic={actions.makePublic}
            />
          )
        }
      >
        {furnace ? (
          sectionsOf(furnace).map(([name, isOpenFirst]) => {
            const isOpen = toggled[name] ?? isOpenFirst;
            return (
              <View key={name}>
                <FurnaceSectionHeader
                  name={name}
                  isOpen={isOpen}
                  furnace={furnace}
                  furnaceRegisterVoucher={hasVoucher}
                  onTapShowTitle={() => setToggled({ ...toggled, [name]: !isOpen })}
                  onTapShowRealyInComeTip={() => void explain(page, Tip.realIncome, t('furnace_income_help'))}
                  onTapFurnaceNewUserShow={() => void explain(page, Tip.newUsers, t('furnace_new_user_title'))}
                  onTapChooseStlyes={actions.listItems}
                />
                {isOpen && (
                  <FurnaceSectionBody
                    name={name}
                    furnace={furnace}
                    changes={changes}
                    since={query.answeredAt}
                    onTapRealResultItem={actions.pickSlot}
                    onTapPayDeposit={actions.payTopUp}
                    isPaying={actions.isPayingTopUp}
                    onTapItem={({ OrderNum }) => askAboutLateOrder(page, OrderNum)}
                  />
                )}
              </View>
            );
          })
        ) : query.failure ? (
          <FailedView failure={query.failure} />
        ) : (
          <PageLoading />
        )}
      </FadingPage>
      {furnace && state === FurnaceStateText.pooling && (
        <BottomBar>
          <Button
            title={t(actions.isFull ? 'furnace_nothing_missing' : 'furnace_add_material')}
            isDisabled={actions.isFull}
            onPress={actions.addMaterial}
          />
        </BottomBar>
      )}
      {furnace && state === FurnaceStateText.onDisplay && (
        <FurnacePublicityFooter
          furnace={furnace}
          since={query.answeredAt}
          onTapFurnaceConfirm={actions.confirm}
          isBusy={actions.isConfirming}
          onEnd={() => void refresh()}
        />
      )}
      <PopupView
        visible={isMenuOpen}
        options={[t('share'), t('furnace_report')]}
        style={{ width: 136 }}
        showNoticeY={42}
        showNoticeX={8}
        arrowPosition={ArrowPosition.TopRight}
        furnaceRegisterVoucher={hasVoucher}
        closePopup={() => setMenuOpen(false)}
        onTapOption={(_option, index) => {
          setMenuOpen(false);
          if (index === 0) actions.share();
          else actions.report();
        }}
      />
      {actions.dialogs}
    </View>
  );
}
