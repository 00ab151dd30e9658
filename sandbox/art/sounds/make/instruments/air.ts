// What hums, sings and blows without a string or a skin.
import { noiseAt, RATE, type Samples, silence } from '../samples';
import { blown, breathy, silk, soft, waveAt } from './waves';

const PAD_FALL = 1.4;

/** A soft ground: two slow voices, slightly apart. */
export function pad(hz: number, force: number, seconds: number): Samples {
  const out = silence(seconds + PAD_FALL);
  const rise = Math.min(1.1, seconds * 0.4) * RATE;
  const hold = seconds * RATE;
  let a = 0;
  let b = 0.37;
  for (let i = 0; i < out.length; i++) {
    a += (hz * 1.0016) / RATE;
    b += (hz * 0.9985) / RATE;
    const held = i > hold ? Math.max(0, 1 - (i - hold) / (PAD_FALL * RATE)) : 1;
    const swell = i < rise ? i / rise : held;
    out[i] = (waveAt(silk, a) + waveAt(silk, b)) * 0.5 * force * soft(swell);
  }
  return out;
}

/** Comes and goes; `peak`: the share of its time at which it is loudest. */
const swellAt = (share: number, peak: number): number => soft(share < peak ? share / peak : (1 - share) / (1 - peak));

export interface Gust {
  /** How wide the band is. */
  width?: number;
  peak?: number;
  seed?: number;
}

/** Moving air: noise through a band that travels from one pitch to another. */
export function wind(fromHz: number, toHz: number, force: number, seconds: number, { width = 0.35, peak = 0.4, seed = 0 }: Gust = {}): Samples {
  const out = silence(seconds);
  let low = 0;
  let band = 0;
  let veiled = 0;
  let hushed = 0;
  for (let i = 0; i < out.length; i++) {
    const share = i / out.length;
    const step = 2 * Math.sin((Math.PI * fromHz * (toHz / fromHz) ** share) / RATE);
    low += step * band;
    band += step * (noiseAt(i + seed * 7919) - low - width * band);
    // Takes the hiss off.
    const veil = Math.min(0.9, step * 1.3);
    veiled += veil * (band - veiled);
    hushed += veil * (veiled - hushed);
    out[i] = hushed * force * swellAt(share, peak) * width * 3;
  }
  return out;
}

export interface Call {
  rough?: number;
  peak?: number;
  dark?: boolean;
}

/** A voice that glides, of beasts, magic and signals; `path`: its pitch by the share of its time. */
export function glide(path: (share: number) => number, force: number, seconds: number, { rough = 0, peak = 0.25, dark = false }: Call = {}): Samples {
  const out = silence(seconds);
  const voice = dark ? blown : breathy;
  let rounds = 0;
  let grain = 0;
  for (let i = 0; i < out.length; i++) {
    const share = i / out.length;
    grain += 0.02 * (noiseAt(i * 5) - grain);
    rounds += (path(share) * (1 + rough * grain)) / RATE;
    out[i] = waveAt(voice, rounds) * force * swellAt(share, peak);
  }
  return out;
}
