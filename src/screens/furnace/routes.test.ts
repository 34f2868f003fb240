import { FurnaceState } from '@/trade/furnace/records';
import { testRoutes, type Start } from '@/testing/testRoutes';
import { furnacesOf } from '@service/trade/furnaces/furnaces';
import { noFilter } from './square/filter';
import { formulasOf } from '@service/trade/formulas/formulas';

const ownFormula = ({ world, user }: Start) => [...formulasOf(world).values()].find(({ owner }) => owner === user)!;

/** One that others have opened, and that isn't full yet. */
const openFurnace = ({ world, user }: Start) =>
  [...furnacesOf(world).values()].find(({ owner, state }) => owner !== user && state === FurnaceState.pooling)!;

testRoutes('furnace', {
  '/FurnaceContainer': {},
  '/FurnaceFillterView': {
    params: () => ({ ...noFilter, Raritys: ['6'], onSureClick: () => undefined, onRestClick: () => undefined }),
  },
  '/FurnaceInfnDetailView': { params: (start) => ({ FurnaceID: openFurnace(start).id }) },
  '/CreateFurnaceView': { params: (start) => ({ formulaID: ownFormula(start).id }) },
  '/FurnaceAddMaterialView': {
    isEmpty: true,
    params: (start) => ({ FurnaceId: openFurnace(start).id, AllMaterialPrice: 100, type: 1 }),
  },
  '/DepositeExtendPayTipView': {
    params: () => ({ FurnaceID: '1', FurnaceNum: 'HL0000000001', FurnaceTitle: 'Ten pistols' }),
  },
});
