// The people's motion for lords who fight only, with longer arms and shorter legs.
import type { BodyMotion, PackedClip } from './bake';
import { add, mul, sub, type Vector } from './math';
import type { Mesh } from './mesh';
import { mainOf } from './kit';
import { peopleMotion } from './peopleClips';
import { jointsOf, type Sex } from './peopleSkeleton';
import type { JointRow } from './rig';

const HIPS = 0.93;
const FIGHT = ['stand', 'run', 'hurt', 'die', 'magic0', 'magic2', 'magic3'];

interface Build {
  /** How much further out arms and legs sit. */
  wide?: readonly [arms: number, legs: number];
  /** How long arms and legs are, in parts of people's. */
  long?: number;
  legs?: number;
}
/** Bodies are drawn on the joints `drawn`, with legs like people's; then `squat` brings them down on their own. */
export interface GiantMotion extends BodyMotion {
  drawn: readonly JointRow[];
  /** How long the legs are, in parts of people's. */
  legs: number;
}

export function giantMotion(sex: Sex, { wide = [0, 0], long = 1, legs = 1 }: Build = {}): GiantMotion {
  const motion = peopleMotion(sex, 'firm');
  const people = jointsOf(sex);
  const placeOf = (name: string): Vector => people.find(([joint]) => joint === name)![2];
  const drawn = people.map(([name, parent, at]): JointRow => {
    const side = /^(right|r_)/.test(name) ? -1 : 1;
    const start = placeOf(side > 0 ? 'l_arm' : 'r_arm');
    if (/_(arm|fore|hand|sleeve|arms1)$/.test(name)) return [name, parent, add(add(start, mul(sub(at, start), long)), [side * wide[0], 0, 0])];
    return [name, parent, /^[lr]_(leg|shin|foot)$/.test(name) ? add(at, [side * wide[1], 0, 0]) : at];
  });
  const hips = drawn.findIndex(([name]) => name === 'hips');
  const shortened = (clip: PackedClip): PackedClip => ({
    ...clip,
    speed: clip.speed && clip.speed * legs,
    moves: new Map([...clip.moves].map(([joint, moves]) => [joint, joint === hips ? moves.map((x) => x * legs) : moves])),
  });
  const clips = FIGHT.map((name) => motion.clips.find((clip) => clip.name === name)!).map((clip) => (legs === 1 ? clip : shortened(clip)));
  return {
    rest: { ...motion.rest, moves: motion.rest.moves.map((move) => mul(move, legs)) },
    turns: motion.turns,
    drawn,
    legs,
    joints: drawn.map(([name, parent, at]): JointRow => [name, parent, lowered(at, name, legs)]),
    skinned: drawn.length,
    // Monsters are called: they come up from a crouch with their strongest gesture.
    clips: [...clips, { ...clips.find(({ name }) => name === 'magic2')!, name: 'appear' }],
  };
}

function lowered([x, y, z]: Vector, joint: string, legs: number): Vector {
  if (joint === 'root') return [x, y, z];
  return [x, /_(leg|shin|foot)$|^s_/.test(joint) ? y * legs : y - HIPS * (1 - legs), z];
}
/** Brings a body drawn on long legs down to short ones. */
export function squat(mesh: Mesh, { legs }: GiantMotion): void {
  mesh.points = mesh.points.map((at, i) => lowered(at, mainOf(mesh.carriers[i]), legs));
}
