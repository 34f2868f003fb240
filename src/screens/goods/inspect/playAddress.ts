/** The address of the cloud game for an item. The token is behind the "#", so browsers don't send it to the server. Keep the address out of logs. */
export const playAddress = (
  site: string,
  { name, assetId, token }: { name: string; assetId: string; token: string },
): string =>
  `${site}#/cloudgaming?from=2&goodsName=${encodeURIComponent(name)}&AssetId=${encodeURIComponent(assetId)}` +
  `&isMobile=true&token=${encodeURIComponent(token)}`;
