import { maybeText, num, type RowOf, table, text } from '#game/data/table';
import { type Reward, rewardsOf, summed } from '#game/items/rewards';

/** What happens in the air. `eventtype`: 1 a fight, 2 one in six stages, else a way to the function that `linkid` names, with "|" and a value behind it. */
export const flightEvents = table('yujianflyevent', { id: num, eventtype: num, eventname: text, eventreward: text, eventdesc: text, linkid: maybeText });
export type FlightEvent = RowOf<typeof flightEvents>;
/** What lies at each height. */
const yujianflyprize = table('yujianflyprize', { id: num, flyreward: text });

const FIGHT = 1;
const STAGED = 2;
export const STAGES = 6;

/** The fights among the types of dungeons: at once, and in stages. */
export const FLIGHT_FIGHT = 32;
export const FLIGHT_STAGED = 33;

/** How many stages an event has, 0 where it is no fight. */
export const stagesOf = ({ eventtype }: FlightEvent): number => (eventtype === FIGHT ? 1 : eventtype === STAGED ? STAGES : 0);
export const dungeonOf = ({ eventtype }: FlightEvent): number => (eventtype === STAGED ? FLIGHT_STAGED : FLIGHT_FIGHT);

/** The stage of a dungeon that is an event's: its stages count from 1. */
export const stageAt = (event: number, stage: number): number => 10 * event + stage;
export const eventAt = (stage: number): { event: number; stage: number } => ({ event: Math.floor(stage / 10), stage: stage % 10 });

/** All that lies above one height up to another, the uppermost first; what lies there twice adds up. */
export function prizesBetween(beforeH: number, eventH: number): Reward[] {
  const prizes: Reward[] = [];
  for (let height = eventH; height > beforeH; height--) prizes.push(...rewardsOf(yujianflyprize.row(height)?.flyreward ?? ''));
  return summed(prizes);
}
