/*
 * Plays fights on a small simulated map and checks what the player sees, what is sent, and what
 * stays behind afterwards. For each test beforeEach builds a fresh world, in which the battle,
 * magic, fighter and status logics are real and the screen around them is stubbed. A blow enters
 * in two ways: as a press through playSkill or useMagic, whose cast lands in game.sent, or as the
 * server's word, given to onSplitMagicEffect by played or by an effect filled in by hand. Tests
 * then move time on with game.world.run and look at the numbers, actions, places and timers that
 * result.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { Sprite } from '#engine/Sprite';
import { Mount } from '#game/actors/Mount';
import type { NpcMonster } from '#game/actors/NpcMonster';
import type { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { DISMOUNT, RideLogic } from '#game/looks/RideLogic';
import { Point2DUtils } from '#game/map/Point2DUtils';
import { OWN_ID, TestMap } from '#game/map/testMap';
import { MagicDamage } from '#game/net/MagicDamage';
import { MagicEffect } from '#game/net/MagicEffect';
import { DamageBit } from '#game/net/MagicRecords';
import { MsgMonsterInfo } from '#game/net/MsgMonsterInfo';
import { MsgPlayerInfo } from '#game/net/MsgPlayerInfo';
import { ActorKind } from '#game/net/WorldRecords';
import { ModuleEvent } from '#game/ModuleEvent';
import { StatusLogic } from '#game/status/StatusLogic';
import { StatusSimulatorLogic } from '#game/status/StatusSimulatorLogic';
import { StatusType } from '#game/status/StatusType';
import { WorldEvent, type WorldEventValues } from '#game/WorldEvent';
import { placeOf } from './playback/aim';
import { BattleLogic } from './BattleLogic';
import { DeathLogic } from './DeathLogic';
import { FightersLogic } from './FightersLogic';
import { killRecords } from './killRecord';
import { MagicLogic } from './MagicLogic';
import { MagicTypeLogic } from './MagicTypeLogic';
import { SceneShake } from './SceneShake';

/**
 * Forty columns by twenty rows without any obstacle, so that distances in the tests depend on the
 * cells alone.
 */
const grid = Array.from({ length: 20 }, () => '.'.repeat(40));
/**
 * Builds a table entry of level 1 whose id is 1000 times the type plus 1: type 101 becomes 101001,
 * the id that tests press. What is passed in more comes last and wins, as with blink, type 110,
 * whose sortflag is 0 and not 100.
 */
const skill = (type: number, more: object) => [1000 * type + 1, { id: 1000 * type + 1, type, level: 1, name: `S${type}`, sortflag: 100, ...more }];
/**
 * Holds just the fields that the tests lean on. Several expected times and counts below follow
 * from these rows, such as the cooldown of 600, the hurtframe of 10 and the 6000 ms of blasts, so
 * a change here moves expectations there. Some tests use types that have no row on purpose, such
 * as 999, 2051, 2599 and 5000.
 */
const tables = {
  magiceffecttype: Object.fromEntries([
    skill(101, { distance: 5, needtarget: 1, action: 'magic0', hurtframe: 10, switchframe: 12, cooldownsecs: 600, damage: 100 }),
    skill(104, { distance: 9, action: 'magic2', pointeffect: 'thunder', hurteffect: 'hit' }),
    skill(107, { distance: 5, action: 'magic1', switchframe: 48 }),
    skill(109, { action: 'run', premode: 1, shakeId: 1, shakeDelay: 100 }),
    skill(110, { distance: 10, action: 'run', premode: 1, sortflag: 0, magicflag: 8 }),
    skill(2639, { usetype: 1, sort: 13 }),
    skill(2700, { action: 'magic2', usetype: 1 }),
    ...[5742, 5761].map((type) => skill(type, { action: 'magic0', usetype: 1, pointeffect: 'thunder' })),
    skill(5781, { action: 'magic0', usetype: 1, shakeId: 1, shakeDelay: 50 }),
    skill(5854, { action: 'magic0', usetype: 1 }),
    [0, { id: 0, name: 'hit', action: 'magic0', hurtframe: 8 }],
  ]),
  shakeeffect: { 1: { strength: 150, time: 100 } },
  aoeeffect: { 1: { time: 6000, num: 2, radius: 3 } },
  monstertype: {
    7: { id: 7, name: 'Sói', sort: 1, rid: 20_001, level: 5 },
    8: { id: 8, name: 'Quỷ', sort: 3, rid: 20_001, level: 5, showtube: 1 },
    59: { id: 59, name: 'Dân', sort: 59, rid: 20_001, level: 5 },
  },
};
/**
 * Ids of the usual monster and the usual player. Tests count up from them for further actors, and
 * some give a player the id of the wolf so that one lookup serves every row.
 */
const WOLF = 700;
const LAN = 800;

let game: TestMap;
/**
 * Each number shown over an actor, as a pair of value and kind; the place on the screen is
 * dropped. It is emptied before each test, so lengths can be compared directly.
 */
let numbers: unknown[];
const nothing = (): void => undefined;

// The world has to exist before the own role can enter it, and the commander, hotkeys, layout and
// blow sprite are put in place before that entry. The login event comes last, once the role stands
// at cell 10, 10.
beforeEach(() => {
  numbers = [];
  game = new TestMap({ 1104: { grid } }, tables, {
    statusLogic: new StatusLogic(), statusSimulatorLogic: new StatusSimulatorLogic(),
    fightersLogic: new FightersLogic(), battleLogic: new BattleLogic(), magicLogic: new MagicLogic(), magicTypeLogic: new MagicTypeLogic(),
    targetLogic: { showTarget: nothing, closeTarget: nothing, updateActorLife: nothing }, dpsLogic: { onMagicDamange: nothing }, deathLogic: {},
    autoFightLogic: { autoFighting: false, autoFightPosition: null, star: nothing, stop: nothing, setImgState: nothing, onMapClick: nothing },
    hookLogic: { hookRange: 20 }, systemSetLogic: { isHangUp: false, needHideSkillEff: false },
    skillLogic: { skillsLearned: {}, switchNextPhaseSkill: nothing },
    mainScreenLogic: { addViewClean: (view: Sprite) => void new Sprite().addChild(view) },
    effectFont: { show: (value: number, _x: number, _y: number, kind: number) => void numbers.push([value, kind]), releaseAll: nothing },
    effectFontHanHua: { show: nothing, releaseAll: nothing },
  });
  // Catches casts instead of sending them. Each ends up in game.sent as 'cast', type and target
  // id, among whatever else the world has sent, which is why tests filter by the first element.
  Object.assign(Game.commander, {
    magic: { sendAction: ({ type, targetId }: { type: number; targetId: number }) => void game.sent.push(['cast', type, targetId]) },
  });
  Object.assign(Common, { hotKeyMgr: { register: nothing }, layoutMgr: { register: nothing } });
  Object.assign(Game, { blow3DSprite: new Sprite() });
  game.enter(1104, 10, 10);
  Logics.statusSimulatorLogic.execute(WorldEvent.loginOk, []);
});
afterEach(() => game.close());

/**
 * Valid only after game.enter has put the role into the story; the assertion hides a null before
 * that.
 */
const own = (): PlayerRole => game.story.player!;

/**
 * Brings a monster in by the same message path as the server would, two cells to the right of the
 * own role unless told otherwise, with 100 life. Calling it again with the same id repeats the
 * entry.
 */
function wolf(id = WOLF, nodeX = 12, type = 7, nodeY = 10): NpcMonster {
  game.story.onActorIn(Object.assign(new MsgMonsterInfo().init(id, ActorKind.monster, type), { nodeX, nodeY, life: 100, maxLife: 100 }));
  const monster = game.story.getActorById(id) as NpcMonster;
  monster.mouseEnabled = true;
  return monster;
}

/**
 * Enters a player at cell 13, 10 with 50 of 80 life. The message is one shared instance that is
 * filled anew on each call, so nothing here may keep hold of it.
 */
function player(id = LAN): PlayerRole {
  game.story.onActorIn(Object.assign(MsgPlayerInfo.instance.init(id, ActorKind.player, 21), { nodeX: 13, nodeY: 10, name: `P${id}`, life: 50, maxLife: 80 }));
  return game.story.getActorById(id) as PlayerRole;
}

/** As the server tells it. */
function played(roleId: number, victims: readonly number[], type = 101, damageType = 0, amount = 30): void {
  // The first victim doubles as the target, and a blow without victims has target 0. Each victim
  // gets a damage record of his own with the same type and amount.
  const effect = MagicEffect.request();
  Object.assign(effect, { type, roleId, targetId: victims[0] ?? 0, isFirstDamage: true });
  for (const victim of victims) effect.effects.push(Object.assign(MagicDamage.request(), { type: damageType, roleId: victim, data1: amount }));
  // Comes after the fields and damages are filled in, as in the tests that build their effects by
  // hand.
  effect.init();
  Logics.magicLogic.onSplitMagicEffect(effect);
}

test('a dash at nobody shakes the view on its way, and goes on to its end', () => {
  const shake = vi.spyOn(Common.mapCamera, 'shake');
  // The end of the dash is packed into dwParam as column times 1000 plus row: 18010 is column 18,
  // row 10.
  const effect = Object.assign(MagicEffect.request(), { type: 109, roleId: OWN_ID, isFirstDamage: true, dwParam: 18_010 });
  effect.init();
  const kept = vi.spyOn(Logics.walkLogic, 'keepPosition');
  Logics.magicLogic.onSplitMagicEffect(effect);
  // From then on the server hears of no place before it.
  expect(kept.mock.calls).toEqual([[18, 10]]);
  // Long enough for the shake, which the row of type 109 delays by 100 ms, and for the eight cells
  // from column 10 to 18.
  game.world.run(1000);
  expect([shake.mock.calls.length, own().nodeX, own().nodeY]).toEqual([1, 18, 10]);
  expect(game.raised).toContainEqual([ModuleEvent.player_placed]);
});

test('while only the basic attack is left to him, a rider still gets off for any skill that he tries', () => {
  const off = vi.spyOn(Logics.rideLogic, 'downMount');
  wolf();
  for (const type of [StatusType.mounted, StatusType.basicOnly]) Logics.statusLogic.onStatusAction({ id: 1, roleId: OWN_ID, infos: [[type, 1, 0, 1, 1, 0]] });
  // The first skill is refused and the second goes out, yet both must call downMount, hence two
  // calls against one cast. The cast carries target 0 because null is passed, although the wolf
  // stands on the cell aimed at.
  for (const skillId of [2_700_001, 101_001]) Logics.magicLogic.useMagic(OWN_ID, skillId, null, 12, 10);
  expect([off.mock.calls.length, game.sent.filter(([what]) => what === 'cast')]).toEqual([2, [['cast', 101, 0]]]);
});

test('what forbids him to blink leaves him the dash', () => {
  wolf();
  Logics.statusLogic.onStatusAction({ id: 1, roleId: OWN_ID, infos: [[StatusType.noBlink, 1, 0, 1, 1, 0]] });
  // Blink is tried first, so the dash that follows also shows that a refused skill does not hold
  // up the next one.
  for (const skillId of [110_001, 109_001]) Logics.magicLogic.useMagic(OWN_ID, skillId, null, 12, 10);
  expect(game.sent.filter(([what]) => what === 'cast')).toEqual([['cast', 109, 0]]);
});

test('while nobody looks at the page, who blinks comes to his place, and blows of the client own making take life', () => {
  const monster = wolf();
  const lan = player();
  // Makes the client believe that the page is hidden. The spy sits on Common, which outlives the
  // test, and afterEach only closes the world, so it is restored by hand below.
  const hidden = vi.spyOn(Common, 'minisize', 'get').mockReturnValue(true);
  const blink = Object.assign(MagicEffect.request(), { type: 110, roleId: LAN, isFirstDamage: true, dwParam: 18_010 });
  const blow = Object.assign(MagicEffect.request(), { type: 101, roleId: OWN_ID, targetId: WOLF, isFirstDamage: true, isClientHurtEffect: true });
  blow.effects.push(Object.assign(MagicDamage.request(), { type: DamageBit.client, roleId: WOLF, data1: 60 }));
  for (const effect of [blink, blow]) {
    effect.init();
    Logics.magicLogic.onSplitMagicEffect(effect);
  }
  game.world.run(1000);
  hidden.mockRestore();
  // A cell is 0.32 wide on the map, so dividing mapX by it and rounding down gives the column: the
  // figure itself has arrived, not just its logical place. The wolf has 100 less 60, that is 40
  // life.
  expect([lan.nodeX, Math.floor(lan.mapX / 0.32), monster.life]).toEqual([18, 18, 40]);
});

test('who blinks stands there at once, and the server hears of no place before it', () => {
  const kept = vi.spyOn(Logics.walkLogic, 'keepPosition');
  // No time runs between the effect and the reading of the place, which is what proves "at once".
  // Both roles move, but keepPosition is expected a single time, for the own role.
  const places = [player(), own()].map((role) => {
    const blink = Object.assign(MagicEffect.request(), { type: 110, roleId: role.id, isFirstDamage: true, dwParam: 18_010 });
    blink.init();
    Logics.magicLogic.onSplitMagicEffect(blink);
    return [role.nodeX, Math.floor(role.mapX / 0.32)];
  });
  expect([places, kept.mock.calls]).toEqual([[[18, 18], [18, 18]], [[18, 10]]]);
});

test('a skill that was used rests', () => {
  wolf();
  const { magicLogic } = Logics;
  const rests = vi.spyOn(magicLogic, 'startCoolDown');
  magicLogic.useMagic(OWN_ID, 101_001, null, 12, 10);
  // The rest is kept by type, 101, and not by the skill id 101001 that was pressed.
  expect(rests.mock.calls).toEqual([[101]]);
  // Of a rest that has begun elsewhere he sees what is left.
  Logics.magicLogic.startCoolDown(101, 150);
  // The share is what is left over the whole cooldown in the table: 150 of 600 is 0.25.
  expect(Logics.magicLogic.getCDShare(101)).toBeCloseTo(0.25);
});

test('who is stunned in the saddle and hit gets off, without a word', () => {
  const told = vi.fn();
  // Puts in a real RideLogic, since the dismount must come out of it as an event, and a spy for
  // tips to prove that none is shown.
  Object.assign(Logics, { rideLogic: new RideLogic(), messageLogic: { showSystemTips: told } });
  wolf();
  for (const type of [StatusType.mounted, StatusType.stunned]) Logics.statusLogic.onStatusAction({ id: 1, roleId: OWN_ID, infos: [[type, 1, 0, 1, 1, 0]] });
  played(WOLF, [OWN_ID]);
  expect([game.raised.filter(([name]) => name === ModuleEvent.OnRideAction), told.mock.calls]).toEqual([[[ModuleEvent.OnRideAction, DISMOUNT]], []]);
});

test('whom the server places elsewhere while he dashes stays there', () => {
  const effect = Object.assign(MagicEffect.request(), { type: 109, roleId: OWN_ID, isFirstDamage: true, dwParam: 18_010 });
  effect.init();
  Logics.magicLogic.onSplitMagicEffect(effect);
  // Stops in the middle of the dash, so that the new place arrives while the movement is still
  // under way. The second run gives a leftover of the dash time to drag him on towards column 18,
  // which must not happen.
  game.world.run(550);
  Logics.walkLogic.locateOnChangeMap(OWN_ID, 5, 10, 0);
  game.world.run(1000);
  expect([own().nodeX, own().nodeY]).toEqual([5, 10]);
});

test.each([100, 1700])('a whirl carries him along from the press on, and lets him run when it ends, though its answer takes %i ms', (latency) => {
  const { battleLogic } = Logics;
  const tell = Logics.execute;
  // Passes each event on to the battle logic as well, after the normal handling, but only if its
  // bit is in the interesting mask. The whirl depends on these events to notice that it may run
  // and when it ends.
  Logics.execute = <Mask extends keyof WorldEventValues>(mask: Mask, ...args: WorldEventValues[Mask]) => {
    tell(mask, ...args);
    if (battleLogic.interesting & mask) battleLogic.execute(mask, args);
  };
  Logics.battleLogic.playSkill(107_001);
  game.click(16, 10);
  // Checked before any time passes or any answer comes: the press alone starts the whirl, and the
  // click moves him without breaking it off.
  expect([own().moving, own().isPlaySkill4()]).toEqual([true, true]);
  game.world.run(latency);
  played(OWN_ID, [], 107);
  // The whole always adds up to 1700 ms. With a latency of 1700 nothing is left to run, so the
  // late answer itself must not start the whirl again.
  game.world.run(1700 - latency);
  expect(own().isPlaySkill4()).toBe(false);
});

test('he sees whom he fights: a monster on his spot goes beside him, and a whirl carries him after it only until it strikes', () => {
  const { battleLogic, walkLogic } = Logics;
  const beast = wolf(WOLF, 10);
  const apart = (): number => Math.hypot(beast.nodeX - own().nodeX, beast.nodeY - own().nodeY);
  // Set by hand, as no walk has been told of this beast yet; the statue in the next test shows
  // that one without it stays where it is.
  beast.walks = true;
  battleLogic.setTargetEnemy(beast);
  game.world.run(1500);
  // Both started on cell 10, 10. Checking his own column as well proves that the monster made room
  // and not he.
  expect([apart() > 2, own().nodeX]).toEqual([true, 10]);
  battleLogic.playSkill(107_001);
  battleLogic.onStatusChanged({ roleID: OWN_ID, changedIDs: [StatusType.casting] } as never);
  // The beast walks off to column 18 during the whirl. He follows for a while and stops once the
  // blow strikes, so a gap of four cells remains; following to the end would close it.
  walkLogic.onActorWalking(WOLF, 18, 10, 0);
  game.world.run(1500);
  expect([apart(), own().moving]).toEqual([4, false]);
});

test.each([
  { who: 'a boss right in front of him goes behind him', type: 8, nodeY: 12, isBehind: true },
  { who: 'a boss farther off stays', type: 8, nodeY: 14, isBehind: false },
  { who: 'a statue stays, which has never gone anywhere', type: 8, nodeY: 12, isBehind: false, walks: false },
  { who: 'a wolf in front of him hides nothing and stays', type: 7, nodeY: 12, isBehind: false },
])('he sees whom he fights: $who', ({ type, nodeY, isBehind, walks = true }) => {
  const beast = wolf(WOLF, 11, type, nodeY);
  // The walk leads to the cell on which the beast already stands. It changes no place but marks
  // the beast as one that walks, which the statue row leaves out.
  if (walks) Logics.walkLogic.onActorWalking(WOLF, 11, nodeY, 0);
  Logics.battleLogic.setTargetEnemy(beast);
  game.world.run(2500);
  // Behind him means mirrored at his own row, which is 10: from row 12, two in front, to row 8,
  // two behind.
  expect(beast.nodeY).toBe(isBehind ? 8 : nodeY);
});

test('the mount of another player strikes whom he fights, not whom the own role has chosen', () => {
  const lan = player();
  // The player stands at column 13, between the two wolves at 12 and 18. Turning to the wrong one
  // would thus give an opposite angle and could not pass by chance.
  const [near, far] = [wolf(WOLF, 12), wolf(WOLF + 1, 18)];
  Object.assign(Logics, { dropitemlogic: { isAllMapItemPick: () => false } });
  Logics.battleLogic.setTargetEnemy(near);
  const turn = vi.spyOn(lan, 'turn');
  played(LAN, [far.id], 2639);
  const angle = Point2DUtils.getTurnAngle(lan.position.x, lan.position.z, far.position.x, far.position.z, lan.rotationY);
  expect(turn.mock.calls.map(([way]) => way)).toEqual([angle]);
});

test('companions forget whom he struck as he leaves: who comes next may get his figure', () => {
  const struck = player();
  played(OWN_ID, [LAN]);
  // Compared before he leaves, since afterwards the target is null. The next player then gets the
  // very same object, so a reference that was kept would point the companions at a stranger.
  const aims = [Logics.magicLogic.demonSoulTarget === struck];
  game.story.onActorOut(LAN);
  expect([...aims, player(LAN + 1) === struck, Logics.magicLogic.demonSoulTarget, Logics.magicLogic.kerunTarget]).toEqual([true, true, null, null]);
});

test('of players whom he hides he sees neither the life nor what their blows call down', () => {
  const lan = player();
  const thunder = vi.spyOn(Logics.effectLogic, 'show3DEffectInMap').mockReturnValue({} as never);
  // The count of calls adds up over both uses, so 0 and then 1 means that only the second blow
  // called down its thunder. The life bar is private and is read through a cast.
  const seen = (): unknown[] => {
    played(LAN, [OWN_ID], 104);
    return [thunder.mock.calls.length, (lan as unknown as { _actorRed: object | null })._actorRed !== null];
  };
  game.story.hideManager(true);
  expect(seen()).toEqual([0, false]);
  game.story.hideManager(false);
  expect(seen()).toEqual([1, true]);
});

describe('a blow', () => {
  test.each([
    { latency: 100, shows: 350 },
    { latency: 200, shows: 350 },
    { latency: 600, shows: 620 },
  ])('begins with the press; its number comes with the blade, or with an answer after $latency ms', ({ latency, shows }) => {
    wolf();
    Logics.battleLogic.playSkill(101_001);
    // Both the cast and the movement are there before any answer, so the press does not wait for
    // the server.
    expect([game.sent.at(-1), own().currentAction]).toEqual([['cast', 101, WOLF], 'magic0']);
    game.world.run(latency);
    played(OWN_ID, [WOLF]);
    game.world.run(shows - latency - 40);
    // Looks 40 ms before the number is due. With a latency of 100 or 200 the blade has not landed
    // at 310 ms and nothing may show; with 600 it passed long ago, so the number comes as soon as
    // the answer does.
    expect(numbers.length).toBe(latency < 330 ? 0 : 1);
    game.world.run(60);
    expect(numbers).toEqual([[-30, 4]]);
  });

  test('from further away he walks up and strikes by himself; another press on the way does not start anew', () => {
    // Fifteen cells lie between them and the skill reaches five, so he has to walk first. The
    // second press comes at 400 ms, still on the way, and the single cast at the end shows that it
    // was swallowed.
    wolf(WOLF, 25);
    Logics.battleLogic.playSkill(101_001);
    expect([own().moving, game.sent.some(([what]) => what === 'cast')]).toEqual([true, false]);
    game.world.run(400);
    Logics.battleLogic.playSkill(101_001);
    game.world.run(2000);
    expect([own().moving, game.sent.filter(([what]) => what === 'cast')]).toEqual([false, [['cast', 101, WOLF]]]);
  });

  test('another is cast when the lock of the last one is over and it has cooled down; blink passes the lock', () => {
    wolf();
    Logics.battleLogic.playSkill(101_001);
    // At 200 ms the second 101 is dropped while blink goes through. At 700 ms the cooldown of 600
    // is over, so the third press of 101 is cast.
    game.world.run(200);
    Logics.battleLogic.playSkill(101_001);
    Logics.battleLogic.playSkill(110_001);
    game.world.run(500);
    Logics.battleLogic.playSkill(101_001);
    expect(game.sent.filter(([what]) => what === 'cast').map(([, type]) => type)).toEqual([101, 110, 101]);
  });

  test('that nobody answers, of a skill unknown or of somebody out of view plays out and leaves nothing behind; what the unknown one does is seen', () => {
    wolf();
    // Lets everything that starts on entry settle, so that the task count taken next is a fair
    // measure for the end.
    game.world.run(4000);
    const before = Common.timMgr.taskCount;
    Logics.battleLogic.playSkill(101_001);
    played(OWN_ID, [WOLF], 999);
    played(12_345, [WOLF]);
    played(OWN_ID, [12_345]);
    game.world.run(6000);
    // One number comes out of four blows: the press without an answer, the unknown type 999, a
    // caster out of view and a victim out of view. It belongs to type 999, whose blow is still
    // played.
    expect(numbers).toEqual([[-30, 4]]);
    expect(own().fighter!.findMagicEffect(101)).toBeUndefined();
    expect(Common.timMgr.taskCount).toBeLessThanOrEqual(before);
  });

  test('who dies of it falls when it lands, not before', () => {
    const monster = wolf();
    player();
    game.world.run(200);
    played(LAN, [WOLF]);
    // Word of the death arrives together with the blow, before the blade lands. The method is
    // private, hence the cast; the fall has to wait until the hit, which 400 ms cover.
    (Logics.battleLogic as unknown as { onActorKill(killer: number, killed: number): void }).onActorKill(LAN, WOLF);
    expect(monster.currentAction).not.toBe('die');
    game.world.run(400);
    expect(monster.currentAction).toBe('die');
  });

  test('who lives again before it lands stays on his feet', () => {
    wolf();
    const lan = player();
    const hasStatus = vi.spyOn(Logics.statusLogic, 'hasStatus');
    // A real one, kept apart from the empty stub in Logics and told of the status changes by hand.
    const death = new DeathLogic();
    game.world.run(200);
    played(WOLF, [LAN]);
    for (const isDead of [true, false]) {
      // Reports him dead on the first pass and alive on the second, both before the blow lands. A
      // fall that was put off until the hit must therefore be called off, not just delayed.
      hasStatus.mockImplementation((_id, type) => isDead && type === StatusType.dead);
      death.onStatusChanged({ roleID: LAN, changedIDs: [StatusType.dead] } as never);
    }
    hasStatus.mockRestore();
    game.world.run(400);
    expect(lan.currentAction).not.toBe('die');
  });

  test('of the client own making takes life itself, and kills once', () => {
    const monster = wolf();
    const killed: number[] = [];
    const told: number[] = [];
    monster.dieToCall = (id) => void killed.push(id);
    monster.updateLife = ({ life }) => void told.push(life);
    // Three blows of 60 on 100 life: the first leaves 40, the second would leave -20 and stops at
    // 0, the third finds him dead and neither reports life nor kills again.
    for (let i = 0; i < 3; i++) played(OWN_ID, [WOLF], 101, DamageBit.client, 60);
    game.world.run(500);
    expect([monster.life, killed, told]).toEqual([0, [WOLF], [40, 0]]);
  });
});

test('a spirit strikes for who has called it, also when it is out of sight itself', () => {
  player();
  // Type 5766 is what the primordial spirit casts for status 789. No spirit has been called here,
  // yet the number shows and the player who called it stands in the list.
  played(LAN, [OWN_ID], 5766);
  game.world.run(500);
  expect([numbers.length, Logics.magicLogic.getEnermyList().length]).toEqual([1, 1]);
});

test('others\' blows show no numbers but those that hit the player; who hits him stands in his list, three at most', () => {
  wolf();
  player();
  played(LAN, [WOLF]);
  game.world.run(500);
  expect([numbers, Logics.magicLogic.getEnermyList()]).toEqual([[], []]);
  for (const id of [LAN, LAN + 1, LAN + 2, LAN + 3]) {
    player(id);
    // Two blows from each of four attackers make the eight numbers counted later, while a repeated
    // blow adds no second entry to the list.
    played(id, [OWN_ID]);
    played(id, [OWN_ID]);
  }
  const listed = () => Logics.magicLogic.getEnermyList().map(({ roleId }) => roleId - LAN);
  // The fourth is turned away while the list is full. After another 3100 ms his next blow gets him
  // in, and the first one makes room.
  expect(listed()).toEqual([0, 1, 2]);
  game.world.run(3100);
  expect(numbers.length).toBe(8);
  played(LAN + 3, [OWN_ID]);
  expect(listed()).toEqual([1, 2, 3]);
  // Leaving the view takes an entry out at once and keeps the order of the others.
  game.story.onActorOut(LAN + 2);
  expect(listed()).toEqual([1, 3]);
});

test.each<[string, () => unknown, boolean, string[]]>([
  ['a monster', () => wolf(), true, []],
  ['one that is protected', () => wolf(WOLF, 12, 59), false, ['Không thể tấn công mục tiêu này']],
  [
    'one that cannot be hurt now',
    () => {
      wolf();
      Logics.statusLogic.onStatusAction({ id: 1, roleId: WOLF, infos: [[18, 1, 0, 0, 0, 0]] });
    },
    false,
    ['Mục tiêu đang vô địch'],
  ],
  ['a player in peace', () => { player(WOLF); Game.player.pkMode = 1; }, false, ['Đang ở chế độ Hòa Bình, không thể tấn công người chơi']],
  ['a player in war', () => { player(WOLF); Game.player.pkMode = 5; }, true, []],
  ['one of the team', () => { player(WOLF); Game.player.pkMode = 5; Logics.commonLogic.myTroopInfoMap = { [WOLF]: true }; }, false, []],
])('may be attacked: %s; only a press says why not', (_name, come, isAllowed, told) => {
  // Gives the check the team, life change and camp data that it may read, all empty. It stands
  // before come, because the team row puts its own map in place of this one.
  Object.assign(Logics.commonLogic, { myTroopInfoMap: {}, kingsgloryLifeChange: [], crossserver3v3Camp: new Map() });
  come();
  const actor = game.story.getActorById(WOLF) as NpcMonster;
  // Drops tips that the arrival itself may have caused, so that the count of 0 speaks for the
  // silent check alone.
  game.tips.length = 0;
  expect([Logics.fightersLogic.checkFighter(actor), game.tips.length]).toEqual([isAllowed, 0]);
  // The second argument marks a press and lets the reason be told. A team member is refused as
  // well, but without any tip.
  Logics.fightersLogic.checkFighter(actor, true);
  expect(game.tips).toEqual(told);
});

test('where guilds fight each other, names tell friend from foe, also when that changes', () => {
  const { battleLogic, commonLogic, mapLogic } = Logics;
  Object.assign(commonLogic, { myTroopInfoMap: {}, myxianmengInfo: { id: 1 } });
  vi.spyOn(mapLogic, 'mapId', 'get').mockReturnValue(MapIdConst.FACTIONVIE_ONE);
  Game.player.pkMode = 3;
  const role = player(WOLF);
  // The map id is a spy here and no real change of map took place, so the battle logic is told by
  // hand to look at it again.
  battleLogic.onMapChanged();
  // The own guild is 1: guild 2 is red, 1 green, and 0, no match either, red again. The guild
  // changes on the living role, and 500 ms suffice for the name to be repainted.
  const colours = [2, 1, 0].map((guild) => {
    role.idgang = guild;
    game.world.run(500);
    return role.actor2dName?.labelColor;
  });
  expect(colours).toEqual(['#ff0000', '#00ff00', '#ff0000']);
});

test('a guardian among the bosses is recorded as both', () => {
  // Boss goes by id and guardian by sort. Monster 30231 shares sort 104 with 34001 but is no boss,
  // and 7 shares sort 1 with 30230 but is none either; 34001 meets both conditions.
  expect(
    [
      [30_230, 1],
      [30_231, 104],
      [34_001, 104],
      [7, 1],
    ].map(([id, sort]) => killRecords({ id, sort })),
  ).toEqual([['bossKill'], ['guardianKill'], ['bossKill', 'guardianKill'], []]);
});

test('the cycle key goes through all who are near, the nearest first, and begins again', () => {
  // From column 10 the distances are 6, 2, 10 and 29. With a hook range of 20 the fourth is out of
  // reach, so the order is 2, 1, 3 and then from the start. Ids deliberately do not follow
  // distance.
  for (const [id, nodeX] of [[1, 16], [2, 12], [3, 20], [4, 39]]) wolf(id, nodeX);
  const chosen = Array.from({ length: 5 }, () => {
    Logics.battleLogic.autoSelectTarget();
    return Logics.battleLogic.targetEnemy?.id;
  });
  expect(chosen).toEqual([2, 1, 3, 2, 1]);
  // The fifth choice was monster 1, so the one who leaves is the current target and has to be let
  // go.
  game.story.onActorOut(1);
  expect(Logics.battleLogic.targetEnemy).toBeNull();
});

test('when the frame of the target closes, he is the target no more', () => {
  wolf();
  const seen: unknown[] = [];
  // Reads the target at the moment the frame is closed. It must be cleared first, or whatever runs
  // on closing would still find the old one.
  Logics.targetLogic.closeTarget = () => void seen.push(Logics.battleLogic.targetEnemy);
  Logics.battleLogic.autoSelectTarget();
  Logics.battleLogic.clearTargetEnemy();
  expect(seen).toEqual([null]);
});

test('ten thousand casts leave no timers, effects or fighters behind', () => {
  wolf();
  player();
  game.world.run(1000);
  const timers = Common.timMgr.taskCount;
  const pools = Common.actorManager.poolCount;
  for (let i = 0; i < 10_000; i++) {
    played(i % 2 ? LAN : OWN_ID, [WOLF]);
    // Runs 20 ms after every fifty casts, 4000 ms in all, so that blows pile up on both casters
    // faster than they can finish.
    if (i % 50 === 0) game.world.run(20);
  }
  game.world.run(5000);
  // Timers may be fewer than before, as old ones run out, but the pool count must be equal: a
  // higher one would mean that new kinds of pools were opened by casting.
  expect(Common.timMgr.taskCount).toBeLessThanOrEqual(timers);
  expect(Common.actorManager.poolCount).toBe(pools);
});

describe('a blow with a way of its own', () => {
  test('a volley flies five arrows one after the other, hurts once, and ends when its target falls', () => {
    const monster = wolf();
    // Nothing has hung there yet.
    expect(placeOf(own(), 'back_wings').distanceTo(own().position)).toBeLessThan(3);
    const flown: (string | number)[] = [];
    // Bound, because the method is called without its object once it has been replaced. Names are
    // noted on the way and the request still goes through, so the volley really flies.
    const request = Common.actorManager.requestEffect.bind(Common.actorManager);
    Common.actorManager.requestEffect = (name) => {
      flown.push(name);
      return request(name);
    };
    const arrows = (): number => flown.filter((name) => String(name).startsWith('s_gongjian')).length;
    played(OWN_ID, [WOLF], 5781);
    game.world.run(60);
    // After 60 ms some arrows are still to come, which shows that they leave one after the other
    // and not together.
    expect(arrows()).toBeLessThan(5);
    game.world.run(2000);
    expect([arrows(), numbers]).toEqual([5, [[-30, 4]]]);
    monster.die();
    played(OWN_ID, [WOLF], 5781);
    game.world.run(2000);
    // The count goes on from the first volley, so 10 means that five more flew even at a fallen
    // target. What matters is that the blow is then gone from the fighter.
    expect([arrows(), own().fighter!.findMagicEffect(5781)]).toEqual([10, undefined]);
  });

  test('who strikes on after his target has left does not turn to the corner of the map', () => {
    wolf();
    played(OWN_ID, [WOLF], 5781);
    game.world.run(60);
    game.story.onActorOut(WOLF);
    // Turned only after the wolf has left, with arrows still to fly. A later turn by the blow
    // would replace the 77.
    own().turn(77, true);
    game.world.run(2000);
    expect(own().rotationY).toBe(77);
  });

  test('blasts burst for as long as they are told to, and hurt with the first', () => {
    const caster = player();
    played(LAN, [OWN_ID], 2700);
    const isPlaying = (): boolean => caster.fighter!.findMagicEffect(2700) !== undefined;
    // The row for level 1 lasts 6000 ms, so the blow is still there at 5000 and gone at 8000. The
    // single number shows that the later blasts hurt nobody again.
    game.world.run(5000);
    expect([isPlaying(), numbers.length]).toEqual([true, 1]);
    game.world.run(3000);
    expect(isPlaying()).toBe(false);
  });

  test.each([5742, 5761, 5781, 5854])('blow %i comes to its end by itself', (type) => {
    const caster = player();
    wolf();
    played(LAN, [WOLF], type);
    // The first run is of 0 ms: it proves that the blow had begun, or its absence at 2500 ms would
    // say nothing.
    const isPlaying = [0, 2500].map((ms) => {
      game.world.run(ms);
      return caster.fighter!.findMagicEffect(type) !== undefined;
    });
    expect(isPlaying).toEqual([true, false]);
  });

  test.each([
    [1, 1],
    [3, 3],
    [9, 3],
  ])('a mount rushes ahead once for each of its %i levels, three times at most, and hurts when the last has passed', (level, runs) => {
    player();
    const hurt = vi.spyOn(wolf().fighter!, 'hurtByFrame');
    const run = vi.spyOn(Mount.prototype, 'runTo');
    const effect = Object.assign(MagicEffect.request(), { type: 2051, level, roleId: LAN, targetId: WOLF, isFirstDamage: true });
    effect.effects.push(Object.assign(MagicDamage.request(), { roleId: WOLF, data1: 5 }));
    effect.init();
    Logics.magicLogic.onSplitMagicEffect(effect);
    const runsAtHurt: number[] = [];
    // Notes how many runs had started each time the wolf was hurt. A single entry equal to the
    // full count proves both that it hurts once and that it does so after the last run: level 9
    // still gives 3.
    hurt.mockImplementation(() => void runsAtHurt.push(run.mock.calls.length));
    game.world.run(3500);
    run.mockRestore();
    expect(runsAtHurt).toEqual([runs]);
  });

  test('a role\'s weapon and his mount move as they strike, and are done within a second', () => {
    const caster = player();
    caster.changeDemonSoul(3, 103);
    caster.changeMount(1, 100);
    wolf();
    game.world.run(500);
    const { demonsoul: weapon, mount } = caster;
    // Each row names the part that moves, the blow type and the one whose fighter holds the blow.
    // The weapon carries its own, while that of the mount lies with the rider.
    const moved = [[weapon!, 5000, weapon!], [mount!, 2639, caster]] as const;
    const struck = moved.map(([part, type, { fighter }]) => {
      const moves = vi.spyOn(part, 'playAction');
      played(LAN, [WOLF], type);
      const isPlaying = [0, 900].map((ms) => {
        game.world.run(ms);
        return fighter!.findMagicEffect(type) !== undefined;
      });
      return [moves.mock.calls, ...isPlaying];
    });
    expect(struck).toEqual([[[['magic0']], true, false], [[['magic0']], true, false]]);
  });

  test('a soul strikes as often as its blow has parts, unless its victim falls before', () => {
    const caster = player();
    const struck = [false, true].map((falls) => {
      const monster = wolf();
      const blows = vi.spyOn(caster, 'attack');
      const effect = Object.assign(MagicEffect.request(), { type: 2599, roleId: LAN, targetId: WOLF, isFirstDamage: true });
      // skillSegment sets the number of parts, here 4. In the second round the victim loses its
      // life at 400 ms, and three attacks are counted instead of four.
      effect.effects.push(Object.assign(MagicDamage.request(), { roleId: WOLF, data1: 5, skillSegment: 4 }));
      effect.init();
      Logics.magicLogic.onSplitMagicEffect(effect);
      game.world.run(400);
      if (falls) monster.life = 0;
      game.world.run(3000);
      const { length } = blows.mock.calls;
      blows.mockRestore();
      return length;
    });
    expect(struck).toEqual([4, 3]);
  });

  test.each([104, 2051, 2700, 5000, 5742, 5761, 5781])('with effects switched off blow %i hurts as well, and shows no light', (type) => {
    const caster = player();
    caster.changeDemonSoul(3, 103);
    const hurt = vi.spyOn(wolf().fighter!, 'hurtByFrame');
    game.world.run(500);
    // The ways by which light could reach the scene. They are watched only after the 500 ms above,
    // so that loading the weapon does not count as light.
    const lights = [
      vi.spyOn(Common.actorManager, 'requestEffect'),
      vi.spyOn(Common.scene3D, 'addChild'),
      vi.spyOn(Game.blow3DSprite, 'addChild'),
      vi.spyOn(Logics.effectLogic, 'show3DEffectInMap').mockReturnValue({} as never),
    ];
    // Hidden comes first, since the calls add up: once any light had been seen, a later pass could
    // not show its absence. The hurt count rises by one in each pass, so damage does not depend on
    // the setting.
    const seen = [true, false].map((needHideSkillEff) => {
      Object.assign(Logics.systemSetLogic, { needHideSkillEff });
      played(LAN, [WOLF], type);
      game.world.run(2500);
      return [hurt.mock.calls.length, lights.some(({ mock }) => mock.calls.length > 0)];
    });
    caster.fighter!.removeAllMagicEffect();
    for (const light of lights) light.mockRestore();
    expect(seen).toEqual([[1, false], [2, true]]);
  });

  test('a lord drags each to a cell of his own, where the next step begins', () => {
    const monster = wolf();
    const effect = Object.assign(MagicEffect.request(), { type: 5854, roleId: WOLF, targetId: OWN_ID, isFirstDamage: true });
    // Each victim has his own cell in the damage record. The wolf is both caster and victim and
    // keeps column 12, while the own role is pulled from 10 to 14.
    for (const [roleId, posX] of [[OWN_ID, 14], [WOLF, 12]]) effect.effects.push(Object.assign(MagicDamage.request(), { roleId, data1: 5, posX, posY: 10 }));
    effect.init();
    Logics.magicLogic.onSplitMagicEffect(effect);
    game.world.run(2500);
    // Four places must agree: the logical column, the figure on the map, the player data from
    // which the next step starts, and the wolf.
    expect([own().nodeX, Math.floor(own().mapX / 0.32), Game.player.posX, monster.nodeX]).toEqual([14, 14, 14, 12]);
  });

  test('a shake within a shake leaves the view where it was', () => {
    const { position, scale } = Common.mapCamera.camera;
    // Copies the plain numbers, because position and scale are live objects that change with the
    // shake.
    const rest = [position.x, position.y, position.z, scale.x];
    const shake = new SceneShake();
    shake.startQuake(150, Common.mapCamera.camera);
    game.world.run(70);
    expect([position.x, position.y, position.z, scale.x]).not.toEqual(rest);
    // Begins while the view is still displaced by the first shake. If it took that as its place of
    // rest, the camera would end up shifted.
    shake.startQuake(150, Common.mapCamera.camera, 'x', 40);
    game.world.run(400);
    expect([position.x, position.y, position.z, scale.x]).toEqual(rest);
  });
});
