import { BufferGeometry, DataTexture, DoubleSide, Float32BufferAttribute, FrontSide, Group, Mesh, SkinnedMesh, Uint8BufferAttribute, type Object3D } from 'three';
import { ActorMaterial } from './ActorMaterial';
import { EffectModel, type EffectPart } from './EffectModel';
import { GroundTile, groundGeometry } from './GroundTile';
import { live } from './live';

// For the graphics card to translate its programs before it needs them. A program lives as long as something has it.

/** What every map shows: a piece of ground, figures and what they hold. */
export function usualShapes(): Object3D {
  const ground = new GroundTile(groundGeometry());
  ground.image = new DataTexture(new Uint8Array(4), 1, 1);
  const body = new BufferGeometry();
  body.setAttribute('position', new Float32BufferAttribute(9, 3));
  body.setAttribute('color', new Uint8BufferAttribute(12, 4, true));
  body.setAttribute('skinIndex', new Uint8BufferAttribute(12, 4));
  body.setAttribute('skinWeight', new Uint8BufferAttribute(12, 4, true));
  const figures = [FrontSide, DoubleSide].map((side) => new SkinnedMesh(body, new ActorMaterial({ side })));
  return new Group().add(ground, ...figures, new Mesh(body, new ActorMaterial()));
}

/** Every kind of light that effects are made of. */
export function allLights(): Object3D {
  const size = { radius: 1, height: 1 };
  const sparks = (['rise', 'burst', 'swirl'] as const).map((way): EffectPart => ({ kind: 'sparks', way, count: 1, size: 1, ...size }));
  const parts: EffectPart[] = [{ kind: 'ring', radius: 1, flat: true }, { kind: 'glow', ...size }, { kind: 'pillar', ...size }, { kind: 'bolt', ...size }, ...sparks];
  const effect = new EffectModel({ duration: 1, loop: true, color: 0, core: 0, parts }).instantiate();
  live.delete(effect);
  return effect;
}
