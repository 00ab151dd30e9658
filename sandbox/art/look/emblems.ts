import { readFileSync } from 'node:fs';
import type emblems from './emblems.json';

/** The names of all emblems that the host can paint. */
export type Emblem = keyof typeof emblems;

let shapes: Record<string, string> | undefined;

/** An emblem's outline as SVG text, 512 x 512. */
export function emblemShape(name: string): string {
  shapes ??= JSON.parse(readFileSync(new URL('./emblems.json', import.meta.url), 'utf8')) as Record<string, string>;
  const shape = shapes[name];
  if (!shape) throw new Error(`there is no emblem "${name}" in emblems.json`);
  return shape;
}
