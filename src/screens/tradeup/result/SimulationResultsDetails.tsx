import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Button } from '@/components/buttons/Button';
import { BottomBar } from '@/components/layout/BottomBar';
import { useHeader } from '@/components/layout/useHeader';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { CS2 } from '@/core/account/selectedGame';
import {
  publishFormula,
  saveSimulation,
  type SimulationOutcome,
  type TradeUpMaterial,
  type WeaponBoxGroup,
} from '@/core/api/formulas';
import { emit } from '@/core/events';
import { useLanguage, useTexts, type TextKey } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { callApi, Failure, unshown } from '@/core/net/callApi';
import { useAction } from '@/core/net/queries';
import { stored } from '@/core/store';
import { CommonE6432D, CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { CollectionBlock, entryHeight, useEntryWidth } from '@/trade/formulas/CollectionBlock';
import { clearFormula, editFormula, savedLines } from '@/trade/formulas/inProgress';
import { ResultMode } from '@/trade/formulas/params';
import { groupHashName } from '@/trade/formulas/records';
import { Section } from '@/trade/formulas/Section';
import { TipDialog } from '@/trade/formulas/TipDialog';
import { TradeUpFlag } from '@/trade/furnace/flags';
import { OneKeyReplaceProgressModal, type OneKeyReplaceHandle } from '@/trade/furnace/OneKeyReplaceProgressModal';
import { ReplaceResultRevealModal, RevealKind, type RevealHandle } from '@/trade/furnace/ReplaceResultRevealModal';
import { carryOut } from '@/trade/payment/movements';
import { optimizeFormula, tradeUpForReal } from '../api';
import { EditWearDialog } from './EditWearDialog';
import { actionsOf, canBeOptimized, type ResultAction } from './result';
import { SimulationHearder } from './SimulationHearder';
import { useResult } from './useResult';

const titles: Record<ResultMode, TextKey> = {
  [ResultMode.own]: 'recipe_details',
  [ResultMode.real]: 'formula_diagnosis_title',
  [ResultMode.ai]: 'formula_ai_title',
  [ResultMode.simulation]: 'simulated_result',
  [ResultMode.detail]: 'recipe_details',
  [ResultMode.cloudReplace]: 'yun_replace_title',
};

/** Saved formulas are called by their names. */
function useTitle(mode: ResultMode, from: string | undefined, name: string | undefined): string {
  const t = useTexts();
  const space = useLanguage() === 'en' ? ' ' : '';
  if (name && [ResultMode.own, ResultMode.detail].includes(mode)) return name;
  if (from === 'TradeUpUserResults' && mode === ResultMode.real) return `TAVRolin${space}${t('trade_up_real_result')}`;
  return `${mode === ResultMode.simulation ? `TAVRolin${space}` : ''}${t(titles[mode])}`;
}

/** How far the slot of a cloud replace is, by its state. */
const slotStates: Record<number, TextKey> = {
  0: 'furnace_replace_supply_material',
  1: 'furnace_adding_material',
  9: 'furnace_add_alread_material',
  [-1]: 'furnace_replace_returning_material',
  [-2]: 'furnace_replace_returned_material',
};

function SlotTag({ state, isEnded }: { state: number | undefined; isEnded: boolean }) {
  const t = useTexts();
  const text = state === undefined || (state === 0 && isEnded) ? undefined : slotStates[state];
  if (!text) return null;
  return (
    <AppText
      size={9}
      colour={CommonWhite}
      style={[styles.tag, { backgroundColor: state === 0 ? '#F08E17' : '#359B13' }]}
    >
      {t(text)}
    </AppText>
  );
}

/** Lies over a result that the user hasn't uncovered yet. */
function ResultCover() {
  const t = useTexts();
  const width = useEntryWidth();
  return (
    <View style={[styles.cover, { width, height: entryHeight(width) }]}>
      <AppText size="small" colour={CommonWhite}>
        {t('view_reslut')}
      </AppText>
      <ChevronRight size={14} color={CommonWhite} />
    </View>
  );
}

const buttonTitles: Record<ResultAction, TextKey> = {
  save: 'sy_save',
  tradeUp: 'one_key_trade_up',
  optimize: 'trade_up_optimize',
  edit: 'trade_edit',
  publish: 'sy_release_square',
};

/** A trade-up with its materials and outcomes: simulated, saved, recommended, really made, or filled by others. */
export default function SimulationResultsDetails() {
  const params = useParams('/SimulationResultsDetails');
  const { isMySelf = false, isShowBottom = true, canPublishPurchase = false, stockIds = [], from } = params;
  const mode = Number(params.type) as ResultMode;
  const colours = useColours();
  const t = useTexts();
  const { result: loaded, failure, refresh } = useResult(mode, params);
  const [formulaId, setFormulaId] = useState(
    String((mode === ResultMode.simulation ? params.formulaId : params.formulaID) ?? ''),
  );
  const [savedName, setSavedName] = useState<string>();
  const [isSent, setSent] = useState(false);
  const [cheaper, setCheaper] = useState<{ materials: WeaponBoxGroup[]; rate?: number | string; message?: string }>();
  const [isTradedUp, setTradedUp] = useState(false);
  const [isRevealed, setRevealed] = useState(!!params.isRevealed);
  const [asked, ask] = useState<'publish' | 'tradeUp'>();
  const [edited, setEdited] = useState<TradeUpMaterial>();
  const progress = useRef<OneKeyReplaceHandle>(null);
  const reveal = useRef<RevealHandle>(null);
  const product = useRef<{ HashName?: string; Rarity?: number }>({});

  const result = loaded && {
    ...loaded,
    name: savedName ?? loaded.name,
    ...(isSent && { auditStatus: '0' }),
    ...(cheaper && { materials: cheaper.materials, score: 10 }),
  };
  useHeader({ title: useTitle(mode, from, result ? result.name : params.describe) });

  const body = (name: string) => ({
    GameId: CS2,
    Materials: savedLines(result?.materials ?? []),
    FormulaDescribe: name,
  });

  const { run: saveFormula } = useAction(async (name: string) => {
    const saved = await callApi(saveSimulation, {
      ...body(name),
      IsEditWearInfo: false,
      ...(mode === ResultMode.simulation && formulaId && { FormulaID: formulaId }),
      ...(mode === ResultMode.ai && { ReplaceFormulaSource: '3' }),
    });
    setSavedName(name);
    if (mode !== ResultMode.real) setFormulaId(String(saved.FormulaID));
    ToastUtil.showText(t('save_formula_tip'));
    if (mode !== ResultMode.simulation) return;
    clearFormula();
    // Without a hall below, it takes the place of this page and the simulator.
    const hasHall = Router.isContainRouterName('/PlayReplace');
    Router.navigate('/TradeUPContainer', { selectIndex: 1 });
    if (hasHall) return;
    Router.clearPage('/SimulationResultsDetails');
    Router.clearPage('/TradeUpSimulateContainer');
  });

  const { run: changeWear } = useAction(async (material: TradeUpMaterial, Wear: string, IsSameMatAllEdit: boolean) => {
    await callApi(saveSimulation, {
      ...body(result?.name ?? ''),
      FormulaID: formulaId,
      IsEditWearInfo: true,
      EditWearInfo: { MatId: material.ID ?? '', Wear, IsSameMatAllEdit },
    });
    setSent(false);
    ToastUtil.showText(t('trade_up_wear_changed'));
  });

  const publish = useAction(async () => {
    await carryOut(publishFormula, { formulaID: formulaId });
    setSent(true);
    ToastUtil.showText(t('send_success_tip'));
  });

  const optimize = useAction(async () => {
    const better = await callApi(optimizeFormula, { formulaId });
    if (better.OptimizationMSG) ToastUtil.showText(better.OptimizationMSG);
    setCheaper({
      materials: better.replaceBoxModels ?? result?.materials ?? [],
      rate: better.OptCostRate,
      message: better.OptimizationMSG,
    });
    setSavedName(undefined);
  });

  const tradeUp = useAction(async () => {
    progress.current?.showModal();
    try {
      const { Flag, ...made } = await callApi(tradeUpForReal, { StockIds: stockIds }, { quiet: true });
      progress.current?.upDataType(Flag);
      if (Flag !== TradeUpFlag.done) return;
      product.current = made;
    } catch (error) {
      // Without a response the items may be gone all the same, so it isn't offered again.
      if (!(error instanceof Failure && error.isUnsure)) {
        progress.current?.hideModal();
        throw unshown(error);
      }
      progress.current?.upDataType(-1);
    }
    setTradedUp(true);
    clearFormula();
    emit('RefreshSteamInventoryNoti');
  });

  if (!result) return failure ? <FailedView failure={failure} onRetry={() => void refresh()} /> : <PageLoading />;

  const isCloud = mode === ResultMode.cloudReplace;
  const isOpenCloud = isCloud && !result.isReal && !result.isEnded;
  const supply = (slot?: TradeUpMaterial) =>
    Router.push('/FurnaceAddMaterialView', {
      FurnaceId: formulaId,
      comeType: 'yunReplace',
      AllMaterialPrice: result.cost,
      IsSelf: false,
      ...(slot ? { allowReplace: true, furnaceMatId: slot.ID } : { allowReplace: false }),
    });
  const materialCard = (material: TradeUpMaterial) => ({
    ...(isCloud && !result.isReal && { tag: <SlotTag state={material.MaterialState} isEnded={result.isEnded} /> }),
    ...(isOpenCloud && material.MaterialState === 0 && { onPress: () => supply(material) }),
    ...(mode === ResultMode.own && {
      onPress: () => setEdited(material),
      hint: t('trade_up_edit_wear'),
    }),
  });
  const isCovered = isCloud && result.isReal && !isRevealed;
  const outcomeCard = (outcome: SimulationOutcome) => ({
    ...(isCloud && result.isReal && { priceLabel: t('result_value') }),
    ...(isCovered && {
      cover: <ResultCover />,
      hint: t('view_reslut'),
      onPress: () => reveal.current?.showModal({ ...outcome, YunReplaceId: formulaId }),
    }),
  });

  const run: Record<ResultAction, () => void> = {
    save: () => Router.whenSignedIn(() => Router.push('/SaveFormulaInput', { name: result.name, saveFormula })),
    edit: () => editFormula(result.materials, formulaId, result.name),
    publish: () => (stored.get('SENDFORMULATIP') === 'true' ? void publish.run() : ask('publish')),
    optimize: () => void optimize.run(),
    tradeUp: () => ask('tradeUp'),
  };
  const busy: Partial<Record<ResultAction, boolean>> = {
    publish: publish.isBusy,
    optimize: optimize.isBusy,
    tradeUp: tradeUp.isBusy,
  };
  const actions = isShowBottom
    ? actionsOf(mode, {
        result,
        isSaved: savedName !== undefined,
        isMySelf,
        canTradeUp: !!params.isOneClickFurnace && !isTradedUp,
      })
    : [];

  return (
    <View style={{ flex: 1, backgroundColor: colours.BackGroundColor }}>
      <ScrollView contentContainerStyle={{ paddingBottom: space.xl }}>
        <SimulationHearder
          result={isCovered ? { ...result, value: undefined } : result}
          saving={cheaper?.rate}
          message={isMySelf ? cheaper?.message : undefined}
        />
        <Section
          title={t('replacement_material')}
          hint={mode === ResultMode.own ? t('trade_up_tap_material') : undefined}
          isOpenFirst
          button={
            isOpenCloud && <Button title={t('furnace_public_replace_supply')} height={30} onPress={() => supply()} />
          }
        >
          {canBeOptimized(result, isMySelf) && (
            <AppText size={13} colour={CommonE6432D} style={styles.advice}>
              {`${t('frrmula_be_optimized')}${result.advice ?? ''}`}
            </AppText>
          )}
          {result.materials.map((group, at) => (
            <CollectionBlock
              key={`${groupHashName(group)} ${at}`}
              group={group}
              requestFor={canPublishPurchase ? formulaId : undefined}
              cardOf={(entry) => materialCard(entry as TradeUpMaterial)}
            />
          ))}
        </Section>
        <Section title={t(result.isReal ? 'formula_result' : 'simulated_result')} isFixed>
          {result.outcomes.map((group, at) => (
            <CollectionBlock
              key={`${groupHashName(group)} ${at}`}
              group={group}
              isOutcome
              cardOf={(entry) => outcomeCard(entry as SimulationOutcome)}
            />
          ))}
        </Section>
        {result.simulated.length > 0 && (
          <Section title={t('simulated_result')}>
            {result.simulated.map((group, at) => (
              <CollectionBlock key={`${groupHashName(group)} ${at}`} group={group} isOutcome />
            ))}
          </Section>
        )}
      </ScrollView>
      {actions.length > 0 && (
        <BottomBar>
          {actions.map((action, at) => (
            <Button
              key={action}
              title={t(buttonTitles[action])}
              isMain={at === actions.length - 1}
              isBusy={busy[action]}
              onPress={run[action]}
              style={{ flex: 1 }}
            />
          ))}
        </BottomBar>
      )}
      {edited && (
        <EditWearDialog
          material={edited}
          onChange={(wear, isForAll) => changeWear(edited, wear, isForAll)}
          onClose={() => setEdited(undefined)}
        />
      )}
      {asked === 'publish' && (
        <TipDialog
          title={t('send_formula_tip')}
          onSure={(isSilenced) => {
            ask(undefined);
            if (isSilenced) stored.set('SENDFORMULATIP', 'true');
            void publish.run();
          }}
          onClose={() => ask(undefined)}
        />
      )}
      <CommonAlert
        visible={asked === 'tradeUp'}
        title={t('one_key_trade_up')}
        message={t('trade_up_for_good', { count: stockIds.length })}
        sure={t('sure')}
        cancel={t('cancel')}
        sureClick={() => {
          ask(undefined);
          void tradeUp.run();
        }}
        cancelClick={() => ask(undefined)}
        closeClick={() => ask(undefined)}
      />
      <OneKeyReplaceProgressModal
        ref={progress}
        flag={1}
        retryRefresh={() => void tradeUp.run()}
        refreshFurnaceInfo={() => {
          const { HashName, Rarity } = product.current;
          if (HashName) reveal.current?.showHashNameModal(HashName, Rarity);
        }}
      />
      <ReplaceResultRevealModal
        ref={reveal}
        type={isCloud ? RevealKind.cloudReplace : undefined}
        onClosed={(isSeen) => isSeen && setRevealed(true)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  advice: { paddingHorizontal: 15, paddingBottom: space.s },
  tag: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: 4,
    lineHeight: 15,
    borderBottomLeftRadius: corner.s,
    borderTopRightRadius: corner.s,
    overflow: 'hidden',
  },
  cover: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corner.s,
    backgroundColor: 'rgba(40, 44, 60, 0.88)',
  },
});
