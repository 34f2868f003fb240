import { getPackageTotals } from '@/screens/sell/api';
import { getSelfPackages } from '@/trade/packages/api';
import { serveSignedIn } from '@service/core/dispatch';
import { packageRecord } from '@service/records/packageRecords';
import { yuan } from '@service/records/records';
import { page } from '../home/market';
import { findOwnPackages } from '../packages/packages';

/** The packages that a user sells. */

serveSignedIn(getSelfPackages, (query, visit) => {
  const found = findOwnPackages(query, visit);
  return { PageResult: page(found, query).map((listing) => packageRecord(listing, visit)), TotalRecord: found.length };
});

serveSignedIn(getPackageTotals, (query, visit) => {
  const found = findOwnPackages(query, visit);
  return { GoodsCount: found.length, TotalSellPrice: yuan(found.reduce((sum, { price }) => sum + price, 0)) };
});
