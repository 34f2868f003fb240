import * as device from '@/platform/device';
import { generateUserAgent } from './device';

test('the user agent has no characters that Android refuses in headers', () => {
  jest.spyOn(device, 'getDeviceModel').mockReturnValue('红米 Note 12');
  expect(generateUserAgent()).toMatch(/^ZEL,[ -~]+, Note 12$/);
});
