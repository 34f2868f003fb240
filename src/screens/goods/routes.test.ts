import { listingRecord } from '@service/records/listingRecords';
import { screen } from '@testing-library/react-native';
import { testRoutes } from '@/testing/testRoutes';

testRoutes('goods', {
  '/View3D': { params: () => ({ url: 'https://view.test/model' }) },
  '/ViewCsPlay': {
    params: (start) => ({ page: { goodsInfo: listingRecord(start.listing(), start), type: 'buy', from: 'SKU' } }),
  },
  '/GoodsDetailContainer': {
    params: (start) => ({ datas: [listingRecord(start.listing(), start)], type: 'buy', from: 'SKU' }),
  },
  '/GoodsDetail': {
    params: (start) => ({ goodsInfo: listingRecord(start.listing(), start), type: 'buy' }),
    walk: async (press) => {
      await press('购买');
      await press('确认支付');
      screen.getByText(/^支付成功/);
    },
  },
});
