import { Game } from '#game/Game';

const LONGEST = 1_000_000;
const MOST_BEGUN = 64;

/** Texts that are too long for one packet: they come in parts, each under the text's number. */
export class LongTexts {
  /** Texts of which more is to come. */
  private readonly begun = new Map<number, string>();
  private line: unknown;

  /** Gives the whole text with its last part. */
  take(id: number, text: string, more: boolean): string | undefined {
    // What a lost line has cut off begins anew on the next one.
    if (this.line !== Game.server) this.begun.clear();
    this.line = Game.server;
    const whole = (this.begun.get(id) ?? '') + text;
    this.begun.delete(id);
    if (!more) return whole;
    if (whole.length > LONGEST || this.begun.size >= MOST_BEGUN) throw new Error(`text ${id} never ends`);
    this.begun.set(id, whole);
    return undefined;
  }
}
