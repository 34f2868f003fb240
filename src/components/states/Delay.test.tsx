import { useState, type ReactElement } from 'react';
import { NativeModules } from 'react-native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { change, read, type Call, type Page } from '@/core/contract';
import { t } from '@/core/i18n/texts';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { FormPage } from '@/components/forms/FormPage';
import { TextField } from '@/components/forms/TextField';
import { Figure, FundsCard } from '@/components/layout/FundsCard';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { renderScreen } from '@/testing/renderScreen';
import { LoadingView, PageLoading } from './placeholders';
import { Skeleton } from './Skeleton';

jest.useFakeTimers();

interface Sent {
  sort: number;
  PageIndex: number;
  PageSize: number;
}
type Row = { id: string };
const idOf = ({ id }: Row) => id;
const listed = read<Sent, Page<Row>>('POST Test/List');
const asked = read<undefined, Row>('POST Test/Record');

/** Requests without a response, by how they get one. Like a real one, each ends when it is aborted. */
let waiting: ((data: unknown) => void)[] = [];
const server = jest.fn(
  (_address: string, { signal }: RequestInit) =>
    new Promise<Response>((resolve, reject) => {
      const respond = (ResultData: unknown) =>
        resolve(
          new Response(JSON.stringify({ StatusCode: 0, StatusData: { ResultCode: 0, ResultMsg: '', ResultData } })),
        );
      waiting.push(respond);
      signal?.addEventListener('abort', () => {
        waiting = waiting.filter((each) => each !== respond);
        reject(new Error('aborted'));
      });
    }),
);
beforeEach(() => {
  waiting = [];
  server.mockClear();
  globalThis.fetch = server as never;
});

const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
const respond = async (data: unknown) => {
  waiting.splice(0).forEach((each) => each(data));
  await pass(0.1);
};
const notice = () => screen.queryByText(new RegExp(t('waits_long')));
const pageOf = (...ids: string[]) => ({ PageResult: ids.map((id) => ({ id })), TotalRecord: 4 });

function Rows({ sort = 0, header }: { sort?: number; header?: ReactElement }) {
  const list = usePagedList(listed, { sort }, { idOf, pageSize: 2 });
  const renderRow = ({ id }: Row) => <AppText onPress={list.loadMore}>{id}</AppText>;
  return <PagedList list={list} idOf={idOf} header={header} renderRow={renderRow} />;
}

test('a list whose server says nothing says so after a while, and shows the answer when it comes after all', async () => {
  renderScreen(<Rows />);
  await pass(14);
  expect(notice()).toBeNull();
  await pass(2);
  expect(notice()).not.toBeNull();
  await respond(pageOf('1', '2'));
  screen.getByText('1');
  expect(notice()).toBeNull();
  expect(server).toHaveBeenCalledTimes(1);
});

test('"try again" repeats what has no answer: a first page, a next one, and one of another order. Rows stay meanwhile', async () => {
  const { rerender } = renderScreen(<Rows />);
  await pass(16);
  fireEvent.press(notice()!);
  await pass(1);
  expect(notice()).toBeNull();
  expect(waiting).toHaveLength(1);
  await respond(pageOf('1', '2'));
  fireEvent.press(screen.getByText('1'));
  await pass(16);
  fireEvent.press(notice()!);
  await pass(1);
  screen.getByText('1');
  await respond(pageOf('3', '4'));
  screen.getByText('1');
  screen.getByText('3');
  rerender(<Rows sort={1} />);
  await pass(16);
  screen.getByText('1');
  fireEvent.press(notice()!);
  await pass(1);
  await respond(pageOf('5', '6'));
  screen.getByText('5');
  expect(server).toHaveBeenCalledTimes(6);
});

test('a list with a header says it once, and not for the header alone', async () => {
  renderScreen(<Rows header={<Details call={asked} isPage />} />);
  await pass(16);
  expect(screen.getAllByText(new RegExp(t('waits_long')))).toHaveLength(1);
  waiting.find((_respond, at) => server.mock.calls[at]![0].includes(listed.path))!({
    PageResult: [{ id: '1' }],
    TotalRecord: 1,
  });
  await pass(16);
  screen.getByText('1');
  expect(notice()).toBeNull();
});

function Balance() {
  const balance = useApiQuery(asked, undefined);
  return (
    <FundsCard queries={[balance]}>
      <Figure title="balance" amount={balance.data?.id} />
    </FundsCard>
  );
}

test('a card with a balance says that it takes long, and can be asked for again', async () => {
  renderScreen(<Balance />);
  await pass(16);
  fireEvent.press(notice()!);
  await pass(1);
  expect(server).toHaveBeenCalledTimes(2);
  await respond({ id: '12' });
  screen.getByText('12.00');
  expect(notice()).toBeNull();
});

function Form({ quiet, spinner }: { quiet?: boolean; spinner?: ReactElement }) {
  const { data } = useApiQuery(asked, undefined, { quiet });
  const [typed, type] = useState('');
  return (
    <FormPage>
      <TextField placeholder="title" value={typed} onChangeText={type} />
      {data ? <AppText>{data.id}</AppText> : spinner}
    </FormPage>
  );
}

test.each([
  ['nothing in its place', undefined],
  ['a spinner in its place', <LoadingView key="" />],
])(
  'a form whose choices don’t come, with %s, says so once, and asks again with all that was typed',
  async (_name, spinner) => {
    renderScreen(<Form spinner={spinner} />);
    fireEvent.changeText(screen.getByPlaceholderText('title'), 'typed');
    await pass(16);
    expect(screen.getAllByText(new RegExp(t('waits_long')))).toHaveLength(1);
    fireEvent.press(notice()!);
    await pass(1);
    expect(server).toHaveBeenCalledTimes(2);
    await respond({ id: 'choice' });
    screen.getByText('choice');
    screen.getByDisplayValue('typed');
    expect(notice()).toBeNull();
  },
);

test('a form says nothing of a hint that doesn’t come', async () => {
  renderScreen(<Form quiet />);
  await pass(16);
  expect(notice()).toBeNull();
});

function Row() {
  useApiQuery(asked, undefined);
  return <Skeleton>{null}</Skeleton>;
}

test.each([
  ['a single row', 60, true],
  ['a row of buttons', 36, false],
])('%s that is on its way says so only where there is room', async (_name, height, isSaid) => {
  renderScreen(<Row />);
  fireEvent(screen.UNSAFE_getByProps({ accessibilityRole: 'progressbar' }), 'layout', {
    nativeEvent: { layout: { height } },
  });
  await pass(16);
  expect(!!notice()).toBe(isSaid);
});

test('the notice over pulsing shapes doesn’t fade when a phone reports where they have stopped', async () => {
  const { startAnimatingNode, stopAnimation } = NativeModules.NativeAnimatedModule as Record<string, jest.Mock>;
  stopAnimation!.mockImplementationOnce(() => {
    const report = startAnimatingNode!.mock.lastCall![3] as (end: object) => void;
    setTimeout(() => report({ finished: false, value: 0.7 }));
  });
  startAnimatingNode!.mockImplementationOnce(() => undefined);
  const { rerender } = renderScreen(<Row />);
  await pass(16);
  rerender(<Row />);
  const [shapes] = screen.UNSAFE_getByType(Skeleton).findAll(({ type }) => type === ('View' as never));
  expect(shapes).toHaveStyle({ opacity: 1 });
});

function Details({ call, isPage }: { call: Call<undefined, Row>; isPage: boolean }) {
  const { data } = useApiQuery(call, undefined);
  if (data) return <AppText>{data.id}</AppText>;
  return isPage ? <PageLoading /> : <LoadingView />;
}

test.each([
  ['a page', asked, true, true],
  ['a part with a spinner', asked, false, true],
  ['a page that changes something', change<undefined, Row>('POST Test/Record'), true, false],
  ['a page that may be asked for once', change<undefined, Row>('POST Test/Record', { affects: [] }), true, false],
])(
  '%s says that it takes long, and is asked for again only where that changes nothing',
  async (_name, call, isPage, isAgain) => {
    renderScreen(<Details call={call} isPage={isPage} />);
    await pass(16);
    expect(notice()).not.toBeNull();
    expect(!!screen.queryByText(new RegExp(t('try_again')))).toBe(isAgain);
    await respond({ id: 'answer' });
    screen.getByText('answer');
  },
);
