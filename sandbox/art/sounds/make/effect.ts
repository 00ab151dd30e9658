// Plays one of the short sounds.
import { add, filter, hall, level } from './mix';
import { Dice } from './random';
import { RATE, type Samples } from './samples';
import { type EffectName, effects } from './tables/effects';

export function effect(name: EffectName, seed: string): Samples {
  const { play, long = 1, soft = 0, room = 0 } = effects[name];
  // Parts are gathered first, since the length of the whole is known only after the last one is
  // put.
  const parts: { samples: Samples; start: number }[] = [];
  play((samples, startSeconds) => parts.push({ samples, start: Math.round(startSeconds * RATE) }), new Dice(`${name} ${seed}`));
  const end = Math.max(...parts.map(({ samples, start }) => samples.length + start));
  // `long` caps the length however long the parts ring: 0.1 allows 2400 samples.
  const whole = new Float32Array(Math.min(end, Math.round(long * RATE)));
  for (const { samples, start } of parts) add(whole, samples, start);
  if (room) {
    const [left, right] = hall(whole, 0.9);
    for (let i = 0; i < whole.length; i++) whole[i] += (left[i] + right[i]) * room * 0.5;
  }
  filter(whole, 'high', 40, 0.7);
  const heard = trim(whole);
  // Comes after the trim, so that the fade is already in the peak; a `soft` of 12 asks for -28.
  level([heard], -16 - soft, 'peak');
  return heard;
}

/** Ends a sound where it is no longer heard, and softly. */
function trim(samples: Samples): Samples {
  let top = 0;
  for (const sample of samples) top = Math.max(top, Math.abs(sample));
  let end = samples.length;
  // Looks back from the end for the last sample at 1% of the peak or more.
  while (end > 1 && Math.abs(samples[end - 1]) < top * 0.01) end--;
  const out = samples.slice(0, end);
  const fade = Math.min(end, Math.round(end * 0.35));
  // Counts from the last sample, which becomes 0, back over the final 35%.
  for (let i = 0; i < fade; i++) out[end - 1 - i] *= (i / fade) ** 1.5;
  return out;
}
