import { Fragment } from 'react';
import { Chips } from '@/components/filter/Chips';
import { SectionPage, SectionTitle } from '@/components/filter/FilterPanel';
import { CommonLoadingEmptyView } from '@/components/states/placeholders';
import { useTexts } from '@/core/i18n/texts';
import { hasId, type Id } from '@/core/helpers/sameId';
import type { GoodsColorConfig, HotSkinGroup } from '@/core/api/filters';

interface SectionProps<Value> {
  chosen: readonly Value[];
  onPress: (value: Value) => void;
}

export function HotSkinSection({ groups, chosen, onPress }: SectionProps<Id> & { groups: readonly HotSkinGroup[] }) {
  if (!groups.length) return <CommonLoadingEmptyView />;
  return (
    <SectionPage>
      {groups.map(({ Type, SubTypeSkins }) => (
        <Fragment key={Type}>
          <SectionTitle title={Type} />
          <Chips
            options={SubTypeSkins.map(({ SkinId, SkinName }) => ({ id: SkinId, title: SkinName }))}
            isOn={(id) => hasId(chosen, id)}
            onPress={onPress}
          />
        </Fragment>
      ))}
    </SectionPage>
  );
}

/** The hex values of the server's colour keys. */
const dots: Partial<Record<string, string>> = {
  red: '#E5484D',
  orange: '#F2872E',
  yellow: '#F2C94C',
  green: '#3DA35D',
  cyan: '#2BB8C4',
  blue: '#3B7DED',
  purple: '#8E5BD9',
  pink: '#EC7FB4',
  brown: '#8B5E3C',
  black: '#24262B',
  grey: '#8C929E',
  white: '#FFFFFF',
};

/** The colours, with an empty key for "no limit". */
export function ColourSection({
  colours,
  chosen,
  onPress,
}: SectionProps<string> & { colours: GoodsColorConfig['Colors'] }) {
  const t = useTexts();
  return (
    <SectionPage>
      <SectionTitle title={t('kc_color')} />
      <Chips
        options={[
          { id: '', title: t('no_limit') },
          ...colours.map(({ Key, Name }) => ({ id: Key, title: Name, colour: dots[Key.toLowerCase()] })),
        ]}
        isOn={(key) => (key ? chosen.includes(key) : !chosen.length)}
        onPress={onPress}
      />
    </SectionPage>
  );
}
