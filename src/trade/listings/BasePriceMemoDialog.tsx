import { useImperativeHandle, useState, type Ref } from 'react';
import { View } from 'react-native';
import { useDialog } from '@/components/overlays/useDialog';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { PriceInput } from '@/components/forms/PriceInput';
import { TextField } from '@/components/forms/TextField';
import { AppText } from '@/components/text/AppText';
import { getAssetPreviews } from '@/core/api/market';
import { saveMemo } from '@/core/api/memos';
import { useAction } from '@/core/net/actions';
import { callApi } from '@/core/net/callApi';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { corner, tabularNums, space } from '@/core/theme/design';
import { emit } from '@/core/events';
import { isEmpty } from '@/core/helpers/checks';
import { moneyText } from '@/core/helpers/money';
import { useGame } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';

interface OwnItem {
  AssetId: string;
  Memo?: string | null;
  BasePrice?: number | string | null;
  /** The item was bought on the platform, which knows its price. */
  IsZelBuy?: boolean;
}

export interface BasePriceMemoHandle {
  /** Opens the dialog for remark and cost price. */
  showModel: (item: OwnItem) => void;
  /** Opens the dialog for the remark only. */
  showDetailModel: (assetId: string, memo?: string | null) => void;
  hideModel: () => void;
}

const LONGEST = 40;

/** A dialog for the user's private notes on an own item. */
export function BasePriceMemoDialog({ ref }: { ref: Ref<BasePriceMemoHandle> }) {
  const colours = useColours();
  const t = useTexts();
  const game = useGame();
  // Keeps the item's game, since a notification may select another game for the tab below.
  const { open: item, show, close } = useDialog<OwnItem & { isMemoOnly?: boolean; streamGameID: string }>();
  /** The fields that the user has edited. */
  const [typed, setTyped] = useState<{ memo?: string; basePrice?: string }>({});
  // Remark and cost price are saved together, so the current ones are loaded first: another phone may have changed one
  // of them.
  const latest = useApiQuery(
    getAssetPreviews,
    { SteamGameId: item?.streamGameID ?? game, AssetIds: [item?.AssetId ?? ''] },
    { when: !!item?.AssetId, quiet: true, fresh: true, empty: [] },
  ).data?.[0];
  const memo = typed.memo ?? (latest?.Memo || item?.Memo || '');
  // Some rows don't show their cost price, so it comes from the loaded record.
  const known = isEmpty(item?.BasePrice) ? '' : String(latest?.BasePrice || item?.BasePrice);
  const basePrice = typed.basePrice ?? known;

  const open = (opened: Omit<NonNullable<typeof item>, 'streamGameID'>) => {
    show({ ...opened, streamGameID: game });
    setTyped({});
  };
  useImperativeHandle(ref, () => ({
    showModel: open,
    showDetailModel: (AssetId, Memo) => open({ AssetId, Memo, isMemoOnly: true }),
    hideModel: close,
  }));

  const save = useAction(async (saved: NonNullable<typeof item>) => {
    const { AssetId, isMemoOnly, streamGameID } = saved;
    const Memo = memo.replace(/\s/g, '');
    // An unchanged cost price isn't sent: it could overwrite a newer one from another phone, or delete one that the row
    // doesn't show.
    const IsOnlyUpdateMemo = !!isMemoOnly || basePrice === known;
    await callApi(saveMemo, { streamGameID, assetId: AssetId, memo: Memo, basePrice, IsOnlyUpdateMemo });
    close();
    emit('UpdateBasePriceOrMemo', { AssetId, Memo, BasePrice: basePrice, IsOnlyUpdateMemo });
  });

  if (!item) return null;
  return (
    <CommonAlert
      visible
      title={t('sy_remark')}
      cancel={t('cancel')}
      closeClick={close}
      // A tap outside must not discard the input.
      maskClosable={false}
      isBusy={save.isBusy}
      sureClick={() => void save.run(item)}
      custom={
        <>
          <TextField
            label={t('sy_remark')}
            placeholder={t('kc_remark_placeholder')}
            multiline
            autoFocus
            showsCount
            maxLength={LONGEST}
            value={memo}
            onChangeText={(text) => setTyped((now) => ({ ...now, memo: text }))}
            style={{ height: 120, marginTop: space.l, marginHorizontal: space.xl }}
          />
          {!item.isMemoOnly && (
            <View
              style={{
                height: 44,
                marginTop: space.m,
                marginHorizontal: space.xl,
                paddingLeft: space.m,
                flexDirection: 'row',
                alignItems: 'center',
                borderRadius: corner.m,
                backgroundColor: colours.TagBackGroundColor,
              }}
            >
              <AppText>{t('kc_cost_price')}</AppText>
              {item.IsZelBuy ? (
                <AppText style={[tabularNums, { paddingHorizontal: space.m }]}>{moneyText(basePrice)}</AppText>
              ) : (
                <PriceInput
                  kind="plain"
                  start={null}
                  size="text"
                  label={t('kc_cost_price')}
                  placeholder={t('kc_cost_price_input')}
                  value={basePrice}
                  onChangeText={(text) => setTyped((now) => ({ ...now, basePrice: text }))}
                  style={{ flex: 1, marginLeft: space.m }}
                />
              )}
            </View>
          )}
        </>
      }
    />
  );
}
