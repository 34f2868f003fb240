import { StyleSheet, View } from 'react-native';
import { Mark } from '@/components/goods/Mark';
import { marksOf } from '@/trade/listings/marks';
import type { StoreParams } from '../params';

/** Labels for the seller's delivery record, and for compensation. */
export const SellerMarks = ({ seller }: { seller: StoreParams['userInfo'] }) => (
  <View style={styles.row}>
    {marksOf(seller).map((kind) => (
      <Mark key={kind} kind={kind} size={16} />
    ))}
  </View>
);

const styles = StyleSheet.create({ row: { gap: 5, flexDirection: 'row', alignItems: 'center' } });
