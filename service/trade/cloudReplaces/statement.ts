import type { World } from '@service/world';
import { cloudReplacesOf } from './cloudReplaces';
import type { Statement } from '../statements';

/** Its owner pays for what others have added. One that runs as a furnace is settled as such. */
export const ofCloudReplaces = (world: World): Statement[] =>
  [...cloudReplacesOf(world).values()]
    .filter(({ result, runsAsFurnace }) => result && !runsAsFurnace)
    .map(({ id, furnace: { owner, slots } }) => {
      const others = slots.flatMap(({ by, value }) => (by && by !== owner ? [[by, value] as const] : []));
      return { thing: `cloud ${id}`, state: 'done', paid: others.map(([, fen]) => [owner, fen]), got: others };
    });
