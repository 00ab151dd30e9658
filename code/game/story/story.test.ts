/*
 * Drives the story logic on a small test map: records of players, monsters, npcs and loot go in
 * through onActorIn and leave through onActorOut or the walk's sweep checkActorOut, and the tests
 * read back who exists, who is drawn and what is worn or named. Before each test a new TestMap is
 * built from tables and stubbed logics, and map 1104 is entered; after it the map is closed. Some
 * stubs write their calls to the shared list did. World time has to be run between many a change
 * and its check.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventManager } from '#core/EventManager';
import { MonsterName } from '#game/actors/names/MonsterName';
import { PlateImage } from '#game/actors/names/PlateImage';
import type { NpcMonster } from '#game/actors/NpcMonster';
import type { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { SkinLogic } from '#game/looks/SkinLogic';
import { MapIdConst } from '#game/map/MapIdConst';
import { OWN_ID, TestMap } from '#game/map/testMap';
import { ModuleEvent } from '#game/ModuleEvent';
import { MsgInfoBase } from '#game/net/MsgInfoBase';
import { MsgItemInfo } from '#game/net/MsgItemInfo';
import { MsgMonsterInfo } from '#game/net/MsgMonsterInfo';
import { MsgPlayerInfo } from '#game/net/MsgPlayerInfo';
import { setLogic } from '#game/net/testClient';
import { ActorKind, StatusAct } from '#game/net/WorldRecords';
import { StatusLogic } from '#game/status/StatusLogic';
import { StatusType } from '#game/status/StatusType';
import { StoryEnum } from './StoryEnum';
import { greet } from './townTalk';

const monster = { rid: 20_001, level: 5, hp: 100 };
const grid = Array.from({ length: 20 }, () => '.'.repeat(30));
const most = StoryEnum.MaxPlayerCount;
let game: TestMap;
/**
 * What the stubbed logics were asked to do, in order: a label and those arguments that are not
 * objects. As typeof null is 'object', null is left out too.
 */
let did: string[];

beforeEach(() => {
  did = [];
  const note = (what: string) => (...values: unknown[]) => void did.push([what, ...values.filter((value) => typeof value !== 'object')].join(' '));
  game = new TestMap(
    {
      1104: { grid },
      [MapIdConst.DUNMERE_ONE]: { grid },
      [MapIdConst.SINGLE_CROSSBATTLE_MAP]: { grid },
      [MapIdConst.MAPID_ACTIVITY_WILDERNESSBOSSB]: { grid },
    },
    {
      monstertype: {
        7: { id: 7, name: 'Sói', sort: 1, ...monster },
        8: { id: 8, name: 'Ma Tôn', sort: 3, ...monster, level: 300 },
        9: { id: 9, name: 'Bia', sort: 9999, ...monster },
        34_704: { id: 34_704, name: 'Cọc', sort: 1, ...monster },
        21: { id: 21, name: 'Bạc', sort: 24, ...monster },
        30: { id: 30, name: 'Hoang Ma', sort: 3, ...monster, param1: 420 },
        31: { id: 31, name: 'Thánh Thú', sort: 1, ...monster, effectid: 'a-thanhquang', param2: 3 },
      },
      simulator: { 1: { id: 1, mapid: 1104, monster: 7 }, 2: { id: 2, mapid: 1104, monster: 31 } },
      magicweapontype: { 1: { id: 1, rid3d: 1 }, 5: { id: 5, rid3d: 105 } },
      magicweaponbasetype: { 1: { rid3d: 101 }, 10: { rid3d: 1201 }, 13: { rid3d: 1301 } },
      bloodsuckingbeast: { 2: { id: 2, needitem: 77 } },
      itemtype: { 77: { id: 77, name: 'Huyết Thú' } },
      buff: { 901: { id: 901, effectid: 'thanhquang' } },
      npc: { 57: { id: 57, name: 'Lão Trương', rid: 3, mapid: 1104, posx: 1, posy: 1, talk: 'Trà còn nóng.' } },
    },
    {
      statusSimulatorLogic: { addStatus: note('status'), removeAllStatus: () => undefined },
      battleLogic: { setTargetEnemy: note('target'), fightTarget: note('fight') },
      mainScreenLogic: { drawerAreas: [], iconAreas: [] },
      fightersLogic: { addFighter: () => undefined, removeFighter: () => undefined, checkFighter: () => true },
      autoFightLogic: { autoFighting: false, star: note('fight'), stop: () => undefined, setImgState: () => undefined, onMapClick: () => undefined },
      taskLogic: { getAutoTask: { currentStepNPCID: -1, execTaskID: 0 }, isShowTimerbar: false, stopAutoTask: () => undefined, talkToNPC: note('talk') },
    },
  );
  // The own role stands at 10, 10; the helpers below put players two nodes beside him and monsters
  // three, unless told otherwise.
  game.enter(1104, 10, 10);
});
afterEach(() => game.close());

function player(id: number, nodeX = 12, nodeY = 10, name = `P${id}`): void {
  game.story.onActorIn(Object.assign(MsgPlayerInfo.instance.init(id, ActorKind.player, 21), { nodeX, nodeY, name, life: 50, maxLife: 80 }));
}

/**
 * more goes into the record last, so it can overwrite the place as well as add life or playerID.
 * The row that type picks decides what comes of it: type 7 is a monster, 21 loot, 9 a boss's
 * stone.
 */
function beast(id: number, type = 7, more: Partial<MsgMonsterInfo> = {}): void {
  game.story.onActorIn(Object.assign(new MsgMonsterInfo().init(id, ActorKind.monster, type), { nodeX: 13, nodeY: 10, ...more }));
}

// The second record for id 5 says life 30 and maxLife 0: life becomes 30, while maxLife keeps the
// earlier 80. Comparing with === proves that the role was updated and not made again.
test('a known actor only changes, and what a record leaves at 0 stays', () => {
  player(5);
  const role = game.story.getActorById(5);
  const count = game.story.actorCount;
  game.story.onActorIn(Object.assign(MsgPlayerInfo.instance.init(5, ActorKind.player, 21), { nodeX: 12, nodeY: 10, name: 'Mới', life: 30, maxLife: 0 }));
  expect([game.story.getActorById(5) === role, game.story.actorCount, role]).toMatchObject([
    true,
    count,
    { life: 30, maxLife: 80, actor2dName: { actorName: 'Mới' } },
  ]);
  // Out of sight, out of mind.
  player(6, 900, 900);
  expect(game.story.hasPlayerRole(6)).toBe(false);
});

// Players over the limit wait in the order they came. For one who waits, hasActor is false while
// isHidePlayerRole and hasPlayerRole are true.
test('only so many players are shown; who waits comes as he is then, and is forgotten when he leaves', () => {
  for (let id = 1; id <= most; id++) player(id);
  for (const id of [901, 902, 903]) player(id);
  const { story } = game;
  expect([story.hasActor(901), story.isHidePlayerRole(901), story.hasPlayerRole(901)]).toEqual([false, true, true]);

  // News of one who waits replaces what was kept of him. As 901 then leaves the row, the place
  // that 1 frees goes to 902, under his newer name.
  player(902, 12, 10, 'Áo mới');
  story.onActorOut(901);
  expect([story.isHidePlayerRole(901), story.hasPlayerRole(901)]).toEqual([false, false]);
  story.onActorOut(1);
  expect(story.getActorById(902)).toMatchObject({ actor2dName: { actorName: 'Áo mới' } });
  expect([story.isHidePlayerRole(902), story.isHidePlayerRole(903)]).toEqual([false, true]);

  // The first in the row has walked away: the next one comes.
  player(904);
  // The step takes 903 out of view while he waits. Though he came before 904, the place of 2 goes
  // to 904, and 903 is dropped altogether.
  story.keepStep(903, 900, 900);
  story.onActorOut(2);
  expect([story.hasPlayerRole(903), story.hasActor(904)]).toEqual([false, true]);
  // Gone and back again, a player who was hidden can be seen.
  story.onActorOut(3);
  player(901);
  expect(story.hasActor(901)).toBe(true);
});

test('nobody is drawn for a page that nobody looks at, but in arenas', () => {
  // While the page is minimised, 5 has to wait although there is room; turning it back brings him
  // without a new record.
  game.story.onClientMinisize(true);
  player(5);
  expect([game.story.hasActor(5), game.story.isHidePlayerRole(5)]).toEqual([false, true]);
  game.story.onClientMinisize(false);
  expect(game.story.hasActor(5)).toBe(true);
  game.enter(MapIdConst.SINGLE_CROSSBATTLE_MAP, 10, 10);
  game.story.onClientMinisize(true);
  player(6, 900, 900);
  // Nor is he lost with the next step.
  game.walk.checkActorOut();
  expect(game.story.hasActor(6)).toBe(true);
});

// The statuses come while neither player has a figure, so they have to be kept by id until one is
// made. Status value 10_100 leads to skinunreal row 101, whose rid3d 3 becomes the mount's
// resourceId.
test('who was not drawn at first sits on his mount when he is; who has left is remembered on none', () => {
  const statusLogic = (Logics.statusLogic = new StatusLogic());
  Object.assign((Game as unknown as { jsons: object }).jsons, { skinunreal: { 101: { id: 101, rid3d: 3 } } });
  const mount = (id: number): void => statusLogic.onStatusAction({ id: StatusAct.add, roleId: id, infos: [[StatusType.mounted, 10_100]] });
  game.story.onClientMinisize(true);
  player(5);
  player(6);
  mount(5);
  mount(6);
  game.story.onActorOut(6);
  game.story.onClientMinisize(false);
  game.world.run(200);
  expect([(game.story.getActorById(5) as PlayerRole).mount?.resourceId, statusLogic.hasStatus(6, StatusType.mounted)]).toEqual([3, false]);
});

// The four messages build on each other, as array elements are evaluated from left to right.
// Taking away mounted while carried holds is put off: the mount goes when carried ends, without a
// further message about it.
test('who gets off while he is carried keeps his mount until he is set down', () => {
  const statusLogic = (Logics.statusLogic = new StatusLogic());
  Object.assign((Game as unknown as { jsons: object }).jsons, { skinunreal: { 101: { id: 101, rid3d: 3 } } });
  player(5);
  const has = (id: number, ...infos: number[][]): boolean => {
    statusLogic.onStatusAction({ id, roleId: 5, infos });
    game.world.run(200);
    return Boolean((game.story.getActorById(5) as PlayerRole).mount);
  };
  expect([
    has(StatusAct.add, [StatusType.mounted, 10_100]),
    has(StatusAct.add, [StatusType.carried]),
    has(StatusAct.remove, [StatusType.mounted]),
    has(StatusAct.remove, [StatusType.carried]),
  ]).toEqual([true, true, true, false]);
});

test('a role hidden by a setting comes back in what he wears by then', () => {
  player(5);
  game.story.hideManager(true);
  const role = game.story.getActorById(5) as PlayerRole;
  expect(role.realVisible).toBe(false);
  // News still reaches a hidden role, so nothing outdated shows when the setting is lifted.
  player(5, 12, 10, 'Đổi tên');
  game.story.hideManager(false);
  expect([role.realVisible, role.actor2dName?.actorName]).toEqual([true, 'Đổi tên']);
});

// 5 is the stranger; 6 is in friendsInfo, 7 is the one isMate accepts, and 8 has idgang 3, the own
// guild's id. The second argument false spares those three; without it, as in the last call, they
// are hidden as well.
test('where strangers alone are hidden, friends, guildmates and who goes with the player stay', () => {
  for (const id of [5, 6, 7, 8]) player(id);
  const seen = (): boolean[] => [5, 6, 7, 8].map((id) => (game.story.getActorById(id) as PlayerRole).realVisible);
  Object.assign(Logics.commonLogic, { friendsInfo: { 6: {} }, myxianmengInfo: { id: 3 } });
  (game.story.getActorById(8) as PlayerRole).idgang = 3;
  setLogic('teamLogic', { isMate: (id: number) => id === 7 });
  game.story.hideManager(true, false);
  expect(seen()).toEqual([false, true, true, true]);
  Object.assign(Logics.commonLogic, { friendsInfo: { 5: {} } });
  // Calls the prototype's dispatch directly, so a dispatch set on Common.evtMgr itself would be
  // passed by. The event makes 5 visible without another call of hideManager.
  EventManager.prototype.dispatch.call(Common.evtMgr, ModuleEvent.friendsUpdate, 5);
  expect(seen()).toEqual([true, true, true, true]);
  game.story.hideManager(true);
  expect(seen()).toEqual([false, false, false, false]);
});

// Row 30 has param1 420. On map 1104 the plate shows no such number, on the wilderness map it
// reads 420.
test('a boss of the wilderness has its number over its name; a simulated monster carries the buff its row names', () => {
  beast(70, 30);
  expect(game.story.getActorById(70)?.actor2dName).toMatchObject({ _daHuangClip: null });
  game.enter(MapIdConst.MAPID_ACTIVITY_WILDERNESSBOSSB, 10, 10);
  beast(71, 30);
  expect(game.story.getActorById(71)?.actor2dName).toMatchObject({ _daHuangClip: { value: '420' } });
  // Ids 81 and 82 stand for simulator rows 1 and 2. Row 1 leads to monster 7, which has no
  // effectid, and gives no status; row 2 leads to monster 31, whose effectid a-thanhquang finds
  // buff 901 with effectid thanhquang.
  for (const group of [1, 2]) game.story.onActorIn(new MsgInfoBase().init(80 + group, ActorKind.simulated, group));
  expect(did).toEqual(['status 82 901 9999999999 1']);
});

test('the own realm stands beside the own name from the first map on, and a new one at once', () => {
  const logic = Logics.commonLogic;
  const shown = (): unknown => game.role.actor2dName?.realm;
  logic.realmlevel = 4;
  EventManager.prototype.dispatch.call(Common.evtMgr, ModuleEvent.realmchange, 4);
  expect(shown()).toBe(4);
  // The realm has to come from commonLogic this time, as no second realmchange is sent.
  game.story.creatOwn();
  expect(shown()).toBe(4);
});

// The look drinker with model 2 leads over bloodsuckingbeast row 2 to item 77, called Huyết Thú;
// with the owner's name that gives Huyết Thú của Lan.
test('companions are called after their owner, also when he has another name', () => {
  Object.assign(Logics, { skinLogic: new SkinLogic() });
  game.role.load();
  game.world.run(40);
  Logics.skinLogic.wear('look', 'drinker', { model: 2, skin: 0 });
  Game.player.playerName = 'Lan';
  game.story.updateName('Lan');
  expect([game.role, game.role.bloodKR].map((one) => one!.actor2dName!.actorName)).toEqual(['Lan', 'Huyết Thú của Lan']);
});

// The owner is told once, by onMonsterUpdateOwner. After that, entering a map has to settle by
// itself whether the mark belongs there: ownerInfo names map 1104.
test('the mark of a boss\'s owner stays on the boss\'s map', () => {
  Object.assign(Logics.commonLogic, { ownerInfo: { 1: { mapId: 1104, playerId: OWN_ID } } });
  const isMarked = (): boolean => game.role.actor2dName!.parts.some((part) => part instanceof PlateImage && part.texture.includes('dlgs'));
  // A getter rather than a value, so the flag follows the map that is entered: 128 on 1104, 0
  // elsewhere.
  Object.defineProperty(game.map, 'frontflag', { get: () => (game.map.mapId === 1104 ? 128 : 0) });
  game.story.onMonsterUpdateOwner();
  expect(isMarked()).toBe(true);
  game.enter(MapIdConst.DUNMERE_ONE, 10, 10);
  expect(isMarked()).toBe(false);
  game.enter(1104, 10, 10);
  expect(isMarked()).toBe(true);
});

// 5 comes with guild 7, the own one, and 6 with guild 8, so each option acts on one of them, and
// swapping the options swaps who is seen. A new record with another idgang is enough to judge 6
// again.
test('whom the guild options hide is seen by the guild he comes with', () => {
  const { story } = game;
  const comes = (id: number, idgang: number): void =>
    story.onActorIn(Object.assign(MsgPlayerInfo.instance.init(id, ActorKind.player, 21), { nodeX: 12, nodeY: 10, name: 'Lan', idgang }));
  const seen = (): boolean[] => [5, 6].map((id) => (story.getActorById(id) as PlayerRole).realVisible);
  Object.assign(Logics.commonLogic, { myxianmengInfo: { id: 7, name: 'Thanh Vân' } });
  story.hideOtherXianmeng(true);
  comes(5, 7);
  comes(6, 8);
  expect(seen()).toEqual([true, false]);
  story.hideSameXianmeng(true);
  story.hideOtherXianmeng(false);
  expect(seen()).toEqual([false, true]);
  // He changes sides.
  comes(6, 7);
  expect(seen()).toEqual([false, false]);
});

// Mount, pet, moshen and summoned monster each have a mesh with its own active flag, so hiding the
// role has to reach every one of them.
test('hiding others hides all that belongs to them, and shows it again', () => {
  player(5);
  const role = game.story.getActorById(5) as PlayerRole;
  game.world.run(40);
  role.changeMount(4);
  role.changePet(3);
  role.changeMoshen(6);
  game.world.run(40);
  game.story.createCallMonster(Object.assign(new MsgMonsterInfo().init(80, ActorKind.monster, 7), { nodeX: 12, nodeY: 10 }));
  game.story.getCallMonsterById(80)!.owner = 5;
  const seen = () => [role, role.mount, role.pet, role.moshen, game.story.getCallMonsterById(80)].map((actor) => actor!.mesh.active);
  expect(seen()).toEqual(seen().map(() => true));
  game.story.hideManager(true);
  expect(seen()).toEqual(seen().map(() => false));
  // Changed while hidden: the new mount 5 must come out with the rest, and the pet taken away by 0
  // must not return.
  role.changeMount(5);
  role.changePet(0);
  game.world.run(40);
  game.story.hideManager(false);
  game.world.run(40);
  expect([role.mount!.resourceId, role.pet]).toEqual([5, null]);
  expect([role, role.mount, role.moshen, game.story.getCallMonsterById(80)].map((actor) => actor!.mesh.active)).toEqual([true, true, true, true]);
});

test('the statue of the city stands as long as the one who guards it, also when the player was far away', () => {
  Object.assign(Logics.commonLogic, { factionid: 700_000_012 });
  Object.assign(Logics, { profileLogic: { otherPlayerBaseInfo: { 700_000_012: { szName: 'Lý', prof: 1, fashionType: 0, wingType: 0, godArmType: 0 } } } });
  game.story.onActorIn(Object.assign(new MsgInfoBase().init(112, ActorKind.npc, 57), { nodeX: 12, nodeY: 10, name: 'cạnh tượng' }));
  // Npc 112 brings the statue with him. Its id is not known here, so it is looked for with
  // isStatue. The npc bears the name of npc row 57, not the one in his record.
  const statue = [...game.story.getAllActor().values()].find((actor) => game.story.isStatue(actor))!;
  expect([112, statue.id].map((id) => game.story.getActorById(id)!.actor2dName!.actorName)).toEqual(['Lão Trương', 'S7.Lý']);
  // It is no player whom one could ask or fight, nor one to hide, nor the aim of who aims at nobody.
  game.story.hideManager(true);
  expect([
    game.story.getAllPlayerIdInRange({ column: statue.nodeX, row: statue.nodeY }, 1),
    (statue as PlayerRole).realVisible,
    game.story.getActorById(0),
  ]).toEqual([[], true, undefined]);
  game.map.isCity = () => true;
  // It stands far outside of the view.
  game.walk.checkActorOut();
  expect(statue.destroyed).toBe(false);
  game.map.isCity = () => false;
  game.story.onActorOut(112);
  expect(statue.destroyed).toBe(true);
});

test('loot that only this client knows of still lies there when the player comes back', () => {
  const drop = (id: number, isSimulate: boolean) =>
    game.story.onActorIn(Object.assign(MsgItemInfo.instance, { id, type: ActorKind.monster, prof: 21, nodeX: 12, nodeY: 10, isSimulate }));
  drop(70, true);
  drop(71, false);
  // Now both pieces are out of view, though they lie on the same node. The simulated one has to be
  // kept, because no server would tell of it again.
  Common.mapCamera.inViewportPoint = () => false;
  game.walk.checkActorOut();
  expect([game.story.hasActor(70), game.story.hasActor(71)]).toEqual([true, false]);
});

// owner is 5 in both records, so the answer hangs on ownerlist: an empty one leaves the loot to
// others, one with OWN_ID in it makes it his.
test('loot belongs to everybody who is named with it', () => {
  setLogic('dropitemlogic', { onSpoils() {} });
  const isHis = [[], [5, OWN_ID]].map((ownerlist, i) => {
    game.story.onActorIn(Object.assign(MsgItemInfo.instance, { id: 80 + i, type: ActorKind.monster, prof: 21, nodeX: 12, nodeY: 10, owner: 5, ownerlist }));
    return game.story.getAllMapItem().get(80 + i)!.isSelfItem;
  });
  expect(isHis).toEqual([false, true]);
});

test('whom the server tells of once is seen whenever the picture comes to him, until he is said to have left', () => {
  const { story, walk } = game;
  const { mapCamera } = Common;
  const look = (isThere: boolean): boolean[] => {
    mapCamera.inViewportPoint = mapCamera.inViewportNode = () => isThere;
    walk.checkActorOut();
    return [5, 6].map((id) => story.hasActor(id));
  };
  // Nobody is in view from the start, so the one telling of 5 and 6 has to last until the picture
  // comes to them.
  look(false);
  player(5);
  beast(6);
  expect([look(false), look(true), look(false)]).toEqual([[false, false], [true, true], [false, false]]);
  // No sweep is run here: the step to column 14, the one column in view, brings 5 by itself, while
  // 6 at column 13 stays away.
  mapCamera.inViewportNode = (column) => column === 14;
  story.keepStep(5, 14, 10);
  expect([story.hasActor(5), story.hasActor(6)]).toEqual([true, false]);
  // 6 has no figure to remove when he is said to leave, but he must be forgotten, or the next
  // sweep in view would bring him back.
  story.onActorOut(6);
  expect(look(true)).toEqual([true, false]);

  // His statuses were told while he was away: his figure has them, whatever brings him back.
  const shown: number[] = [];
  Logics.statusLogic.onActorShown = (id) => void shown.push(id);
  look(false);
  look(true);
  look(false);
  mapCamera.inViewportNode = () => true;
  // The first call makes the figure again, the second finds it there and adds nothing. With the
  // one that look(true) made before, that gives [5, 5].
  player(5);
  player(5);
  expect(shown).toEqual([5, 5]);

  // Where the server tells again by itself, nobody is remembered: it may not say who has left.
  beast(6);
  look(false);
  // 6 is told of a second time while out of view. After that the sweep alone brings back neither
  // him nor 5.
  beast(6);
  expect(look(true)).toEqual([false, false]);
});

// From the player at 10, 10 it is about 5.1 nodes to 61, 2 to 62 and 19 to 63. So 62 speaks first,
// then 61, and 63 stands beyond the 10 nodes within which people greet.
test('people greet whoever comes by and can read it, the nearest first and one at a time', () => {
  for (const [id, nodeX, nodeY] of [
    [61, 11, 15],
    [62, 12, 10],
    [63, 29, 10],
  ])
    game.story.onActorIn(Object.assign(new MsgInfoBase().init(id, ActorKind.npc, 57), { nodeX, nodeY }));
  const speakers = () => {
    greet();
    return [61, 62, 63].filter((id) => game.story.getActorById(id)!.actor2dName!.isSpeaking);
  };
  // An icon area over the whole screen leaves no place where words could be read. mainScreenLogic
  // holds this same array, so the pop below frees the screen without another assignment.
  const icons = [{ x: 0, y: 0, width: 1920, height: 1080 }];
  Object.assign(Logics.mainScreenLogic, { iconAreas: icons });
  expect(speakers()).toEqual([]);
  icons.pop();
  // Nobody speaks in the midst of a scene.
  Object.assign(Logics.situationsLogic, { isInSituation: true });
  expect(speakers()).toEqual([]);
  Object.assign(Logics.situationsLogic, { isInSituation: false });
  // The second call comes while 62 still speaks, so 61 has to wait until the words have run out.
  expect([speakers(), speakers()]).toEqual([[62], [62]]);
  game.world.run(5200);
  expect(speakers()).toEqual([61]);
  // Whoever walks on does not see half of it at the edge, and hears it when he comes back.
  const seen = vi.spyOn(Common.mapCamera, 'projectToScreen').mockReturnValue({ x: 30, y: 500 });
  // Centred on x 30, the box of words reaches over the left edge, so greet ends them. That also
  // wipes the time at which 61 spoke, which is why he may speak again once the picture is back.
  expect(speakers()).toEqual([]);
  seen.mockRestore();
  expect(speakers()).toEqual([61]);
  game.world.run(5200);
  expect(speakers()).toEqual([]);
});

test('a monster that only this client knows tells once that it has died', () => {
  beast(50);
  const wolf = game.story.getActorById(50) as NpcMonster;
  const died: number[] = [];
  wolf.dieToCall = (id) => died.push(id);
  // Life falls to 0, goes below it, rises to 20 and falls to 0 again; the first 0 is the one
  // reported.
  for (const life of [100, 40, 0, -5, 20, 0]) wolf.life = life;
  expect(died).toEqual([50]);
});

test('a change of map leaves only the own role', () => {
  player(5);
  beast(50);
  beast(51, 21);
  game.story.createCallMonster(Object.assign(new MsgMonsterInfo().init(80, ActorKind.monster, 7), { nodeX: 12, nodeY: 10 }));
  const { story } = game;
  // Type 21 counts as loot, so there is one monster, 50, and one map item, 51. The summoned 80 is
  // kept apart: getCallMonsterById finds it, hasActor does not, and clearing the map has to reach
  // it as well.
  expect([story.actorCount, story.getAllMonsterInMap().size, story.getAllMapItem().size, !!story.getCallMonsterById(80), story.hasActor(80)]).toEqual([
    5,
    1,
    1,
    true,
    false,
  ]);
  story.removeAllActors();
  expect([
    story.actorCount,
    [...story.getAllActor().keys()],
    story.getAllMonsterInMap().size,
    story.getAllMapItem().size,
    story.getCallMonsterById(80),
  ]).toEqual([1, [OWN_ID], 0, 0, undefined]);
});

test('in a crowd one sees no companions but those of the own role; else those of others are named while their owner is chosen', () => {
  const { story } = game;
  player(5);
  const role = story.getActorById(5) as PlayerRole;
  game.world.run(40);
  const own = story.player!;
  for (const one of [role, own]) {
    one.changeGodAnm(3, 'P', 'Cáo');
    one.changePet(3);
  }
  game.world.run(40);
  const seen = () => [role.godAnim, role.pet, own.godAnim, own.pet].map((actor) => actor!.mesh.active);
  expect(seen()).toEqual([true, true, true, true]);
  const names = (): number => {
    game.world.run(2);
    return Common.world.overlay.count;
  };
  const before = names();
  // Though the role has two companions, choosing him adds just one name to the overlay, and
  // letting go takes it away.
  role.selected(1);
  expect(names()).toBe(before + 1);
  role.selected(0);
  expect(names()).toBe(before);
  // So many more players make 5 lose sight of the companions he already had, while the own role
  // keeps his.
  for (let id = 100; id < 100 + StoryEnum.Crowd; id++) player(id);
  game.world.run(40);
  expect(seen()).toEqual([false, false, true, true]);
  // One who comes later has his hidden as well.
  const late = story.getActorById(110) as PlayerRole;
  // Id 110 is among the players just added as long as Crowd is over 10.
  late.changePet(3);
  late.updateActor();
  expect(late.pet!.mesh.active).toBe(false);
  for (let id = 100; id < 100 + StoryEnum.Crowd; id++) story.onActorOut(id);
  game.world.run(40);
  expect(seen()).toEqual([true, true, true, true]);
});

// Step 12 of type 1 gets 1201 from magicweaponbasetype row 10, as row 13 is not reached yet. Type
// 5 gets 105 from its own row in magicweapontype, whatever the step. fabaoType serves as the
// actor's id too.
test('the first treasure of others is another at each step, a further one stays what it is', () => {
  for (const fabaoType of [1, 5]) {
    game.story.onActorIn(
      Object.assign(MsgPlayerInfo.instance.init(fabaoType, ActorKind.player, 21), {
        nodeX: 12,
        nodeY: 10,
        name: 'P',
        life: 50,
        maxLife: 80,
        fabaoType,
        fabaoStep: 12,
      }),
    );
  }
  game.world.run(40);
  expect([1, 5].map((id) => (game.story.getActorById(id) as PlayerRole).demonsoul!.resourceId)).toEqual([1201, 105]);
});

test('what a role has summoned follows him, and stays until he leaves', () => {
  player(5);
  game.story.createCallMonster(Object.assign(new MsgMonsterInfo().init(80, ActorKind.monster, 7), { nodeX: 12, nodeY: 10 }));
  const called = game.story.getCallMonsterById(80)!;
  called.owner = 5;
  game.story.getActorById(5)!.nodeX = 25;
  // Takes the owner's id, not that of the summoned one, so owner must be set before; the role's
  // new place at column 25 sets the monster off.
  game.story.changeAllCallerPos(5);
  expect(called.moving).toBe(true);
  // Leaving is told of 80 itself, yet it stays; it goes with its owner.
  game.story.onActorOut(80);
  expect(game.story.getCallMonsterById(80)).toBeDefined();
  game.story.onActorOut(5);
  expect(game.story.getCallMonsterById(80)).toBeUndefined();
});

// Type 997 has no row in monstertype; the name comes from arenaPlayerInfo. With all three looks at
// 0 the figure is still made, and turned to 180.
test('an arena opponent who wears nothing special still wears something', () => {
  Logics.commonLogic.arenaPlayerInfo = { name: 'Đối thủ', fashionType: 0, godArmsType: 0, wingType: 0 } as never;
  beast(60, 997, { life: 10, maxLife: 10 });
  expect(game.story.getActorById(60)).toMatchObject({ rotationY: 180, actor2dName: { actorName: 'Đối thủ' } });
});

test('the stone of a fallen boss names it, and counts to his return', () => {
  const counts = vi.spyOn(MonsterName.prototype, 'showTime').mockReturnValue();
  // Row 9 is the stone, and playerID 8 leads to the fallen boss: row 8, Ma Tôn with level 300. The
  // same 8 goes to showTime, stubbed beforehand so that no countdown runs.
  beast(70, 9, { playerID: 8 });
  expect(counts.mock.calls).toEqual([[8]]);
  counts.mockRestore();
  expect(game.story.getActorById(70)!.actor2dName!.actorName).toMatch(/^Ma Tôn·300/);
});

test('a click does what suits the one clicked', () => {
  player(5);
  for (const [id, type] of [[50, 7], [51, 34_704], [52, 9]]) beast(id, type);
  const click = (id: number) => {
    did.length = 0;
    game.story.onActorClick(game.story.getActorById(id)!);
    return did.join(', ');
  };
  // A player is aimed at, an ordinary monster is also fought, type 34_704 is just aimed at, and
  // the own role and the stone cause nothing.
  expect([5, OWN_ID, 50, 51, 52].map(click)).toEqual(['target', '', 'target, fight', 'target', '']);
  game.enter(MapIdConst.DUNMERE_ONE, 10, 10);
  beast(50);
  expect(click(50)).toBe('');
  expect([Common.playerID, Game.player.id]).toEqual([OWN_ID, OWN_ID]);
});
