import { afterEach, beforeEach, expect, test } from 'vitest';
import type { PlayerRole } from '#game/actors/PlayerRole';
import { TestMap } from '#game/map/testMap';
import { MsgMonsterInfo } from '#game/net/MsgMonsterInfo';
import { MsgPlayerInfo } from '#game/net/MsgPlayerInfo';
import { ActorKind } from '#game/net/WorldRecords';
import { WorldEvent } from '#game/WorldEvent';
import { Logics } from '#game/Logics';
import { clickActor } from './actorClick';
import { MonsterSort } from './MonsterSort';
import { StoryEnum } from './StoryEnum';

const grid = Array.from({ length: 12 }, () => '.'.repeat(20));
let game: TestMap;
const done: unknown[][] = [];
const note = (what: string) => (...values: unknown[]) => void done.push([what, ...values]);

beforeEach(() => {
  done.length = 0;
  game = new TestMap({ 1104: { grid } }, {
    monstertype: {
      500: { id: 500, rid: 7, name: 'Sói Xám', sort: 1, level: 5 },
      501: { id: 501, rid: 8, name: 'Bia mộ', sort: MonsterSort.tombstone, level: 1 },
    },
  }, {
    battleLogic: { setTargetEnemy: ({ id }: { id: number }) => done.push(['aim', id]) },
    fightersLogic: { addFighter: () => undefined, removeFighter: () => undefined, checkFighter: () => true },
    autoFightLogic: { autoFighting: false, star: note('fight'), stop: () => undefined, setImgState: () => undefined, onMapClick: () => undefined },
  });
  game.enter(1104, 4, 4);
});
afterEach(() => game.close());

function comes(id: number, column: number, row: number, name = `Đạo hữu ${id}`): void {
  const record = MsgPlayerInfo.instance;
  record.init(id, ActorKind.player, 11);
  Object.assign(record, { nodeX: column, nodeY: row, name });
  game.story.onActorIn(record);
}

function monster(id: number, type: number, playerID = 0): void {
  const record = new MsgMonsterInfo();
  record.init(id, ActorKind.monster, type);
  Object.assign(record, { nodeX: 6, nodeY: 6, name: '', playerID, life: 10, maxLife: 10 });
  game.story.onActorIn(record);
}

const nodeOf = (id: number) => {
  const actor = game.story.getActorById(id);
  return actor && [actor.nodeX, actor.nodeY];
};

test('a crowd shows as far as it may; who waits enters as he is by then, and who left does not', () => {
  const { story } = game;
  for (let id = 1; id <= StoryEnum.MaxPlayerCount + 3; id++) comes(id, 5, 5);
  const hidden = [...Array(StoryEnum.MaxPlayerCount + 3).keys()].map((i) => i + 1).filter((id) => story.isHidePlayerRole(id));
  expect(hidden.length).toBeGreaterThanOrEqual(3);
  const [gone, next] = hidden;
  story.onActorOut(gone);
  comes(next, 7, 7, 'Tên mới');
  story.keepStep(next, 8, 7);
  expect([story.hasPlayerRole(gone), story.hasPlayerRole(next), nodeOf(next)]).toEqual([false, true, undefined]);
  story.onActorOut(1);
  expect([nodeOf(next), story.getActorById(next)?.actor2dName?.actorName, story.hasActor(gone)]).toEqual([[8, 7], 'Tên mới', false]);
});

test('nobody new is shown while nobody looks', () => {
  Logics.execute(WorldEvent.onClientMinisize, true);
  comes(21, 5, 5);
  expect(nodeOf(21)).toBeUndefined();
  Logics.execute(WorldEvent.onClientMinisize, false);
  expect(nodeOf(21)).toEqual([5, 5]);
});

test('a role hidden by a setting comes back in what he wears by then', () => {
  const { story } = game;
  comes(21, 5, 5);
  story.hideManager(true);
  const role = story.getActorById(21) as PlayerRole;
  expect(role.realVisible).toBe(false);
  comes(21, 5, 5, 'Đổi tên');
  story.hideManager(false);
  expect([role.realVisible, role.actor2dName?.actorName]).toEqual([true, 'Đổi tên']);
});

test('a click on a monster goes there and fights; a tombstone only tells whose it is', () => {
  monster(31, 500);
  monster(32, 501, 500);
  const { story } = game;
  expect(story.getActorById(32)?.actor2dName?.actorName).toContain('Sói Xám·5');
  clickActor(story.getActorById(32)!);
  expect([done, game.role.moving]).toEqual([[], false]);
  clickActor(story.getActorById(31)!);
  expect([done, game.role.moving]).toEqual([[['aim', 31], ['fight']], true]);
});

test('what a role has summoned follows, and leaves with him', () => {
  const { story } = game;
  comes(21, 5, 5);
  const record = new MsgMonsterInfo();
  record.init(99, ActorKind.monster, 500);
  Object.assign(record, { nodeX: 5, nodeY: 6, name: '' });
  story.createCallMonster(record);
  const called = story.getCallMonsterById(99)!;
  (called as { owner: unknown }).owner = 21;
  const role = story.getActorById(21)!;
  role.nodeX = 18;
  story.changeAllCallerPos(21);
  expect(called.moving).toBe(true);
  const count = story.actorCount;
  story.onActorOut(21);
  expect([story.getCallMonsterById(99), story.actorCount]).toEqual([undefined, count - 2]);
});
