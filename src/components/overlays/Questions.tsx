import { Fragment, use, useEffect } from 'react';
import { useTexts } from '@/core/i18n/texts';
import { questions } from '@/core/navigation/questions';
import { ThisRoute } from '@/core/navigation/router';
import { useShared } from '@/core/shared';
import { CommonAlert } from './CommonAlert';

/** Renders what the actions of this page ask (`page.ask`). When the page closes, the answer is no. */
export function Questions() {
  const t = useTexts();
  const { key } = use(ThisRoute);
  const all = useShared(questions);
  useEffect(
    () => () =>
      questions
        .get()
        .filter(({ page }) => page === key)
        .forEach(({ answer }) => answer(false)),
    [key],
  );
  return all
    .filter(({ page }) => page === key)
    .map(({ openedAt, question, answer }) =>
      typeof question === 'function' ? (
        <Fragment key={openedAt}>{question(answer)}</Fragment>
      ) : (
        <CommonAlert
          key={openedAt}
          visible
          cancel={t('cancel')}
          {...question}
          sureClick={() => answer(true)}
          closeClick={() => answer(false)}
        />
      ),
    );
}
