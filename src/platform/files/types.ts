/** A multipart form with one file. */
export interface FileForm {
  fields: Record<string, string>;
  type: string;
  signal: AbortSignal;
  /** Phones only: called with the part that is sent, from 0 to 1. */
  onProgress?: (sent: number) => void;
}
