import { formFile } from '@/platform/files';
import { newId } from '@/platform/random';
import { uploadAvatar, uploadFile, type FileInfoType } from '@/core/api/upload';
import { shownFailure } from './callApi';
import { isSuccess } from './FetchManager';
import { report } from '@/core/report';
import { addressOf } from '@/core/settings';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import type { ApiResponse } from '@/core/contract';

/** A picture or video that the user has picked. */
export interface Picked {
  /** Where it lies on the phone. */
  uri: string;
}

const TIMEOUT = 600_000;

/** The name that a file gets on the server: only its ending is its own. */
const nameFor = (uri: string) => {
  const ending = /\.(\w+)$/.exec(uri)?.[1] ?? 'jpg';
  return `${newId().replaceAll('-', '')}.${ending}`;
};

/** Sends one file, and answers its address on the server. These requests carry no token. */
async function uploadImageTask(uri: string, fileInfoType: FileInfoType, type = 'image/jpeg'): Promise<string> {
  const { service, path } = fileInfoType === 5 ? uploadAvatar : uploadFile;
  const name = nameFor(uri);
  const late = new AbortController();
  const timer = setTimeout(() => late.abort(), TIMEOUT);
  let envelope: ApiResponse<{ FileUrl: string }>;
  try {
    const form = new FormData();
    for (const [field, value] of Object.entries({ fileInfoType: String(fileInfoType), name, chunk: '0', chunks: '1' }))
      form.append(field, value);
    form.append('file', await formFile(uri, name, type));
    const response = await fetch(`${addressOf[service]}/Api/${path}`, {
      method: 'POST',
      headers: { Accept: 'application/json' },
      body: form,
      signal: late.signal,
    });
    envelope = (await response.json()) as typeof envelope;
  } catch (error) {
    report('图片上传失败错误原因', error);
    ToastUtil.showText(t('upload_late'));
    throw shownFailure();
  } finally {
    clearTimeout(timer);
  }
  if (isSuccess(envelope)) return envelope.StatusData.ResultData.FileUrl;
  report(`图片上传失败错误原因:${envelope.StatusData?.ResultCode}`);
  ToastUtil.showText(envelope.StatusData?.ResultMsg || t('upload_late'));
  throw shownFailure(envelope.StatusData && envelope);
}

/** All at once; the addresses come in the order of the pictures. One that fails fails them all, after the user has been told. */
async function uploadAll(uris: string[], fileInfoType: FileInfoType): Promise<string[]> {
  ToastUtil.showLoadingWithText(t('uploading'));
  try {
    return await Promise.all(uris.map((uri) => uploadImageTask(uri, fileInfoType)));
  } finally {
    ToastUtil.hideLoading();
  }
}

/** Evidence for complaints and appeals. */
export const orderUploadImage = (pictures: Picked[], fileInfoType: FileInfoType = 9): Promise<string[]> =>
  uploadAll(
    pictures.map(({ uri }) => uri),
    fileInfoType,
  );
/** Pictures for the customer-service chat. */
export const uploadImage = (pictures: Picked[]): Promise<string[]> => orderUploadImage(pictures, 6);
/** The avatar. */
export const uploadImageWithPaths = (paths: string[], fileInfoType: FileInfoType = 5): Promise<string[]> =>
  uploadAll(paths, fileInfoType);
/** A video for the chat, which shows its own loading sign. */
export const uploadVideo = ([video]: [Picked, ...Picked[]]): Promise<string> =>
  uploadImageTask(video.uri, 21, 'video/mp4');
