import { num, table, text } from '#game/data/table';

/** The trial among the types of dungeons. */
export const TRIAL = 7;
/** Every fifth floor is that of a great boss; a page shows five. */
export const PER_PAGE = 5;
/** KNB for a sweep that brings twice as much. */
export const DOUBLE_COST = 600;
/** From this realm on there are beads. */
export const BEAD_REALM = 3;

/** The floors: whom they let in, how strong one should be, what a win brings, and what the floor adds to each sweep. */
export const trialFloors = table('exptrialshow', {
  id: num,
  entercondition: num,
  enterconditiontext: text,
  softcondition: num,
  itemtype1: num,
  itemnum1: num,
  itemtype2: num,
  itemnum2: num,
  sweepitemnum: num,
});
/** Levels of the bead: what each takes, and by how much it raises what a sweep brings, in percent. */
export const beadLevels = table('expjewelryforge', { id: num, needitem: num, neednum: num, needrealm: num, addsweeppercent: num });
/** The two beads: the sweeps that each adds to the day's first, and what it gives its owner. */
export const beads = table('expjewelryenhance', { id: num, addsweeptime: num, atk: num, phydef: num, life: num });

/** How often somebody may sweep a day. */
export const sweepsPerDay = (cleared: number, bead: number): number => (cleared ? 1 + (beads.row(bead)?.addsweeptime ?? 0) : 0);

/** What a sweep brings of experience: all that was won, more with each level of the bead. */
export function sweepWorth(cleared: number, beadLevel: number, times = 1): number {
  const sum = trialFloors.rows().reduce((all, { id, sweepitemnum }) => all + (id <= cleared ? sweepitemnum : 0), 0);
  return Math.floor(times * sum * (1 + (beadLevels.row(beadLevel)?.addsweeppercent ?? 0) / 100));
}
/** The row of what can be had back that stands for missed sweeps. */
export const MISSED = 15;
