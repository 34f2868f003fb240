import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Chip } from '@/components/filter/Chips';
import { RowGroup } from '@/components/forms/SettingRows';
import { BottomBar } from '@/components/layout/BottomBar';
import { HelpButton, useHeader } from '@/components/layout/useHeader';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { ServerHtml } from '@/components/text/ServerHtml';
import { getTip } from '@/core/api/tips';
import { useTexts } from '@/core/i18n/texts';
import { useApiQuery, type QueryResult } from '@/core/net/queries';
import { space, useScreen } from '@/core/theme/design';
import { FurnaceSectionList, type FormulaSections } from './FurnaceSectionList';

interface TermsFormProps {
  formula: QueryResult<FormulaSections>;
  /** 1 for a furnace, 2 for a bounty. */
  type: 1 | 2;
  /** The number of the server's tip about the deposit. */
  depositTip: number;
  /** The number of the help article. */
  help: number;
  onCreate: () => void;
  isBusy: boolean;
  /** The terms, in groups of rows. */
  children: ReactNode;
}

/** The form that creates a furnace or a bounty from a formula: its materials and outcomes, with the terms below. */
export function TermsForm({ formula, type, depositTip, help, onCreate, isBusy, children }: TermsFormProps) {
  const t = useTexts();
  const { width } = useScreen();
  const tip = useApiQuery(getTip, { tipType: depositTip }, { quiet: true }).data?.tipContent;
  useHeader({ right: formula.data ? <HelpButton article={help} /> : null });
  if (!formula.data) return formula.failure ? <FailedView failure={formula.failure} /> : <PageLoading />;
  return (
    <View style={{ flex: 1 }}>
      <View style={{ flex: 1 }}>
        <FurnaceSectionList formula={formula.data} type={type}>
          <View style={styles.form}>
            {children}
            {!!tip && (
              <RowGroup title={t('deposit_payment')}>
                <View style={{ padding: space.l }}>
                  <ServerHtml html={tip} width={width - 2 * space.m - 2 * space.l} />
                </View>
              </RowGroup>
            )}
          </View>
        </FurnaceSectionList>
      </View>
      <BottomBar>
        <Button commits title={t('spb_creat')} isBusy={isBusy} onPress={onCreate} />
      </BottomBar>
    </View>
  );
}

interface ChoiceRowProps<Value> {
  title: string;
  choices: readonly { value: Value; title: string }[];
  chosen: Value;
  onChoose: (value: Value) => void;
}

/** A row of the form that shows all of its choices. */
export function ChoiceRow<Value extends string | boolean>({ title, choices, chosen, onChoose }: ChoiceRowProps<Value>) {
  return (
    <View style={styles.choices}>
      <AppText size={15} style={{ flex: 1 }}>
        {title}
      </AppText>
      {choices.map((choice) => (
        <Chip
          key={choice.title}
          isOnly
          title={choice.title}
          isOn={choice.value === chosen}
          onPress={() => onChoose(choice.value)}
          style={{ minWidth: 76 }}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { padding: space.m, paddingBottom: space.xl, gap: space.m },
  choices: { minHeight: 52, paddingHorizontal: space.l, gap: space.s, flexDirection: 'row', alignItems: 'center' },
});
