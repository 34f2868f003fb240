import { DOTA2 } from '@/core/account/selectedGame';
import { isOtherType } from '@/trade/listings/item';
import type { PropertyFilterParams, PropertyFilterSection } from '@/trade/propertyFilter/params';

type Asked = Pick<PropertyFilterParams, 'business' | 'item' | 'wearGroup' | 'styleGroup' | 'supportFade'>;

/** The filter sections for an item type in a certain list, in order. */
export function sectionsOf({
  business,
  item: { SteamGameId, TypeKey, TypeName },
  wearGroup,
  styleGroup,
  supportFade,
}: Asked): PropertyFilterSection[] {
  const wear: PropertyFilterSection[] = wearGroup?.length ? ['sy_mosunqujian'] : [];
  const fade: PropertyFilterSection[] = supportFade ? ['sy_jianbianqujian'] : [];

  let sections: PropertyFilterSection[] = [
    ...wear,
    ...fade,
    'sy_jiagequjian',
    'sy_paintseed2',
    'yinhua_gun',
    'pendant_gun',
    'sy_mingchengbiaoqian',
  ];
  if (TypeKey === 'Type_Hands') sections = ['sy_jiagequjian', 'sy_paintseed2', ...wear, ...fade];
  if (business === 'BatchBuy')
    sections = [...wear, ...fade, 'sy_paintseed2', 'yinhua_gun', 'pendant_gun', 'sy_mingchengbiaoqian'];
  if (business === 'SKUQGList') sections = [...wear, ...fade];
  if (styleGroup?.length) sections = ['sy_kuanshiyaoqiu', ...sections];
  if (TypeKey === 'Type_CustomPlayer') sections = ['sy_yitiebuzhang', 'sy_jiagequjian'];
  if (TypeKey === 'CSGO_Tool_Keychain') sections = ['sy_paintseed2', 'sy_jiagequjian'];

  if (business === 'SKURentList') sections = [...(TypeKey === 'CSGO_Tool_Sticker' ? [] : sections), 'trade_type'];
  const isPlain = TypeKey === 'CSGO_Tool_Sticker' || isOtherType({ TypeKey, TypeName });
  if (isPlain && (business === 'SKUPreSellList' || business === 'SKUSellList')) sections = ['sy_jiagequjian'];
  if (business === 'SKUPreSellList') sections = [...sections, 'cd_time'];
  if (business === 'SKUSellList' || business === 'BatchBuy') sections = [...sections, 'trade_protection'];
  if (SteamGameId === DOTA2) sections = ['sy_jiagequjian'];
  if (business === 'BatchBuy') sections = sections.filter((section) => section !== 'sy_jiagequjian');
  if (business === 'SKUTransferList') {
    const others: PropertyFilterSection[] = ['sy_jiagequjian', 'yinhua_gun', 'pendant_gun'];
    sections = [
      ...sections.filter((section) => !others.includes(section)),
      'transfer_price',
      'compensation',
      'rent_price',
      'deposit_price',
    ];
  }
  return sections;
}
