import { Common } from '#game/Common';
import { serverOf, wholeName } from '#game/player/serverOf';
import type { Standing } from './EventMap';

/** Names of another server show its number, unless they bring it along. Guilds may have none. */
export function nameOf({ id, name }: Pick<Standing, 'id' | 'name'>): string {
  const server = serverOf(id);
  return !server || server === serverOf(Common.playerID) ? name : wholeName(id, name);
}
