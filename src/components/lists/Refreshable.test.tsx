import { RefreshControl, ScrollView } from 'react-native';
import { act, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { read } from '@/core/contract';
import { useApiQuery } from '@/core/net/queries';
import { AppText } from '@/components/text/AppText';
import { renderScreen } from '@/testing/renderScreen';
import { Refreshable } from './Refreshable';

const service = testService();
const getRecord = read<void, string>('GET Test/Record');

function Record() {
  const { data, refresh } = useApiQuery(getRecord, undefined);
  return (
    <Refreshable onRefresh={refresh}>
      {({ refreshControl }) => (
        <ScrollView refreshControl={refreshControl}>
          <AppText>{data}</AppText>
        </ScrollView>
      )}
    </Refreshable>
  );
}

test('a pull that the server refuses says why, over the record that stays', async () => {
  service.before('Test/Record', () => reply('as it was'));
  renderScreen(<Record />);
  await screen.findByText('as it was');
  service.before('Test/Record', () => reply(null, 500, '系统维护中'));
  await act(async () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await screen.findByText('系统维护中');
  screen.getByText('as it was');
});
