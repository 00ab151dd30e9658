// Finds a tune that sings well.
import type { Dice } from './random';
import type { Scale } from './scale';
import type { Chord, PhraseName } from './tables/modes';
import { lines, type Rhythm } from './tables/rhythms';

/** Eighths in a bar. */
export const BAR = 8;
const DRAFTS = 12;

export interface TuneNote {
  /** In eighths from the phrase's beginning. */
  at: number;
  long: number;
  step: number;
}
/** Phrases are four bars long. */
export type Tune = Readonly<Record<PhraseName, readonly TuneNote[]>>;

/** The best of several drafts. */
export function findTune(scale: Scale, rhythm: Rhythm, dice: Dice): Tune {
  const drafts = Array.from({ length: DRAFTS }, () => draftTune(scale, rhythm, dice));
  const worths = drafts.map((tune) => judge(tune, scale));
  return drafts[worths.indexOf(Math.max(...worths))];
}

/** A2 begins like A and B2 like B, then both come home. */
function draftTune(scale: Scale, rhythm: Rhythm, dice: Dice): Tune {
  const motif = dice.pick(rhythm.open);
  const second = dice.pick(rhythm.open);
  const flow = dice.pick(rhythm.flow);
  const turn = dice.pick(rhythm.flow);
  const ask = dice.pick(rhythm.ask);
  const rest = dice.pick(rhythm.rest);
  const lineA = dice.pick(lines.A);
  const lineB = dice.pick(lines.B);
  const { phrases } = scale.mode;
  return {
    A: writePhrase(scale, phrases.A, lineA, [motif, flow, motif, ask]),
    A2: writePhrase(scale, phrases.A2, [lineA[0], lineA[1], 1, 0], [motif, flow, turn, rest]),
    B: writePhrase(scale, phrases.B, lineB, [second, motif, flow, ask]),
    B2: writePhrase(scale, phrases.B2, [lineB[0], lineB[1] - 2, 2, 0], [second, motif, turn, rest]),
  };
}

/** `line`: the main tone of each bar. */
function writePhrase(scale: Scale, chords: readonly Chord[], line: readonly number[], bars: readonly string[]): TuneNote[] {
  // The nearest tone of the chord, upward first; not `taken`, so that a move stays a move.
  const settle = (step: number, chord: Chord, taken?: number): number =>
    [step, step + 1, step - 1, step + 2, step - 2].find((near) => near !== taken && chord.includes(scale.inOctave(near))) ?? step;
  const mains = line.map((step, i) => (i === 3 && step === 0 ? 0 : settle(step, chords[i])));
  const notes: TuneNote[] = [];
  bars.forEach((bar, i) => {
    const isLast = i === 3;
    let at = 0;
    for (const note of bar.split(' ')) {
      const [length, move] = note.split(':');
      const long = Number(length);
      if (move !== 'r') {
        let step = at === 0 && !isLast ? mains[i] : mains[i] + Number(move);
        if ((at === 4 && long >= 2) || long >= 4) step = isLast ? mains[i] : settle(step, chords[i], at ? notes.at(-1)?.step : undefined);
        notes.push({ at: i * BAR + at, long, step });
      }
      at += long;
    }
  });
  smooth(notes, scale);
  return notes;
}

/** Leads short notes toward what follows: no wide gap and no tritone after a weak note. */
function smooth(notes: readonly TuneNote[], scale: Scale): void {
  const isPoor = (a: number, b: number): boolean => Math.abs(a - b) > 2 || Math.abs(scale.tone(a) - scale.tone(b)) === 6;
  for (let i = 1; i < notes.length - 1; i++) {
    const [before, note, after] = notes.slice(i - 1, i + 2);
    if (note.at % 4 === 0 || note.long > 2) continue;
    if (!isPoor(note.step, after.step) && !isPoor(before.step, note.step)) continue;
    const [nearest = note.step] = [after.step + 1, after.step - 1, after.step, after.step + 2, after.step - 2]
      .filter((step) => !isPoor(step, after.step) && !isPoor(step, before.step))
      .sort((a, b) => Math.abs(a - note.step) - Math.abs(b - note.step));
    note.step = nearest;
  }
}

/** What a singer would like: small steps, leaps that turn back, no note hammered, one summit, late. */
function judge(tune: Tune, scale: Scale): number {
  const notes = [...tune.A, ...tune.A2, ...tune.B, ...tune.B2];
  const leaps = notes.slice(1).map((note, i) => scale.tone(note.step) - scale.tone(notes[i].step));
  let worth = 0;
  leaps.forEach((leap, i) => {
    const size = Math.abs(leap);
    if (size === 6 || size === 11 || size > 12) worth -= 5;
    if (size > 7) worth -= 2;
    if (size === 0) worth -= 0.7;
    if (size > 0 && size < 5) worth += 0.4;
    if (i === 0) return;
    const before = leaps[i - 1];
    if (size === 0 && before === 0) worth -= 3;
    // To and fro.
    if (before === -leap && notes[i + 1].long + notes[i].long > 5) worth -= 0.8;
    if (Math.abs(before) > 5 && Math.sign(before) === Math.sign(leap)) worth -= 2;
  });
  const steps = notes.map((note) => note.step);
  const top = Math.max(...steps);
  const isLate = top > Math.max(...tune.A.map((note) => note.step));
  const lengths = new Set(notes.map((note) => note.long)).size;
  const summits = steps.filter((step) => step === top).length;
  return (worth / notes.length) * 20 + Math.min(4, lengths) + (isLate ? 2 : 0) - summits * 0.5 + new Set(steps).size * 0.5;
}
