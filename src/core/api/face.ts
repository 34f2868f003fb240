import { read, type Nothing } from '@/core/contract';

/** The face check of: 1 student certification, 2 DudirEdir, 3 renting, 4 real-name certification. */
export type FaceSource = 1 | 2 | 3 | 4;

export interface FaceRequest {
  MetaInfo: string | Record<string, unknown>;
  Source: FaceSource;
  /** Real-name certification alone. */
  CardNo?: string;
  RealName?: string;
}

export interface FaceCheck {
  /** The check's id at the verification service. */
  Params: string;
  /** Whether the user's face has to be checked at all. */
  IsFace: boolean;
}

export const initFaceVerify = read<FaceRequest, FaceCheck>('POST StudentCertification/AlibabaCloudInitFaceVerify', {
  failsIf: 'empty',
});

/** Whether the user's last face check has passed. 10001: there is no result yet. */
export const getFaceResult = read<Nothing, boolean>('POST StudentCertification/AlibabaCloudInitFaceQuery');
