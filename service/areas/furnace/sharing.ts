import { iconOf } from '@service/records/records';
import { furnacesOf } from '@service/trade/furnaces/furnaces';
import { shared } from '../goods/sharing';

/** Share codes of furnaces. Only those whose deposit is paid can be visited. */
shared[8] = (word, { world }) => {
  const furnace = furnacesOf(world).get(word);
  if (!furnace || furnace.state === 'calculating' || furnace.state === 'unpaid') return undefined;
  return {
    FurnaceInfo: {
      FornaceID: word,
      FurnaceState: furnace.state,
      FurnaceName: furnace.title || furnace.num,
      Icons: [iconOf(furnace.simulation.best.type)],
    },
  };
};
