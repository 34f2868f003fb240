/*
 * Runs the shared route tests for the gallery, with its page marked as waiting.
 */
import { testRoutes } from '@/testing/testRoutes';

testRoutes('gallery', {
  '/Gallery': { isWaiting: true },
});
