import { Platform } from 'react-native';
import { getNoticeState } from '@/platform/push';
import { checkNotification } from './notifications';
import { stored } from '@/core/store';
import { day } from './time';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';

jest.mock('@/platform/push', () => ({ getNoticeState: jest.fn() }));

const opened = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
const shown = jest.spyOn(ToastUtil, 'showText').mockImplementation(() => undefined);

test.each([
  ['never asked', undefined, 'denied', [['/NotionPermisonView', { isRequest: true }]], 0],
  ['asked six days ago', 6, 'denied', [], 0],
  ['refused a week ago', 8, 'denied', [['/NotionPermisonView', { isRequest: false }]], 0],
  ['refused for good', 8, 'blocked', [], 1],
  ['allowed', 8, 'granted', [], 0],
] as const)('the question for notices: %s', async (_name, daysAgo, state, opens, messages) => {
  jest.clearAllMocks();
  jest.replaceProperty(Platform, 'OS', 'android');
  jest.mocked(getNoticeState).mockResolvedValue(state);
  stored.change({ APPLY_NOTICE_DATE: daysAgo && Date.now() - daysAgo * day });
  await checkNotification();
  expect([opened.mock.calls, shown.mock.calls.length]).toEqual([opens, messages]);
});
