import { useImperativeHandle, useState, type Ref } from 'react';
import { TextInput, View, type TextInputProps } from 'react-native';
import CircleX from 'lucide-react-native/icons/circle-x';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { saveMemo } from '@/core/api/memos';
import { useAction } from '@/core/net/queries';
import { callApi } from '@/core/net/callApi';
import { useColours } from '@/core/theme/colours';
import { corner, tabularNums, size, space } from '@/core/theme/design';
import { emit } from '@/core/events';
import { toMoney } from '@/core/helpers/money';
import { getCurrentGame } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { checkInputMaxPrice } from '@/core/helpers/typing';

interface OwnItem {
  AssetId: string;
  Memo?: string | null;
  BasePrice?: number | string | null;
  /** Bought on the platform, which knows the price. */
  IsZelBuy?: boolean;
}

export interface BasePriceMemoHandle {
  /** The remark on an own item, and what it has cost. */
  showModel: (item: OwnItem) => void;
  /** The remark alone. */
  showDetailModel: (assetId: string, memo?: string | null) => void;
  hideModel: () => void;
}

interface DialogProps {
  /** Everyone else hears `UpdateBasePriceOrMemo`. */
  sureClick?: (memo: string, basePrice: string) => void;
  ref: Ref<BasePriceMemoHandle>;
}

const LONGEST = 40;

interface FieldProps extends TextInputProps {
  label: string;
  onClear: () => void;
}

/** A text field that can be emptied at once. */
function Field({ label, value, onClear, style, ...others }: FieldProps) {
  const colours = useColours();
  const t = useTexts();
  return (
    <>
      <TextInput
        {...others}
        value={value}
        aria-label={label}
        placeholderTextColor={colours.LightGrayTitleColor}
        style={[
          {
            flex: 1,
            minWidth: 0,
            paddingHorizontal: space.m,
            fontSize: size.text,
            color: colours.MainTitleColor,
            outlineWidth: 0,
          },
          style,
        ]}
      />
      {!!value && (
        <Touchable
          kind="plain"
          label={t('clear_input')}
          hitSlop={11}
          onPress={onClear}
          style={{ marginRight: space.m }}
        >
          <CircleX size={18} color={colours.LightGrayTitleColor} />
        </Touchable>
      )}
    </>
  );
}

/** What a user notes about his own items, for nobody but himself. */
export function BasePriceMemoDialog({ sureClick, ref }: DialogProps) {
  const colours = useColours();
  const t = useTexts();
  const [item, setItem] = useState<OwnItem & { isMemoOnly?: boolean }>();
  const [memo, setMemo] = useState('');
  const [basePrice, setBasePrice] = useState('');

  const open = (opened: NonNullable<typeof item>) => {
    setItem(opened);
    setMemo(opened.Memo ?? '');
    setBasePrice(String(opened.BasePrice ?? ''));
  };
  const hide = () => setItem(undefined);
  useImperativeHandle(ref, () => ({
    showModel: open,
    showDetailModel: (AssetId, Memo) => open({ AssetId, Memo, isMemoOnly: true }),
    hideModel: hide,
  }));

  const save = useAction(async ({ AssetId, isMemoOnly: IsOnlyUpdateMemo = false }: NonNullable<typeof item>) => {
    const Memo = memo.replace(/\s/g, '');
    if (
      !(await callApi(saveMemo, {
        streamGameID: getCurrentGame()?.SteamGameID || '730',
        assetId: AssetId,
        memo: Memo,
        basePrice,
        IsOnlyUpdateMemo,
      }))
    )
      return;
    hide();
    emit('UpdateBasePriceOrMemo', { AssetId, Memo, BasePrice: basePrice, IsOnlyUpdateMemo });
    sureClick?.(Memo, basePrice);
  });

  if (!item) return null;
  const box = { marginHorizontal: space.xl, borderRadius: corner.m, backgroundColor: colours.BackGroundColor } as const;
  return (
    <CommonAlert
      visible
      title={t('sy_remark')}
      cancel={t('cancel')}
      cancelClick={hide}
      sureDisabled={save.isBusy}
      sureClick={() => void save.run(item)}
      custom={
        <>
          <View style={[box, { height: 120, marginTop: space.l, paddingBottom: space.s }]}>
            <View style={{ flex: 1, flexDirection: 'row', alignItems: 'flex-end' }}>
              <Field
                label={t('sy_remark')}
                placeholder={t('kc_remark_placeholder')}
                multiline
                autoFocus
                maxLength={LONGEST}
                value={memo}
                onChangeText={setMemo}
                onClear={() => setMemo('')}
                style={{ alignSelf: 'stretch', paddingVertical: space.m, textAlignVertical: 'top', lineHeight: 20 }}
              />
            </View>
            <AppText size="small" tone="light" style={[tabularNums, { paddingHorizontal: space.m }]}>
              {memo.length}/{LONGEST}
            </AppText>
          </View>
          {!item.isMemoOnly && (
            <View
              style={[
                box,
                { height: 44, marginTop: space.m, paddingLeft: space.m, flexDirection: 'row', alignItems: 'center' },
              ]}
            >
              <AppText>{t('kc_cost_price')}</AppText>
              {item.IsZelBuy ? (
                <AppText style={[tabularNums, { paddingHorizontal: space.m }]}>{toMoney(basePrice)}</AppText>
              ) : (
                <Field
                  label={t('kc_cost_price')}
                  placeholder={t('kc_cost_price_input')}
                  inputMode="decimal"
                  maxLength={12}
                  value={basePrice}
                  onChangeText={(text) => setBasePrice(checkInputMaxPrice(text))}
                  onClear={() => setBasePrice('')}
                />
              )}
            </View>
          )}
        </>
      }
    />
  );
}
