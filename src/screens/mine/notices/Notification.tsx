import { useState } from 'react';
import { ActivityIndicator } from 'react-native';
import { LeftTextRightTextAndImgView, RowGroup, SettingsPage } from '@/components/forms/SettingRows';
import { CommonLoadingEmptyView, FailedView, PageLoading } from '@/components/states/placeholders';
import { getTip } from '@/core/api/tips';
import { callApi } from '@/core/net/callApi';
import { useRowAction } from '@/core/net/actions';
import { editResponse, useApiQuery } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { getChannels, setChannels, type NotifyConfigItem } from '../api';
import { isSame, namesOf, withChannels } from './channels';
import { NotifyChannelDialog } from './NotifyChannelDialog';

const kindOf = ({ CategoryNum }: NotifyConfigItem) => String(CategoryNum);

/** All kinds of notices, and the channels on which each comes. */
export default function Notification() {
  const t = useTexts();
  const { data, failure, refresh } = useApiQuery(getChannels, null, { empty: [] });
  const tip = useApiQuery(getTip, { tipType: 33 }, { quiet: true }).data;
  const [open, setOpen] = useState<NotifyConfigItem>();
  // A kind opens again once its row shows the last change: all its channels are sent together, and an old one would take that back.
  const saving = useRowAction(async (kind, chosen: NotifyConfigItem) => {
    const { CategoryNum, SystemNotify, SMSNotify, AppNotify } = chosen;
    await callApi(setChannels, { configs: [{ CategoryNum, SystemNotify, SMSNotify, AppNotify }] });
    const edit = (item: NotifyConfigItem) =>
      kindOf(item) === kind ? { ...item, SystemNotify, SMSNotify, AppNotify } : item;
    editResponse(getChannels, null, (now) =>
      now.map((category) => ({ ...category, NotifyItems: category.NotifyItems?.map(edit) ?? null })),
    );
  });
  const close = (item: NotifyConfigItem, chosen: NotifyConfigItem) => {
    setOpen(undefined);
    if (!isSame(item, chosen)) void saving.run(kindOf(item), chosen);
  };

  if (failure) return <FailedView failure={failure} onRetry={() => void refresh()} />;
  if (!data) return <PageLoading />;
  const categories = data.filter(({ NotifyItems }) => NotifyItems?.length);
  if (!categories.length) return <CommonLoadingEmptyView />;
  return (
    <SettingsPage>
      {categories.map(({ CategoryName, NotifyItems }) => (
        <RowGroup key={CategoryName} title={CategoryName}>
          {NotifyItems!.map((item) => (
            <LeftTextRightTextAndImgView
              key={kindOf(item)}
              title={item.ItemName}
              value={namesOf(item, t)}
              end={saving.isBusy(kindOf(item)) ? <ActivityIndicator size="small" /> : undefined}
              onPress={() => saving.isBusy(kindOf(item)) || setOpen(withChannels(item))}
            />
          ))}
        </RowGroup>
      ))}
      {open && (
        <NotifyChannelDialog
          item={open}
          tip={tip?.IsEnabled ? tip.tipContent : undefined}
          onClose={(chosen) => close(open, chosen)}
        />
      )}
    </SettingsPage>
  );
}
