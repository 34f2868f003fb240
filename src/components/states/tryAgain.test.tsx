import { useState } from 'react';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { PagedList } from '@/components/lists/PagedList';
import { read, type Page } from '@/core/contract';
import { t } from '@/core/i18n/texts';
import * as logout from '@/core/login/logout';
import { useIsSignedIn } from '@/core/login/session';
import { callApi, type Failure } from '@/core/net/callApi';
import { routeError } from '@/core/net/errorRouting';
import { setErrorRouting } from '@/core/net/FetchManager';
import { usePagedList } from '@/core/net/pagedList';
import { noId } from '@/core/net/pagedQuery';
import { useApiQuery } from '@/core/net/queries';
import { latestReload, reload } from '@/core/net/reload';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import { FailedPart, FailedView } from './placeholders';

const service = testService();
const getRecord = read<void, string>('GET Test/Record');
const getRows = read<object, Page<object>>('GET Test/Rows');
const quiet = { quiet: true };
const again = new RegExp(t('try_again'));

function Record() {
  const { failure, refresh } = useApiQuery(getRecord, undefined, quiet);
  return failure && <FailedView failure={failure} onRetry={() => void refresh()} />;
}
function Part() {
  const { failure } = useApiQuery(getRecord, undefined, { ...quiet, when: useIsSignedIn() });
  return failure && <FailedPart />;
}
function List() {
  const list = usePagedList(getRows, {}, { ...quiet, idOf: noId });
  return <PagedList list={list} idOf={noId} renderRow={() => null} />;
}
function Loader() {
  const [failure, setFailure] = useState<Failure>();
  return <FailedView failure={failure} onRetry={() => void callApi(getRecord, undefined, quiet).catch(setFailure)} />;
}

test.each([
  ['a record', Record],
  ['a part for signed-in users', Part],
  ['a list', List],
  ['what no query loads', Loader],
])('%s that loads quietly leads to the login once the user tries again', async (_, Piece) => {
  signIn(service.world.userByPhone(demoPhone).id);
  setErrorRouting(routeError);
  const login = jest.spyOn(logout, 'askForLogin').mockReset();
  service.before('*', () => reply(null, 500, '系统维护中'));
  renderScreen(<Piece />);
  await screen.findByText(again);
  stored.remove('TokenKey');
  service.before('*', () => reply(null, 4001, '登录已过期'));
  reload();
  await act(latestReload);
  expect(login).not.toHaveBeenCalled();
  fireEvent.press(screen.getByText(again));
  await waitFor(() => expect(login).toHaveBeenCalled());
});
