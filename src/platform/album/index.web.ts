/** A browser needs no permission: it downloads the picture. */
export const askForAlbum = async (): Promise<boolean> => true;

function download(address: string, name: string): void {
  const link = document.createElement('a');
  link.href = address;
  link.download = name;
  link.click();
}

export async function saveFromAddress(address: string): Promise<void> {
  const response = await fetch(address);
  if (!response.ok) throw new Error(`picture ${response.status}`);
  const local = URL.createObjectURL(await response.blob());
  download(local, `tavrolin-${Date.now()}.png`);
  setTimeout(() => URL.revokeObjectURL(local), 10_000);
}

export async function saveToAlbum(data: string): Promise<void> {
  download(`data:image/jpeg;base64,${data}`, `tavrolin-${Date.now()}.jpg`);
}

export const openSettings = async (): Promise<void> => undefined;
