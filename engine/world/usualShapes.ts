import { BufferGeometry, DataTexture, DoubleSide, Float32BufferAttribute, FrontSide, Group, SkinnedMesh, Uint8BufferAttribute, type Object3D } from 'three';
import { ActorMaterial } from './ActorMaterial';
import { GroundTile, groundGeometry } from './GroundTile';

/** What every map shows, a piece of ground and figures: for the graphics card to get ready before there is a map. */
export function usualShapes(): Object3D {
  const ground = new GroundTile(groundGeometry());
  ground.image = new DataTexture(new Uint8Array(4), 1, 1);
  const body = new BufferGeometry();
  body.setAttribute('position', new Float32BufferAttribute(9, 3));
  body.setAttribute('color', new Uint8BufferAttribute(12, 4, true));
  body.setAttribute('skinIndex', new Uint8BufferAttribute(12, 4));
  body.setAttribute('skinWeight', new Uint8BufferAttribute(12, 4, true));
  return new Group().add(ground, ...[FrontSide, DoubleSide].map((side) => new SkinnedMesh(body, new ActorMaterial({ side }))));
}
