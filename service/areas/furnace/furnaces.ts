/*
 * Looks up furnaces by id and serves a furnace's page, its changes and the voucher setting. An
 * unknown id ends the request with a refusal, so callers of furnaceWith need no check of their
 * own.
 */
import { refuse, serve, serveSignedIn, type Visit } from '@service/core/dispatch';
import { furnacesOf, type Furnace } from '@service/trade/furnaces/furnaces';
import { changeRecords, furnaceRecord } from '@service/trade/furnaces/records';
import { minute } from '@service/world/time';
import { getFurnace, getFurnaceChanges, getFurnaceVoucherConfig } from '@/trade/furnace/api';

export const furnaceWith = (id: unknown, { world }: Visit): Furnace =>
  furnacesOf(world).get(String(id)) ?? refuse(3002, ['该熔炉不存在或已取消', 'This furnace doesn’t exist any more']);

serveSignedIn(getFurnace, ({ furnaceId }, visit) => {
  const furnace = furnaceWith(furnaceId, visit);
  // Each look by somebody else moves keptUntil to a minute from now; the owner's own looks don't.
  if (furnace.owner !== visit.user) furnace.keptUntil = Date.now() + minute;
  return furnaceRecord(furnace, visit);
});
serveSignedIn(getFurnaceChanges, ({ furnaceId }, visit) => changeRecords(furnaceWith(furnaceId, visit), visit));
serve(getFurnaceVoucherConfig, () => ({ EnableFurnaceRegisterVoucher: true }));
