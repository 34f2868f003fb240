import { useParams } from '@/core/navigation/router';
import { GoodsPager } from './GoodsPager';
import { pagesOf } from './pages';

/** A pager with the rows of a list. */
export default function GoodsDetailContainer() {
  const params = useParams('/GoodsDetailContainer');
  return <GoodsPager start={pagesOf(params)} startIndex={params.startPageIndex} source={params} />;
}
