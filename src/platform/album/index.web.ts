/** A browser needs no permission: it downloads the picture. */
export const askForAlbum = async (): Promise<boolean> => true;

export async function saveToAlbum(data: string): Promise<void> {
  const link = document.createElement('a');
  link.href = `data:image/jpeg;base64,${data}`;
  link.download = `tavrolin-${Date.now()}.jpg`;
  link.click();
}

export const openSettings = async (): Promise<void> => undefined;
