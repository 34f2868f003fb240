import { useState } from 'react';
import { View } from 'react-native';
import { useAction } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useIsMounted } from '@/core/helpers/useIsMounted';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { ToastUtil } from '@/core/ToastUtil';
import { CommonAlert } from './CommonAlert';
import { TextField } from '@/components/forms/TextField';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';

/** The reasons for reporting user content. The API numbers them from 1. */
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
  /** `reportType` is 1 to 6; only 6 has a description. */
  sendReport: (reportType: number, description: string) => Promise<unknown>;
  closeClick: () => void;
}

/** All steps of reporting a formula or a furnace: reason, description, confirmation, thanks. */
export function ReportRecipeDetailAlert({ visible, ...others }: ReportProps) {
  return visible && <Report {...others} />;
}

function Report({ sendReport, closeClick }: Omit<ReportProps, 'visible'>) {
  const page = usePage();
  const t = useTexts();
  const [isOther, setOther] = useState(false);
  const isOpen = useIsMounted();
  const send = useAction(async (type: number, text: string) => {
    if (!(await page.ask({ title: t('sure_report_tip'), maskClosable: false }))) return;
    await sendReport(type, text);
    // Once closed, another report may be open, with words of its own.
    if (isOpen()) closeClick();
    ToastUtil.showText(t('report_success_tip'));
  });
  return (
    <>
      {isOther && (
        <ReportContentAlert
          visible
          type={1}
          closeClick={closeClick}
          isBusy={send.isBusy}
          sureClick={(text) => void send.run(reasons.length, text)}
        />
      )}
      {!isOther && (
        <ReasonAlert
          title={t('report_the_description')}
          reasons={reasons}
          closeClick={closeClick}
          tapOther={() => setOther(true)}
          isBusy={send.isBusy}
          sureClick={(_reason, index) => void send.run(index + 1, '')}
        />
      )}
    </>
  );
}

interface ReasonProps {
  title: string;
  /** The last one isn't a choice; it calls `tapOther`. */
  reasons: readonly TextKey[];
  isBusy?: boolean;
  sureClick: (reason: string, index: number) => void;
  tapOther: () => void;
  closeClick: () => void;
}

/** A choice of reasons. */
export function ReasonAlert({ title, reasons, isBusy, sureClick, tapOther, closeClick }: ReasonProps) {
  const colours = useColours();
  const t = useTexts();
  const [chosen, setChosen] = useState(-1);
  return (
    <CommonAlert
      visible
      title={title}
      cancel={t('cancel')}
      closeClick={closeClick}
      sureDisabled={chosen < 0}
      isBusy={isBusy}
      sureClick={() => sureClick(t(reasons[chosen]!), chosen)}
      custom={
        <View role="radiogroup" style={{ gap: space.s, marginTop: space.l, marginHorizontal: space.xl }}>
          {reasons.map((reason, index) => {
            const isOther = index === reasons.length - 1;
            const isChosen = index === chosen;
            return (
              <Touchable
                key={reason}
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
  /** 0 for a listing, otherwise for user content. */
  type?: number;
  isBusy?: boolean;
  sureClick: (text: string) => void;
  closeClick: () => void;
}

const LONGEST = 50;

/** A report in the user's own words. The parent hides it. */
export function ReportContentAlert({ visible, ...others }: ContentProps) {
  return visible && <Content {...others} />;
}

function Content({ type = 0, isBusy, sureClick, closeClick }: Omit<ContentProps, 'visible'>) {
  const t = useTexts();
  const [text, setText] = useState('');
  const title = t(type === 0 ? 'sy_reportproduct' : 'report_description');
  return (
    <CommonAlert
      visible
      title={title}
      cancel={t('cancel')}
      maskClosable={false}
      closeClick={closeClick}
      sureDisabled={!text.trim()}
      isBusy={isBusy}
      sureClick={() => sureClick(text)}
      custom={
        <TextField
          multiline
          autoFocus
          showsCount
          maxLength={LONGEST}
          value={text}
          onChangeText={setText}
          placeholder={t('sy_inputreportcontent')}
          label={title}
          style={{ height: 136, marginTop: space.l, marginHorizontal: space.xl }}
        />
      }
    />
  );
}
