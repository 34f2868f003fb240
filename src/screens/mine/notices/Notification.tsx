import { useState } from 'react';
import { ActivityIndicator } from 'react-native';
import { LeftTextRightTextAndImgView, RowGroup, SettingsPage } from '@/components/forms/SettingRows';
import { CommonLoadingEmptyView, FailedView, PageLoading } from '@/components/states/placeholders';
import { getTip } from '@/core/api/tips';
import { withTimeout } from '@/core/helpers/withTimeout';
import { callApi } from '@/core/net/callApi';
import { useRowAction } from '@/core/net/actions';
import { editResponse, useApiQuery } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { getChannels, setChannels, type NotifyChannels, type NotifyConfigItem } from '../api';
import { changesOf, namesOf, withChannels } from './channels';
import { NotifyChannelDialog } from './NotifyChannelDialog';

const kindOf = ({ CategoryNum }: NotifyConfigItem) => String(CategoryNum);

/** All kinds of notices, with their channels. */
export default function Notification() {
  const t = useTexts();
  const { data, failure } = useApiQuery(getChannels, null, { empty: [] });
  const tip = useApiQuery(getTip, { tipType: 33 }, { quiet: true }).data;
  const [open, setOpen] = useState<NotifyConfigItem>();
  // One change for each kind at a time, so that its dialog opens with the latest values.
  const saving = useRowAction(async (kind, item: NotifyConfigItem, changes: Partial<NotifyChannels>) => {
    // The request contains all channels of a kind, so the others are loaded again: they may have been changed on another phone.
    const latest = await withTimeout(callApi(getChannels, null, { quiet: true }));
    const now = latest?.flatMap(({ NotifyItems }) => NotifyItems ?? []).find((each) => kindOf(each) === kind);
    const { CategoryNum, SystemNotify, SMSNotify, AppNotify } = { ...withChannels(now ?? item), ...changes };
    await callApi(setChannels, { configs: [{ CategoryNum, SystemNotify, SMSNotify, AppNotify }] });
    const edit = (each: NotifyConfigItem) =>
      kindOf(each) === kind ? { ...each, SystemNotify, SMSNotify, AppNotify } : each;
    editResponse(getChannels, null, (now) =>
      now.map((category) => ({ ...category, NotifyItems: category.NotifyItems?.map(edit) ?? null })),
    );
  });
  const close = (item: NotifyConfigItem, chosen: NotifyConfigItem) => {
    setOpen(undefined);
    const changes = changesOf(item, chosen);
    if (Object.keys(changes).length) void saving.run(kindOf(item), item, changes);
  };

  if (failure) return <FailedView failure={failure} />;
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
