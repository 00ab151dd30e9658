/*
 * Plays one character through the daily kill task against a started play and checks both the
 * answers and what the module then holds. `visit` and `kill` move him about and do the fighting,
 * while requests go through `proxy` or the module's own methods. The tests share `play` and its
 * character, so their order matters: `daynum` stands at 3 after the first, 4 after the second and
 * 19 once the king card is used. Spies and stubbed values must be taken back by the test that sets
 * them wherever a later one needs the real thing.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { isShown, waitsIn } from '#game/module/hub';
import { ModuleEvent } from '#game/ModuleEvent';
import { mapTable, monstersInMap } from '#game/map/mapTables';
import { worthyMonster } from '#game/task/worthyMonster';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { opens as bounty } from '#modules/bountytask/opens';
import { FightStringTable as T } from './FightStringTable';
import * as feature from './index';
import { proxy } from './EyeryDayTaskModule';
import { KILL_NPC, KillAct, KING_CARD, tasksAtOnce } from './rules';

const { module } = feature;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 9');
  await play.until(() => Game.player.level === 9);
  // A number that the bounties have no pages for gets an empty list, so a caller can walk the
  // result without testing for undefined.
  Object.assign(Common.moduleMgr, { pagesFor: (fun: number) => bounty.pages![fun] ?? [], isKnown: () => true });
  play.open(feature);
  // `sumnum` becomes 20 only when the state has been told, and the counts below are compared with
  // that state.
  await play.until(() => module.sumnum === 20);
});
afterAll(() => play.stop());

/**
 * Sets the player three units from the man, in the room of the man's map. Taking and handing in
 * are refused with `tooFar` elsewhere, so this comes before both.
 */
function visit(): void {
  const { there, host: { world } } = play;
  const { mapid, posx, posy } = world.rows<{ mapid: number; posx: number; posy: number }>('npc')[KILL_NPC];
  world.bring(there, world.room(mapid), posx, posy + 3);
}

/**
 * Kills through the room's own monsters, then waits for the module's count to follow. The player
 * is left at the camp, so a hand-in after this needs `visit` again.
 */
const kill = async (count: number): Promise<void> => {
  const { there, host: { world } } = play;
  // Read before the first blow, since the end is awaited relative to it: from 0, ten kills wait
  // for 10.
  const made = module.killnum;
  const camps = monstersInMap.rows().flat().find(({ monster }) => monster === module.needmonster)!;
  world.bring(there, world.room(camps.mapid));
  // Searches afresh on each call, because the last victim no longer counts as alive.
  const next = () => there.room!.monsters.find(({ isAlive, table }) => isAlive && table.id === module.needmonster);
  for (let i = 0; i < count; i++) {
    // They return after a while.
    if (!next()) world.skip(60_000);
    const victim = next()!;
    // A blow as large as the whole life kills at once, and `there` is passed as the one who struck
    // it.
    victim.hurt(victim.life, there);
  }
  await play.until(() => module.killnum === made + count);
};

test('a task is taken and handed in beside its man, one at a time; three doubles a day are free', async () => {
  const { there } = play;
  const told = vi.spyOn(there, 'tip');
  // Gives the first tip that a request brings, or undefined when it brings none, which here means
  // that it was accepted. Old tips are cleared first, or one of them would be taken for the
  // answer.
  const ask = async (act: number, value = 0): Promise<string | undefined> => {
    told.mockClear();
    proxy.ask(act, value);
    await play.answered();
    return told.mock.calls[0]?.[0];
  };
  play.host.world.bring(there, play.host.world.room(1104));
  expect(await ask(KillAct.take)).toBe(T.tooFar);
  // Three rounds use up the free doubles, and the fourth meets the refusal.
  for (let task = 1; task <= 4; task++) {
    visit();
    expect(await ask(KillAct.take)).toBeUndefined();
    // The second take finds a task already held, and the award comes before any kill.
    if (task === 1) expect([await ask(KillAct.take), await ask(KillAct.award)]).toEqual([T.busy, T.tooEarly]);
    await kill(10);
    // The task is complete, but he still stands among the monsters, so distance alone refuses him.
    expect([module.isnowtaskok, await ask(KillAct.award)]).toEqual([true, T.tooFar]);
    visit();
    // The value 1 asks for the double reward.
    expect(await ask(KillAct.award, 1)).toBe(task <= 3 ? undefined : T.noDoubles);
  }
  // The refused fourth award changes nothing: three are counted and the finished task is still
  // held. The next test starts by handing it in.
  expect([module.daynum, module.freedubblenum, module.istask]).toEqual([3, 0, true]);
});

test('who falls while it runs by itself is not given up: it goes on when he is up again', async () => {
  visit();
  // Without a value the award is a plain one, which needs no double and brings `daynum` to 4.
  proxy.ask(KillAct.award);
  proxy.ask(KillAct.take);
  await play.until(() => module.daynum === 4 && module.istask && !module.isnowtaskok);
  // The spy has to be there before `start`, because the periodic check is picked out of its calls
  // by owner and then run by hand.
  const every = vi.spyOn(Common.timMgr, 'setInterval');
  const fights = vi.spyOn(module, 'toFight').mockReturnValue(true);
  module.start();
  const check = every.mock.calls.find(([owner]) => owner === module)![1] as () => void;
  play.cheat('die');
  await play.until(() => Logics.deathLogic.isDead);
  // More checks than one, so that a limit on idle checks would show. The fight count must stay at
  // 1 until he is up, and the next check makes it 2.
  for (let i = 0; i < 10; i++) check.call(module);
  expect([module.isauto, fights.mock.calls.length]).toEqual([true, 1]);
  Game.commander.msgAction.quickReborn(1);
  await play.until(() => !Logics.deathLogic.isDead);
  check.call(module);
  expect([module.isauto, fights.mock.calls.length]).toEqual([true, 2]);
  // Who goes to fight himself ends it.
  module.fight();
  expect(module.isauto).toBe(false);
  vi.restoreAllMocks();
});

test('with a full pack it waits beside its man for room, and is not given up', () => {
  const every = vi.spyOn(Common.timMgr, 'setInterval');
  // Kept to be put back at the end, as the same task goes on in later tests.
  const { killnum, maxkill } = module;
  module.killnum = maxkill;
  vi.spyOn(Logics.npcLogic, 'isBeside').mockReturnValue(true);
  const hasRoom = vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(false);
  module.start();
  const check = every.mock.calls.find(([owner]) => owner === module)![1] as () => void;
  const wait = (): void => {
    for (let i = 0; i < 10; i++) {
      // Cleared each round, so that a time set by one check does not hold back the next.
      module.actsAtMs = 0;
      check.call(module);
    }
  };
  wait();
  // Read before the second round of checks, which is expected to end the run.
  const waits = module.isauto;
  // What else holds him up ends it.
  hasRoom.mockReturnValue(true);
  wait();
  expect([waits, module.isauto]).toEqual([true, false]);
  module.killnum = killnum;
  vi.restoreAllMocks();
});

test('nobody is led out of the temple of the holy beasts', () => {
  Object.assign(Game.jsons, { getMonsterLocation: () => ({ mapid: 1104 }) });
  const hunts = vi.spyOn(Game.commander.fightboss, 'toFight').mockReturnValue(true);
  const temple = vi.spyOn(Logics.mapLogic, 'isshengshoudian').mockReturnValue(true);
  module.fight();
  expect(hunts).not.toHaveBeenCalled();
  temple.mockReturnValue(false);
  module.fight();
  // The map number fills the last five digits: monster 2001 in map 1104 would give 200101104.
  expect(hunts.mock.lastCall?.[0]).toBe(100_000 * module.needmonster + 1104);
  vi.restoreAllMocks();
});

test('who kills one by hand is led to the next', async () => {
  const hunts = vi.spyOn(Game.commander.fightboss, 'toFight').mockReturnValue(true);
  Logics.driverLogic.take('hand');
  await kill(1);
  // One hunt is expected while kills are still missing, and none if this kill completed the task.
  expect(hunts).toHaveBeenCalledTimes(Number(!module.isnowtaskok));
  vi.restoreAllMocks();
});

test('while it runs by itself, its window takes the place of no other', () => {
  const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
  const shown = vi.fn(() => true);
  Object.assign(Common.dlgMgr, { isOpenDlg: shown });
  Logics.driverLogic.take('hunt');
  Common.evtMgr.dispatch(ModuleEvent.openvltask);
  expect([opened.mock.calls.length, module.actsAtMs > 0]).toEqual([0, true]);
  shown.mockReturnValue(false);
  Common.evtMgr.dispatch(ModuleEvent.openvltask);
  expect(opened).toHaveBeenCalledOnce();
  module.stop();
  vi.restoreAllMocks();
});

test('the king card finishes fifteen at once, once a day; the pool opens for GM level 3 and is empty then', async () => {
  const { there } = play;
  const told = vi.spyOn(there, 'tip').mockClear();
  proxy.ask(KillAct.atOnce);
  proxy.ask(KillAct.takePool);
  await play.answered();
  // Both requests are refused in the order sent, and the count of the day stays as it was.
  expect([told.mock.calls, module.daynum]).toEqual([[[T.needsPrivilege], [T.poolLocked]], 4]);
  play.cheat(`card ${KING_CARD}`);
  await play.until(() => module.atOnce === 15);
  module.finishAtOnce();
  // Sixteen tasks are left after 4 of 20, the card allows 15 of them, and 4 + 15 = 19.
  await play.until(() => module.daynum === 19);
  expect([module.vipgetnum, module.istask]).toEqual([1, false]);
  visit();
  proxy.ask(KillAct.take);
  proxy.ask(KillAct.atOnce);
  await play.answered();
  // One task is still left, so it is the single use a day that refuses here.
  expect([told.mock.lastCall, module.daynum]).toEqual([[T.usedUp], 19]);
  // What the tasks have brought to it is known without a further question.
  expect(module.expboolnum).toBeGreaterThan(0);
  play.cheat('gm 3');
  await play.until(() => Logics.commonLogic.gmlev === 3);
  const gained = vi.spyOn(there, 'gainExp');
  // Read before the pool is taken, since it drops to 0 and the gain must equal all of it, paid
  // once.
  const pool = module.expboolnum;
  module.takePool();
  await play.until(() => module.expboolnum === 0);
  expect(gained.mock.calls).toEqual([[pool]]);
});

test('bounties and their boxes have tabs in this window once they are open', async () => {
  const tabs = () => module.hub.pages.filter(isShown).map(({ fun }) => fun);
  expect(tabs()).toEqual([F.VLTASK]);
  play.cheat('level 30');
  await play.until(() => tabs().length > 1);
  expect(tabs()).toEqual([F.VLTASK, F.BOUNTYBOSS, F.BOUNTYBOX]);
  // What waits in one of them is marked there alone, and at the icon.
  Logics.dotLogic.mark(F.BOUNTYBOX, true);
  await play.until(() => Logics.dotLogic.waits(F.VLTASK));
  expect(module.hub.pages.map(waitsIn)).toEqual([false, false, true]);
});

// With the card alone the count is capped at 15 and by what is left, so 4 left give 4. GM 3 with
// the card finishes all 18 or 20, and without the card 10 of 20.
test.each([
  [0, false, 20, 0],
  [0, true, 20, 15],
  [0, true, 4, 4],
  [3, true, 18, 18],
  [3, true, 20, 20],
  [3, false, 20, 10],
])('GM %i, king card %s, %i tasks left: %i at once', (gm, hasCard, left, count) => {
  expect(tasksAtOnce(gm, hasCard, left)).toBe(count);
});

test('whoever is hunted can be seen in the window, and his home is known, with a picture of it', () => {
  const hunted = new Set(Array.from({ length: 400 }, (_, i) => worthyMonster(i + 1)!));
  // Comparing the ids that fail with an empty list makes a failure name them.
  expect([...hunted].filter((id) => !monstertype.row(id)?.uiscale || !mapTable.row(Game.jsons.getMonsterLocation(id)?.mapid ?? 0)?.scene)).toEqual([]);
  // Keeps the check above from passing on a set of hardly any monsters.
  expect(hunted.size).toBeGreaterThan(9);
});
