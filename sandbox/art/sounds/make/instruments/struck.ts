// Metal, stone, wood and skin: they sound as long as they like.
import { noiseAt, RATE, type Samples, silence } from '../samples';
import { ROUND, sine, waveAt } from './waves';

/** Its pitch as a multiple of the note's, and in how many seconds it fades. */
type Overtone = readonly [ratio: number, strength: number, fade: number];

export const bell = struck(0.004, [1, 0.62, 2.6], [2.003, 0.24, 1.7], [3.01, 0.1, 0.9], [4.17, 0.05, 0.5]);
export const stone = struck(0.003, [1, 0.7, 1.1], [2.52, 0.16, 0.5], [4.1, 0.07, 0.25]);
export const bronze = struck(0.006, [1, 0.5, 2.4], [1.5, 0.2, 1.9], [2, 0.2, 1.6], [2.98, 0.12, 1.2], [4.02, 0.08, 0.8], [5.43, 0.05, 0.5]);
export const wood = struck(0.002, [1, 0.7, 0.11], [1.62, 0.35, 0.07], [2.7, 0.12, 0.04]);

/** A low drum: the skin tightens on the stroke and falls back; a little felt on top. */
export function drum(hz: number, force: number): Samples {
  const out = silence(0.75);
  let rounds = 0;
  let felt = 0;
  for (let i = 0; i < out.length; i++) {
    const time = i / RATE;
    rounds += (hz * (1 + 0.7 * Math.exp(-time / 0.035))) / RATE;
    felt += 0.09 * (noiseAt(i * 3) - felt);
    const skin = waveAt(sine, rounds) * Math.exp(-time / 0.17) + 0.9 * felt * Math.exp(-time / 0.03);
    out[i] = force * Math.min(1, i / 70) * Math.min(1, (out.length - i) / 900) * skin;
  }
  return out;
}

/** What rings in several tones; `soft`: so many seconds its loudness takes to come. */
function struck(soft: number, ...tones: readonly Overtone[]): (hz: number, force: number) => Samples {
  return (hz, force) => {
    const out = silence(Math.max(...tones.map(([, , fade]) => fade)) * 1.1);
    for (const tone of tones) ring(out, hz, force, tone);
    const rise = soft * RATE;
    for (let i = 0; i < rise; i++) out[i] *= i / rise;
    for (let i = 1; i <= 300; i++) out[out.length - i] *= i / 300;
    return out;
  };
}

function ring(out: Samples, hz: number, force: number, [ratio, strength, fade]: Overtone): void {
  const pitch = hz * ratio;
  // Near half the rate it would come out as another tone.
  if (pitch > RATE * 0.42) return;
  const turn = 2 * Math.cos((ROUND * pitch) / RATE);
  const loss = 10 ** (-3 / (fade * RATE));
  const steps = Math.min(out.length, fade * 1.1 * RATE);
  let next = Math.sin((ROUND * pitch) / RATE) * force * strength;
  let now = 0;
  for (let i = 0; i < steps; i++) {
    out[i] += now;
    const later = turn * loss * next - loss * loss * now;
    now = next;
    next = later;
  }
}
