import { useState } from 'react';
import { Chips } from '@/components/filter/Chips';
import { FilterPanel, SectionPage, SectionTitle } from '@/components/filter/FilterPanel';
import { useTexts } from '@/core/i18n/texts';
import { checkDecimalInput } from '@/core/helpers/typing';
import { useParams } from '@/core/navigation/router';
import { WearFields } from '@/trade/goodsFilter/RangeSections';
import { noConditions, type Choice, type PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import { styleName } from '@/trade/propertyFilter/names';
import type { PropertyFilterSection } from '@/trade/propertyFilter/params';
import { labelOf } from './property/labels';
import {
  CooldownSection,
  FadeSection,
  PatternSection,
  PriceSection,
  TemplateSection,
  TradeTypeSection,
} from './property/NumberSections';
import { options } from './property/options';
import { KeychainSection, StickerSection } from './property/PickSections';
import { sectionsOf } from './property/sections';
import { leaveWear, wearLimits, wearText } from './property/typed';

/** Filters the listings of one item type by the properties of single items. */
export default function PropertyFilterModal() {
  const params = useParams('/PropertyFilterModal');
  const { item, wearGroup = [], styleGroup = [], onSureRestClick } = params;
  const t = useTexts();
  const sections = sectionsOf(params);
  const [section, setSection] = useState(sections.find((each) => each === params.position) ?? sections[0]);
  const [chosen, setChosen] = useState(params.conditions);
  const limits = wearLimits(wearGroup, item.Property, t);

  const change = (part: Partial<PropertyFilterConditions>) => setChosen((now) => ({ ...now, ...part }));

  const choices = (title: PropertyFilterSection, field: 'alias' | 'tradeProtect' | 'compensateWay') => (
    <>
      <SectionTitle title={t(title)} />
      <Chips
        isOnly
        options={options[field].map((text, id) => ({ id: id as Choice, title: t(text) }))}
        isOn={(id) => id === chosen[field]}
        onPress={(id) => change({ [field]: id })}
      />
    </>
  );

  const renderSection = (shown: PropertyFilterSection) => {
    switch (shown) {
      case 'sy_kuanshiyaoqiu':
        return (
          <>
            <SectionTitle title={t(shown)} />
            <Chips
              isOnly
              options={[
                { id: '', title: t('ob_all') },
                ...styleGroup.map((style) => ({ id: style, title: styleName(style, t) })),
              ]}
              isOn={(style) => style === chosen.style}
              onPress={(style) => change({ style })}
            />
          </>
        );
      case 'sy_jiagequjian':
        return (
          <PriceSection
            title={shown}
            fields={['startPrice', 'endPrice']}
            placeholders={['0', '9999999']}
            chosen={chosen}
            change={change}
          />
        );
      case 'transfer_price':
        return (
          <PriceSection
            title={shown}
            fields={['startPrice', 'endPrice']}
            placeholders={[t('yen_lowest'), t('yen_highest')]}
            chosen={chosen}
            change={change}
          />
        );
      case 'rent_price':
        return (
          <PriceSection
            title={shown}
            fields={['rentStart', 'rentEnd']}
            placeholders={[t('yen_lowest'), t('yen_highest')]}
            hasPresets={false}
            chosen={chosen}
            change={change}
          />
        );
      case 'deposit_price':
        return (
          <PriceSection
            title={shown}
            fields={['depositStart', 'depositEnd']}
            placeholders={[t('yen_lowest'), t('yen_highest')]}
            chosen={chosen}
            change={change}
          />
        );
      case 'sy_paintseed2':
        return item.TypeKey === 'CSGO_Tool_Keychain' ? (
          <TemplateSection {...params} chosen={chosen} change={change} />
        ) : (
          <PatternSection {...params} chosen={chosen} change={change} />
        );
      case 'yinhua_gun':
      case 'sy_yitiebuzhang':
        return <StickerSection isPatch={shown === 'sy_yitiebuzhang'} chosen={chosen} change={change} />;
      case 'pendant_gun':
        return <KeychainSection chosen={chosen} change={change} />;
      case 'sy_mingchengbiaoqian':
        return choices(shown, 'alias');
      case 'trade_protection':
        return choices(shown, 'tradeProtect');
      case 'compensation':
        return choices(shown, 'compensateWay');
      case 'trade_type':
        return <TradeTypeSection chosen={chosen} change={change} />;
      case 'cd_time':
        return <CooldownSection chosen={chosen} change={change} />;
      case 'sy_mosunqujian':
        return (
          <WearFields
            title={`${t(shown)} (${limits.join('-')})`}
            values={[chosen.startWear, chosen.endWear]}
            onChange={([startWear, endWear]) => change({ startWear, endWear })}
            filter={(typed) => checkDecimalInput(typed, 4)}
            settle={(typed, side) => leaveWear(typed, side, limits)}
            presets={wearGroup.map(({ StartValue, EndValue }) => ({
              title: `${wearText(StartValue)}-${wearText(EndValue)}`,
              bounds: [wearText(StartValue), wearText(EndValue)],
            }))}
            presetsTitle={t('sy_kuaisuxuanze')}
          />
        );
      case 'sy_jianbianqujian':
        return <FadeSection chosen={chosen} change={change} />;
    }
  };

  return (
    <FilterPanel
      title={t('screen')}
      index="right"
      sections={sections.map((id) => ({ id, title: t(id), chosen: [labelOf(id, chosen, params, t)] }))}
      current={section}
      onSelect={setSection}
      onReset={() => onSureRestClick(noConditions)}
      onSure={() => onSureRestClick(chosen)}
    >
      {section && <SectionPage key={section}>{renderSection(section)}</SectionPage>}
    </FilterPanel>
  );
}
