import type { FileForm } from './types';

/**
 * Uploads a file as the form's field "file". Only this page can read the picker's address. Returns the text of the
 * response.
 */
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

/** Browsers make no copy of a picked file. */
export const discardFile = (_uri: string): void => undefined;

/** Converts a data URL to a part of a form. */
export function base64ToBlob(dataUrl: string): Blob {
  const [head = '', data = ''] = dataUrl.split(',');
  const type = head.slice(head.indexOf(':') + 1).split(';')[0];
  return new Blob([Uint8Array.from(atob(data), (character) => character.charCodeAt(0))], { type });
}
