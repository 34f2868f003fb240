import { View } from 'react-native';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';

const steps = ['waite_claims', 'loss_assessment_in_progress', 'success_claims'] as const;

interface ClaimStepsProps {
  /** The number of completed steps, of three. */
  reached: number;
  /** The number of coloured lines between the steps. */
  lines: number;
}

/** The progress of a claim. */
export function ClaimSteps({ reached, lines }: ClaimStepsProps) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={{ paddingVertical: space.m }}>
      <View style={{ flexDirection: 'row', alignItems: 'flex-start' }}>
        {steps.map((name, at) => {
          const isReached = at < reached;
          return (
            <View key={name} style={{ flex: 1, gap: 6, alignItems: 'center' }}>
              {at > 0 && (
                <View
                  style={{
                    position: 'absolute',
                    top: 10,
                    left: '-50%',
                    right: '50%',
                    marginHorizontal: 16,
                    height: 1,
                    backgroundColor: at <= lines ? colours.ThemeColor : colours.separatorColor,
                  }}
                />
              )}
              <CircleCheck size={20} color={isReached ? colours.ThemeColor : colours.SubLightGrayTitleColor} />
              <AppText size="small" tone={isReached ? 'main' : 'light'} align="center">
                {t(name)}
              </AppText>
            </View>
          );
        })}
      </View>
      {reached < steps.length && (
        <AppText size="small" tone="sub" align="center" style={{ marginTop: space.m, lineHeight: 18 }}>
          {t('doing_claims_tip')}
        </AppText>
      )}
    </View>
  );
}
