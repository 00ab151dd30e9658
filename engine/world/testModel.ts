import {
  AnimationClip, Bone, BoxGeometry, Float32BufferAttribute, Group, MeshBasicMaterial, Skeleton, SkinnedMesh,
  Uint16BufferAttribute, VectorKeyframeTrack,
} from 'three';
import { Model } from './Model';

/**
 * A box for tests, 1.7 high, with joints and actions of the given names. "root" stands at 0, the others at 1. Each
 * action takes half a second and lifts "head" by 1 meanwhile.
 */
export function testModel(joints: readonly string[] = ['head'], actions: readonly string[] = ['stand', 'jump']): Model {
  const geometry = new BoxGeometry(0.6, 1.7, 0.6).translate(0, 0.85, 0);
  const count = geometry.getAttribute('position').count;
  geometry.setAttribute('skinIndex', new Uint16BufferAttribute(new Uint16Array(count * 4), 4));
  geometry.setAttribute('skinWeight', new Float32BufferAttribute(Array.from({ length: count * 4 }, (_, i) => (i % 4 ? 0 : 1)), 4));
  const bones = joints.map((name) => {
    const bone = new Bone();
    bone.name = name;
    bone.position.y = name === 'root' ? 0 : 1;
    return bone;
  });
  const body = new SkinnedMesh(geometry, new MeshBasicMaterial());
  if (bones.length) body.add(...bones);
  body.bind(new Skeleton(bones));
  const clips = actions.map((name) => {
    const track = joints.includes('head')
      ? new VectorKeyframeTrack('head.position', [0, 0.5], [0, 1, 0, 0, name === 'stand' ? 1 : 2, 0])
      : new VectorKeyframeTrack(`${joints[0]}.scale`, [0, 0.5], [1, 1, 1, 1, 1, 1]);
    const clip = new AnimationClip(name, 0.5, [track]);
    clip.userData = { loop: name === 'stand' || name === 'run' };
    return clip;
  });
  return new Model(new Group().add(body), clips);
}
