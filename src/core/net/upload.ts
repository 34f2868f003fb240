import { discardFile, sendFile } from '@/platform/files';
import { newId } from '@/platform/random';
import { uploadAvatar, uploadFile, type FileInfoType } from '@/core/api/upload';
import { shownFailure } from './callApi';
import { isSuccess } from './FetchManager';
import { readFields } from '@/core/numberFields';
import { report } from '@/core/report';
import { addressOf } from '@/core/settings';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import type { ApiResponse } from '@/core/contract';

/** A picture or video that the user has picked. */
export interface Picked {
  /** Its address on the phone. */
  uri: string;
  /** The file's own name. A browser needs it, whose addresses have no extension. */
  name?: string;
}

const TIMEOUT = 600_000;

/** The file's name on the server: only the extension is kept. */
const nameFor = ({ uri, name = '' }: Picked) => {
  const ending = (/\.(\w+)$/.exec(uri) ?? /\.(\w+)$/.exec(name))?.[1] ?? 'jpg';
  return `${newId().replaceAll('-', '')}.${ending}`;
};

interface UploadOptions {
  type?: string;
  /** The part that is sent, from 0 to 1. Phones only. */
  onProgress?: (sent: number) => void;
  /** Aborted by the user, who needs no message then. */
  stop?: AbortController;
}

/** Uploads one file and returns its address on the server. These requests carry no token. */
async function uploadImageTask(
  picked: Picked,
  fileInfoType: FileInfoType,
  { type = 'image/jpeg', onProgress, stop = new AbortController() }: UploadOptions = {},
): Promise<string> {
  const { service, path } = fileInfoType === 5 ? uploadAvatar : uploadFile;
  let isLate = false;
  const timer = setTimeout(() => {
    isLate = true;
    stop.abort();
  }, TIMEOUT);
  let envelope: ApiResponse<{ FileUrl?: string } | null>;
  try {
    const fields = { fileInfoType: String(fileInfoType), name: nameFor(picked), chunk: '0', chunks: '1' };
    const sent = { fields, type, signal: stop.signal, onProgress };
    const answer = await sendFile(picked.uri, `${addressOf[service]}/Api/${path}`, sent);
    envelope = readFields(JSON.parse(answer) as typeof envelope);
    if (isSuccess(envelope)) {
      const address = envelope.StatusData.ResultData?.FileUrl;
      // It has brought nothing, so it counts as no response.
      if (!address) throw new Error('no address');
      return address;
    }
  } catch (error) {
    if (stop.signal.aborted && !isLate) throw shownFailure();
    report('图片上传失败错误原因', error);
    ToastUtil.showText(t('upload_late'));
    throw shownFailure();
  } finally {
    clearTimeout(timer);
  }
  report(`图片上传失败错误原因:${envelope.StatusData?.ResultCode}`);
  ToastUtil.showText(envelope.StatusData?.ResultMsg || t('upload_late'));
  throw shownFailure(envelope.StatusData && envelope);
}

/**
 * Uploads pictures in parallel, by default evidence for complaints and appeals, and returns their addresses in the same order. If one fails,
 * this shows a message and throws. The picker's copies stay, so that they can be uploaded again.
 */
export const orderUploadImage = (
  pictures: Picked[],
  fileInfoType: FileInfoType = 9,
  stop?: AbortController,
): Promise<string[]> => Promise.all(pictures.map((picture) => uploadImageTask(picture, fileInfoType, { stop })));

/** Pictures for the customer-service chat, which shows its own loading indicator. */
export const uploadImage = (pictures: Picked[], stop?: AbortController): Promise<string[]> =>
  orderUploadImage(pictures, 6, stop);
/** The avatar. The picker's copy goes, also after a failure: it may show more than the phone should keep. */
export const uploadImageWithPaths = (paths: string[], fileInfoType: FileInfoType = 5): Promise<string[]> => {
  const pictures = paths.map((uri) => ({ uri }));
  const upload = orderUploadImage(pictures, fileInfoType).finally(() => paths.forEach(discardFile));
  return ToastUtil.showLoading(upload, t('uploading'));
};
/** A video for the chat. */
export const uploadVideo = (
  [video]: [Picked, ...Picked[]],
  onProgress?: UploadOptions['onProgress'],
  stop?: AbortController,
): Promise<string> => uploadImageTask(video, 21, { type: 'video/mp4', onProgress, stop });
