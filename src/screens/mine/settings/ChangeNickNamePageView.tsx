import { useState } from 'react';
import { Button } from '@/components/buttons/Button';
import { FormPage } from '@/components/forms/FormPage';
import { TextField } from '@/components/forms/TextField';
import { AppText } from '@/components/text/AppText';
import { trimAll } from '@/core/helpers/typing';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { getCanModifyTime, modifyUserName } from '../api';
import { nameFault } from './userName';

export interface NickNameParams {
  /** The current name. */
  name?: string;
  from?: string;
}

const LONGEST = 10;

/** Changes the user's name. */
export default function ChangeNickNamePageView() {
  const { name = '', from } = useParams('/ChangeNickNamePageView') ?? {};
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const [typed, setTyped] = useState(name);
  const [isFocused, setFocused] = useState(false);
  const check = useApiQuery(getCanModifyTime, { mType: '1' }, { fresh: true }).data;
  const daysLeft = check?.ExistApply ? 0 : Math.max(0, check?.DaysLeft ?? 0);
  const isEditable = !check?.ExistApply && !daysLeft;
  /** Whether the name was saved after a lost response: then it can't be changed again for some days. */
  const isChanged = async () => {
    const check = await callApi(getCanModifyTime, { mType: '1' }, { quiet: true });
    return !!check && (check.ExistApply || check.DaysLeft > 0);
  };
  const save = useAction(async () => {
    await callApi(modifyUserName, { userName: trimAll(typed) }, { ifUnanswered: page.close, hasArrived: isChanged });
    page.close();
  });
  const confirm = () => {
    const fault = nameFault(typed.trim(), name, { daysLeft, isEditable });
    if (fault) ToastUtil.showText(t(fault));
    else if (!daysLeft) void save.run();
  };

  return (
    <FormPage>
      <TextField
        value={typed}
        onChangeText={setTyped}
        placeholder={t('set_username_placeholder')}
        editable={isEditable}
        hidesClear={!isEditable}
        maxLength={isFocused ? LONGEST : Math.max(name.length, LONGEST)}
        onFocus={() => setFocused(true)}
      />
      <AppText size="small" tone="light" style={{ lineHeight: 18 }}>
        {t('set_username_rule')}
      </AppText>
      {from === 'Setting' && (
        <>
          <AppText colour={colours.DangerColor}>{t('change_name_tip')}</AppText>
          <AppText size="small" tone="sub" style={{ lineHeight: 18 }}>
            {t('change_name_tip_content')}
          </AppText>
        </>
      )}
      <Button
        title={daysLeft ? t('set_username_btn_cant', { day: daysLeft }) : t('sure')}
        isBusy={save.isBusy}
        gradientString={
          isEditable ? undefined : `linear-gradient(${colours.PlateGrayColor}, ${colours.PlateGrayColor})`
        }
        titleStyle={!isEditable && { color: colours.LightGrayTitleColor }}
        onPress={confirm}
        style={{ marginTop: 2 * space.xl }}
      />
    </FormPage>
  );
}
