import { View } from 'react-native';
import { Secret } from '@/platform/secret';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';

interface TokenTextDialogProps {
  /** The rescue code. */
  code: string;
  steamNick: string;
  /** The warning below the code. */
  content: string;
  sure: string;
  cancel?: string;
  sureClick: () => void;
  cancelClick: () => void;
}

/** Shows the code that removes an authenticator, should it get lost. */
export function TokenTextDialog({
  code,
  steamNick,
  content,
  sure,
  cancel,
  sureClick,
  cancelClick,
}: TokenTextDialogProps) {
  const colours = useColours();
  const t = useTexts();
  return (
    <CommonAlert
      visible
      title={t('account_rescuec_code')}
      custom={
        <View style={{ marginTop: space.l, marginHorizontal: space.xl, gap: space.m }}>
          <Secret
            style={{
              paddingVertical: space.l,
              gap: space.s,
              borderRadius: corner.m,
              backgroundColor: colours.BackGroundColor,
            }}
          >
            <AppText size={36} align="center" selectable fits style={{ fontWeight: '500', letterSpacing: 4 }}>
              {code}
            </AppText>
            <AppText size="large" tone="sub" align="center" numberOfLines={1}>
              {steamNick}
            </AppText>
          </Secret>
          <AppText size="small" colour={colours.RemarkColor} style={{ lineHeight: 18 }}>
            {content}
          </AppText>
        </View>
      }
      cancel={cancel}
      sure={sure}
      sureClick={sureClick}
      closeClick={cancelClick}
    />
  );
}
