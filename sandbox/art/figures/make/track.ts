// What a pose does over time: a few values that somebody wrote down, and smooth ways between them.
import type { Clip } from './bake';
import { clamp } from './math';
import type { Rig } from './rig';

/** The numbers of a pose, by what they are for. */
export type Values = readonly number[];
type Key = readonly [seconds: number, values: Values];
export type Keys<Channel extends string = string> = Partial<Readonly<Record<Channel, readonly Key[]>>>;

/** What a figure does once. */
export interface Deed<Pose> extends Pick<Clip, 'name' | 'dur' | 'fps' | 'wind' | 'from' | 'home'> {
  keys: Keys<keyof Pose & string>;
}
/** The clips of deeds; `strike` puts a pose on the joints. */
export function clipsOf<Pose extends { [channel in keyof Pose]: Values }>(
  stand: Pose,
  deeds: readonly Deed<Pose>[],
  strike: (rig: Rig, pose: Pose, share: number) => void,
  fps = 16,
): Clip[] {
  return deeds.map(({ keys, ...deed }) => {
    const poseAt = track(stand, deed.dur, keys, deed.home === false);
    return { fps, ...deed, pose: (rig, share, seconds) => strike(rig, poseAt(seconds), share) };
  });
}

/**
 * Every channel leaves and comes home to the pose it starts from in its own time; with `stays` it keeps its last value.
 * Answers the pose at a time.
 */
export function track<Pose extends { [channel in keyof Pose]: Values }>(
  start: Pose,
  duration: number,
  keys: Keys<keyof Pose & string>,
  stays = false,
): (seconds: number) => Pose {
  const lines = (Object.entries(keys) as [keyof Pose & string, readonly Key[]][]).map(([channel, list]) => {
    const line = list[0][0] === 0 ? [...list] : [[0, start[channel]] as const, ...list];
    if (!stays) line.push([duration, start[channel]]);
    return [channel, line] as const;
  });
  return (seconds) => {
    const pose = { ...start };
    for (const [channel, line] of lines) pose[channel] = valuesAt(line, seconds) as Pose[typeof channel];
    return pose;
  };
}

function valuesAt(line: readonly Key[], seconds: number): Values {
  let i = 0;
  while (i < line.length - 2 && seconds > line[i + 1][0]) i += 1;
  const [[from, a], [to, b]] = [line[i], line[i + 1]];
  const long = to - from;
  const t = clamp((seconds - from) / long);
  const t2 = t * t;
  const t3 = t2 * t;
  const [leaving, coming] = [speedAt(line, i), speedAt(line, i + 1)];
  return a.map((x, q) => x * (2 * t3 - 3 * t2 + 1) + leaving[q] * long * (t3 - 2 * t2 + t) + b[q] * (3 * t2 - 2 * t3) + coming[q] * long * (t3 - t2));
}

/** The speed through a key: none at the ends, and none where the motion turns back. */
function speedAt(line: readonly Key[], i: number): Values {
  if (i <= 0 || i >= line.length - 1) return line[i][1].map(() => 0);
  const [[before, a], [now, b], [after, c]] = [line[i - 1], line[i], line[i + 1]];
  return b.map((_, q) => {
    const x = (b[q] - a[q]) / (now - before);
    const y = (c[q] - b[q]) / (after - now);
    return x * y <= 0 ? 0 : (2 * x * y) / (x + y);
  });
}
