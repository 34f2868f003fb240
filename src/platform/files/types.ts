/** A multipart form with one file. */
export interface FileForm {
  fields: Record<string, string>;
  type: string;
  signal: AbortSignal;
  /** Only on phones: called with the share that was uploaded, from 0 to 1. */
  onProgress?: (sent: number) => void;
}
