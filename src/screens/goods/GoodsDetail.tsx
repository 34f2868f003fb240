import { useParams } from '@/core/navigation/router';
import { GoodsPager } from './GoodsPager';

/** One item by itself: from a link, a share code, a notice or an order. */
export default function GoodsDetail() {
  const params = useParams('/GoodsDetail');
  return <GoodsPager start={[{ key: 'alone', params }]} />;
}
