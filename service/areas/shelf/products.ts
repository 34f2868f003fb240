import { getYunReplaceConfig, publishPreProducts, publishProducts } from '@/screens/shelf/api';
import { refuse, serve, serveSignedIn } from '@service/core/dispatch';

/** Items that the platform keeps for somebody. Nobody has any until the trade-up games hand them out. */

serve(getYunReplaceConfig, () => ({ YunPreMinPrice: 80 }));

const missing = () => refuse(3002, ['该商品不存在', 'There is no such item']);
serveSignedIn(publishPreProducts, missing);
serveSignedIn(publishProducts, missing);
