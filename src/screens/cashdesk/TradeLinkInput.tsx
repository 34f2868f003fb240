import { useState } from 'react';
import { TextInput, View } from 'react-native';
import CircleX from 'lucide-react-native/icons/circle-x';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { useColours } from '@/core/theme/colours';
import { corner, size, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { trimAll } from '@/core/helpers/typing';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';
import { Card } from './gifts/Card';

/** Takes a trade link, which is long, and mostly pasted. */
export default function TradeLinkInput() {
  const { tradeLink, onConfirm } = useParams('/TradeLinkInput');
  const key = useScreenKey();
  const colours = useColours();
  const t = useTexts();
  const [link, setLink] = useState(tradeLink);

  const confirm = () => {
    if (!link) return ToastUtil.showText(t('sy_pleaseinputtradeurl'));
    Router.close(key);
    onConfirm(link);
  };

  return (
    <Card title={t('sy_tradeurl')} maskClosable onClose={() => Router.close(key)}>
      <View
        style={{
          flexDirection: 'row',
          alignItems: 'flex-start',
          borderRadius: corner.m,
          backgroundColor: colours.TagBackGroundColor,
        }}
      >
        <TextInput
          value={link}
          onChangeText={(typed) => setLink(trimAll(typed))}
          onSubmitEditing={confirm}
          submitBehavior="submit"
          multiline
          autoFocus
          maxLength={500}
          returnKeyType="done"
          autoCapitalize="none"
          autoCorrect={false}
          placeholder={t('sy_pleaseinputtradeurl')}
          placeholderTextColor={colours.LightGrayTitleColor}
          accessibilityLabel={t('sy_tradeurl')}
          style={{
            flex: 1,
            minWidth: 0,
            height: 104,
            padding: space.m,
            fontSize: size.text,
            lineHeight: 20,
            textAlignVertical: 'top',
            color: colours.MainTitleColor,
            outlineWidth: 0,
          }}
        />
        {!!link && (
          <Touchable
            kind="plain"
            label={t('clear_input')}
            hitSlop={0}
            onPress={() => setLink('')}
            style={{ width: 40, height: 40, alignItems: 'center', justifyContent: 'center' }}
          >
            <CircleX size={17} color={colours.SubLightGrayTitleColor} />
          </Touchable>
        )}
      </View>
      <Button title={t('sy_confirm')} onPress={confirm} />
    </Card>
  );
}
