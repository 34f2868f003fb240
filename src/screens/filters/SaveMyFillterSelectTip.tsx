import { useState } from 'react';
import { KeyboardAvoidingView, Pressable, StyleSheet, TextInput, View } from 'react-native';
import CircleX from 'lucide-react-native/icons/circle-x';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useAction } from '@/core/net/queries';
import { callApi } from '@/core/net/callApi';
import { CommonMaskColor, useColours } from '@/core/theme/colours';
import { corner, tabularNums, size, space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { clearBr } from '@/core/helpers/typing';
import { addSavedFilter } from '@/core/api/filters';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';

const LONGEST = 16;

/** Asks for the name under which the server keeps a filter. It closes when the server has it; until then the name stays. */
export default function SaveMyFillterSelectTip() {
  const { name, dataParam, sureAddMyFiller } = useParams('/SaveMyFillterSelectTip');
  const key = useScreenKey();
  const colours = useColours();
  const t = useTexts();
  const { width } = useScreen();
  const [typed, setTyped] = useState('');
  const close = () => Router.close(key);
  const save = useAction(async () => {
    await callApi(addSavedFilter, { ...dataParam, Name: typed || name });
    close();
    sureAddMyFiller?.();
  });

  return (
    <KeyboardAvoidingView
      behavior="padding"
      style={{ flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: CommonMaskColor }}
    >
      <Pressable aria-hidden tabIndex={-1} onPress={close} style={StyleSheet.absoluteFill} />
      <View
        role="dialog"
        aria-label={t('kc_save_my_fillter')}
        style={{
          width: Math.min(width - 80, 360),
          padding: space.xl,
          gap: space.m,
          borderRadius: corner.l,
          backgroundColor: colours.ItemBackGroundColor,
        }}
      >
        <AppText size="title" bold align="center" role="heading">
          {t('kc_save_my_fillter')}
        </AppText>
        <AppText size="small" tone="sub">
          {t('kc_fillter_style_name')}
        </AppText>
        <View style={{ height: 88, borderRadius: corner.m, backgroundColor: colours.TagBackGroundColor }}>
          <TextInput
            value={typed}
            onChangeText={(text) => setTyped(clearBr(text).slice(0, LONGEST))}
            placeholder={name}
            placeholderTextColor={colours.LightGrayTitleColor}
            aria-label={t('kc_fillter_style_name')}
            multiline
            autoFocus
            style={{
              flex: 1,
              padding: space.m,
              paddingBottom: 0,
              fontSize: size.text,
              color: colours.MainTitleColor,
              textAlignVertical: 'top',
              outlineWidth: 0,
            }}
          />
          <View
            style={{
              height: 32,
              paddingLeft: space.m,
              flexDirection: 'row',
              alignItems: 'center',
              justifyContent: 'space-between',
            }}
          >
            <AppText size="small" tone="light" style={tabularNums}>
              {typed.length}/{LONGEST}
            </AppText>
            {!!typed && (
              <Touchable
                kind="plain"
                label={t('clear_input')}
                onPress={() => setTyped('')}
                style={{ width: 40, height: 32, alignItems: 'center', justifyContent: 'center' }}
              >
                <CircleX size={16} color={colours.LightGrayTitleColor} />
              </Touchable>
            )}
          </View>
        </View>
        <View style={{ flexDirection: 'row', gap: 10, marginTop: space.xs }}>
          <Button title={t('cancel')} isMain={false} height={40} onPress={close} style={{ flex: 1 }} />
          <Button
            title={t('sure')}
            height={40}
            isBusy={save.isBusy}
            onPress={() => void save.run()}
            style={{ flex: 1 }}
          />
        </View>
      </View>
    </KeyboardAvoidingView>
  );
}
