import { afterEach, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import type { Actor } from '#game/actors/Actor';
import { MapItem } from '#game/actors/MapItem';
import type { MoveActor } from '#game/actors/MoveActor';
import { NpcMonster } from '#game/actors/NpcMonster';
import { NPCNormal } from '#game/actors/NPCNormal';
import { TestWorld } from '#game/actors/testWorld';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { MonsterSort } from '#game/story/MonsterSort';
import { MapPointer } from './MapPointer';

let t: TestWorld;
// `stage` is shared by whatever imports it, so the finger mode must not outlast the test.
afterEach(() => {
  stage.onMobile = false;
  t.close();
});

test('a finger means the nearest one within its reach: people, spoils and foes, but not the foe whom he fights already', () => {
  stage.onMobile = true;
  // Filled only after the world is made; `getAllActor` hands out this same map, so later entries
  // are found.
  const actors = new Map<number, MoveActor>();
  const onActorClick = vi.fn<(actor: Actor) => void>();
  const onMapClick = vi.fn();
  const battleLogic = { targetEnemy: null as Actor | null };
  const mainScreenLogic = { stoodAt: () => false };
  const tombstone = 9;
  t = new TestWorld(
    { monstertype: { [tombstone]: { id: tombstone, sort: MonsterSort.tombstone } } },
    { battleLogic, mainScreenLogic, storyLogic: { player: null, getAllActor: () => actors, onActorClick }, mapLogic: { onMapClick } },
  );
  // Must stand before the pointer is made, since the constructor hangs its listeners on this
  // sprite.
  Game.mapSprite = new Sprite();
  new MapPointer();
  // Ids 1, 2 and 3 stand at x = 0, 4 and 8: a person, spoils and a foe.
  [NPCNormal, MapItem, NpcMonster].forEach((kind, i) => {
    const actor = new kind();
    Object.assign(actor, { id: i + 1, resourceId: 3, mouseEnabled: true });
    actor.load();
    Common.scene3D.addChild(actor.mesh);
    actor.position = { x: 4 * i, y: 0, z: 0 } as never;
    actors.set(actor.id, actor);
  });
  t.run(20);
  // Takes a scene x and projects it, so that the presses follow the camera and not fixed pixels.
  const tap = (x: number): void => {
    const { x: stageX, y: stageY } = Common.mapCamera.projectToScreen({ x, y: 0.3, z: 0 });
    Game.mapSprite.event(Events.click, { stageX, stageY });
  };
  // Each a little beside, then open ground.
  for (const x of [-0.6, 4.4, 7.5, 11]) tap(x);
  expect([onActorClick.mock.calls.map(([actor]) => actor.id), onMapClick.mock.calls.length]).toEqual([[1, 2, 3], 1]);
  battleLogic.targetEnemy = actors.get(3)!;
  // At 7.5 the press is only near the foe, and the current target is left out of the wide reach,
  // so it goes to the ground. At 8 it hits him directly, which still counts.
  for (const x of [7.5, 8]) tap(x);
  expect([onActorClick.mock.calls.length, onMapClick.mock.calls.length]).toEqual([4, 2]);
  // What a fallen boss leaves lies at his stone, which does nothing.
  actors.get(3)!.typeId = tombstone;
  // The stone now covers the press while the spoils at x = 4 are near it. As a bystander it is
  // tried only after the wide search, so id 2 wins.
  actors.get(3)!.position = { x: 4.2, y: 0, z: 0 } as never;
  tap(4.2);
  expect(onActorClick.mock.lastCall?.[0].id).toBe(2);
  // A mouse marks whom it points at, until it leaves the map.
  vi.spyOn(Common.world.picker, 'pick').mockReturnValue(actors.get(1)!);
  // Moving asks `picker.pick` even in finger mode, hence the spy.
  const marked = [Events.mouseMove, Events.mouseOut].map((event) => {
    Game.mapSprite.event(event, { stageX: 0, stageY: 0 });
    return actors.get(1)!.isPointedAt;
  });
  expect(marked).toEqual([true, false]);
  // An icon has stood there until a moment ago: who presses on means it yet, until he rests.
  mainScreenLogic.stoodAt = () => true;
  tap(11);
  mainScreenLogic.stoodAt = () => false;
  // Each refused press renews the 500 ms: the second comes 600 ms after the first late one, but
  // only 300 ms after the last.
  for (const ms of [300, 300]) {
    frames.step(ms);
    tap(11);
  }
  expect(onMapClick).toHaveBeenCalledTimes(2);
  frames.step(600);
  tap(11);
  expect(onMapClick).toHaveBeenCalledTimes(3);
});
