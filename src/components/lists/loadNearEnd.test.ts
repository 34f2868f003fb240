import { loadNearEnd } from './loadNearEnd';

test('a page that has failed is requested again by the next scroll to the end, once', () => {
  jest.useFakeTimers();
  const list = { moreFailed: false, loadMore: jest.fn() };
  const scroll = { at: 0, hasRequested: false };
  /** One scroll: an event in every frame, down to the end. */
  const scrollDown = () => {
    jest.advanceTimersByTime(1000);
    for (const screensLeft of [3, 2, 1, 0.4, 0]) {
      jest.advanceTimersByTime(16);
      loadNearEnd(list, screensLeft, scroll);
    }
  };
  scrollDown();
  list.moreFailed = true;
  list.loadMore.mockClear();
  loadNearEnd(list, 0, scroll);
  expect(list.loadMore).not.toHaveBeenCalled();
  scrollDown();
  expect(list.loadMore).toHaveBeenCalledTimes(1);
});
