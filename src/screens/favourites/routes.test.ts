import { testRoutes } from '@/testing/testRoutes';

testRoutes('favourites', { '/CollectAndAttent': {} });
