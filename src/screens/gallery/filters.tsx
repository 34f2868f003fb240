import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { AppText } from '@/components/text/AppText';
import { space } from '@/core/theme/design';
import { frontPage } from '@/core/navigation/page';
import { noConditions, propertyFields, type PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import type { PropertyFilterBusiness, PropertyFilterParams } from '@/trade/propertyFilter/params';
import { getGotoGoodsFillter } from '@/trade/goodsFilter/openGoodsFilter';
import { useItemTypes } from './samples';
import type { Section } from './sections';

const wearList = [
  { StartValue: 0, EndValue: 0.01 },
  { StartValue: 0.01, EndValue: 0.03 },
  { StartValue: 0.03, EndValue: 0.07 },
];

const offers: Partial<PropertyFilterParams> = {
  wearGroup: wearList,
  styleGroup: ['Phase1', 'Phase2', 'Phase3', 'Phase4', '红宝石', '蓝宝石'],
  supportFade: true,
  tierGroup: ['Tier1', 'Tier2', 'Tier3'],
  tierPaintSeedGroup: [16, 48, 66, 96, 111, 147],
  colorsGroup: [{ Color: '青绿', TemplateStart: 1, TemplateEnd: 12000 }],
};

const entries = ['0', '1', '2', '3', '4', '5', '6', '7', '8', '9', '10', '11', '12', '13', '14', '15', '16'] as const;
const businesses: PropertyFilterBusiness[] = [
  'SKUSellList',
  'SKURentList',
  'SKUPreSellList',
  'SKUTransferList',
  'SKUQGList',
  'BatchBuy',
  'TradeUpSKU',
];

/** All filters, with the selections that they return. */
function Filters() {
  const [conditions, setConditions] = useState<PropertyFilterConditions>(noConditions);
  const [result, setResult] = useState<unknown>();
  const [knife] = useItemTypes('Karambit', 1);
  const button = (title: string, onPress: () => void) => (
    <Button key={title} title={title} isMain={false} height={40} onPress={onPress} />
  );
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space.s }}>
      {entries.map((comeInType) =>
        button(`goods ${comeInType}`, () =>
          getGotoGoodsFillter({ comeInType, onSureRestClick: setResult, onRestClick: () => setResult('reset') }),
        ),
      )}
      {knife &&
        businesses.map((business) =>
          button(business, () =>
            frontPage().push('/PropertyFilterModal', {
              ...offers,
              business,
              item: knife,
              conditions,
              onSureRestClick: (chosen) => {
                setConditions(chosen);
                setResult(propertyFields(chosen));
              },
            }),
          ),
        )}
      {button('PublishAskBuyFillter', () =>
        frontPage().push('/PublishAskBuyFillter', {
          minWear: 0.06,
          maxWear: 0.8,
          wearList,
          styleList: ['不限', 'P1', 'P2'],
          supportFade: true,
          onSureClick: (...chosen) => setResult(chosen),
          onRestClick: () => setResult('reset'),
        }),
      )}
      {result !== undefined && (
        <AppText size="small" tone="sub" style={{ width: '100%' }}>
          {JSON.stringify(result, null, 1)}
        </AppText>
      )}
    </View>
  );
}

export const filterSections: Section[] = [{ title: 'Filters', draw: Filters }];
