import type { Field, RecordLayout } from './record';
import { XByteArray } from './XByteArray';

/** Reads nothing, and writes down what was to be read: a list has one item, a text one letter. */
export class Tracing extends XByteArray {
  readonly asked: string[] = [];
  private saw(what: string): number {
    this.asked.push(what);
    return 1;
  }
  /**
   * Claims that bytes are left, so a layout that checks before it reads still goes on.
   */
  override get bytesAvailable(): number { return 1000; }
  override readByte(): number { return this.saw('int8'); }
  override readUint8(): number { return this.saw('uint8'); }
  override readInt16(): number { return this.saw('int16'); }
  override readUint16(): number { return this.saw('uint16'); }
  override readInt32(): number { return this.saw('int32'); }
  override readUint32(): number { return this.saw('uint32'); }
  override readInt64(): number { return this.saw('int64'); }
  override readUTFBytes(count?: number): string {
    // A length prefix is itself answered with 1, so a count of 1 is written as plain text; other
    // counts are named.
    this.saw(count === undefined ? 'text to the end' : count === 1 ? 'text' : `text of ${count}`);
    return '';
  }
}

/**
 * The optional access deals with null and undefined, and `write` is looked at only once `read` has
 * proved to be a function.
 */
export const isLayout = (value: unknown): value is Field<unknown> =>
  typeof (value as Field<unknown> | undefined)?.read === 'function' && typeof (value as Field<unknown>).write === 'function';

export const fieldsOf = (layout: Field<unknown>): Record<string, Field<unknown>> | undefined =>
  (layout as Partial<RecordLayout<unknown, Record<string, Field<unknown>>>>).fields;

/** "int32, 2 x int64": what stands in a packet, one after the other. */
export function widthsOf(layout: Field<unknown>): string {
  const body = new Tracing();
  layout.read(body);
  return runsOf(body.asked);
}

/**
 * Merges neighbours only, so the order stays visible: uint8, uint8, int16, uint8 becomes "2 x
 * uint8, int16, uint8".
 */
export function runsOf(asked: readonly string[]): string {
  const runs: [what: string, times: number][] = [];
  for (const what of asked) {
    if (runs.at(-1)?.[0] === what) runs.at(-1)![1] += 1;
    else runs.push([what, 1]);
  }
  return runs.map(([what, times]) => (times > 1 ? `${times} x ${what}` : what)).join(', ');
}
