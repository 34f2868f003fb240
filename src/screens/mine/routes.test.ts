import { testRoutes } from '@/testing/testRoutes';

testRoutes('mine', {
  '/Mine': {},
  '/MoreServiceList': {},
  '/AboutMe': {},
  '/Notification': {},
  '/NotificationSettings': {},
  '/HelpDetails': { params: () => ({ id: '101' }) },
  '/HelpByTypeDetails': { params: () => ({ contentNo: 101 }) },
  '/HelpDetailsByNum': { params: () => ({ contentNo: 101 }) },
  '/NotionPermisonView': { params: () => ({ isRequest: false }) },
  '/PreferenceSettings': {},
  '/Setting': {},
  '/ThemeManager': {},
});
