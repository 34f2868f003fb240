const { act, cleanup, configure } = require('@testing-library/react-native');
const { notifyManager } = require('@tanstack/react-query');
const { questions } = require('@/core/navigation/questions');
const { queryClient } = require('@/core/net/queryClient');
const { stored } = require('@/core/store');
const { addTexts } = require('@/core/i18n/texts');
const { ToastUtil } = require('@/core/ToastUtil');
const { startTexts } = require('@/shell/texts');

addTexts(startTexts);
require('@/shell/screenTexts');
configure({ asyncUtilTimeout: 30_000 }); // the first opening loads the screen's code
notifyManager.setNotifyFunction((tell) => void act(tell));
// Lists and lazily loaded code also render by themselves: tests wait for what shows, so React needn't warn of it.
beforeAll(() => void (globalThis.IS_REACT_ACT_ENVIRONMENT = false));

// No state is left for the next test.
afterEach(() => {
  cleanup();
  queryClient.clear();
  questions.set([]);
  ToastUtil.hideAllTips();
  // A sign-out: of an expired login, the user's screens would stay open.
  stored.set('TokenKey', 'token');
  stored.remove(...stored.keys());
});
