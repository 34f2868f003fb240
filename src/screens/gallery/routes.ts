import { page } from '@/shell/routes';

export const galleryRoutes = {
  '/Gallery': page(() => import('./Gallery'), { title: 'title_gallery' }),
};
