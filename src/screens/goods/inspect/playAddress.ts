/** The cloud game's page for an item. The token stands behind the "#", which isn't sent to the site's server. Keep it out of logs. */
export const playAddress = (
  site: string,
  { name, assetId, token }: { name: string; assetId: string; token: string },
): string =>
  `${site}#/cloudgaming?from=2&goodsName=${encodeURIComponent(name)}&AssetId=${encodeURIComponent(assetId)}` +
  `&isMobile=true&token=${encodeURIComponent(token)}`;
