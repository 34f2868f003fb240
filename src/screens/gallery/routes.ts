/*
 * Maps the gallery's path to a screen that is imported on demand.
 */
import { page } from '@/core/navigation/routes';

export const galleryRoutes = {
  '/Gallery': page(() => import('./Gallery'), { title: 'title_gallery' }),
};
