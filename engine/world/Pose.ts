import type { Object3D } from 'three';
import type { Clip } from './Clip';
import { Node3D } from './Node3D';

const kinds = ['quaternion', 'position', 'scale'] as const;

/** What a clip does to one joint: numbers for each of its moments, the same for all figures that play it. */
export interface Channel {
  joint: Object3D;
  kind: (typeof kinds)[number];
  times: ArrayLike<number>;
  values: ArrayLike<number>;
}

/** Turn, place and size of a joint. */
const NUMBERS = 10;

/**
 * The joints of one figure, moved by the numbers of its clips. Their moments lie so close together that the straight way
 * from one to the next is the right one.
 */
export class Pose {
  private readonly byName = new Map<string, Object3D>();
  /** Those that any clip has moved so far, and how they were made. */
  private readonly joints: Object3D[] = [];
  private readonly rest: number[] = [];
  /** The pose that the figure comes from, while it goes over to another clip. */
  private readonly from: number[] = [];
  private isUnderway = false;

  constructor(root: Object3D) {
    this.find(root);
  }

  /** What hangs on a joint has joints of its own. */
  private find(node: Object3D): void {
    if (!this.byName.has(node.name)) this.byName.set(node.name, node);
    for (const child of node.children) if (!(child instanceof Node3D)) this.find(child);
  }

  /** What a clip does to this figure. Joints that it lacks are left out. */
  channelsOf({ tracks }: Clip): Channel[] {
    return tracks.flatMap(({ name, times, values }) => {
      const dot = name.lastIndexOf('.');
      const joint = this.byName.get(name.slice(0, dot));
      const kind = kinds.find((each) => each === name.slice(dot + 1));
      if (!joint || !kind) return [];
      if (!this.joints.includes(joint)) {
        // Nobody reads a joint's turn as angles, which would be worked out at each step.
        joint.quaternion._onChange(() => {});
        read(joint, this.rest, this.joints.push(joint) - 1);
      }
      return { joint, kind, times, values };
    });
  }

  /** From here on the figure goes over to another clip. */
  leave(): void {
    this.joints.forEach((joint, i) => read(joint, this.from, i));
    this.isUnderway = true;
  }

  /** The pose of a moment. `share` is how much of the way from the clip before has been gone. */
  take(channels: readonly Channel[], time: number, share: number): void {
    const { joints, rest, from, isUnderway } = this;
    // What the new clip leaves alone returns to rest.
    if (isUnderway) for (let i = 0; i < joints.length; i++) put(joints[i], rest, i);
    let times: ArrayLike<number> | null = null;
    let key = 0;
    let part = 0;
    for (let i = 0; i < channels.length; i++) {
      const channel = channels[i];
      if (channel.times !== times) {
        times = channel.times;
        const last = times.length - 1;
        for (key = 0; key < last && times[key + 1] <= time; ) key++;
        part = key < last ? Math.max(0, (time - times[key]) / (times[key + 1] - times[key])) : 0;
      }
      const { joint, kind, values } = channel;
      if (kind === 'quaternion') {
        turn(joint, values, key * 4, values, part ? key * 4 + 4 : key * 4, part);
        continue;
      }
      const a = key * 3;
      const b = part ? a + 3 : a;
      joint[kind].set(
        values[a] + (values[b] - values[a]) * part,
        values[a + 1] + (values[b + 1] - values[a + 1]) * part,
        values[a + 2] + (values[b + 2] - values[a + 2]) * part,
      );
    }
    if (!isUnderway) return;
    this.isUnderway = share < 1;
    if (this.isUnderway) for (let i = 0; i < joints.length; i++) goOn(joints[i], from, i, share);
  }
}

function read({ quaternion, position, scale }: Object3D, to: number[], place: number): void {
  quaternion.toArray(to, place * NUMBERS);
  position.toArray(to, place * NUMBERS + 4);
  scale.toArray(to, place * NUMBERS + 7);
}

function put({ quaternion, position, scale }: Object3D, numbers: readonly number[], place: number): void {
  const at = place * NUMBERS;
  quaternion.set(numbers[at], numbers[at + 1], numbers[at + 2], numbers[at + 3]);
  position.set(numbers[at + 4], numbers[at + 5], numbers[at + 6]);
  scale.set(numbers[at + 7], numbers[at + 8], numbers[at + 9]);
}

/** From a former pose so far towards the one that the joint has. */
function goOn(joint: Object3D, from: readonly number[], place: number, share: number): void {
  const at = place * NUMBERS;
  const { quaternion, position, scale } = joint;
  now[0] = quaternion.x;
  now[1] = quaternion.y;
  now[2] = quaternion.z;
  now[3] = quaternion.w;
  turn(joint, from, at, now, 0, share);
  position.set(
    from[at + 4] + (position.x - from[at + 4]) * share,
    from[at + 5] + (position.y - from[at + 5]) * share,
    from[at + 6] + (position.z - from[at + 6]) * share,
  );
  scale.set(from[at + 7] + (scale.x - from[at + 7]) * share, from[at + 8] + (scale.y - from[at + 8]) * share, from[at + 9] + (scale.z - from[at + 9]) * share);
}
const now = [0, 0, 0, 1];

/** Turns a joint by so much of the shorter way from one turn to another. */
function turn(joint: Object3D, from: ArrayLike<number>, a: number, to: ArrayLike<number>, b: number, part: number): void {
  const near = from[a] * to[b] + from[a + 1] * to[b + 1] + from[a + 2] * to[b + 2] + from[a + 3] * to[b + 3] < 0 ? -part : part;
  const x = from[a] * (1 - part) + to[b] * near;
  const y = from[a + 1] * (1 - part) + to[b + 1] * near;
  const z = from[a + 2] * (1 - part) + to[b + 2] * near;
  const w = from[a + 3] * (1 - part) + to[b + 3] * near;
  const size = 1 / Math.sqrt(x * x + y * y + z * z + w * w);
  joint.quaternion.set(x * size, y * size, z * size, w * size);
}
