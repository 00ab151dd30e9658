import type { FlightEvent } from '#modules/flysword/flight';
import { flightEvents, swordItems } from '../swords';
import type { Rows } from './Tables';

/** What happens in the air. */
export const rows: Rows<FlightEvent> = Object.fromEntries(flightEvents.map(({ type, name, desc, link = '' }, i) => [i + 1, {
  id: i + 1, eventtype: type, eventname: name, eventdesc: desc, linkid: link, eventreward: prize(type, i),
}]));

/** A further event brings a little more than those of its type before it. */
function prize(type: number, place: number): string {
  return `${swordItems.own}*${2 * type + place},${swordItems.star}*${4 * type + place},${swordItems.skill}*${type}`;
}
