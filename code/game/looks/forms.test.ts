/*
 * Feeds status packets to the real status and body-change logics and checks which model a role
 * ends up showing. Each test starts from a fresh world with small tables, so a model number tells
 * which form won. A status is first stored by `onStatusAction`; then either `onStatusChanged`
 * announces it or `dress` applies it to a role directly.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { PlayerRole } from '#game/actors/PlayerRole';
import { TestWorld } from '#game/actors/testWorld';
import { Common } from '#game/Common';
import { workOut } from '#game/data/Followed';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { StatusAct } from '#game/net/WorldRecords';
import { StatusLogic } from '#game/status/StatusLogic';
import { StatusType } from '#game/status/StatusType';
import { ChangeBodyLogic } from './ChangeBodyLogic';
import { coreOf } from './spirits';

const [SNAKE, SPIRIT, OTHER_SPIRIT] = [317, 781, 782];
const figure = (rid: number) => ({ id: rid, name: `${rid}`, level: 1, rid, sort: 1 });
/**
 * The model expected once no form is left.
 */
const BARE = 10_000;

let world: TestWorld;
beforeEach(() => {
  // Spirit forms look up row 10 x core + 1, while a task's status names its row by value, here
  // 8001. Either row leads through `shape` to a monster whose `rid` is the model, so 8001 gives
  // 33.
  world = new TestWorld({
    makeovertype: { [10 * coreOf(SPIRIT) + 1]: { shape: 31 }, [10 * coreOf(OTHER_SPIRIT) + 1]: { shape: 32 }, 8001: { shape: 33 } },
    monstertype: { 31: figure(31), 32: figure(32), 33: figure(33) },
  }, { changeBodyLogic: new ChangeBodyLogic(), statusLogic: new StatusLogic() });
  Object.assign(Game, { player: { id: 9 } });
});
afterEach(() => world.close());

function inView(id: number): PlayerRole {
  const role = Common.actorManager.requestPlayerRole(1, 0);
  role.id = id;
  role.load();
  return role;
}

test.each([['his own', 9], ["another player's", 70]])('%s role shows the highest form that it has; when that ends, the next one comes back', (_, id) => {
  const role = inView(id);
  Object.assign(Logics.storyLogic, { getActorById: (asked: number) => (asked === id ? role : undefined) });
  const { changeBodyLogic, statusLogic } = Logics;
  // A null value takes the status away. The status is stored before the change is told, and the
  // model is read last.
  const set = (type: number, value: number | null): unknown => {
    statusLogic.onStatusAction({ id: value === null ? StatusAct.remove : StatusAct.add, roleId: id, infos: [[type, value ?? 0, 0, 1, 1, 0]] });
    changeBodyLogic.onStatusChanged({ roleID: id, changedIDs: [type] });
    return role.getResourceId;
  };
  // The calls run from left to right and build on each other: orders 1, 3 and 4 each outrank the
  // one before.
  expect([set(OTHER_SPIRIT, 1), set(StatusType.madeOver, 8001), set(SNAKE, 1)]).toEqual([32, 33, 80350]);
  // Ending the task's form changes nothing while the snake, of order 4, still shows; ending the
  // snake uncovers the spirit.
  expect([set(StatusType.madeOver, null), set(SNAKE, null), changeBodyLogic.hasyuanshenBuff(id)]).toEqual([80350, 32, OTHER_SPIRIT]);
  expect([set(OTHER_SPIRIT, null), role.makeOvered, changeBodyLogic.hasyuanshenBuff(id)]).toEqual([BARE, false, -1]);
});

test('what asks whether the player is a spirit hears when he is one, and when he is himself again', () => {
  Object.assign(Logics.storyLogic, { getActorById: () => null });
  const heard = { dataChanged: vi.fn() };
  const { changeBodyLogic, statusLogic } = Logics;
  const asked = [StatusAct.add, StatusAct.remove].map((id) => {
    const before = workOut(heard, () => changeBodyLogic.hasyuanshenBuff());
    statusLogic.onStatusAction({ id, roleId: 9, infos: [[SPIRIT, 1, 0, 1, 1, 0]] });
    changeBodyLogic.onStatusChanged({ roleID: 9, changedIDs: [SPIRIT] });
    // Calls are counted over both rounds, so 1 and then 2 means one notice per change.
    return [before, heard.dataChanged.mock.calls.length];
  });
  expect(asked).toEqual([[-1, 1], [SPIRIT, 2]]);
});

test('who comes into view has his form at once', () => {
  const role = inView(70);
  // No `onStatusChanged` follows here, so `dress` alone has to find the stored status.
  Logics.statusLogic.onStatusAction({ id: StatusAct.add, roleId: 70, infos: [[SPIRIT, 1, 0, 1, 1, 0]] });
  Logics.changeBodyLogic.dress(role);
  expect(role.getResourceId).toBe(31);
});
