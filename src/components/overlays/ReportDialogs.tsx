import { useState } from 'react';
import { TextInput, View } from 'react-native';
import CircleX from 'lucide-react-native/icons/circle-x';
import { useAction } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { corner, tabularNums, size, space } from '@/core/theme/design';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { CommonAlert } from './CommonAlert';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';

/** Why what users have made can be reported. The servers count the reasons from 1. */
const reasons: readonly TextKey[] = [
  'publish_advertising_information',
  'cyber_violence',
  'malicious_attack',
  'violence_other_illegal_information',
  'juvenile_harmful_information',
  'sy_other',
];

interface ReportProps {
  visible: boolean;
  /** `reportType` is 1 to 6; the last one comes with the user's own words. Answers whether the server has taken it. */
  sendReport: (reportType: number, description: string) => Promise<boolean>;
  closeClick: () => void;
}

/** The whole way of reporting a formula or a furnace: why, in whose words, whether really, and thanks. */
export function ReportRecipeDetailAlert({ visible, ...others }: ReportProps) {
  return visible && <Report {...others} />;
}

function Report({ sendReport, closeClick }: Omit<ReportProps, 'visible'>) {
  const t = useTexts();
  const [isOther, setOther] = useState(false);
  const [report, setReport] = useState<{ type: number; text: string }>();
  const send = useAction(async (type: number, text: string) => {
    const isTaken = await sendReport(type, text);
    if (isTaken) closeClick();
    ToastUtil.showText(t(isTaken ? 'report_success_tip' : 'report_not_taken'));
  });
  if (report) {
    const { type, text } = report;
    return (
      <CommonAlert
        visible
        title={t('sure_report_tip')}
        cancel={t('cancel')}
        cancelClick={closeClick}
        sureDisabled={send.isBusy}
        sureClick={() => void send.run(type, text)}
      />
    );
  }
  if (isOther)
    return (
      <ReportContentAlert
        visible
        type={1}
        closeClick={closeClick}
        sureClick={(text) => setReport({ type: reasons.length, text })}
      />
    );
  return (
    <ReasonAlert
      title={t('report_the_description')}
      reasons={reasons}
      closeClick={closeClick}
      tapOther={() => setOther(true)}
      sureClick={(_reason, index) => setReport({ type: index + 1, text: '' })}
    />
  );
}

interface ReasonProps {
  title: string;
  /** The last one can't be chosen: it leads to `tapOther`. */
  reasons: readonly TextKey[];
  sureClick: (reason: string, index: number) => void;
  tapOther: () => void;
  closeClick: () => void;
}

/** Asks for one reason among several. */
export function ReasonAlert({ title, reasons, sureClick, tapOther, closeClick }: ReasonProps) {
  const colours = useColours();
  const t = useTexts();
  const [chosen, setChosen] = useState(-1);
  return (
    <CommonAlert
      visible
      title={title}
      cancel={t('cancel')}
      cancelClick={closeClick}
      closeClick={closeClick}
      sureDisabled={chosen < 0}
      sureClick={() => sureClick(t(reasons[chosen]!), chosen)}
      custom={
        <View role="radiogroup" style={{ gap: space.s, marginTop: space.l, marginHorizontal: space.xl }}>
          {reasons.map((reason, index) => {
            const isOther = index === reasons.length - 1;
            const isChosen = index === chosen;
            return (
              <Touchable
                key={reason}
                kind="plain"
                {...(!isOther && { role: 'radio', 'aria-checked': isChosen })}
                hitSlop={0}
                onPress={isOther ? tapOther : () => setChosen(index)}
                style={{
                  minHeight: 44,
                  paddingHorizontal: space.m,
                  justifyContent: 'center',
                  borderWidth: 1,
                  borderRadius: corner.m,
                  borderColor: isChosen ? colours.ThemeColor : colours.separatorColor,
                  backgroundColor: isChosen ? colours.SubBackGroundColor : undefined,
                }}
              >
                <AppText align="center" tone={isChosen ? 'theme' : 'main'}>
                  {t(reason)}
                </AppText>
              </Touchable>
            );
          })}
        </View>
      }
    />
  );
}

interface ContentProps {
  visible: boolean;
  /** 0: a listing is reported; else something that users have made. */
  type?: number;
  sureClick: (text: string) => void;
  closeClick: () => void;
}

const LONGEST = 50;

/** Asks for a report in the user's own words. Its owner hides it. */
export function ReportContentAlert({ visible, ...others }: ContentProps) {
  return visible && <Content {...others} />;
}

function Content({ type = 0, sureClick, closeClick }: Omit<ContentProps, 'visible'>) {
  const colours = useColours();
  const t = useTexts();
  const [text, setText] = useState('');
  const title = t(type === 0 ? 'sy_reportproduct' : 'report_description');
  return (
    <CommonAlert
      visible
      title={title}
      cancel={t('cancel')}
      cancelClick={closeClick}
      sureDisabled={!text.trim()}
      sureClick={() => sureClick(text)}
      custom={
        <View
          style={{
            height: 136,
            marginTop: space.l,
            marginHorizontal: space.xl,
            borderRadius: corner.m,
            backgroundColor: colours.BackGroundColor,
          }}
        >
          <TextInput
            multiline
            autoFocus
            maxLength={LONGEST}
            value={text}
            onChangeText={setText}
            placeholder={t('sy_inputreportcontent')}
            placeholderTextColor={colours.LightGrayTitleColor}
            aria-label={title}
            style={{
              flex: 1,
              padding: space.m,
              textAlignVertical: 'top',
              fontSize: size.text,
              lineHeight: 20,
              color: colours.MainTitleColor,
              outlineWidth: 0,
            }}
          />
          <View
            style={{
              height: 32,
              paddingHorizontal: space.m,
              flexDirection: 'row',
              alignItems: 'center',
              justifyContent: 'space-between',
            }}
          >
            <AppText size="small" tone="light" style={tabularNums}>
              {text.length}/{LONGEST}
            </AppText>
            {!!text && (
              <Touchable kind="plain" label={t('clear_input')} hitSlop={12} onPress={() => setText('')}>
                <CircleX size={18} color={colours.LightGrayTitleColor} />
              </Touchable>
            )}
          </View>
        </View>
      }
    />
  );
}
