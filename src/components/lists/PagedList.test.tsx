import { RefreshControl } from 'react-native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { read, type Page } from '@/core/contract';
import { emit, useEvent } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { usePagedList } from '@/core/net/pagedList';
import { renderScreen } from '@/testing/renderScreen';
import { AppText } from '@/components/text/AppText';
import { PagedList } from './PagedList';

interface Row {
  id: string;
  name?: string;
}
const call = read<{ PageIndex: number; PageSize: number }, Page<Row>>('POST Test/List');
const idOf = ({ id }: Row) => id;

function Rows({ when }: { when?: boolean }) {
  const list = usePagedList(call, {}, { idOf, pageSize: 2, when });
  useEvent('RemoveSellGoods', (ids) => ids.forEach((id) => list.edit(id, null)));
  return <PagedList list={list} idOf={idOf} renderRow={({ id, name = id }) => <AppText>{name}</AppText>} />;
}

const respond = (data: unknown, code = 0) =>
  new Response(JSON.stringify({ StatusCode: 0, StatusData: { ResultCode: code, ResultMsg: '', ResultData: data } }));

test.each([
  ['"try again"', () => fireEvent.press(screen.getByText(t('try_again')))],
  ['a pull', () => act(() => screen.UNSAFE_getByType(RefreshControl).props.onRefresh())],
])('%s sends one request for a list that has failed', async (_way, again) => {
  const server = jest.fn(async () => respond(null, 5));
  globalThis.fetch = server as never;
  renderScreen(<Rows />);
  await screen.findByText(t('try_again'));
  server.mockClear();
  server.mockImplementation(async () => respond({ PageResult: [{ id: 'first' }], TotalRecord: 1 }));
  again();
  await screen.findByText('first');
  expect(server).toHaveBeenCalledTimes(1);
});

test('when all rows that have loaded were bought at once, the next ones follow; a failure can be repeated', async () => {
  let rows = ['1', '2', '3'].map((id) => ({ id }));
  let isFailing = false;
  const server = jest.fn(async () =>
    isFailing ? respond(null, 5) : respond({ PageResult: rows.slice(0, 2), TotalRecord: rows.length }),
  );
  globalThis.fetch = server as never;
  renderScreen(<Rows />);
  await screen.findByText('1');
  rows = rows.slice(2);
  isFailing = true;
  act(() => emit('RemoveSellGoods', ['1', '2']));
  const again = await screen.findByText(new RegExp(t('try_again')));
  isFailing = false;
  fireEvent.press(again);
  await screen.findByText('3');
});

test('rows of one page show, though they share an id or have none', async () => {
  const rows = ['1', '1', '', ''].map((id, at) => ({ id, name: `row ${at}` }));
  globalThis.fetch = (async () => respond({ PageResult: rows, TotalRecord: rows.length })) as never;
  renderScreen(<Rows />);
  await screen.findByText('row 0');
  expect(screen.getAllByText(/^row/)).toHaveLength(4);
});

test('a list that waits for something else doesn’t say that there is nothing', async () => {
  const fetch = jest.fn(async () => respond({ PageResult: [], TotalRecord: 0 }));
  globalThis.fetch = fetch as never;
  const { rerender } = renderScreen(<Rows when={false} />);
  expect(screen.queryByText(t('sy_no_content'))).toBeNull();
  await act(async () => void fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh'));
  expect(fetch).not.toHaveBeenCalled();
  rerender(<Rows when />);
  await screen.findByText(t('sy_no_content'));
});
