import { useState } from 'react';
import { Button } from '@/components/buttons/Button';
import { Chips } from '@/components/filter/Chips';
import { FilterContent, FilterFrame, SectionPage, SectionTitle } from '@/components/filter/FilterPanel';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { DOTA2, useGame } from '@/core/account/selectedGame';
import { useApiQuery } from '@/core/net/queries';
import { useOwner } from '@/core/login/session';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { getSavedFilters } from '@/core/api/filters';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { MAX_CHOICES, tapType, tapValue, toggle } from '@/trade/goodsFilter/choices';
import { useGoodsLists, type GoodsLists } from '@/trade/goodsFilter/lists';
import { PropertySection } from '@/trade/goodsFilter/PropertySection';
import { PriceSection, WearSection } from '@/trade/goodsFilter/RangeSections';
import { noSelection, type GoodsFilterSection, type GoodsFilterSelection } from '@/trade/goodsFilter/selection';
import { TypeSection } from '@/trade/goodsFilter/TypeSection';
import { guarantees, labelsOf, titleOf, tradeStates } from './goods/labels';
import { PickSection } from './goods/PickSection';
import { findMaxSuffixNumber, isChanged, resultOf, savedOf, selectionOf } from './goods/result';
import { SavedFilters } from './goods/SavedFilters';
import { firstSection, offered, offersSaved, sectionsOf } from './goods/sections';
import { HeroSection } from './goods/HeroSection';
import { ColourSection, HotSkinSection } from './goods/ValueSections';

/** The goods filter of all lists. Takes a list's selection as a parameter, and returns the changed one. */
export default function CommonGoodsGoodsFillter() {
  const { title } = useParams('/CommonGoodsGoodsFillter');
  const t = useTexts();
  const game = useGame();
  const { lists, failure, retry } = useGoodsLists(game);
  return (
    <FilterFrame title={title ?? t('filter')}>
      {lists ? (
        <GoodsFilter lists={lists} isDota={game === DOTA2} />
      ) : failure ? (
        <FailedView failure={failure} onRetry={retry} />
      ) : (
        <LoadingView />
      )}
    </FilterFrame>
  );
}

function GoodsFilter({ lists: all, isDota }: { lists: GoodsLists; isDota: boolean }) {
  const {
    comeInType: entry = '0',
    onSureRestClick,
    onRestClick,
    title: _title,
    ...opened
  } = useParams('/CommonGoodsGoodsFillter');
  const page = usePage();
  const t = useTexts();
  const isIn = !!useOwner();
  const before: GoodsFilterSelection = { ...noSelection, ...opened };
  const [selection, setSelection] = useState(before);
  const lists = offered(all, entry, t);
  const sections = sectionsOf(entry, isDota, isIn, lists.properties);
  const [wanted, setWanted] = useState(before.selectItemData);
  const section = firstSection(sections, wanted);
  const hasSaved = offersSaved(entry, isDota, isIn);
  const saved = useApiQuery(getSavedFilters, { filterSource: entry }, { when: hasSaved, empty: [] });

  /** Changes the selection, which then no longer counts as the saved filter that was applied. */
  const change = (part: Partial<GoodsFilterSelection>) =>
    setSelection((now) => ({ ...now, ...part, myFillterId: '-1' }));

  const confirm = () => {
    if (isChanged(before, selection)) onSureRestClick?.(resultOf(selection, section, entry, lists));
  };

  const save = () => {
    const dataParam = savedOf(selection, entry, lists);
    if (!dataParam) return ToastUtil.showText(t('kc_select_fillter_content'));
    const name = t('kc_my_fillter_style');
    const number = 1 + findMaxSuffixNumber(saved.data?.map(({ Name }) => Name) ?? [], name);
    const sureAddMyFiller = () => ToastUtil.showText(t('mine_save_success'));
    page.push('/SaveMyFillterSelectTip', { name: name + number, dataParam, saved: saved.data, sureAddMyFiller });
  };

  return (
    <FilterContent
      sections={sections.map((id) => ({ id, title: titleOf(id, lists, t), chosen: labelsOf(id, selection, lists, t) }))}
      current={section}
      onSelect={setWanted}
      button={
        hasSaved && (
          <Button
            title={t('sy_save')}
            isMain={false}
            height={40}
            onPress={save}
            style={{ width: 65, paddingHorizontal: 0 }}
          />
        )
      }
      onReset={() => onRestClick?.()}
      onSure={confirm}
    >
      {section === 'kc_my_fillter' ? (
        <SavedFilters
          saved={saved}
          lists={all}
          applied={selection.myFillterId}
          onApply={(filter) => {
            page.close();
            onSureRestClick?.(selectionOf(filter, entry));
          }}
        />
      ) : (
        section && (
          <Section
            key={section}
            section={section}
            selection={selection}
            lists={lists}
            isOnly={entry === '1'}
            change={change}
          />
        )
      )}
    </FilterContent>
  );
}

interface SectionProps {
  section: Exclude<GoodsFilterSection, 'kc_my_fillter'>;
  selection: GoodsFilterSelection;
  lists: GoodsLists;
  /** Whether only one type, and one value of each property, can be selected. */
  isOnly: boolean;
  change: (part: Partial<GoodsFilterSelection>) => void;
}

function Section({ section, selection, lists, isOnly, change }: SectionProps) {
  const t = useTexts();
  /** Applies a choice. `undefined` means that the limit is reached, which a toast says. */
  const choose = <Field extends keyof GoodsFilterSelection>(
    field: Field,
    chosen: GoodsFilterSelection[Field] | undefined,
    refusal = t('kc_select_five_num'),
  ) => (chosen === undefined ? ToastUtil.showText(refusal) : change({ [field]: chosen }));

  switch (section) {
    case 'leixing':
      return (
        <TypeSection
          groups={lists.types}
          chosen={selection.goodsType}
          onPress={(group, sub) => choose('goodsType', tapType(lists.types, selection.goodsType, group, sub, isOnly))}
          onClear={() => change({ goodsType: [] })}
          isOnly={isOnly}
        />
      );
    case 'gota2_hero':
      return (
        <HeroSection
          groups={lists.types}
          chosen={selection.goodsType}
          onPress={(group, hero) => choose('goodsType', tapType(lists.types, selection.goodsType, group, hero))}
        />
      );
    case 'hot_skin_fillter': {
      const all = [...new Set(lists.hotSkins.flatMap(({ SubTypeSkins }) => SubTypeSkins.map(({ SkinId }) => SkinId)))];
      return (
        <HotSkinSection
          groups={lists.hotSkins}
          chosen={selection.skinId}
          onPress={(id) => choose('skinId', toggle(selection.skinId, id, all))}
        />
      );
    }
    case 'yinhua_gun':
      return (
        <PickSection
          kind="sticker"
          type={selection.stickerType}
          list={selection.stickerList}
          maxCount={5}
          onChange={(stickerType, stickerList) => change({ stickerType, stickerList })}
        />
      );
    case 'pendant_gun':
      return (
        <PickSection
          kind="keychain"
          type={selection.pendantStickerType}
          list={selection.pendantStickerList}
          maxCount={1}
          onChange={(pendantStickerType, pendantStickerList) => change({ pendantStickerType, pendantStickerList })}
        />
      );
    case 'kc_color': {
      const colours = lists.colours.filter(({ Enabled }) => Enabled).sort((one, other) => one.SortNo - other.SortNo);
      const keys = colours.map(({ Key }) => Key);
      return (
        <ColourSection
          colours={colours}
          chosen={selection.tempArrColorKey}
          onPress={(key) => choose('tempArrColorKey', key ? toggle(selection.tempArrColorKey, key, keys) : [])}
        />
      );
    }
    case 'sy_mosunqujian':
      return (
        <WearSection
          title={t('sy_mosunqujian')}
          from={selection.tempStartWear}
          to={selection.tempEndWear}
          onChange={([tempStartWear, tempEndWear]) => change({ tempStartWear, tempEndWear })}
        />
      );
    case 'kc_price_range':
      return (
        <PriceSection
          title={t('kc_price_range')}
          from={selection.startPrice}
          to={selection.endPrice}
          onChange={([startPrice, endPrice]) => change({ startPrice, endPrice })}
        />
      );
    case 'kc_trade_stats': {
      const states = Object.entries(tradeStates).map(([id, text]) => ({ id: Number(id), title: t(text) }));
      return (
        <SectionPage>
          <SectionTitle title={t('kc_trade_stats')} />
          <Chips
            isOnly
            options={[{ id: -1, title: t('no_limit') }, ...states]}
            isOn={(id) => id === selection.tradable}
            onPress={(tradable) => change({ tradable })}
          />
        </SectionPage>
      );
    }
    case 'transaction_guarantee': {
      const options: { id: GoodsFilterSelection['guaranteeStatus']; title: string }[] = [
        { id: '', title: t('no_limit') },
        { id: '1', title: t(guarantees[1]) },
        { id: '2', title: t(guarantees[2]) },
      ];
      return (
        <SectionPage>
          <SectionTitle title={t('transaction_guarantee')} />
          <Chips
            isOnly
            options={options}
            isOn={(id) => id === selection.guaranteeStatus}
            onPress={(guaranteeStatus) => change({ guaranteeStatus })}
          />
        </SectionPage>
      );
    }
    default: {
      const group = lists.properties.find(({ Key }) => Key === section);
      if (!group) return null;
      const chosen = selection.property.find(({ Key }) => Key === section)?.Values ?? [];
      return (
        <PropertySection
          group={group}
          chosen={chosen}
          onPress={(value) =>
            choose(
              'property',
              tapValue(lists.properties, selection.property, group, value, isOnly),
              t('kc_select_item_num', { num: MAX_CHOICES }),
            )
          }
          isOnly={isOnly}
        />
      );
    }
  }
}
