import type { ReactNode } from 'react';
import { Keyboard, View } from 'react-native';
import CircleX from 'lucide-react-native/icons/circle-x';
import { BottomBar } from '@/components/layout/BottomBar';
import { Button } from '@/components/buttons/Button';
import { FormPage } from '@/components/forms/FormPage';
import { TextField } from '@/components/forms/TextField';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { RowGroup } from '@/components/forms/SettingRows';
import { Touchable } from '@/components/buttons/Touchable';
import { useBlurWithKeyboard } from '@/components/forms/useBlurWithKeyboard';
import { useHeader } from '@/components/layout/useHeader';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { SteamUserInfo } from './gifts/SteamUserInfo';
import { useRecipientEditor } from './gifts/useRecipientEditor';

interface FieldProps {
  title: string;
  isNeeded?: boolean;
  /** Clears the field; undefined while it is empty. */
  onClear?: () => void;
  children: ReactNode;
}

function Field({ title, isNeeded, onClear, children }: FieldProps) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={{ minHeight: 52, paddingLeft: space.l, gap: space.m, flexDirection: 'row', alignItems: 'center' }}>
      <AppText size={15} style={{ width: 92 }}>
        {isNeeded && <AppText tone="danger">* </AppText>}
        {title}
      </AppText>
      {children}
      {onClear ? (
        <Touchable
          label={t('clear_input')}
          hitSlop={0}
          onPress={onClear}
          style={{ width: 44, height: 44, alignItems: 'center', justifyContent: 'center' }}
        >
          <CircleX size={17} color={colours.SubLightGrayTitleColor} />
        </Touchable>
      ) : (
        <View style={{ width: space.xs }} />
      )}
    </View>
  );
}

/** Adds or edits a recipient of gifts. */
export default function FriendsAdd() {
  const page = usePage();
  const { editData } = useParams('/FriendsAdd');
  const t = useTexts();
  const editor = useRecipientEditor(editData);
  const { remark, link, player } = editor;
  useHeader({ title: t(editData ? 'sy_editfriend' : 'sy_addfriend') });

  useBlurWithKeyboard();

  const typeLink = () => {
    Keyboard.dismiss();
    page.push('/TradeLinkInput', { tradeLink: link, onConfirm: editor.changeLink });
  };

  return (
    <FormPage
      contentContainerStyle={{ gap: space.xl }}
      bottom={
        <BottomBar>
          <Button
            title={t(editData ? 'sy_save' : 'add_friend')}
            isDisabled={!player || !link}
            isBusy={editor.isSaving}
            onPress={editor.save}
          />
        </BottomBar>
      }
    >
      <RowGroup title={t('sy_inputfriendtradeurl')}>
        <Field title={t('sy_remark')}>
          <TextField
            kind="plain"
            value={remark}
            onChangeText={editor.setRemark}
            maxLength={10}
            placeholder={t('sy_inputremark')}
            label={t('sy_remark')}
            size={15}
            style={{ flex: 1, height: 52 }}
          />
        </Field>
        <Field title={t('sy_tradeurl')} isNeeded onClear={link ? () => editor.changeLink('') : undefined}>
          <Touchable
            label={`${t('sy_tradeurl')}, ${link || t('sy_inputtradeurl')}`}
            hitSlop={0}
            onPress={typeLink}
            style={{ flex: 1, minHeight: 52, paddingVertical: space.s, justifyContent: 'center' }}
          >
            <AppText size={link ? 13 : 15} tone={link ? 'main' : 'light'} numberOfLines={3} style={{ lineHeight: 19 }}>
              {link || t('sy_inputtradeurl')}
            </AppText>
          </Touchable>
        </Field>
      </RowGroup>
      {player && (
        <View style={{ gap: space.s }}>
          <AppText size="small" tone="light" accessibilityRole="header" style={{ paddingHorizontal: space.l }}>
            {t('sy_friendinfo')}
          </AppText>
          <SteamUserInfo userInfo={player} onRefresh={editor.refresh} />
        </View>
      )}
      {editor.isChecking && <LoadingView />}
      {editor.failure && <FailedView failure={editor.failure} />}
      {!!editor.refusal && (
        <AppText align="center" tone="danger">
          {editor.refusal}
        </AppText>
      )}
    </FormPage>
  );
}
