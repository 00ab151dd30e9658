/*
 * Reads another player's collections in a started game: a test finds somebody through a ranking,
 * asks for what he has and compares what the pages would show. The tests share one `play` and
 * build on each other, as the second reads the beasts that the first has asked for. The last one
 * needs no server: it hands answers for player 77 straight to the profile logic.
 */
import { afterAll, beforeAll, expect } from 'vitest';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { equipLines } from '#game/items/equipLines';
import { gearOf, progressOf } from '#game/items/gearOf';
import { GearTotal } from '#game/items/GearTotal';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { skinunreal, treasures } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import type { RankRecord } from '#game/net/FeatureRecords';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { beastsOf, looksOf, treasuresOf } from './collections';
import { rankModule as module } from './RankModule';

let play: TestPlay;
beforeAll(async () => {
  play = await startPlay();
  // The module listens for the beasts and treasures of others and keeps them, so it is opened
  // before anything is asked.
  play.open({ module });
});
afterAll(() => play.stop());

/**
 * Gives the id of whoever leads a ranking. Answers for other rankings are passed over, and it
 * listens before it asks, so that the answer cannot slip by.
 */
const firstOf = async (ranking: number): Promise<number> => {
  let found: RankRecord | undefined;
  const hear = (type: number, records: readonly RankRecord[]): void => { if (type === ranking) found = records[0]; };
  Common.evtMgr.listen(ModuleEvent.rank_info, play, hear);
  Logics.rankLogic.requestRankData(ranking, 1);
  await play.until(() => found);
  return found!.idKey;
};

test('whoever looks up the first of the server, who is away, reads how all that he has has grown', async () => {
  const id = await firstOf(101);
  const { profileLogic } = Logics;
  // Built before anything is asked and used again after the answers, which shows that they read
  // the data anew each time.
  const collections = [beastsOf(id), treasuresOf(id), looksOf(id, 1)];
  // Nothing is known of him yet.
  expect(collections.map(({ line, isKnown }) => [isKnown(), line.collected.worn()])).toEqual([[false, 0], [false, 0], [false, 0]]);
  const line = equipLines.isHolyBeastEquip;
  const total = new GearTotal('isHolyBeastEquip', undefined, 0, { gear: gearOf(id) });
  expect([total.atk, progressOf(id).opens(F.KERUN)]).toEqual([0, false]);
  profileLogic.requestOtherPlayerInfo(id);
  profileLogic.requestOtherEquip(id, line.first, false, line.last);
  profileLogic.requestOtherLines(id);
  for (const { ask } of collections) ask();
  // The answers come separately, so it waits for all three collections and for the gear as well.
  await play.until(() => collections.every(({ isKnown }) => isKnown()) && total.atk > 0);
  // The total has followed by itself.
  expect(progressOf(id).opens(F.KERUN)).toBe(true);
  const { lines, spirits } = gearOf(id);
  expect([
    lines!.holyBeastSkill[0] > 0,
    spirits!.degree(equipLines.isYuanShenEquip.first + 9) > spirits!.degree(equipLines.isYuanShenEquip.first + 19),
  ]).toEqual([true, true]);
  const [beasts] = collections;
  const worn = beasts.line.collected.worn();
  // His beast has stars and an active first skill, yet the viewer cannot raise it.
  expect([beasts.line.collected.own(worn).star > 0, beasts.line.skillsOf!(worn)[0].isActive, beasts.line.collected.canRaise(worn)]).toEqual([
    true,
    true,
    false,
  ]);
});

test('a tip counts what he has among those that it lists: of the beasts the groups that the viewer has opened', async () => {
  const id = await firstOf(101);
  const { groups } = beastsOf(id).tip();
  const all = Object.keys(Logics.profileLogic.getOtherBeasts(id)!.info);
  const owned = groups.flatMap(({ members }) => members.filter(({ isOwned }) => isOwned));
  // The answer also tells of beasts that the tip leaves out. Those with ids below 300 make up the
  // two groups listed here, so only they are counted on the other side.
  expect([groups.length, owned.length]).toEqual([2, all.filter((beast) => Number(beast) < 300).length]);
  const looks = looksOf(id, 1).tip().groups.flatMap(({ members }) => members);
  const has = looks.filter(({ isOwned }) => isOwned).length;
  // Both bounds matter: none owned would mean that the answer was not read, all owned that the tip
  // lists only what he has.
  expect(has > 0 && has < looks.length).toBe(true);
  // A treasure whose day has not come yet is not among them.
  const listed = (): number => treasuresOf(id).tip().groups[1].members.length;
  const before = listed();
  const last = treasures.rows().at(-1)! as { viewvalue?: number };
  // One day ahead is just too late: on day 8 it becomes 9, and 9 <= 8 fails.
  last.viewvalue = Common.timMgr.openServerDay + 1;
  expect(listed()).toBe(before - 1);
  // The table is shared by the tests, so the row gets back its open state, in which a missing day
  // counts as 0.
  delete last.viewvalue;
  // Nor is such a look.
  const looksListed = (): number => looksOf(id, 1).tip().groups.flatMap(({ members }) => members).length;
  const listedBefore = looksListed();
  // It takes a look that has a model, since one without is never listed and the count could not
  // fall by one.
  const late = skinunreal.rows().find((row) => Math.floor(row.id / 100) === 1 && row.rid3d)! as { inivisible?: number };
  const known = late.inivisible;
  late.inivisible = Common.timMgr.openServerDay + 1;
  expect(looksListed()).toBe(listedBefore - 1);
  late.inivisible = known;
});

test('the main treasure, which everybody has, counts once any of them has reached a step', () => {
  // The steps go to treasures from type 1 on: `isCounted(0, 1)` makes the first at step 0 and the
  // second at step 1, and that second one is enough to count the main one.
  const isCounted = (...steps: number[]): boolean => {
    const info = Object.fromEntries(steps.map((step, i) => [i + 1, { type: i + 1, star: 0, step, skillLevels: [] }]));
    Logics.profileLogic.onOtherPlayerInfoDemonSoul(77, { unRealType: 1, step: 0, pelletnum: 0, info });
    return treasuresOf(77).tip().groups[0].members[0].isOwned;
  };
  expect([isCounted(0), isCounted(0, 1), isCounted(1)]).toEqual([false, true, true]);
});
