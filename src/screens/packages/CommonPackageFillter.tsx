import { useState } from 'react';
import { Chips } from '@/components/filter/Chips';
import { FilterPanel, SectionPage, SectionTitle } from '@/components/filter/FilterPanel';
import { RangeSection } from '@/components/filter/RangeSection';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { CS2 } from '@/core/account/selectedGame';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { ScreenColours } from '@/core/theme/colours';
import { useParams } from '@/core/navigation/router';
import { MAX_CHOICES, tapType, tapValue } from '@/trade/goodsFilter/choices';
import { useGoodsLists } from '@/trade/goodsFilter/lists';
import { PropertySection } from '@/trade/goodsFilter/PropertySection';
import { PriceSection, WearSection } from '@/trade/goodsFilter/RangeSections';
import { TypeSection } from '@/trade/goodsFilter/TypeSection';
import {
  noPackageFilter,
  type PackageFilterEntry,
  type PackageFilterResult,
  type PackageFilterSection,
} from '@/trade/packages/filter';
import { labelsOf, resultOf, sectionsOf, sorts, typedCount, typesFor } from './filterRules';

const titles: Partial<Record<PackageFilterSection, TextKey>> = { Rarity: 'pinzhi', Exterior: 'waiguan' };

/** The filter of all lists of packages, and of the items won from cases. */
export default function CommonPackageFillter() {
  const { colours } = useParams('/CommonPackageFillter');
  return (
    <ScreenColours value={colours}>
      <PackageFilter />
    </ScreenColours>
  );
}

function PackageFilter() {
  const {
    comeInType: entry,
    colours: _colours,
    onSureRestClick,
    onRestClick,
    ...opened
  } = useParams('/CommonPackageFillter');
  const t = useTexts();
  const { lists } = useGoodsLists(CS2);
  const sections = sectionsOf[entry];
  const [chosen, setChosen] = useState<PackageFilterResult>({ ...noPackageFilter, ...opened });
  const [wanted, setWanted] = useState(opened.selectItemData);
  const section = sections.find((each) => each === wanted) ?? sections[0]!;
  const titleOf = (each: PackageFilterSection) => t(titles[each] ?? (each as TextKey));
  return (
    <FilterPanel
      title={t('filter')}
      sections={sections.map((id) => ({ id, title: titleOf(id), chosen: labelsOf(id, chosen, lists, t) }))}
      current={section}
      onSelect={setWanted}
      onReset={onRestClick}
      onSure={() => onSureRestClick(resultOf(chosen, section))}
    >
      <Section
        key={section}
        section={section}
        title={titleOf(section)}
        entry={entry}
        chosen={chosen}
        change={(part) => setChosen((now) => ({ ...now, ...part }))}
      />
    </FilterPanel>
  );
}

interface SectionProps {
  section: PackageFilterSection;
  title: string;
  entry: PackageFilterEntry;
  chosen: PackageFilterResult;
  change: (part: Partial<PackageFilterResult>) => void;
}

function Section({ section, title, entry, chosen, change }: SectionProps) {
  const t = useTexts();
  switch (section) {
    case 'goods_num_range':
      return (
        <SectionPage>
          <RangeSection
            title={title}
            values={[String(chosen.startNum), String(chosen.endNum)]}
            onChange={([startNum, endNum]) => change({ startNum, endNum })}
            filter={typedCount}
            placeholders={[t('fewest_items'), t('most_items')]}
            isWhole
          />
        </SectionPage>
      );
    case 'kc_average_wear_range':
      return (
        <WearSection
          title={title}
          from={chosen.startWear}
          to={chosen.endWear}
          onChange={([startWear, endWear]) => change({ startWear, endWear })}
        />
      );
    case 'total_price_range':
      return (
        <PriceSection
          title={title}
          from={chosen.startPrice}
          to={chosen.endPrice}
          onChange={([startPrice, endPrice]) => change({ startPrice, endPrice })}
        />
      );
    case 'sy_sort':
      return (
        <SectionPage>
          <SectionTitle title={title} />
          <Chips
            isOnly
            options={[{ id: -1, title: t('no_limit') }, ...sorts.map(({ name }, id) => ({ id, title: t(name) }))]}
            isOn={(id) =>
              id < 0 ? !chosen.sort : sorts[id]!.sort === chosen.sort && sorts[id]!.sortType === chosen.sortType
            }
            onPress={(id) => {
              const { sort, sortType } = sorts[id] ?? noPackageFilter;
              change({ sort, sortType });
            }}
          />
        </SectionPage>
      );
    default:
      return <ListedSection section={section} entry={entry} chosen={chosen} change={change} />;
  }
}

/** The sections whose choices come from the server: types and properties. */
function ListedSection({ section, entry, chosen, change }: Omit<SectionProps, 'title'>) {
  const t = useTexts();
  const { lists, failure, retry } = useGoodsLists(CS2);
  if (!lists) return failure ? <FailedView failure={failure} onRetry={retry} /> : <LoadingView />;
  if (section === 'leixing') {
    const types = typesFor(entry, lists.types);
    return (
      <TypeSection
        groups={types}
        chosen={chosen.goodsType}
        onPress={(group, sub) => {
          const goodsType = tapType(types, chosen.goodsType, group, sub);
          if (goodsType) change({ goodsType });
          else ToastUtil.showText(t('kc_select_five_num'));
        }}
        onClear={() => change({ goodsType: [] })}
        isOnly={false}
      />
    );
  }
  const group = lists.properties.find(({ Key }) => Key === section);
  if (!group) return null;
  return (
    <PropertySection
      // Groups with a heading hold items that don't come out of cases.
      group={{ ...group, Infos: group.Infos.filter(({ GroupName }) => !GroupName) }}
      chosen={chosen.property.find(({ Key }) => Key === section)?.Values ?? []}
      onPress={(value) => {
        const property = tapValue(lists.properties, chosen.property, group, value);
        if (property) change({ property });
        else ToastUtil.showText(t('kc_select_item_num', { num: MAX_CHOICES }));
      }}
    />
  );
}
