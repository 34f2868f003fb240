import { testRoutes } from '@/testing/testRoutes';

testRoutes('web', {
  '/CommonWebView': { params: () => ({ url: 'https://steam.test/offer' }) },
  '/AggrementWeb': { params: () => ({ id: '101' }) },
  '/CommonTitleWebView': { params: () => ({ content: '<p>Rules</p>', title: 'Rules' }) },
  '/PDFViewer': { params: () => ({ url: 'https://contract.test/1.pdf', title: 'Contract' }), isWaiting: true },
});
