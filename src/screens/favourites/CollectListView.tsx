import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { useGame } from '@/core/account/selectedGame';
import { usePage } from '@/core/navigation/page';
import { usePagedList } from '@/core/net/pagedList';
import { RMB } from '@/core/settings';
import { useTexts } from '@/core/i18n/texts';
import { tabularNums } from '@/core/theme/design';
import { ShareGoodsModal } from '@/trade/share/ShareGoodsModal';
import { deleteCollections, getCollections, type CollectedSKU } from '@/core/api/favourites';
import { pricesOf } from './favourite';
import { MarkedList } from './MarkedList';

const idOf = ({ CollectionId }: CollectedSKU) => CollectionId ?? '';

function Prices({ item }: { item: CollectedSKU }) {
  const t = useTexts();
  return (
    <View style={styles.prices}>
      {pricesOf(item).map(({ label, price, isPerDay }) => (
        <AppText key={label} size="small" tone="light">
          {`${t(label)} `}
          <AppText size="small" bold style={tabularNums}>
            {`${RMB} ${price}${isPerDay ? t('sale_day') : ''}`}
          </AppText>
        </AppText>
      ))}
    </View>
  );
}

/** The user's favourite item types. */
export function CollectListView({ isManage }: { isManage: boolean }) {
  const page = usePage();
  const gameId = useGame();
  const list = usePagedList(getCollections, { gameId }, { idOf });
  const [shared, setShared] = useState<CollectedSKU>();

  return (
    <>
      <MarkedList
        list={list}
        idOf={idOf}
        remove={deleteCollections}
        isManage={isManage}
        onTap={(goodsInfo) => page.push('/SKUNew', { goodsInfo, type: 'buy' })}
        onShare={setShared}
        price={(item) => <Prices item={item} />}
      />
      {shared && (
        <ShareGoodsModal
          visible
          tapClose={() => setShared(undefined)}
          goodsName={shared.GoodsName}
          imgUrl={shared.GoodsImg}
          gameId={gameId}
          tradeType="buy"
          goodsId={shared.GoodsId}
          price={shared.SellPrice}
          codeType={1}
          codeWord={shared.GoodsId}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({ prices: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 2 } });
