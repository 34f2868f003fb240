import { useParams } from '@/core/navigation/router';
import { GoodsPager } from './GoodsPager';
import { pagesOf } from './pages';

/** The rows of a list, one page each. */
export default function GoodsDetailContainer() {
  const params = useParams('/GoodsDetailContainer');
  return <GoodsPager start={pagesOf(params)} startIndex={params.startPageIndex} source={params} />;
}
