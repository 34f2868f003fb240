import { ScrollView, View } from 'react-native';
import { useDialog } from '@/components/overlays/useDialog';
import { Button } from '@/components/buttons/Button';
import { BottomBar } from '@/components/layout/BottomBar';
import { useHeader } from '@/components/layout/useHeader';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import type { SimulationOutcome, TradeUpMaterial } from '@/core/api/formulas';
import { useLanguage, useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router, useParams } from '@/core/navigation/router';
import { useAction } from '@/core/net/actions';
import { stored } from '@/core/store';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { CollectionBlock } from '@/trade/formulas/CollectionBlock';
import { editFormula } from '@/trade/formulas/inProgress';
import { ResultMode } from '@/trade/formulas/params';
import { groupHashName } from '@/trade/formulas/records';
import { Section } from '@/trade/formulas/Section';
import { TipDialog } from '@/trade/formulas/TipDialog';
import { EditWearDialog } from './EditWearDialog';
import { actionsOf, canBeOptimized, type ResultAction } from './result';
import { SimulationHearder } from './SimulationHearder';
import { useCloudCards } from './useCloudCards';
import { useFormula } from './useFormula';
import { useTradeUp } from './useTradeUp';

const titles: Record<ResultMode, TextKey> = {
  [ResultMode.own]: 'recipe_details',
  [ResultMode.real]: 'formula_diagnosis_title',
  [ResultMode.ai]: 'formula_ai_title',
  [ResultMode.simulation]: 'simulated_result',
  [ResultMode.detail]: 'recipe_details',
  [ResultMode.cloudReplace]: 'yun_replace_title',
};

/** The page's title. For saved formulas, it is their name. */
function useTitle(mode: ResultMode, from: string | undefined, name: string | undefined): string {
  const t = useTexts();
  const space = useLanguage() === 'en' ? ' ' : '';
  if (name && [ResultMode.own, ResultMode.detail].includes(mode)) return name;
  if (from === 'TradeUpUserResults' && mode === ResultMode.real) return `TAVRolin${space}${t('trade_up_real_result')}`;
  return `${mode === ResultMode.simulation ? `TAVRolin${space}` : ''}${t(titles[mode])}`;
}

const buttonTitles: Record<ResultAction, TextKey> = {
  save: 'sy_save',
  tradeUp: 'one_key_trade_up',
  optimize: 'trade_up_optimize',
  edit: 'trade_edit',
  publish: 'sy_release_square',
};

/** A trade-up with its materials and outcomes. `ResultMode` lists the kinds that it can show. */
export default function SimulationResultsDetails() {
  const page = usePage();
  const params = useParams('/SimulationResultsDetails');
  const { isMySelf = false, isShowBottom = true, canPublishPurchase = false, stockIds = [], from } = params;
  const mode = Number(params.type) as ResultMode;
  const colours = useColours();
  const t = useTexts();
  const formula = useFormula(mode, params);
  const { result, failure, formulaId, publish, optimize } = formula;
  const revise = useAction(() => editFormula(page, formulaId));
  const tradeUp = useTradeUp(stockIds);
  const cloud = useCloudCards(
    mode === ResultMode.cloudReplace ? result : undefined,
    params.formulaID ?? '',
    !!params.isRevealed,
  );
  const { open: edited, show: edit, close } = useDialog<TradeUpMaterial>();
  useHeader({ title: useTitle(mode, from, result ? result.name : params.describe) });

  if (!result) return failure ? <FailedView failure={failure} /> : <PageLoading />;

  const materialCard = (material: TradeUpMaterial) => ({
    ...cloud.materialCard(material),
    ...(mode === ResultMode.own && { onPress: () => edit(material), hint: t('trade_up_edit_wear') }),
  });
  const askToPublish = (answer: (isYes: boolean) => void) => (
    <TipDialog
      title={t('send_formula_tip')}
      onSure={(isSilenced) => {
        if (isSilenced) stored.set('SENDFORMULATIP', 'true');
        answer(true);
      }}
      onClose={() => answer(false)}
    />
  );
  const startPublishing = async () => {
    if (stored.get('SENDFORMULATIP') === 'true' || (await page.ask(askToPublish))) void publish.run();
  };
  const run: Record<ResultAction, () => void> = {
    save: () =>
      Router.whenSignedIn(() => page.push('/SaveFormulaInput', { name: result.name, saveFormula: formula.save })),
    edit: () => void revise.run(),
    publish: () => void startPublishing(),
    optimize: () => void optimize.run(),
    tradeUp: tradeUp.start,
  };
  const busy: Partial<Record<ResultAction, boolean>> = {
    edit: revise.isBusy,
    publish: publish.isBusy,
    optimize: optimize.isBusy,
    tradeUp: tradeUp.isBusy,
  };
  const canTradeUp = !!params.isOneClickFurnace && !tradeUp.isOver;
  const actions = isShowBottom ? actionsOf(mode, { result, isSaved: formula.isSaved, isMySelf, canTradeUp }) : [];

  return (
    <View style={{ flex: 1, backgroundColor: colours.BackGroundColor }}>
      <ScrollView contentContainerStyle={{ paddingBottom: space.xl }}>
        <SimulationHearder
          result={cloud.isCovered ? { ...result, value: undefined } : result}
          saving={formula.saving}
          message={isMySelf ? formula.message : undefined}
        />
        <Section
          title={t('replacement_material')}
          hint={mode === ResultMode.own ? t('trade_up_tap_material') : undefined}
          isOpenFirst
          button={
            cloud.supply && <Button title={t('furnace_public_replace_supply')} height={30} onPress={cloud.supply} />
          }
        >
          {canBeOptimized(result, isMySelf) && (
            <AppText size={13} tone="danger" style={{ paddingHorizontal: 15, paddingBottom: space.s }}>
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
              cardOf={(entry) => cloud.outcomeCard(entry as SimulationOutcome)}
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
              style={actions.length > 1 && { flex: 1 }}
            />
          ))}
        </BottomBar>
      )}
      {edited && (
        <EditWearDialog
          material={edited}
          onChange={(wear, isForAll) => formula.changeWear(edited, wear, isForAll)}
          onClose={close}
        />
      )}
      {tradeUp.dialogs}
      {cloud.dialog}
    </View>
  );
}
