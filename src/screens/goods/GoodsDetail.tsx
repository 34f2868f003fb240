import { useParams } from '@/core/navigation/router';
import { GoodsPager } from './GoodsPager';

/** The page of a single item, opened from a link, a share code, a notice or an order. */
export default function GoodsDetail() {
  const params = useParams('/GoodsDetail');
  return <GoodsPager start={[{ key: 'alone', params }]} />;
}
