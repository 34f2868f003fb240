import { screen } from '@testing-library/react-native';
import { AppText } from '@/components/text/AppText';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { TintedTabs } from './TintedTabs';

const tabs = (['product_stock', 'product_sell'] as const).map((title, at) => ({
  title,
  draw: () => <AppText>page {at}</AppText>,
}));

test.each([
  [undefined, 0],
  [1, 1],
  ['1', 1],
  ['7', 0],
])('a link to tab %p opens page %d', (asked, page) => {
  stored.set('LanguageAutoKey', false);
  renderScreen(<TintedTabs right={null} tabs={tabs} params={{}} asked={asked} />);
  expect(screen.getByText(`page ${page}`)).toBeVisible();
});
