/** A picked file as a part of a form. The browser's picker returns an address that only this page can read. */
export const formFile = async (uri: string, name: string, type: string): Promise<Blob> =>
  new File([await (await fetch(uri)).blob()], name, { type });

/** A picture from a data address as a part of a form. */
export function base64ToBlob(dataUrl: string): Blob {
  const [head = '', data = ''] = dataUrl.split(',');
  const type = head.slice(head.indexOf(':') + 1).split(';')[0];
  return new Blob([Uint8Array.from(atob(data), (character) => character.charCodeAt(0))], { type });
}
