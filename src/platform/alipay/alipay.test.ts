import { AppState, Linking, NativeModules, type AppStateStatus } from 'react-native';

test('whoever comes back from paying by the task switcher has no result, and doesn’t wait for one', async () => {
  jest.useFakeTimers();
  NativeModules.Alipay = { pay: () => new Promise(() => undefined) };
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(true);
  let turn = (_state: AppStateStatus) => {};
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    turn = listener;
    return { remove: () => undefined };
  });
  const { pay } = await import('.');
  const ended = jest.fn();
  void pay('order').then(ended);
  // The system's question whether to open the other app.
  for (const state of ['inactive', 'active'] as const) turn(state);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(ended).not.toHaveBeenCalled();
  for (const state of ['background', 'active'] as const) turn(state);
  await jest.advanceTimersByTimeAsync(2000);
  expect(ended).toHaveBeenCalledWith(undefined);
});
