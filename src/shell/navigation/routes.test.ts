import { existsSync } from 'node:fs';
import { testRoutes } from '@/testing/testRoutes';
import { areas } from './registry';

testRoutes('shell', {
  '/AppDescScrollview': {},
});

test('every area has such a list', () => {
  const { shell: _shell, ...others } = areas;
  const missing = Object.keys(others).filter((area) => !existsSync(`src/screens/${area}/routes.test.ts`));
  expect(missing).toEqual([]);
});
