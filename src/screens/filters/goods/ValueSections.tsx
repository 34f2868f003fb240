import { Fragment } from 'react';
import { Chips } from '@/components/filter/Chips';
import { SectionPage, SectionTitle } from '@/components/filter/FilterPanel';
import { CommonLoadingEmptyView } from '@/components/states/placeholders';
import { useTexts } from '@/core/i18n/texts';
import type { GoodsColorConfig, GoodsPropertyGroup, HotSkinGroup } from '@/core/api/filters';

interface SectionProps {
  chosen: readonly string[];
  onPress: (value: string) => void;
}

/** The values of a property under their headings. "" is "no limit". */
export function PropertySection({
  group,
  chosen,
  onPress,
  isOnly,
}: SectionProps & { group: GoodsPropertyGroup; isOnly: boolean }) {
  const t = useTexts();
  const headings = new Set(['', ...group.Infos.map(({ GroupName }) => GroupName)]);
  // Long names, such as English ones of collections, don't fit into half the width.
  const columns = group.Infos.some(({ ValueName }) => ValueName.length > 18) ? 1 : 2;
  return (
    <SectionPage>
      {[...headings].map((heading) => (
        <Fragment key={heading}>
          <SectionTitle title={heading || group.KeyName} />
          <Chips
            options={[
              ...(heading ? [] : [{ id: '', title: t('no_limit') }]),
              ...group.Infos.filter(({ GroupName }) => GroupName === heading).map(({ Value, ValueName, Color }) => ({
                id: Value,
                title: ValueName,
                colour: Color,
              })),
            ]}
            isOn={(value) => (value ? chosen.includes(value) : !chosen.length)}
            onPress={onPress}
            isOnly={isOnly}
            columns={columns}
          />
        </Fragment>
      ))}
    </SectionPage>
  );
}

export function HotSkinSection({ groups, chosen, onPress }: SectionProps & { groups: readonly HotSkinGroup[] }) {
  if (!groups.length) return <CommonLoadingEmptyView />;
  return (
    <SectionPage>
      {groups.map(({ Type, SubTypeSkins }) => (
        <Fragment key={Type}>
          <SectionTitle title={Type} />
          <Chips
            options={SubTypeSkins.map(({ SkinId, SkinName }) => ({ id: SkinId, title: SkinName }))}
            isOn={(id) => chosen.includes(id)}
            onPress={onPress}
          />
        </Fragment>
      ))}
    </SectionPage>
  );
}

/** The colours of the server's colour keys. */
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

/** "" is "no limit". */
export function ColourSection({ colours, chosen, onPress }: SectionProps & { colours: GoodsColorConfig['Colors'] }) {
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
