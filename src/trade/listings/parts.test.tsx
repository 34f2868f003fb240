import { fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { renderScreen } from '@/testing/renderScreen';
import { ListingCard } from './ListingCard';
import { RowButton } from './parts';
import { useMarkTaps } from './useMarkTaps';

test('an item that is on sale, too, is rented with the note of its rental alone', () => {
  const both = { SellDescription: 'No returns', RentDescription: 'Back by Sunday' };
  const { rerender } = renderScreen(<ListingCard listing={both} side="rent" />);
  screen.getByText('Back by Sunday');
  rerender(<ListingCard listing={{ ...both, RentDescription: '' }} side="rent" />);
  expect(screen.queryByText('No returns')).toBeNull();
});

test.each([
  ['says so', 0, /服务器繁忙/],
  ['still tells of a free day', 1, /grants a free day/],
])('a mark whose explanation can’t be loaded %s', async (_name, SubletSellerFreeRentDay, said) => {
  const service = testService();
  service.before('Tip/GetTips', () => reply(null, 500, '服务器繁忙'));
  function Marked() {
    const marks = useMarkTaps();
    return (
      <>
        <RowButton title="sublet" onPress={async () => marks.tap('sublet', { SubletSellerFreeRentDay })} />
        {marks.told}
      </>
    );
  }
  renderScreen(<Marked />);
  fireEvent.press(screen.getByRole('button', { name: 'sublet' }));
  await screen.findByText(said);
});
