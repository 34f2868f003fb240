import { post } from '@/core/contract';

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
export const uploadAvatar = post<UploadForm, { FileUrl: string }>('Upload/UploadFile');
export const uploadFile = post<UploadForm, { FileUrl: string }>('Upload/UploadFile', 'upload');
