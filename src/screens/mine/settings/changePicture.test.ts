import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import type { UserInfo } from '@/core/api/user';
import { uploadImageWithPaths } from '@/core/net/upload';
import { ToastUtil } from '@/core/ToastUtil';
import { signIn } from '@/testing/signIn';
import { changePicture } from './changePicture';

jest.mock('@/core/net/upload', () => ({ uploadImageWithPaths: jest.fn() }));

const service = testService();
const enter = (UserId: string) => signIn(UserId, { USERINFO: { UserId } as UserInfo });

test.each([
  ['is its user’s, whatever page shows by then, and isn’t called changed while it is reviewed', demoPhone, 1],
  ['isn’t that of somebody else who has signed in', '13800138003', 0],
])('an uploaded picture %s', async (_what, phoneThen, count) => {
  service.seen.length = 0;
  service.before('User/ModifyHeadAvatar', () => reply(true, 0, '提交成功，审核后生效'));
  const shown = jest.spyOn(ToastUtil, 'showText').mockClear();
  jest.mocked(uploadImageWithPaths).mockImplementationOnce(async () => {
    enter(service.world.userByPhone(phoneThen).id);
    return ['//pictures/1.png'];
  });
  enter(service.world.userByPhone(demoPhone).id);
  await changePicture(Promise.resolve({ uri: 'me.jpg', width: 400, height: 400 }));
  expect(service.count('User/ModifyHeadAvatar')).toBe(count);
  expect(shown.mock.calls).toEqual(count ? [['提交成功，审核后生效']] : []);
});
