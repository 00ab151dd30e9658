import { noiseAt, RATE, type Samples, silence } from '../samples';
import { blown, breathy, ROUND, waveAt } from './waves';

export interface Breath {
  /** The pitch of a short neighbour before the note. */
  grace?: number;
  /** Without a new breath. */
  tied?: boolean;
  seed?: number;
}

/** So near to the pitch the air around it sounds. */
const NEAR = 0.985;
/** The neighbour sounds for so many samples, and so many more lead from it to the note. */
const GRACE = 0.085 * RATE;
const SLIDE = 500;

/** A bamboo flute: a round tone that brightens with the breath, a late vibrato, air around the pitch. */
export function flute(hz: number, force: number, seconds: number, { grace = 0, tied = false, seed = 0 }: Breath = {}): Samples {
  const out = silence(seconds + 0.16);
  const rise = (tied ? 0.035 : 0.075) * RATE;
  const end = seconds * RATE;
  const ring = 2 * NEAR * Math.cos((ROUND * hz) / RATE);
  const narrow = 2 * (1 - NEAR) * Math.sin((ROUND * hz) / RATE);
  let rounds = 0;
  let level = 0;
  // The air of the last two samples.
  let air1 = 0;
  let air2 = 0;
  for (let i = 0; i < out.length; i++) {
    const time = i / RATE;
    const sway = Math.min(1, Math.max(0, (time - 0.28) / 0.5));
    const shake = Math.sin(ROUND * (4.7 * time + 0.045 * time * time + seed * 0.13));
    let pitch = hz * (1 + 0.0062 * sway * shake);
    // The breath comes up to the note from below, or from its neighbour.
    if (!tied && !grace) pitch *= 1 - 0.018 * Math.exp(-time / 0.022);
    if (grace && i < GRACE + SLIDE) pitch = grace + (pitch - grace) * Math.min(1, Math.max(0, (i - GRACE) / SLIDE));
    rounds += pitch / RATE;

    const breath = i < end ? Math.min(1, i / rise) * (0.86 + 0.14 * Math.sin(Math.min(1, i / end) * Math.PI)) : 0;
    level += (breath - level) * (i < end ? 0.01 : 0.0022);
    const bright = force * level * (0.8 + 0.2 * sway * shake);
    const tone = waveAt(breathy, rounds) * (1 - bright) + waveAt(blown, rounds) * bright;

    const air = noiseAt(i + seed * 3571) + ring * air1 - NEAR * NEAR * air2;
    air2 = air1;
    air1 = air;
    const puff = narrow * (tied ? 0.35 : 0.35 + 1.3 * Math.exp(-time / 0.04));
    const left = out.length - i;
    out[i] = (tone * (1 + 0.07 * sway * shake) + air * puff) * level * force * 0.9 * (left < 400 ? left / 400 : 1);
  }
  return out;
}
