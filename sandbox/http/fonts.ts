/*
 * Reads one font stylesheet or font file from the installed package, or gives undefined.
 */
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Answer } from './exchange';

/** The game's font: `<weight>.css` and the files that it names. */
export async function fontFile(root: string, name: string): Promise<Answer | undefined> {
  // Names like "400-italic.css" pass; no accepted name can climb out of the package's folder.
  if (!/^(\d{3}(-italic)?\.css|files\/[\w-]+\.woff2?)$/.test(name)) return undefined;
  const body = await readFile(join(root, 'node_modules/@fontsource/be-vietnam-pro', name)).catch(() => undefined);
  return body && { type: name.endsWith('css') ? 'text/css' : 'font/woff2', body };
}
