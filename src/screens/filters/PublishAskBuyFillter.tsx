import { useState } from 'react';
import { Chips } from '@/components/filter/Chips';
import { FilterPanel, SectionPage, SectionTitle } from '@/components/filter/FilterPanel';
import { WEAR_PLACEHOLDER, type Pair } from '@/components/filter/RangeInput';
import { RangeSection } from '@/components/filter/RangeSection';
import { isEmpty, isEmptyZero } from '@/core/helpers/checks';
import { useTexts } from '@/core/i18n/texts';
import { checkDecimalInput } from '@/core/helpers/typing';
import { useParams } from '@/core/navigation/router';
import { WearFields } from '@/trade/goodsFilter/RangeSections';
import { fadePresets } from '@/trade/propertyFilter/conditions';
import { styleName } from '@/trade/propertyFilter/names';
import { fadeResult, leaveFade, leaveWear, typedFade, typedWear, wearResult } from './property/requirements';

type Section = 'sy_mosunqujian' | 'sy_kuanshiyaoqiu' | 'sy_jianbianqujian';

/** The requirements of a purchase request: wear, style and fade. */
export default function PublishAskBuyFillter() {
  const params = useParams('/PublishAskBuyFillter');
  const {
    minWear,
    maxWear,
    startWear,
    endWear,
    wearList = [],
    styleList = [],
    supportFade,
    onSureClick,
    onRestClick,
  } = params;
  const t = useTexts();
  const shown = (bound: number | string | undefined) => (isEmptyZero(bound) ? WEAR_PLACEHOLDER : String(bound));
  const [wear, setWear] = useState<Pair>([shown(startWear), shown(endWear)]);
  const [fade, setFade] = useState<Pair>([String(params.fadeStart ?? ''), String(params.fadeEnd ?? '')]);
  const [style, setStyle] = useState(params.styleName);

  const sections: Section[] = [];
  if (!isEmpty(minWear) && !isEmpty(maxWear)) sections.push('sy_mosunqujian');
  if (styleList.length) sections.push('sy_kuanshiyaoqiu');
  if (supportFade) sections.push('sy_jianbianqujian');
  const [section, setSection] = useState(sections[0]);

  const confirm = () => {
    const [from, to] = wearResult(wear, params);
    const [fadeStart, fadeEnd] = fadeResult(fade);
    onSureClick(from, to, style, fadeStart, fadeEnd);
  };

  const range = ([from, to]: Pair, unit = '') =>
    isEmptyZero(from) && isEmptyZero(to)
      ? ''
      : `${isEmptyZero(from) ? '' : from + unit} ~ ${isEmptyZero(to) ? '' : to + unit}`;
  const chosen: Record<Section, string> = {
    sy_mosunqujian: range(wear),
    sy_kuanshiyaoqiu: styleName(style ?? '', t),
    sy_jianbianqujian: range(fade, '%'),
  };

  return (
    <FilterPanel
      title={t('screen')}
      index="right"
      sections={sections.map((id) => ({ id, title: t(id), chosen: [chosen[id]] }))}
      current={section}
      onSelect={setSection}
      onReset={onRestClick}
      onSure={confirm}
    >
      <SectionPage key={section}>
        {section === 'sy_mosunqujian' && (
          <WearFields
            title={t(section)}
            values={wear}
            onChange={setWear}
            filter={(typed) => typedWear(typed, maxWear!)}
            empty={WEAR_PLACEHOLDER}
            settle={(typed, side) => leaveWear(typed, side, params)}
            presets={wearList.map(({ StartValue, EndValue }) => ({
              title: `${StartValue}-${EndValue}`,
              bounds: [checkDecimalInput(StartValue, 2), checkDecimalInput(EndValue, 2)],
            }))}
            ends={[minWear!, maxWear!]}
          />
        )}
        {section === 'sy_kuanshiyaoqiu' && (
          <>
            <SectionTitle title={t(section)} />
            <Chips
              isOnly
              options={styleList.map((name) => ({ id: name, title: styleName(name, t) }))}
              isOn={(name) => name === style}
              onPress={setStyle}
            />
          </>
        )}
        {section === 'sy_jianbianqujian' && (
          <RangeSection
            title={t(section)}
            values={fade}
            onChange={setFade}
            filter={typedFade}
            placeholders={['80%', '100%']}
            settle={leaveFade}
            presets={fadePresets.map((bounds) => ({ title: `${bounds[0]}%-${bounds[1]}%`, bounds }))}
          />
        )}
      </SectionPage>
    </FilterPanel>
  );
}
