/*
 * Leads a page of two groups through a player's progress and notes which boss is chosen after each
 * step. The sets `beaten` and `taken` are the whole state: the groups are built anew from them
 * whenever the page asks, so a test changes a set and then dispatches `changed`.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { CoreEName } from '#core/EName';
import { stage } from '#engine/Stage';
import { goal } from '#game/activity/Occasion';
import { Common } from '#game/Common';
import { testScreens } from '#game/ui/testScreens';
import { KillPrizesBase, type PrizeBoss, type PrizeGroup } from './KillPrizesBase';

beforeAll(() => testScreens({ itemtype: {}, virtualitem: {}, monstertype: {}, map: {}, configboss: {} }));
afterAll(() => void stage.removeChildren(true));

const changed = CoreEName.getNext();
/** Bosses whom the player has beaten, and whose prize he has taken; somebody else was the first of all. */
const [beaten, taken] = [new Set<number>(), new Set<number>()];
/**
 * Ids run on through three sets of four: for 100 they are 100 to 103, 104 to 107 and 108 to 111.
 */
const groupOf = (first: number): PrizeGroup => ({
  name: '', note: '',
  sets: [0, 1, 2].map((page) => ({
    each: true,
    bosses: [0, 1, 2, 3].map((place) => ({ id: first + 4 * page + place, isKilled: beaten.has(first + 4 * page + place), killer: '', go() {} })),
    // The second prize is never taken, so a set counts as over by its beaten bosses alone.
    lines: ({ id }) => [
      goal({ words: '', prize: '', need: 1, have: Number(beaten.has(id)), isTaken: taken.has(id), take() {} }),
      goal({ words: '', prize: '', need: 1, have: 0, isTaken: false, refusal: 'late', take() {} }),
    ],
  })),
});

class FirstKills extends KillPrizesBase {
  protected readonly changed = changed;
  protected override readonly leadsOn = true;
  protected groups() { return [groupOf(100), groupOf(200)]; }
}

test('it opens where the next boss or prize is, stays where the player reads until he has beaten or taken something, and begins anew when all is over', () => {
  // Ends the first set and the first boss of the second, which leaves 105 as the next.
  for (let id = 100; id < 105; id++) {
    beaten.add(id);
    taken.add(id);
  }
  const page = stage.addChild(new FirstKills());
  const inView = (): number => (page.__listBoss.selectedItem as unknown as { boss: PrizeBoss }).boss.id;
  const told = (): void => void Common.evtMgr.dispatch(changed);
  const opened = inView();
  page.__btnRight.event('click');
  // Third set, third place: 100 + 8 + 2 = 110. Nothing was beaten or taken, so the page must stay
  // there.
  page.__listBoss.selectedIndex = 2;
  told();
  const read = inView();
  // Beaten but not taken, so a prize waits in the second group. That goes before the bosses still
  // unbeaten in the first.
  beaten.add(206);
  told();
  const after = inView();
  for (const first of [100, 200]) for (let id = first; id < first + 12; id++) [beaten, taken].forEach((all) => all.add(id));
  told();
  expect([opened, read, after, inView()]).toEqual([105, 110, 206, 100]);
});
