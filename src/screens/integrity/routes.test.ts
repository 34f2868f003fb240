import { punish } from '@service/areas/integrity/penalties';
import { trustOf } from '@service/trade/trust';
import { testRoutes } from '@/testing/testRoutes';

let forgive: (() => void) | undefined;
// Nobody who owes a penalty gets to the other screens.
afterEach(() => forgive?.());

testRoutes('integrity', {
  '/ApplyIntegrityPassage': { params: () => ({ level: 2 }) },
  '/ApplySelectIntegrity': {},
  '/FundsAlreadyUsed': {
    params: ({ world, user }) => {
      trustOf(world, user).uses.unshift({ for: ['购买饰品', 'Purchase'], amount: 1234, at: Date.now() });
      return { usedMoney: '12.34' };
    },
  },
  '/OpenHonestyResultView': {},
  '/OpenHonestySignatureView': {},
  '/PenaltyPage': {
    params({ world, user }) {
      forgive = punish(world, user);
      return undefined;
    },
    closedBy: 'nothing',
  },
  '/RezazodizeveWithDraw': {},
  '/WaitSettlementList': {},
});
