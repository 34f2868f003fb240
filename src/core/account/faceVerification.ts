import { Platform } from 'react-native';
import { getMetaInfo, hasFaceCheck, verifyWithID } from '@/platform/faceverification';
import { getFaceResult, initFaceVerify, type FaceCheck, type FaceRequest } from '@/core/api/face';
import { callApi, Failure, pauseRequests, shownFailure } from '@/core/net/callApi';
import { askOutsidePage, isOutsidePage } from '@/core/navigation/outsidePages';
import type { OpenPage } from '@/core/navigation/page';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';

/** Creates a face check on the server, for whoever stays on the page. `IsFace` in the response says whether one is needed. */
export async function openFaceCheck(page: OpenPage, request: Omit<FaceRequest, 'MetaInfo'>): Promise<FaceCheck> {
  const meta = await getMetaInfo();
  const check = await callApi(initFaceVerify, {
    ...request,
    MetaInfo: Platform.OS === 'ios' && typeof meta !== 'string' ? JSON.stringify(meta) : meta,
  });
  if (!page.isInFront()) throw shownFailure();
  return check;
}

const videoOption: Record<string, string> =
  Platform.OS === 'android' ? { ext_params_key_use_video: 'true' } : { returnVideo: 'true' };

/** Why the native module failed. Android wraps the message in JSON. */
export function reasonOf(error: unknown): string {
  const message =
    error instanceof Error ? error.message : String((error as { message?: unknown } | null)?.message ?? error ?? '');
  try {
    return String((JSON.parse(message) as { retMessageSub?: unknown }).retMessageSub ?? '');
  } catch {
    return message;
  }
}

/** The result is JSON text or a record; code 1000, as number or text, means passed. */
export function hasPassed(outcome: unknown): boolean {
  try {
    const { code } = (typeof outcome === 'string' ? JSON.parse(outcome) : (outcome ?? {})) as { code?: unknown };
    return Number(code) === 1000;
  } catch {
    return false;
  }
}

/** Runs the face check and returns whether it passed. When the check can't run, the user sees why, and this throws. */
export async function passFaceCheck({ Params }: FaceCheck): Promise<boolean> {
  try {
    return hasPassed(
      isOutsidePage(Params) ? await askOutsidePage(Params, t('face_check')) : await verifyWithID(Params, videoOption),
    );
  } catch (error) {
    ToastUtil.hideAllTips();
    ToastUtil.showLongText(reasonOf(error) || t(hasFaceCheck ? 'face_check_failed' : 'only_in_app'));
    throw shownFailure();
  }
}

const QUERIES = 4;

/** After a face check: waits for the server's verdict; `undefined` when there is none. The user is told when it hasn't passed. */
export async function confirmFaceCheck(): Promise<boolean | undefined> {
  const hasPassed = await ToastUtil.showLoading(awaitFaceResult(), t('face_auth_waiting'), false);
  if (!hasPassed) ToastUtil.showLongText(t(hasPassed === false ? 'face_auth_fail' : 'face_auth_no_reslut'));
  return hasPassed;
}

/** Asks the server how a finished face check has ended, once a second. `undefined`: it has no result yet. */
async function awaitFaceResult(): Promise<boolean | undefined> {
  for (let query = 0; query < QUERIES; query++) {
    await pauseRequests(1000);
    try {
      return (await callApi(getFaceResult, undefined, { quiet: true })) === true;
    } catch (error) {
      // The next query may get a response.
      if (!(error instanceof Failure && (error.is(10001) || error.isUnreached))) throw error;
    }
  }
  return undefined;
}
