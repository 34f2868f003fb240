/** A picked file as a part of a form. The browser hands it out under an address of its own. */
export const formFile = async (uri: string, name: string, type: string): Promise<Blob> =>
  new File([await (await fetch(uri)).blob()], name, { type });
