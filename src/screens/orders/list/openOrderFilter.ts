import { frontPage } from '@/core/navigation/page';

/** Parameters of "/OrderSelectFillter". */
export interface OrderFilterParams {
  /** The item type: "0" all, "1" normal goods, "2" pre-sale goods; "-1" none chosen. */
  orderSelectType?: string;
  startTime?: string;
  endTime?: string;
  /** The quick choice of a time: "1" 7 days, "2" one month, "3" three, "4" six; "0" none. */
  selectId?: string;
  onSureRestClick?: (chosen: { goodsType: string; startTime: string; endTime: string; selectTime: string }) => void;
  onRestClick?: () => void;
}

export const getGotoOrderFilter = (chosen: OrderFilterParams = {}): void =>
  frontPage().navigate('/OrderSelectFillter', {
    orderSelectType: '-1',
    startTime: '',
    endTime: '',
    selectId: '0',
    ...chosen,
  });
