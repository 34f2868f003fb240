import { renderHook } from '@testing-library/react-native';
import { ToastUtil, useToasts } from './ToastUtil';

test('a message that ends sooner stands above the others, which then stay in their place', () => {
  ToastUtil.showText('Somebody else has bought this item. Please choose another one.');
  ToastUtil.showText('Copied');
  const { result } = renderHook(useToasts);
  expect(result.current.map(({ content }) => content)).toEqual(['Copied', expect.stringContaining('Somebody')]);
  ToastUtil.hideAllTips();
});
