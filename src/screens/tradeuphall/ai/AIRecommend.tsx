import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import Sparkles from 'lucide-react-native/icons/sparkles';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { gradient } from '@/components/layout/GradientView';
import { useDialog } from '@/components/overlays/useDialog';
import { CommonLoadingEmptyView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { callApi, emptyResponse } from '@/core/net/callApi';
import { useApiQuery } from '@/core/net/queries';
import { DarkThemeColors, ScreenColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { frontPage } from '@/core/navigation/page';
import { ToastUtil } from '@/core/ToastUtil';
import { List } from '@/platform/list';
import { ResultMode } from '@/trade/formulas/params';
import { withLoading } from '@/trade/links/withLoading';
import { getExteriors, getQualities, type AIFormula, type Choice } from '../api';
import { idOfFormula } from '../lists/grid';
import { isWithin, noLimits } from '../lists/limits';
import { SelectHeader } from '../lists/SelectHeader';
import { AIRecommendItemView } from './AIRecommendItemView';
import { AIInputDialog, AIInputDialogWithSearch, AISelectDialog } from './dialogs';
import { Robot } from './Robot';
import { useGeneration } from './useGeneration';
import { missingOf, noDraft, wearRange } from './wish';

const open = ({ FormulaID }: AIFormula) =>
  frontPage().push('/SimulationResultsDetails', { type: ResultMode.ai, formulaID: FormulaID });
const renderItem = ({ item }: { item: AIFormula }) => <AIRecommendItemView item={item} onItemClick={open} />;

/** The name of a choice from the current list, since the language may have changed after the choice. */
const nameOf = (list: readonly Choice[] | undefined, choice: Choice | undefined) =>
  choice && list?.find(({ ResourceCode }) => ResourceCode === choice.ResourceCode)?.ResourceName;

/** Adds the ™ that the server leaves out. */
const withSign = (list: readonly Choice[] | undefined) =>
  list?.map((each) => (each.ResourceName === 'StatTrak' ? { ...each, ResourceName: 'StatTrak™' } : each));

interface FieldProps {
  title: TextKey;
  hint: TextKey;
  value: string | undefined;
  isDisabled: boolean;
  onPress: () => void;
}

function Field({ title, hint, value, isDisabled, onPress }: FieldProps) {
  const t = useTexts();
  return (
    <Touchable
      label={`${t(title)}: ${value || t(hint)}`}
      disabled={isDisabled}
      hitSlop={0}
      onPress={onPress}
      style={styles.field}
    >
      <AppText size="small" tone="sub" numberOfLines={1} style={styles.title}>
        {t(title)}
      </AppText>
      <AppText tone={value ? 'main' : 'light'} numberOfLines={1} style={styles.grows}>
        {value || t(hint)}
      </AppText>
      <ChevronDown size={16} color="#ABB4C7" />
    </Touchable>
  );
}

/** Users describe an item, and the AI finds formulas that can produce it. */
export function AIRecommend() {
  const t = useTexts();
  const [draft, setDraft] = useState(noDraft);
  const { open: asking, show, close } = useDialog<'quality' | 'name' | 'exterior' | 'wear'>();
  const [word, setWord] = useState('');
  const [limits, setLimits] = useState(noLimits);
  const generation = useGeneration();
  const qualities = useApiQuery(getQualities, null, { quiet: true, empty: [] });
  const exteriors = useApiQuery(getExteriors, null, { quiet: true, empty: [] });

  const qualityList = withSign(qualities.data);
  const exteriorName = nameOf(exteriors.data, draft.exterior);
  const shown = generation.results.filter((formula) => isWithin(formula, limits, word));
  const change = (next: Partial<typeof draft>) => {
    setDraft({ ...draft, ...next });
    close();
  };

  /** Opens the list of qualities or exteriors. If it has failed to load with the page, it is loaded again. */
  const choose = (what: 'quality' | 'exterior') => {
    const [list, call] =
      what === 'quality' ? ([qualities, getQualities] as const) : ([exteriors, getExteriors] as const);
    if (list.data?.length) return show(what);
    return void withLoading(async () => {
      if (!(await callApi(call))?.length) throw emptyResponse();
      await list.refresh();
      show(what);
    });
  };
  const start = () => {
    const missing = missingOf(draft);
    if (missing) return ToastUtil.showText(t(missing));
    return void generation.start({
      Quality: draft.quality?.ResourceCode,
      Exterior: draft.exterior?.ResourceCode,
      SPName: draft.name!.sent,
      WearValue: draft.wear || '0',
    });
  };

  const isWorking = generation.phase === 'generating' || generation.phase === 'finishing';
  const fieldProps = { isDisabled: generation.isBusy };
  const form = (
    <ScreenColours value={DarkThemeColors}>
      <View style={[styles.panel, ground]}>
        {isWorking ? (
          <Robot picture={generation.picture} isFinishing={generation.phase === 'finishing'} />
        ) : (
          <>
            <View style={styles.intro}>
              <Sparkles size={18} color="#7FA4FF" />
              <AppText size={13} tone="sub" style={styles.grows}>
                {t('trade_up_ai_intro')}
              </AppText>
            </View>
            <Field
              {...fieldProps}
              title="leibie"
              hint="trade_up_select_category_please"
              value={nameOf(qualityList, draft.quality)}
              onPress={() => choose('quality')}
            />
            <Field
              {...fieldProps}
              title="trade_up_add_category"
              hint="trade_up_input_category"
              value={draft.name?.shown}
              onPress={() => show('name')}
            />
            <Field
              {...fieldProps}
              title="waiguan"
              hint="trade_up_select_appearance"
              value={exteriorName}
              onPress={() => {
                if (draft.name) choose('exterior');
                else ToastUtil.showText(t('trade_up_select_category_first'));
              }}
            />
            <Field
              {...fieldProps}
              title="trade_up_add_wear_value"
              hint="trade_up_input_wear_value"
              value={draft.wear}
              onPress={() => {
                if (!draft.exterior) ToastUtil.showText(t('trade_up_select_appearance_first'));
                else show('wear');
              }}
            />
            <Button
              title={t(generation.phase === 'done' ? 'trade_up_ai_again' : 'trade_up_ai_start')}
              isBusy={generation.isBusy}
              onPress={start}
              style={styles.start}
            />
          </>
        )}
      </View>
    </ScreenColours>
  );

  return (
    <View style={styles.page}>
      <SelectHeader scope="AI推荐" word={word} onSearch={setWord} limits={limits} onLimits={setLimits} />
      <List
        data={shown}
        keyExtractor={idOfFormula}
        renderItem={renderItem}
        ListHeaderComponent={
          <>
            {form}
            {!!shown.length && (
              <AppText size="small" tone="light" style={styles.count}>
                {t('trade_up_ai_done', { count: shown.length })}
              </AppText>
            )}
          </>
        }
        ListEmptyComponent={
          generation.phase === 'done' ? (
            <CommonLoadingEmptyView title={t(generation.results.length ? 'nothing_fits' : 'trade_up_ai_none')} />
          ) : null
        }
        contentContainerStyle={styles.content}
      />
      {asking === 'quality' && (
        <AISelectDialog
          title={t('leibie')}
          list={qualityList ?? []}
          selected={draft.quality}
          onSure={(quality) => change({ quality })}
          onClose={close}
        />
      )}
      {asking === 'exterior' && (
        <AISelectDialog
          title={t('waiguan')}
          list={exteriors.data ?? []}
          selected={draft.exterior}
          onSure={(exterior) =>
            change({ exterior, wear: exterior.ResourceCode === draft.exterior?.ResourceCode ? draft.wear : '' })
          }
          onClose={close}
        />
      )}
      {asking === 'name' && (
        <AIInputDialogWithSearch
          contents={draft.name?.shown ?? ''}
          selectType={draft.quality?.ResourceCode}
          onSure={({ GoodsName, EnGoodsName }) => change({ name: { shown: GoodsName, sent: EnGoodsName } })}
          onClose={close}
        />
      )}
      {asking === 'wear' && (
        <AIInputDialog
          content={draft.wear}
          range={wearRange(exteriorName)}
          onSure={(wear) => change({ wear })}
          onClose={close}
        />
      )}
    </View>
  );
}

const ground = gradient('linear-gradient(160deg, #0D2140, #122D49 60%, #1B3A6B)');

const styles = StyleSheet.create({
  page: { flex: 1 },
  grows: { flex: 1 },
  content: { paddingBottom: space.xl },
  // The height stays the same while the AI is working, so that the results don't move.
  panel: {
    minHeight: 312,
    margin: 15,
    marginTop: space.s,
    padding: space.l,
    gap: 10,
    borderRadius: corner.l,
    justifyContent: 'center',
  },
  intro: { gap: space.s, flexDirection: 'row', alignItems: 'center' },
  field: {
    height: 44,
    paddingHorizontal: space.m,
    gap: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: corner.m,
    backgroundColor: 'rgba(9, 25, 46, 0.75)',
  },
  title: { width: 64 },
  start: { marginTop: space.xs },
  count: { marginHorizontal: 15 },
});
