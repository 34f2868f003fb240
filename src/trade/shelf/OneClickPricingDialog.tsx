import { use, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { useDialog } from '@/components/overlays/useDialog';
import { Button } from '@/components/buttons/Button';
import { TickRow } from '@/components/forms/TickRow';
import { Sheet } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { TipStrip } from '@/components/text/TipStrip';
import { DOTA2, useGame } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { useIsMounted } from '@/core/helpers/useIsMounted';
import { ThisForm } from '@/core/navigation/sending';
import { callApi } from '@/core/net/callApi';
import { useAction, useQuickAction } from '@/core/net/actions';
import { stored } from '@/core/store';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import {
  getOneClickPrices,
  getOneClickRule,
  saveOneClickRule,
  type OneClickConfig,
  type OneClickPrice,
  type OneClickPriceConfig,
  type OneClickQuery,
} from './api';

/** Loads the prices, and resolves to a function that fills them in. */
type Price = (rule: OneClickConfig) => Promise<() => void>;

interface RuleSheetProps {
  stored: OneClickPriceConfig;
  price: Price;
  onClose: () => void;
}

/** Selects whether one-click pricing considers rare patterns and stickers. Who closes it keeps the prices as they are. */
function RuleSheet({ stored: saved, price, onClose }: RuleSheetProps) {
  const colours = useColours();
  const t = useTexts();
  const hasChoices = useGame() !== DOTA2;
  const [SupportSpecial, setSpecial] = useState(saved.SupportSpecial === true);
  const [IsSupportSticker, setSticker] = useState(saved.IsSupportSticker === true);
  const isOpen = useIsMounted();
  const save = useAction(async () => {
    await callApi(saveOneClickRule, { SupportSpecial, IsSupportSticker, SupportWearPrice: false });
    if (!isOpen()) return;
    await price({ SupportWearPrice: false, SupportSpecial, SupportSticker: IsSupportSticker })
      .then((fillIn) => isOpen() && fillIn())
      .finally(onClose);
  });
  return (
    <Sheet
      title={t('kc_one_click_pricing')}
      onClose={onClose}
      bottom={
        <Button
          // Replaces the prices that were typed.
          commits
          title={t('kc_one_click_pricing')}
          isBusy={save.isBusy}
          onPress={() => void save.run()}
          style={{ margin: space.l, marginBottom: space.s }}
        />
      }
    >
      <TipStrip>{t('kc_one_click_rule')}</TipStrip>
      {hasChoices && (
        <View style={{ padding: space.l, gap: space.m }}>
          <Choice title={t('kc_one_click_templates_title')} isOn={SupportSpecial} onChange={setSpecial}>
            {`1. ${t('kc_one_click_templates_desc_1')}\n2. ${t('kc_one_click_templates_desc_2')}`}
          </Choice>
          <View style={{ height: 0.5, backgroundColor: colours.separatorColor }} />
          <Choice title={t('kc_one_click_print_title')} isOn={IsSupportSticker} onChange={setSticker}>
            {t('kc_one_click_print_desc')}
          </Choice>
        </View>
      )}
    </Sheet>
  );
}

interface ChoiceProps {
  title: string;
  isOn: boolean;
  onChange: (isOn: boolean) => void;
  children: string;
}

const Choice = ({ title, isOn, onChange, children }: ChoiceProps) => (
  <View>
    <TickRow label={title} isOn={isOn} onChange={onChange} />
    <AppText size="small" tone="light" style={{ marginLeft: 24, lineHeight: 18 }}>
      {children}
    </AppText>
  </View>
);

export interface OneClickPricing {
  open: () => void;
  /** Render it in the screen. */
  dialog: ReactNode;
}

/** Loads the suggested prices of items in the accounts that the inventory shows. */
export const askPrices = async (
  goodsInfos: OneClickQuery['goodsInfos'],
  OneClickConfig: OneClickConfig,
  IsMarge = false,
): Promise<OneClickPrice[]> =>
  (await callApi(getOneClickPrices, {
    goodsInfos,
    IsMarge,
    SteamId: stored.get('STEAMINFO')?.SteamId ?? '-1',
    SteamGroups: stored.get('STEAMGROUP') ?? [],
    OneClickConfig,
  })) ?? [];

/**
 * One-click pricing: shows the user's rule, saves it, and calls `price` with it. The sheet stays open until the new
 * prices are there.
 */
export function useOneClickPricing(price: Price): OneClickPricing {
  const { open: rule, show, close } = useDialog<OneClickPriceConfig>();
  const form = use(ThisForm);
  const load = useQuickAction(async () => {
    const found = await ToastUtil.showLoading(callApi(getOneClickRule));
    // The form may have been sent in the meantime.
    if (!form.isSent()) show(found ?? {});
  });
  return {
    open: () => void (form.isSent() || load.run()),
    dialog: rule && <RuleSheet stored={rule} price={price} onClose={close} />,
  };
}
