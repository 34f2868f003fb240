import type { FileForm } from './types';

/** Sends a file as the form's field "file". The picker's address can be read by this page only. Returns the response's text. */
export async function sendFile(uri: string, address: string, { fields, type, signal }: FileForm): Promise<string> {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) form.append(name, value);
  form.append('file', new File([await (await fetch(uri)).blob()], fields.name ?? '', { type }));
  const response = await fetch(address, {
    method: 'POST',
    headers: { Accept: 'application/json' },
    body: form,
    signal,
  });
  return response.text();
}

/** A browser makes no copies. */
export const discardFile = (_uri: string): void => undefined;

/** A picture from a data address as a part of a form. */
export function base64ToBlob(dataUrl: string): Blob {
  const [head = '', data = ''] = dataUrl.split(',');
  const type = head.slice(head.indexOf(':') + 1).split(';')[0];
  return new Blob([Uint8Array.from(atob(data), (character) => character.charCodeAt(0))], { type });
}
