import type { HallEvent } from '#game/activity/ActHallLogic';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { SceneName } from '#game/ui/scenery';

/** Where the events are; one that comes several times a day has another place each time. */
const places: Readonly<Record<number, readonly SceneName[] | undefined>> = {
  [F.CROSSSERVER3v3]: ['bambooMoon', 'swordPeak'],
  [F.SINGLECROSS]: ['arena', 'thunder'],
  [F.CAMPWARFARE]: ['warCamp'],
  [F.WORLDBOSS]: ['dragonCave'],
  [F.ABATTOIR]: ['demonRealm'],
  [F.FACTIONVIE]: ['temple'],
  [F.OPENBAOBOSS]: ['cloudSea', 'volcano', 'market'],
  [F.ZHANMENGBOSS]: ['blackKeep'],
};
const elsewhere: readonly SceneName[] = ['summit'];

export function placeOf({ id, config }: HallEvent): string {
  const known = places[config.distribute ?? 0] ?? elsewhere;
  return `scene/${known[id % known.length]}.jpg`;
}
