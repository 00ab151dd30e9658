import { afterEach, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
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
import { MapPointer } from './MapPointer';

let t: TestWorld;
afterEach(() => {
  stage.onMobile = false;
  t.close();
});

test('a finger means the nearest one within its reach: people, spoils and foes', () => {
  stage.onMobile = true;
  const actors = new Map<number, MoveActor>();
  const onActorClick = vi.fn<(actor: Actor) => void>();
  const onMapClick = vi.fn();
  let hasIcon = false;
  const mainScreenLogic = { stoodAt: () => hasIcon };
  t = new TestWorld({}, { storyLogic: { player: null, getAllActor: () => actors, onActorClick }, mapLogic: { onMapClick }, mainScreenLogic });
  Game.mapSprite = new Sprite();
  new MapPointer();
  [NPCNormal, MapItem, NpcMonster].forEach((kind, i) => {
    const actor = new kind();
    Object.assign(actor, { id: i + 1, resourceId: 3, mouseEnabled: true });
    actor.load();
    Common.scene3D.addChild(actor.mesh);
    actor.position = { x: 4 * i, y: 0, z: 0 } as never;
    actors.set(actor.id, actor);
  });
  t.run(20);
  // Each a little beside, then open ground; then where an icon has stood until a moment ago.
  for (const x of [-0.6, 4.4, 7.5, 11, 11]) {
    const { x: stageX, y: stageY } = Common.mapCamera.projectToScreen({ x, y: 0.3, z: 0 });
    Game.mapSprite.event(Events.click, { stageX, stageY });
    hasIcon = x === 11;
  }
  expect([onActorClick.mock.calls.map(([actor]) => actor.id), onMapClick.mock.calls.length]).toEqual([[1, 2, 3], 1]);
});
