import { read } from '@/core/contract';

/** The purpose of an upload: 5 avatar, 6 chat, 9 evidence, 21 chat video. */
export type FileInfoType = 5 | 6 | 9 | 21;

/** Sent as a form. `Picture` is the type of a file on the app's or the service's side. */
export interface UploadForm<Picture = unknown> {
  fileInfoType: string;
  name: string;
  chunk: '0';
  chunks: '1';
  file: Picture;
}

/** Avatars go to the main service, everything else to the one for uploads. */
export const uploadAvatar = read<UploadForm, { FileUrl: string }>('POST Upload/UploadFile');
export const uploadFile = read<UploadForm, { FileUrl: string }>('POST Upload/UploadFile', { service: 'upload' });
