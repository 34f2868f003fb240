import { getFaceResult, initFaceVerify } from '@/core/api/face';
import { refuse, serveSignedIn } from '../core/dispatch';
import { drawChoices, pages } from '../core/pages';
import type { User, World } from '../world';
import { randomFrom } from '../world/random';

/** Somebody's last face check. */
interface FaceCheck {
  id: string;
  passed?: boolean;
}

const checksOf = (world: World): Map<string, FaceCheck> => world.part('faces', () => new Map());
const random = randomFrom(`faces ${Date.now()}`);

/** Ids of users who have passed one. A later check takes nothing from them. */
const knownIn = (world: World): Set<string> => world.part('known faces', () => new Set());
export const hasPassedFace = (world: World, user: User): boolean => knownIn(world).has(user.id);

serveSignedIn(initFaceVerify, (_sent, { world, user, origin }) => {
  const id = random.digits(12);
  checksOf(world).set(user.id, { id });
  // In place of the check's id: the address of the page that plays it.
  return { Params: `${origin}/play/face?check=${id}`, IsFace: !hasPassedFace(world, user) };
});

serveSignedIn(
  getFaceResult,
  (_sent, { world, user }) =>
    checksOf(world).get(user.id)?.passed ?? refuse(10001, ['暂无扫脸认证结果', 'There is no result yet']),
);

pages.push(
  {
    path: '/play/face',
    plays: ['人脸验证', 'The face check'],
    isOpenedByApp: true,
    draw: (query) => {
      const end = (passed: 0 | 1) => `/play/face/end?check=${encodeURIComponent(query.check ?? '')}&passed=${passed}`;
      return drawChoices(
        query,
        ['人脸验证', 'Face check'],
        ['请选择验证结果', 'Choose how it ends'],
        [
          { name: ['验证通过', 'It is the person'], says: { code: '1000' }, tells: end(1) },
          { name: ['验证未通过', 'It is somebody else'], says: { code: '1003' }, tells: end(0) },
        ],
      );
    },
  },
  {
    path: '/play/face/end',
    draw: ({ check: id, passed }, { world }) => {
      for (const [userId, check] of checksOf(world)) {
        if (check.id !== id) continue;
        check.passed = passed === '1';
        if (check.passed) knownIn(world).add(userId);
      }
      return '';
    },
  },
);
