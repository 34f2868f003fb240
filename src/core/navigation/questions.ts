import type { ReactNode } from 'react';
import type { TextStyle } from 'react-native';
import { makeShared } from '@/core/shared';
import { ToastUtil } from '@/core/ToastUtil';
import { nextMoment } from './sending';

/** The texts of a dialog. */
export interface Question {
  title?: string;
  message?: string;
  textAlign?: TextStyle['textAlign'];
  /** A small second message in the colour of prices. */
  sunMessage?: string;
  /** HTML from the server. */
  htmlString?: string;
  /** Stands below the message. */
  custom?: ReactNode;
  /** The label of the second button; none without it. */
  cancel?: string;
  /** The label of the main button: "OK" without it. */
  sure?: string;
  /** `false`: a tap outside does nothing, while the back key still closes it. */
  maskClosable?: boolean;
}

/** A dialog with a layout of its own calls `answer` when it closes. */
type Drawn = (answer: (isYes: boolean) => void) => ReactNode;

interface OpenQuestion {
  openedAt: number;
  /** The key of the page that asks. */
  page: string;
  question: Question | Drawn;
  answer: (isYes: boolean) => void;
}

/** What the open pages ask, the latest last. `Questions` renders them. */
export const questions = makeShared<readonly OpenQuestion[]>([]);

export const askOn = (page: string, question: Question | Drawn): Promise<boolean> =>
  new Promise((resolve) => {
    ToastUtil.hideLoading();
    const own: OpenQuestion = {
      openedAt: nextMoment(),
      page,
      question,
      answer: (isYes) => {
        questions.set(questions.get().filter((each) => each !== own));
        resolve(isYes);
      },
    };
    questions.set([...questions.get(), own]);
  });
