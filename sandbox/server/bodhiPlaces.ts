import { ItemPosition } from '#game/items/ItemPosition';
import type { World } from './World';

/** The day of the server on which each place opens. */
const days = [1, 1, 3, 5, 7, 10];

/** The same for those that are closed yet, 0 for the others. */
export const closedBodhiPlaces = ({ serverDay }: World): number[] => days.map((day) => (day > serverDay ? day : 0));
export const bodhiPlaceOpensOn = (world: World, position: number): number | undefined =>
  closedBodhiPlaces(world)[position - ItemPosition.ITEMPOSITION_PUTI_BEGIN];
