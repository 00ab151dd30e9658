// One round of a tone, from which all that hums and blows is read.
import type { Samples } from '../samples';

export const ROUND = 2 * Math.PI;
const SIZE = 2048;

/** Made of the given strengths of its partials. */
function wave(...partials: readonly number[]): Samples {
  const samples = new Float32Array(SIZE + 1);
  const sum = partials.reduce((a, b) => a + b, 0);
  for (let i = 0; i <= SIZE; i++) {
    partials.forEach((strength, n) => (samples[i] += (strength / sum) * Math.sin((ROUND * i * (n + 1)) / SIZE)));
  }
  return samples;
}

export const sine = wave(1);
export const breathy = wave(1, 0.22, 0.1, 0.03);
export const blown = wave(1, 0.5, 0.3, 0.12, 0.07, 0.03);
export const silk = wave(1, 0.45, 0.2, 0.12, 0.05);

/** From 0 to 1 without an edge at either end. */
export const soft = (share: number): number => share * share * (3 - 2 * share);

/** `rounds`: how often the wave has gone round. */
export const waveAt = (samples: Samples, rounds: number): number => samples[((rounds - Math.floor(rounds)) * SIZE) | 0];
