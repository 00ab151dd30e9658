import { noiseAt, RATE, type Samples, silence } from '../samples';
import { ROUND, soft } from './waves';

export interface Pluck {
  /** The pitch that the finger slides in from. */
  from?: number;
  /** In how many seconds it fades by 60 dB. */
  ring?: number;
  seed?: number;
}

const LINE = 2048;
const SLIDE = 0.11 * RATE;
const FADE = 0.12 * RATE;

/** A plucked silk string: bent and let go, it runs round a delay line and loses its edge on every lap. */
export function zither(hz: number, force: number, seconds: number, { from = hz, ring = 2.9 * (330 / hz) ** 0.35, seed = 0 }: Pluck = {}): Samples {
  const out = silence(Math.min(ring * 0.85, seconds + 0.9));
  const { damp, lag, gain } = lapOf(hz, ring);
  const shape = shapeOf(Math.round(RATE / from), force, seed);
  const slide = from === hz ? 0 : SLIDE;
  const fade = Math.min(out.length, FADE);
  // After this the palm comes down.
  const hold = seconds * RATE;
  const hush = Math.exp(-1 / (0.22 * RATE));
  const line = new Float32Array(LINE);
  let open = 1;
  let before = 0;
  for (let i = 0; i < out.length; i++) {
    let lap = RATE / hz - lag;
    if (i < slide) lap = RATE / (from + (hz - from) * soft(i / slide)) - lag;
    const come = readBetween(line, i, lap);
    const sample = gain * ((1 - damp) * come + damp * before) + (i < shape.length ? shape[i] : 0);
    before = come;
    line[i & (LINE - 1)] = sample;
    const left = out.length - i;
    if (i > hold) open *= hush;
    out[i] = sample * open * Math.min(1, i / 60) * (left < fade ? left / fade : 1);
  }
  return out;
}

/** How much each lap dulls the string: as much as possible while the note still rings its full time. So much later and softer it comes back. */
function lapOf(hz: number, ring: number): { damp: number; lag: number; gain: number } {
  const turn = (ROUND * hz) / RATE;
  const share = Math.min(0.25, (0.6 * 6.9) / (hz * ring) / (turn * turn * 0.5));
  const damp = (1 - Math.sqrt(1 - 4 * share)) / 2;
  const along = 1 - damp + damp * Math.cos(turn);
  const across = damp * Math.sin(turn);
  return { damp, lag: Math.atan2(across, along) / turn, gain: 10 ** (-3 / (hz * ring)) / Math.hypot(along, across) };
}

/** The string's shape under the finger, a sixth along, and a little nail. */
function shapeOf(length: number, force: number, seed: number): Float64Array {
  const pluck = new Float32Array(length);
  let nail = 0;
  let mean = 0;
  for (let i = 0; i < length; i++) {
    const x = i / length;
    nail += 0.35 * (noiseAt(i + seed * 977) - nail);
    pluck[i] = (x < 1 / 6 ? 6 * x : (1 - x) * 1.2) + nail * 0.8 * force;
    mean += pluck[i] / length;
  }
  const level = 1.5 * force;
  return Float64Array.from(pluck, (height) => (height - mean) * level);
}

/** What went by `lap` samples ago. Four points around that moment keep the pitch true and the tone even. */
function readBetween(line: Samples, now: number, lap: number): number {
  const whole = Math.floor(lap) - 1;
  const last = now - whole;
  const a = line[last & (LINE - 1)];
  const b = line[(last - 1) & (LINE - 1)];
  const c = line[(last - 2) & (LINE - 1)];
  const d = line[(last - 3) & (LINE - 1)];
  const x = lap - whole;
  const x1 = x - 1;
  const x2 = x - 2;
  const x3 = x - 3;
  return (-x1 * x2 * x3 * a) / 6 + (x * x2 * x3 * b) / 2 - (x * x1 * x3 * c) / 2 + (x * x1 * x2 * d) / 6;
}
