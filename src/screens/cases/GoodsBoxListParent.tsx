import { useParams } from '@/core/navigation/router';
import { Subgroups } from './Subgroups';

/** One group of collections, as a screen of its own. */
export default function GoodsBoxListParent() {
  return <Subgroups {...useParams('/GoodsBoxListParent')} />;
}
