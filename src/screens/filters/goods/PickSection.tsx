import { Chips } from '@/components/filter/Chips';
import { SectionPage, SectionTitle } from '@/components/filter/FilterPanel';
import { AppText } from '@/components/text/AppText';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { isPicked, type PickedSticker } from '@/trade/listings/stickers';
import { kindTexts } from '../picker/kinds';
import { PickedCells } from '../picker/PickedCells';
import { cellsOf } from '../picker/picks';

interface PickSectionProps {
  kind: 'sticker' | 'keychain';
  /** 0 for any item, 1 for items with those of the list. */
  type: 0 | 1;
  list: readonly PickedSticker[];
  maxCount: number;
  onChange: (type: 0 | 1, list: PickedSticker[]) => void;
}

/** Selects stickers or a keychain that an item must have. */
export function PickSection({ kind, type, list, maxCount, onChange }: PickSectionProps) {
  const page = usePage();
  const t = useTexts();
  const { title } = kindTexts[kind];
  const openPicker = () =>
    page.push('/PropertyFilterStickerList', {
      selectedStickers: list,
      maxCount,
      isPendant: kind === 'keychain',
      sureCallBack: (picked) => onChange(1, picked.filter(isPicked)),
    });
  return (
    <SectionPage>
      <SectionTitle title={t(kind === 'sticker' ? 'yinhua_gun' : 'pendant_gun')} />
      <Chips
        isOnly
        options={[
          { id: 0, title: t('no_limit') },
          { id: 1, title: t(title) },
        ]}
        isOn={(id) => id === type}
        onPress={(id) => (id ? onChange(1, [...list]) : onChange(0, []))}
      />
      {type === 1 && (
        <>
          <AppText size="small" tone="sub" style={{ marginVertical: space.s }}>
            {t(title)} ({list.length}/{maxCount})
          </AppText>
          <PickedCells
            kind={kind}
            cells={cellsOf(list, { chooseSlot: false, maxCount })}
            onAdd={openPicker}
            onRemove={(entry) =>
              onChange(
                1,
                list.filter((each) => each !== entry),
              )
            }
            onCopy={
              kind === 'sticker' ? (entry) => list.length < maxCount && onChange(1, [...list, { ...entry }]) : undefined
            }
          />
        </>
      )}
    </SectionPage>
  );
}
