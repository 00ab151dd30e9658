// What sounds are made of: loudness from -1 to 1, so many times a second.
import { Dice } from './random';

export const RATE = 24_000;
export type Samples = Float32Array<ArrayBuffer>;

export const silence = (seconds: number): Samples => new Float32Array(Math.ceil(seconds * RATE));

/** White noise, drawn once and read from any place: far cheaper than a roll for each sample. */
const noise = new Float32Array(1 << 16);
const dice = new Dice('noise');
for (let i = 0; i < noise.length; i++) noise[i] = dice.roll() * 2 - 1;
export const noiseAt = (place: number): number => noise[place & 0xffff];
