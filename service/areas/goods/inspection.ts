import { getInspected, getLargePicture, inspect, type Inspected, type Inspection } from '@/screens/goods/api';
import { serveSignedIn, refuse, type SignedVisit } from '@service/core/dispatch';
import { previewRecord } from '@service/records/listingRecords';
import { writeCode } from '@service/records/shareCodes';
import type { Asset } from '@service/world';

/** In-game pictures of single items. They are ready after two or three polls. */

const assetOf = (id: string, { world }: SignedVisit): Asset =>
  world.assets.get(id) ?? refuse(3002, ['该饰品不存在', 'There is no such item']);

const kindOf = ({ InspectTypes }: Inspection) => (InspectTypes.includes(5) ? 'hand' : 'sides');

/** How many polls still get an empty response. */
const waits = ({ world }: SignedVisit) => world.part('inspections', () => new Map<string, number>());

serveSignedIn(inspect, (asked, visit) => {
  const asset = assetOf(asked.AssetId, visit);
  if (!previewRecord(asset, visit).Support2DInspect) refuse(500, ['该饰品不支持检视', 'This item can’t be inspected']);
  if (!asked.InspectTypes.includes(4)) waits(visit).set(`${asset.id} ${kindOf(asked)}`, 1 + (Number(asset.id) % 2));
  return true;
});

serveSignedIn(getInspected, ([asked], visit): Inspected[] => {
  if (!asked) return [];
  const asset = assetOf(asked.AssetId, visit);
  const key = `${asset.id} ${kindOf(asked)}`;
  const left = waits(visit).get(key) ?? 0;
  if (left > 0) {
    waits(visit).set(key, left - 1);
    return [];
  }
  asset.views = new Set([...(asset.views ?? []), kindOf(asked)]);
  const { View, AnimationView } = previewRecord(asset, visit);
  return [{ '2D': { View }, Animation: { View: AnimationView } }];
});

serveSignedIn(getLargePicture, async ({ assetId, type, flag, codeType }, visit) => {
  const { View, PaintWear } = previewRecord(assetOf(assetId, visit), visit);
  if (!View) return refuse(500, ['请先检视该饰品', 'Please inspect the item first']);
  // The picture generator loads at the first request for a picture.
  const { codePicture } = await import('@service/pictures/codePicture');
  const link = `${visit.origin}/share/${writeCode(type === '4' ? 4 : 0, flag)}`;
  return {
    Base64: await codePicture([View.Front!, View.Back!], PaintWear, codeType === '1' ? { barcode: assetId } : { link }),
  };
});
