import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import type { Field, RecordLayout } from './record';
import { XByteArray } from './XByteArray';

/** Reads nothing, and writes down what was to be read: a list has one item, a text one letter. */
class Tracing extends XByteArray {
  readonly asked: string[] = [];
  private saw(what: string): number {
    this.asked.push(what);
    return 1;
  }
  override get bytesAvailable(): number { return 1000; }
  override readByte(): number { return this.saw('int8'); }
  override readUint8(): number { return this.saw('uint8'); }
  override readInt16(): number { return this.saw('int16'); }
  override readUint16(): number { return this.saw('uint16'); }
  override readInt32(): number { return this.saw('int32'); }
  override readUint32(): number { return this.saw('uint32'); }
  override readInt64(): number { return this.saw('int64'); }
  override readUTFBytes(count?: number): string {
    this.saw(count === undefined ? 'text to the end' : count === 1 ? 'text' : `text of ${count}`);
    return '';
  }
}

const isLayout = (value: unknown): value is Field<unknown> => typeof (value as Field<unknown> | undefined)?.read === 'function' && typeof (value as Field<unknown>).write === 'function';

function widthsOf(layout: Field<unknown>): string {
  const body = new Tracing();
  layout.read(body);
  const runs: [what: string, times: number][] = [];
  for (const what of body.asked) {
    if (runs.at(-1)?.[0] === what) runs.at(-1)![1] += 1;
    else runs.push([what, 1]);
  }
  return runs.map(([what, times]) => (times > 1 ? `${times} x ${what}` : what)).join(', ');
}

function linesOf(name: string, layout: Field<unknown>): string[] {
  const { fields } = layout as Partial<RecordLayout<unknown, Record<string, Field<unknown>>>>;
  return fields ? [`  ${name}`, ...Object.entries(fields).map(([field, one]) => `    ${field}: ${widthsOf(one)}`)] : [`  ${name}: ${widthsOf(layout)}`];
}

/**
 * Client and local server read and write by the same records, so a changed width would show with a real server alone. Here it shows
 * in the diff. What is meant to change is written anew by `npx vitest run code/game/net/wire -u`.
 */
test('packets are as wide as the list of all records says', async () => {
  const root = new URL('../../../', import.meta.url).pathname;
  const files = ['code/game', 'modules'].flatMap((folder) => readdirSync(`${root}${folder}`, { recursive: true, encoding: 'utf8' }).map((file) => `${root}${folder}/${file}`)).filter((file) => /(?<!test)\.ts$/.test(file)).sort();
  const lines: string[] = [];
  for (const file of files) {
    if (!/^import \{.*\} from '(#game\/net|\.)\/record'/m.test(readFileSync(file, 'utf8'))) continue;
    const exported = Object.entries((await import(/* @vite-ignore */ file)) as Record<string, unknown>).sort(([a], [b]) => (a < b ? -1 : 1));
    const told = exported.flatMap(([name, value]) => (isLayout(value) ? linesOf(name, value) : []));
    if (told.length) lines.push(file.slice(root.length), ...told);
  }
  expect(lines.length).toBeGreaterThan(500);
  await expect(`${lines.join('\n')}\n`).toMatchFileSnapshot('wire.txt');
});
