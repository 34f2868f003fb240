import { useState } from 'react';
import { View } from 'react-native';
import ShieldAlert from 'lucide-react-native/icons/shield-alert';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Tick } from '@/components/forms/TickRow';
import { Sheet } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';

const rules = [
  { title: 'rent_rules_conduct', text: 'rent_rules_conduct_text' },
  { title: 'rent_rules_fraud', text: 'rent_rules_fraud_text' },
] as const;

interface RentNoticeModalProps {
  sureClick: () => void;
  closeClick: () => void;
}

/** The rules that new renters have to confirm one by one. Mount it only while it is open. */
export function RentNoticeModal({ sureClick, closeClick }: RentNoticeModalProps) {
  const colours = useColours();
  const t = useTexts();
  const [known, setKnown] = useState<readonly string[]>([]);
  return (
    <Sheet
      label={t('rent_notice_title')}
      onClose={closeClick}
      bottom={
        <Button
          commits
          title={t('rent_notice_sure')}
          height={52}
          isDisabled={known.length < rules.length}
          onPress={sureClick}
          titleStyle={{ fontSize: 15 }}
          style={{ margin: space.l, marginTop: space.xs, paddingHorizontal: space.s }}
        />
      }
    >
      <View style={{ padding: space.l, gap: space.m }}>
        <View style={{ gap: space.xs }}>
          <AppText size="title" bold align="center" accessibilityRole="header">
            {t('rent_notice_title')}
          </AppText>
          <AppText size={13} tone="sub" align="center">
            {t('rent_notice_about')}
          </AppText>
        </View>
        {rules.map(({ title, text }) => {
          const isKnown = known.includes(title);
          return (
            <Touchable
              key={title}
              role="checkbox"
              aria-checked={isKnown}
              label={`${t(title)}: ${t(text)} ${t('rent_known')}`}
              hitSlop={0}
              onPress={() => setKnown(isKnown ? known.filter((each) => each !== title) : [...known, title])}
              style={{
                padding: space.m,
                gap: space.s,
                borderRadius: corner.l,
                borderWidth: 1,
                borderColor: isKnown ? colours.ThemeColor : 'transparent',
                backgroundColor: colours.TagBackGroundColor,
              }}
            >
              <View style={{ gap: 6, flexDirection: 'row', alignItems: 'center' }}>
                <ShieldAlert size={18} strokeWidth={1.8} color={colours.PriceColor} />
                <AppText size={15} bold>
                  {t(title)}
                </AppText>
              </View>
              <AppText size={13} tone="sub" style={{ lineHeight: 20 }}>
                {t(text)}
              </AppText>
              <View style={{ alignSelf: 'flex-end', gap: 6, flexDirection: 'row', alignItems: 'center' }}>
                <Tick isOn={isKnown} />
                <AppText size={13} tone={isKnown ? 'theme' : 'sub'}>
                  {t('rent_known')}
                </AppText>
              </View>
            </Touchable>
          );
        })}
      </View>
    </Sheet>
  );
}
