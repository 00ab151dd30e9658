import { clamp } from './noise';

/** Red, green and blue, from 0 to 1. */
export type Colour = readonly [red: number, green: number, blue: number];
/** Three '#rrggbb' of one thing, as light falls on it. */
export type Tones = readonly [dark: string, middle: string, light: string];

export const rgb = (hex: string): Colour => [1, 3, 5].map((i) => parseInt(hex.slice(i, i + 2), 16) / 255) as unknown as Colour;
export const coloursOf = (tones: Tones): readonly [dark: Colour, middle: Colour, light: Colour] => [rgb(tones[0]), rgb(tones[1]), rgb(tones[2])];
export const css = (colour: Colour, alpha = 1): string => `rgba(${colour.map((part) => Math.round(clamp(part) * 255)).join(',')},${alpha})`;
export const blend = (a: Colour, b: Colour, share: number): Colour => a.map((part, i) => part + (b[i] - part) * share) as unknown as Colour;
