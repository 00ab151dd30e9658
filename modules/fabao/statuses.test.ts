/*
 * Checks how statuses change the figure of a role and of its treasure. One role is loaded into a
 * test world, the lookups of statuses and actors are replaced by a set and an id check, and the
 * module is told of each change by hand.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { TestWorld } from '#game/actors/testWorld';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { fabaoModule } from './FabaoModule';

const ROLE = 9;
let world: TestWorld;
beforeAll(() => { world = new TestWorld(); });
afterAll(() => world.close());

test('statuses make a role small, his treasure large or unseen, and link the two', () => {
  const role = Common.actorManager.requestPlayerRole(1, 0);
  role.id = ROLE;
  role.load();
  Common.scene3D.addChild(role.mesh);
  world.run(20);
  role.changeDemonSoul(3, 103);
  const has = new Set<number>();
  Object.assign(Logics.statusLogic, { hasStatus: (_role: number, status: number) => has.has(status) });
  Object.assign(Logics.storyLogic, { getActorById: (id: number) => (id === ROLE ? role : null) });
  Object.assign(Game, { player: { id: 1 } });
  const change = (status: number, isOn: boolean, roleID = ROLE): void => {
    // The set changes first, because the message names only the changed ids and not whether they
    // are on.
    if (isOn) has.add(status);
    else has.delete(status);
    fabaoModule.onStatusChanged({ roleID, changedIDs: [status] });
  };
  // Effects the role already plays are subtracted, so that only the link is counted.
  const own = role.effectPlay.count;
  const looks = () => [role.scale, role.demonsoul?.scale, role.effectPlay.count - own];
  change(695, true);
  change(696, true);
  change(697, true);
  expect(looks()).toEqual([0.5, 3, 1]);
  change(237, true);
  expect(role.demonsoul).toBeNull();
  // The treasure comes back large and linked, since the other three statuses still hold.
  change(237, false);
  expect(looks()).toEqual([0.5, 3, 1]);
  for (const status of [695, 696, 697]) change(status, false);
  expect(looks()).toEqual([1.1, 2, 0]);
  // Whoever stands nowhere in view has no figure that could change.
  change(695, true, 10);
  expect(role.scale).toBe(1.1);
});
