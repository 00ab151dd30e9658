import { Common } from '#game/Common';
import { serverOf } from '#game/player/serverOf';
import type { Standing } from './EventMap';

/** Names of another server show its number, unless they bring it along. */
export function nameOf({ id, name }: Pick<Standing, 'id' | 'name'>): string {
  return name.includes('.') || serverOf(id) === serverOf(Common.playerID) ? name : `S${serverOf(id)}.${name}`;
}
