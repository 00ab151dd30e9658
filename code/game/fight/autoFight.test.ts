/*
 * Lets the fighting logics play on a small test map and checks whom the role strikes, with what,
 * and where he ends up. The tests place monsters in the role's row, start the fight through
 * AutoFightLogic and let the world's clock run; each spell then arrives in useMagic, which notes
 * it in `casts` and takes life from the target. Most expectations read that list or the role's
 * node. Logics is shared by everything here, so beforeEach builds it anew, and later steps of a
 * test depend on the time and the blows before them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import type { NpcMonster } from '#game/actors/NpcMonster';
import type { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { Point2DUtils } from '#game/map/Point2DUtils';
import { OWN_ID, TestMap } from '#game/map/testMap';
import type { MagicEffect } from '#game/net/MagicEffect';
import { MsgMonsterInfo } from '#game/net/MsgMonsterInfo';
import { MsgPlayerInfo } from '#game/net/MsgPlayerInfo';
import { ActorKind } from '#game/net/WorldRecords';
import { StatusLogic } from '#game/status/StatusLogic';
import { StatusType } from '#game/status/StatusType';
import { WorldEvent, type WorldEventValues } from '#game/WorldEvent';
import { AutoFightLogic } from './AutoFightLogic';
import { BattleLogic } from './BattleLogic';
import { DeathLogic } from './DeathLogic';
import { GodAnimalBattleLogic } from './CompanionBattleLogic';
import { FightersLogic } from './FightersLogic';
import { HookLogic } from './HookLogic';
import { rouse } from './summons';

// A wall runs down the middle of the field.
const grid = Array.from({ length: 20 }, () => `${'.'.repeat(30)}#${'.'.repeat(29)}`);
/**
 * The id holds the type: 101 becomes 101001. useMagic below divides by 1000 and rounds down to get
 * the type back.
 */
const skill = (type: number, more: object) => [1000 * type + 1, { id: 1000 * type + 1, type, level: 1, name: `S${type}`, ...more }];
/**
 * By damage the order is 104, 106, 101, so a test reads from the type cast which skills were held
 * back. Monster type 9, of another sort than 7 and 8, plays the boss.
 */
const tables = {
  magiceffecttype: Object.fromEntries([
    skill(101, { distance: 4, damage: 100 }),
    skill(104, { distance: 4, damage: 240 }),
    skill(106, { distance: 4, damage: 170 }),
    skill(5000, { distance: 9 }),
    skill(2154, { distance: 9 }),
  ]),
  monstertype: {
    7: { id: 7, name: 'Sói', sort: 1, rid: 20_001, level: 5 },
    8: { id: 8, name: 'Hổ', sort: 1, rid: 20_001, level: 5 },
    9: { id: 9, name: 'Rồng', sort: 3, rid: 20_001, level: 5, showtube: 1 },
  },
  magicweaponskill: { 14_001: { id: 14_001, param1: 1000 } },
};
const nothing = (): void => undefined;

let game: TestMap;
let auto: AutoFightLogic;
/**
 * Oldest first. Two entries with the same target usually mean a whole monster: 100 life at 50 a
 * blow.
 */
let casts: [type: number, target: number][];
/**
 * Types in this set are reported as not ready yet.
 */
let cooling: Set<number>;
let saved: string;
/** Something of his lies on the ground. */
let isToPick: boolean;
/**
 * Opens nothing; the tests merely count how often it is asked.
 */
const opensBox = vi.fn(() => false);

beforeEach(() => {
  casts = [];
  opensBox.mockClear();
  isToPick = false;
  cooling = new Set();
  game = new TestMap({ 1104: { grid }, 1105: { grid, hooktype: 1 }, 31_700: { grid }, [MapIdConst.EXPDUPLICATE]: { grid } }, tables, {
    statusLogic: new StatusLogic(), fightersLogic: new FightersLogic(), battleLogic: new BattleLogic(), hookLogic: new HookLogic(),
    magicLogic: {
      demonSoulTarget: null,
      canMove: () => true,
      removeEnermy: nothing,
      removeAllEnermy: nothing,
      isInCD: (type: number) => cooling.has(type),
      checkUseSkillCondition: () => true,
      useMagic: (_by: number, id: number, target: NpcMonster) => {
        casts.push([Math.floor(id / 1000), target.id]);
        // Ids from 90 on take no harm, for tests that need a fight which does not end or a target
        // that cannot be hurt.
        if (target.id < 90) target.life -= 50;
        if (target.life <= 0) game.story.onActorOut(target.id);
      },
    },
    targetLogic: { showTarget: nothing, closeTarget: nothing }, dropitemlogic: { isAllMapItemPick: () => isToPick }, fightBossLogic: { opensBox },
    sysClientControlLogic: { query: nothing, save: (_type: number, text: string) => void (saved = text) },
    skillLogic: {
      // Each type is its own phase, so no chain of skills is under way until a test says
      // otherwise. The skills below are copied for each test, which may therefore alter them.
      phaseOf: (type: number) => type,
      skillsLearned: Object.fromEntries([101, 104, 106, 5000].map((type) => [type, { type, oskill: { ...tables.magiceffecttype[1000 * type + 1] } }])),
    },
    effectLogic: { autoRun: nothing, autoFight: nothing, autoHelp: nothing, show3DEffectInMap: nothing, show3DEffectInMapSame: nothing },
  });
  // One instance for both: the tests drive the same object that the other logics find in Logics.
  Object.assign(Logics, { autoFightLogic: (auto = new AutoFightLogic()) });
  Logics.errorLogic.isReConnect = false;
  Object.assign(Game, { enterMapOk: true });
  // The start for tests that do not enter elsewhere. Monsters stand in row 10 too, so a column of
  // 16 means six steps away.
  game.enter(1104, 10, 10);
});
afterEach(() => {
  auto.stop();
  game.close();
});

/**
 * Arrives through the story as monsters do in play. mouseEnabled has to be set, since
 * attackRefusal turns away whoever cannot be clicked.
 */
function monster(id: number, nodeX: number, type = 7): NpcMonster {
  game.story.onActorIn(Object.assign(new MsgMonsterInfo().init(id, ActorKind.monster, type), { nodeX, nodeY: 10, life: 100, maxLife: 100 }));
  return Object.assign(game.story.getActorById(id) as NpcMonster, { mouseEnabled: true });
}

test('in a camp he takes the nearest first with the strongest skill that is ready, passes nobody by, and then returns to wait', () => {
  for (const [id, column] of [[1, 16], [2, 12], [3, 20], [4, 3]]) monster(id, column);
  // With 104 cooling, 106 is the strongest that is ready, ahead of 101.
  cooling.add(104);
  auto.star();
  game.world.run(8000);
  // From column 10 the one at 12 is nearest; from there he works through 16 and 20, and the one at
  // 3, now farthest, comes last but is not forgotten.
  expect(casts.map(([, id]) => id)).toEqual([2, 2, 1, 1, 3, 3, 4, 4]);
  expect(new Set(casts.map(([type]) => type))).toEqual(new Set([106]));
  game.world.run(3000);
  // The last one stood at 3, so being within four columns of 10 means that he walked back, still
  // on duty.
  expect([auto.autoFighting, Math.abs(game.node[0] - 10) <= 4]).toEqual([true, true]);
  monster(5, 12);
  game.world.run(1000);
  expect(casts.at(-1)).toEqual([106, 5]);
});

test('with nobody left to fight he goes for the chest of his boss, unless he picks up nothing or the player looks at a window', () => {
  // Twenty blows instead of two, so the boss is still standing during the first question.
  monster(1, 12).life = 1000;
  auto.star();
  const { hookSet } = Logics.hookLogic;
  const asks = (act: () => void): boolean => {
    act();
    // Drops what was asked during `act`, so that the answer covers just the half second after it.
    opensBox.mockClear();
    game.world.run(500);
    return opensBox.mock.calls.length > 0;
  };
  expect([
    asks(() => {}),
    asks(() => game.world.run(3000)),
    asks(() => { Common.dlgMgr.isPageSeen = true; }),
    asks(() => { Common.dlgMgr.isPageSeen = false; }),
    asks(() => { hookSet.autoPickUpMask = 0; }),
  ]).toEqual([false, true, false, true, false]);
});

test('where no monsters live he goes to the nearest camp that he can match, but who has only struck back is at ease', () => {
  Game.player.level = 10;
  // From (2, 10) the camp of type 8 is nearer, about 24 steps against 26, yet he hunts type 7 and
  // has to pass it over for the one at 28, still on this side of the wall.
  Game.jsons.monstersInMap = { 1104: [{ monster: 8, mapid: 1104, x: 25, y: 2 }, { monster: 7, mapid: 1104, x: 28, y: 10 }] } as never;
  game.enter(1104, 2, 10);
  auto.star(7);
  game.world.run(9000);
  expect([auto.autoFighting, Math.abs(game.node[0] - 28) <= 4]).toEqual([true, true]);
  auto.stop();
  game.enter(1104, 2, 10);
  Game.jsons.monstersInMap = { 1104: [{ monster: 7, mapid: 1104, x: 28, y: 10 }] } as never;
  monster(1, 4);
  // Warding off is an errand with an end: two blows fell the monster, and the camp at 28 must not
  // draw him although it would suit him.
  auto.strikeBack(1);
  game.world.run(9000);
  expect([casts.length, auto.autoFighting, game.node[0] < 10]).toEqual([2, false, true]);
});

test.each([StatusType.basicOnly, StatusType.basicOnlyToo])('under status %i he fights on with the basic attack', (type) => {
  Logics.statusLogic.onStatusAction({ id: 1, roleId: OWN_ID, infos: [[type, 1, 0, 1, 1, 0]] });
  monster(1, 12);
  auto.star();
  game.world.run(500);
  // 104 and 106 are ready and stronger, so casting 101 shows that the status rules them out.
  expect(casts).toEqual([[101, 1], [101, 1]]);
});

test('a roused companion strikes whom it was called against, but nobody while something waits to be picked up', () => {
  monster(1, 12);
  Logics.statusLogic.onStatusAction({ id: 1, roleId: OWN_ID, infos: [[787, 1, 0, 1, 1, 0]] });
  vi.spyOn(game.story, 'getCallMonsterById').mockReturnValue({ visible: false, playAction: nothing } as never);
  // Two and a half seconds pass without a blow. Once this is false the companion strikes, so the
  // call has been kept and not dropped.
  isToPick = true;
  rouse({ type: 2153, roleId: OWN_ID, targetId: 1, level: 1, effect: '', effectspot: '' } as MagicEffect);
  game.world.run(2500);
  expect(casts).toEqual([]);
  isToPick = false;
  game.world.run(1000);
  expect(casts).toEqual([[2154, 1]]);
});

test('a monster type is all he fights; the selected one comes first and then anybody', () => {
  monster(1, 12);
  monster(2, 14, 8);
  auto.star(8);
  game.world.run(1000);
  // The one of type 7 at 12 is nearer, but is passed by and still has its full life for the second
  // half.
  expect(casts.map(([, id]) => id)).toEqual([2, 2]);
  monster(3, 15);
  auto.stop();
  Logics.battleLogic.setTargetEnemy(game.story.getActorById(3) as NpcMonster);
  auto.star(-1);
  game.world.run(2000);
  // The selected one at 15 goes first although 12 is nearer; after it the rest are fair game
  // again.
  expect(casts.slice(2).map(([, id]) => id)).toEqual([3, 3, 1, 1]);
});

test.each([
  { isLost: true, goesOn: true },
  { isLost: false, goesOn: false },
])('on his way to a boss the line is lost: $isLost; back on that map he goes on: $goesOn', ({ isLost, goesOn }) => {
  // Passes events to these four logics alone, and to each just those whose bit is set in its
  // `interesting`.
  Logics.execute = <Mask extends keyof WorldEventValues>(mask: Mask, ...args: WorldEventValues[Mask]) => {
    for (const logic of [game.map, game.walk, game.story, auto]) if (logic.interesting & mask) logic.execute(mask, args);
  };
  game.enter(31_700, 4, 10);
  game.map.autoRunToMpos(31_700, 20, 10, { fights: 7 });
  game.world.run(500);
  if (isLost) Logics.execute(WorldEvent.onServerClose);
  // Back at column 6, with the goal at 20. Past column 15 he can come only if the journey has
  // survived, and it does so after a lost line but not after a plain new entry.
  game.enter(31_700, 6, 10);
  monster(1, 22);
  game.world.run(6000);
  expect([game.node[0] > 15, casts.some(([, id]) => id === 1)]).toEqual([goesOn, goesOn]);
});

test.each([[31_700, 8, 1], [1104, 0, 2]])('hunting one kind round his camp he loses the line; back on map %i he hunts %i', (map, kind, first) => {
  Logics.execute = <Mask extends keyof WorldEventValues>(mask: Mask, ...args: WorldEventValues[Mask]) => {
    for (const logic of [game.map, game.walk, game.story, auto]) if (logic.interesting & mask) logic.execute(mask, args);
  };
  game.enter(31_700, 10, 10);
  auto.star(8);
  // What he hunts and where has to be noted now, because the stop that follows ends the fight.
  Logics.execute(WorldEvent.onServerClose);
  // What covers the game meanwhile ends the fight; further attempts to come back fail.
  auto.stop();
  // A second loss while reconnecting comes when he no longer fights, and must not overwrite what
  // the first one noted.
  Logics.errorLogic.isReConnect = true;
  Logics.execute(WorldEvent.onServerClose);
  Logics.errorLogic.isReConnect = false;
  game.enter(map, 14, 10);
  monster(1, 17, 8);
  monster(2, 15);
  expect(auto.isBrokenOff).toBe(kind > 0);
  auto.autoStart();
  // On the same map he keeps kind 8 and the camp at 10, though he returns at 14. On another map
  // both are forgotten: any kind, around 14.
  expect([auto.autoFighttarget, auto.autoFightPosition?.x]).toEqual([kind, kind ? 10 : 14]);
  game.world.run(300);
  // The type 7 at 15 is the nearer one, so striking 1 first proves that the kind still counts.
  expect(casts[0][1]).toBe(first);
  // Brought there once more, he begins anew where he is.
  auto.stop();
  // The note serves for one return. This time he takes the place where he stands, 24, and any
  // kind.
  game.enter(map, 24, 10);
  auto.autoStart();
  expect([auto.autoFighttarget, auto.autoFightPosition?.x]).toEqual([0, 24]);
});

test('a duel ends with the other; sent somewhere to fight after it, he does', () => {
  Game.player.pkMode = 5;
  // The rules for attacking look a player's id up in this record, so it has to exist, even if
  // empty.
  Object.assign(Logics.commonLogic, { myTroopInfoMap: {} });
  game.story.onActorIn(Object.assign(MsgPlayerInfo.instance.init(50, ActorKind.player, 21), { nodeX: 12, nodeY: 10, name: 'Lan', life: 50, maxLife: 80 }));
  Logics.battleLogic.setTargetEnemy(game.story.getActorById(50) as PlayerRole);
  auto.star(-1);
  game.world.run(1000);
  // The other has 50 life, so one blow ends the duel and the fight with it.
  expect([casts.length, auto.autoFighting]).toEqual([1, false]);
  monster(1, 12);
  auto.star(-1);
  game.world.run(1000);
  expect(casts.slice(1).map(([, id]) => id)).toEqual([1, 1]);
});

test('while he fights the selected one, the key that cycles finds the others around him', () => {
  // Ids above 90 survive the blows, so both are still there to choose from.
  for (const [id, column] of [[98, 12], [99, 14]]) monster(id, column);
  Logics.battleLogic.setTargetEnemy(game.story.getActorById(98) as NpcMonster);
  auto.star(-1);
  const chosen = [1, 2].map(() => {
    Logics.battleLogic.autoSelectTarget();
    return Logics.battleLogic.targetEnemy?.id;
  });
  // The first press starts the round at the nearest, who happens to be the selected one; the
  // second moves on.
  expect(chosen).toEqual([98, 99]);
});

test('what he is not given he leaves lying, however often he comes by; but he goes for the next thing that falls, or finds room in his pack, and for what fell while he was kept waiting', () => {
  // Asks once whether there is something to fetch, with `takeable` things lying about.
  const lies = (takeable: number): boolean => {
    Object.assign(Logics.dropitemlogic, { pickUpAllMapItem: () => true, takeable });
    return auto.findMapItemToPick();
  };
  const look = (takeable: number, everyMs: number): boolean[] => {
    const at = lies(takeable);
    // One question and then a long silence is no refusal: he was kept from going, so afterwards he
    // still wants it.
    game.world.run(20_000);
    const later = lies(takeable);
    // Twelve tries without getting it are enough to give up, whether they are one second apart or
    // eight.
    for (let i = 0; i < 12; i++) {
      game.world.run(everyMs);
      lies(takeable);
    }
    return [at, later, lies(takeable)];
  };
  // The look with nothing to take lies between the others: when the number rises from 0 to 1
  // again, he tries anew what he had given up.
  expect([look(1, 1000), look(0, 1000), look(1, 8000)]).toEqual([[true, true, false], [false, false, false], [true, true, false]]);
});

test('beside others he fights the boss who struck him, also after a fall; with nobody left he turns only to who strikes him', () => {
  // The two of type 8 stand a step away on either side, closer than the boss at 14, and must both
  // be left alone.
  for (const [id, column, type] of [[1, 11, 8], [2, 9, 8], [3, 14, 9]]) monster(id, column, type);
  auto.strikeBack(3);
  game.world.run(200);
  auto.stop();
  // Takes up the same boss after the stop: together the two spells of fighting give him his two
  // blows.
  auto.fightOn();
  game.world.run(3000);
  // Three seconds go by with 1 and 2 beside him, and neither is struck until one strikes him.
  expect(casts.map(([, id]) => id)).toEqual([3, 3]);
  auto.strikeBack(2);
  game.world.run(3000);
  expect(casts.slice(2).map(([, id]) => id)).toEqual([2, 2]);
});

test('the boss of his story waits for a player who reads in a window, but not for ever; whom the boss strikes strikes back', () => {
  Object.assign(Logics.mainScreenLogic, { isCollectionOpen: true });
  // After 1 second the boss is still spared; after 181 seconds he is being fought, although the
  // window is open and the player has been busy throughout.
  const fights = [1000, 181_000].map((ms) => {
    monster(3, 14, 9).life = 1000;
    stage.pressedAtMs = frames.time;
    auto.star(9);
    for (let passed = 0; passed < ms; passed += 1000) {
      // Renews the player's last press each second, so that he counts as present all along.
      stage.pressedAtMs = frames.time;
      game.world.run(1000);
    }
    // splice empties the list as well, so the second reading holds just what followed the boss's
    // own blow.
    const before = casts.splice(0).length > 0;
    auto.strikeBack(3);
    game.world.run(1000);
    auto.stop();
    return [before, casts.splice(0).length > 0];
  });
  expect(fights).toEqual([[false, true], [true, true]]);
});

test('who has warded off another one still leaves the boss alone until the player looks', () => {
  Object.assign(Logics.mainScreenLogic, { isCollectionOpen: true });
  stage.pressedAtMs = frames.time;
  monster(3, 14, 9).life = 1000;
  auto.star(9);
  monster(4, 12);
  // This one is felled in two blows. The rest of the five seconds would be ample for the boss, who
  // must not appear in the list.
  auto.strikeBack(4);
  game.world.run(5000);
  expect(new Set(casts.map(([, id]) => id))).toEqual(new Set([4]));
});

test('who falls on another map than he fought on fights whoever is there', () => {
  auto.star(9);
  game.enter(31_700, 10, 10);
  // The test reports the change of map itself. With it the hunt for type 9 should be forgotten, or
  // the type 8 that he meets next would be passed over.
  auto.onMapChanged();
  monster(1, 11, 8);
  auto.fightOn();
  game.world.run(1000);
  expect(casts[0]?.[1]).toBe(1);
});

test.each([true, false])('where he awaits a boss he walks about, but stays beside what his full pack has no room for: %s', (lacksRoom) => {
  // Makes the map one where a boss is awaited, which is what sets him walking without a monster in
  // sight.
  vi.spyOn(game.map, 'isWildBossMap').mockReturnValue(true);
  Object.assign(Logics.dropitemlogic, { lacksRoom });
  const before = game.node.join();
  auto.star();
  game.world.run(15_000);
  // Reads both ways: with a full pack the node must be the same after 15 seconds, otherwise it
  // must differ.
  expect(game.node.join() === before).toBe(lacksRoom);
});

test('who walks away by hand fights on around the new place', () => {
  auto.star();
  game.click(25, 10);
  game.world.run(6000);
  // The centre moves from 10 to 25 with him, so he does not run back to the old camp.
  expect([game.node, auto.autoFightPosition]).toEqual([[25, 10], { x: 25, y: 10, range: 20 }]);
});

test('who fights by hand sees whom he has come for, and else who strikes him; to fight somebody is one blow then', () => {
  const { battleLogic, skillLogic } = Logics;
  // Puts skill 101 on a key. It is the weakest, and the single blow at the end uses it, so playing
  // by hand does not pick by strength.
  Object.assign(skillLogic, { keySkills: Object.assign(Array<number>(14).fill(0), { 7: 101_001 }) });
  const chosen = (): number | undefined => battleLogic.targetEnemy?.id;
  monster(1, 12);
  monster(2, 14, 8);
  auto.autoFight = false;
  // Chooses the one of type 8 at 14 although another stands nearer.
  auto.meet(8);
  const seen = [chosen()];
  // Somebody is selected already, so being struck changes nothing; once the selection is cleared,
  // the same blow selects the striker.
  auto.strikeBack(1);
  seen.push(chosen());
  battleLogic.clearTargetEnemy();
  auto.strikeBack(1);
  seen.push(chosen());
  battleLogic.fightTarget();
  game.world.run(2000);
  expect([seen, casts, auto.autoFighting]).toEqual([[2, 2, 1], [[101, 1]], false]);
});

test('in a dungeon of several camps he goes on as soon as one is empty, and stays where he has won', () => {
  // The dungeon's own answer to where the next camp lies; the test moves it while he fights.
  const run = { isOver: false, next: { x: 10, y: 10 } };
  Object.assign(Logics, { commonduplicateLogic: Object.assign(run, { getNextCommonStepDuplicateFightPosition: () => run.next }) });
  game.enter(1105, 10, 10);
  monster(1, 12);
  auto.star();
  game.world.run(1000);
  // Column 12 is within the skill's reach of 4, so he fells it without taking a step.
  expect([casts.length, game.node[0]]).toEqual([2, 10]);
  run.next = { x: 27, y: 10 };
  game.world.run(3000);
  expect(Math.abs(game.node[0] - 27)).toBeLessThanOrEqual(1);
  // The next place would now lead back to 10, but a dungeon that is over must not send him
  // anywhere.
  Object.assign(run, { isOver: true, next: { x: 10, y: 10 } });
  game.world.run(8000);
  expect(Math.abs(game.node[0] - 27)).toBeLessThanOrEqual(1);
});

test.each([{ fought: true }, { fought: false }])('back from a dungeon he fights on for the boss that he had left for it, if he did: $fought', ({ fought }) => {
  // Reports the change of map to auto itself after entering.
  const enter = (map: number): void => {
    game.enter(map, 10, 10);
    auto.onMapChanged();
  };
  const leaveAndReturn = (): boolean => {
    enter(MapIdConst.EXPDUPLICATE);
    // Back on the boss's map, where he has a second and a half to take the fight up by himself.
    enter(31_700);
    game.world.run(1500);
    return auto.autoFighting;
  };
  enter(31_700);
  if (fought) auto.star();
  const goesOn = leaveAndReturn();
  // Who has stopped there since then finds himself at rest the next time.
  auto.stop();
  // The stop counts for the second trip even if he had fought before: he left at rest and returns
  // to rest.
  expect([goesOn, leaveAndReturn()]).toEqual([fought, false]);
});

test.each([
  { name: 'goes back there when nobody chooses', inRow: 1, flights: 1 },
  { name: 'stays away after the third time', inRow: 3, flights: 0 },
  { name: 'stays in the city that the player has chosen', inRow: 1, isChosen: true, flights: 0 },
])('who fell at his camp $name', ({ inRow, isChosen = false, flights }) => {
  const death = new DeathLogic();
  Object.assign(Game.commander, { msgAction: { quickReborn: nothing } });
  const fly = vi.spyOn(Logics.mapLogic, 'requestTransfer').mockReturnValue(true);
  // True for the status of death alone, so he is not taken to have other statuses as well.
  const dead = vi.spyOn(Logics.statusLogic, 'hasStatus').mockImplementation((_id, type) => type === StatusType.dead);
  // Called twice: while `dead` is true it tells of the fall, and after that is false, of getting
  // up.
  const tell = (): void => death.onStatusChanged({ roleID: OWN_ID, changedIDs: [StatusType.dead] } as never);
  Object.assign(Logics.commonLogic, { lianxuDeath: inRow });
  auto.star();
  game.world.run(200);
  tell();
  // Falling interrupts the fight. The camp at (10, 10) has to be known in spite of this stop, as
  // the flight later goes there.
  auto.stop();
  if (isChosen) death.leave();
  dead.mockReturnValue(false);
  tell();
  game.world.run(4000);
  expect(fly.mock.calls.map(([map, column, row]) => [map, column, row])).toEqual(Array(flights).fill([1104, 10, 10]));
  // The file's afterEach does not take spies off, so tests that put them on shared objects do it
  // themselves.
  vi.restoreAllMocks();
});

test.each([
  { name: 'goes on where he fell', fights: true },
  { name: 'has nobody to fight in the city', isCity: true, fights: false },
  { name: 'waits if the player had stopped him', isStopped: true, fights: false },
])('who gets up where he fell $name', ({ fights, isCity = false, isStopped = false }) => {
  const death = new DeathLogic();
  vi.spyOn(Logics.mapLogic, 'isCity').mockReturnValue(isCity);
  const dead = vi.spyOn(Logics.statusLogic, 'hasStatus').mockImplementation((_id, type) => type === StatusType.dead);
  const tell = (): void => death.onStatusChanged({ roleID: OWN_ID, changedIDs: [StatusType.dead] } as never);
  // Stands for the player having stopped him beforehand.
  auto.strikesBack = !isStopped;
  tell();
  // Has to be asked while he is still dead; the second `tell` then reports that he has risen on
  // the spot.
  death.inPlace.ask();
  dead.mockReturnValue(false);
  tell();
  expect(auto.autoFighting).toBe(fights);
  vi.restoreAllMocks();
});

test('a fallen player is asked how he returns, but not where his last life is gone or something else looks after him', () => {
  const death = new DeathLogic();
  const named = vi.fn();
  Object.assign(Logics, { deathLogic: death, taskLogic: { stopAutoTask: nothing }, messageLogic: { showUserSystemTips: named } });
  const tell = (type: number, value: number): void => Logics.statusLogic.onStatusAction({ id: 1, roleId: OWN_ID, infos: [[type, value, 0, 0, 1, 0]] });
  tell(StatusType.dead, 1);
  const map = vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockReturnValue(MapIdConst.CROSSSERVER3V3);
  // The getter hands out this same object each time, so changing its lives later is enough to
  // change the answer.
  const plate = { crossServer3v3Life: 0 };
  vi.spyOn(game.role, 'actor2dName', 'get').mockReturnValue(plate as never);
  expect(death.isAsked).toBe(false);
  plate.crossServer3v3Life = 1;
  expect(death.isAsked).toBe(true);
  map.mockReturnValue(1104);
  // The part behind the third bar settles it: with 0 he is not asked, with 1 he is. The three
  // messages together bring a single tip.
  Logics.battleLogic.onKilled('Sói|||0');
  expect(death.isAsked).toBe(false);
  Logics.battleLogic.onKilled('Sói');
  Logics.battleLogic.onKilled('|||1');
  expect([death.isAsked, named.mock.calls.length]).toEqual([true, 1]);
  vi.restoreAllMocks();
});

test('a skill without a target finds who stands in the pointer\'s direction, on a phone who stands before the role, or near him', () => {
  // Both are five columns from the role, so distance cannot decide between them.
  const [left, right] = [monster(1, 5), monster(2, 15)];
  const { position } = right;
  vi.spyOn(Common.mapCamera, 'unprojectXZFromScreen').mockReturnValue({ x: position.x, y: 0, z: position.z } as never);
  // Turned to the left one while the pointer lies on the right one: each device must follow its
  // own hint.
  game.role.rotationY = Point2DUtils.getTurnAngle(game.role.position.x, game.role.position.z, left.position.x, left.position.z);
  const found = (): unknown => Logics.fightersLogic.getFighterInDistance(10);
  const onMobile = vi.spyOn(stage, 'onMobile', 'get');
  expect([false, true].map((isPhone) => { onMobile.mockReturnValue(isPhone); return found(); })).toEqual([right, left]);
  // A quarter turn leaves nobody in front of him, so the one two columns away is taken, whatever
  // his direction.
  game.role.rotationY += 90;
  const near = monster(3, 12);
  expect(found()).toBe(near);
  vi.restoreAllMocks();
});

test('around the place of auto-fight only those count who are within its reach', () => {
  const near = monster(1, 17);
  const place = vi.spyOn(auto, 'autoFightPosition', 'get');
  const found = [1, 0.5].map((range) => {
    // The monster at 17 is one column from the centre: a range of 1 just includes it, 0.5 does
    // not, though the 30 asked for would.
    place.mockReturnValue({ x: 18, y: 10, range });
    return Logics.fightersLogic.getFighterInRange(30);
  });
  place.mockRestore();
  expect(found).toEqual([near, null]);
});

test('each press of the key for it takes the next target, nearest first, and after all of them the round begins again', () => {
  for (const [id, column] of [[1, 12], [2, 14], [3, 16]]) monster(id, column);
  const next = (): unknown => (Logics.battleLogic.autoSelectTarget(), Logics.battleLogic.targetEnemy?.id);
  // Nobody moves or dies between the presses, so the seventh falls on the first target for the
  // third time.
  expect([1, 2, 3, 4, 5, 6, 7].map(next)).toEqual([1, 2, 3, 1, 2, 3, 1]);
});

test('whom he cannot hurt or reach he leaves out for a while', () => {
  // Nearest, but unhurt by blows. He must give it up by himself to get to the one at 16.
  monster(99, 12);
  monster(2, 16);
  auto.star();
  game.world.run(6000);
  expect(casts.at(-1)).toEqual([104, 2]);
  // Behind the wall.
  monster(3, 32);
  // Column 30 is wall from top to bottom, so 32 cannot be reached; he has to turn to the one at
  // 24.
  monster(4, 24);
  game.world.run(9000);
  expect(casts.at(-1)).toEqual([104, 4]);
});

test('what is chosen for automatic play is found again; a broken text changes nothing', () => {
  const { hookLogic } = Logics;
  hookLogic.hookSet.hookRange = 33;
  auto.autoFight = false;
  hookLogic.chooseSkill(104, false);
  // Set back to true, so that the false expected below can only come out of the saved text.
  auto.autoFight = true;
  Object.assign(Logics, { hookLogic: new HookLogic(), vipCardLogic: { setFullScreenPickup: nothing } });
  for (const text of [saved, '', '{"hookRange":"x","skills":5', '{"hookRange":"x","helper":{},"skills":7}']) Logics.hookLogic.load(text);
  expect([auto.autoFight, Logics.hookLogic.hookRange, Logics.hookLogic.SKILL_LIST[1], Logics.hookLogic.findMagicInfo()?.type]).toEqual([
    false,
    33,
    [101, 106, 107, 109, 105, 108, 111],
    106,
  ]);
  // Before there were more to choose from.
  Logics.hookLogic.load('{"skills":[101]}');
  // 105, 108 and 111 are in although the text does not name them, while 104, 106, 107 and 109 are
  // left out.
  expect(Logics.hookLogic.SKILL_LIST[1]).toEqual([101, 105, 108, 111]);
});

test('a gatherer wards off whoever struck him with what hits nobody else, or the whole herd would come', () => {
  const { skillLogic, taskLogic } = Logics;
  const task = { isGathering: true };
  Object.assign(taskLogic, { getAutoTask: task });
  // A radius makes 104 strike those around the target too. While he gathers he falls back on 106,
  // and takes 104 again afterwards.
  Object.assign(skillLogic.skillsLearned[104].oskill!, { radius: 5 });
  monster(99, 12);
  auto.strikeBack(99);
  game.world.run(1000);
  task.isGathering = false;
  game.world.run(1000);
  // A Set keeps the order of first use, so this also shows which skill came first.
  expect([...new Set(casts.map(([type]) => type))]).toEqual([106, 104]);
});

test('a chain that has begun goes on, before stronger skills', () => {
  const { hookLogic, skillLogic } = Logics;
  for (const type of [111, 112]) skillLogic.skillsLearned[type] = { type, oskill: { damage: 10 } } as never;
  expect(hookLogic.findMagicInfo()?.type).toBe(104);
  // Now 111 has moved on to its second phase, 112. With a damage of 10 that would lose to 104 by
  // strength, but it is chosen.
  skillLogic.phaseOf = (type) => (type === 111 ? 112 : type);
  expect(hookLogic.findMagicInfo()?.type).toBe(112);
});

test('the magic weapon strikes his last target at a pace of its own, and rests with him', () => {
  const weapon = new GodAnimalBattleLogic();
  const target = monster(99, 12);
  Object.assign(game.role, { _demonSoul: { changePosition: nothing } });
  Object.assign(Logics.commonLogic, { getFabaoSkillLev: () => 1, fabaoAttackCD: 0 });
  Logics.statusLogic.onStatusAction({ id: 1, roleId: OWN_ID, infos: [[230, 1, 0, 0, 0, 500]] });
  Logics.battleLogic.setTargetEnemy(target);
  weapon.attack();
  // No blow yet, as demonSoulTarget is still null, but the pause before the next one has been set.
  expect([casts, Logics.commonLogic.fabaoAttackCD]).toEqual([[], 1900]);
  Logics.magicLogic.demonSoulTarget = target;
  game.world.run(5800);
  // At 1900 ms apart three blows fit into 5800 ms, the third at 5700; a fourth would come at 7600.
  expect(casts).toEqual([[5000, 99], [5000, 99], [5000, 99]]);
  Object.assign(game.role, { _demonSoul: null });
});
