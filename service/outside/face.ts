import { initFaceVerify } from '@/core/api/face';
import { serveSignedIn } from '../core/dispatch';
import { drawChoices, pages } from '../core/pages';

// In place of the check's id: the address of the page that plays it.
serveSignedIn(initFaceVerify, (_sent, { origin }) => ({ Params: `${origin}/play/face`, IsFace: true }));

pages.push({
  path: '/play/face',
  plays: ['人脸验证', 'The face check'],
  isOpenedByApp: true,
  draw: (query) =>
    drawChoices(
      query,
      ['人脸验证', 'Face check'],
      ['请选择验证结果', 'Choose how it ends'],
      [
        { name: ['验证通过', 'It is the person'], says: { code: '1000' } },
        { name: ['验证未通过', 'It is somebody else'], says: { code: '1003' } },
      ],
    ),
});
