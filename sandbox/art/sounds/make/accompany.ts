// What the band plays under a phrase.
import type { Part } from './band';
import type { Note } from './compose';
import { around, type Scale } from './scale';
import type { Chord, PhraseName } from './tables/modes';
import type { Theme } from './tables/themes';
import { BAR } from './tune';

/** C is the band alone: it plays the chords that come home, and strikes less. */
export function accompany(theme: Theme, { home, mode }: Scale, phrase: PhraseName | 'C', start: number): Note[] {
  // C borrows the chords of A2; in this function only the beats treat it differently.
  const chords = mode.phrases[phrase === 'C' ? 'A2' : phrase];
  return chords.flatMap((chord, bar) => {
    const at = start + bar * BAR;
    return [
      ...brokenChord(theme.figure[bar % 2], chord, home, at),
      ...ground(chord, home, at, theme.pad),
      ...(theme.chime && bar % 2 === 0 ? [chime(theme.chime, chord[bar % 4 === 0 ? 0 : chord.length - 1], home, at)] : []),
      ...(theme.gong && bar === 0 ? [{ part: 'bronze', at, long: BAR, tone: home - 12, force: 0.4 } as const] : []),
      ...beats(theme.beats[bar === 3 ? 1 : 0], home, at, bar, phrase === 'C'),
    ];
  });
}

/** `figure`: "eighth:tone of the chord" */
function brokenChord(figure: string, chord: Chord, home: number, at: number): Note[] {
  const tones = stringsOf(chord, home);
  return figure.split(' ').map((note) => {
    // "3:2" plucks string 2 on eighth 3 at 0.25 - 0.04 = 0.21. Strings run from 0, the bass, to 5.
    const [eighth, tone] = note.split(':').map(Number);
    const isBass = tone === 0;
    return { part: 'zither', at: at + eighth, long: isBass ? 6 : 3, tone: tones[tone], force: (isBass ? 0.36 : 0.25) - (eighth % 2 ? 0.04 : 0) };
  });
}

/** The bass, then the chord upward from its fifth. */
function stringsOf(chord: Chord, home: number): number[] {
  let bass = home - 24 + chord[0];
  // One octave's shift brings a near miss into 38 to 50: home 60 with chord[0] 0 gives 36, so 48.
  if (bass < 38) bass += 12;
  else if (bass > 50) bass -= 12;
  const tones = [bass];
  // Chord entries must lie within 0 to 11, or nothing matches and the loop cannot end. Home 62
  // with chord 0, 4, 7 gives 38, 45, 50, 54, 57, 62.
  for (let tone = bass + 7; tones.length < 6; tone++) if (chord.includes(around(tone - home, 12))) tones.push(tone);
  return tones;
}

const ground = (chord: Chord, home: number, at: number, loud: number): Note[] =>
  chord.slice(0, 3).map((semitones, i) => {
    const tone = home - 12 + semitones;
    // A root more than 7 semitones above home drops an octave to stay under the chord: home 62
    // with 9 gives 59, so 47.
    return { part: 'pad', at, long: BAR, tone: i === 0 && tone > home - 5 ? tone - 12 : tone, force: (i ? 0.75 : 1) * 0.2 * loud };
  });

function chime(part: Part, semitones: number, home: number, at: number): Note {
  const tone = home + 12 + semitones;
  // Home 67 with 7 semitones would be 86, above the limit, so it sounds at 74.
  return { part, at: at + 4, long: 4, tone: tone > 84 ? tone - 12 : tone, force: 0.17 };
}

/** Each sign of a theme's beats. The bronze drum has its tone from the piece. */
const strokes: Readonly<Record<string, Pick<Note, 'part' | 'tone' | 'force'>>> = {
  D: { part: 'drum', tone: 38, force: 0.62 },
  d: { part: 'drum', tone: 43, force: 0.3 },
  W: { part: 'wood', tone: 79, force: 0.2 },
  w: { part: 'wood', tone: 76, force: 0.09 },
};

function beats(signs: string, home: number, at: number, bar: number, isQuiet: boolean): Note[] {
  return [...signs].flatMap((sign, eighth): Note[] => {
    // The quiet band keeps only the signs at eighths 0, 4 and so on.
    if (isQuiet && eighth % 4) return [];
    const time = { at: at + eighth, long: 1 };
    // G is settled before the table because its tone depends on home; it sounds in every other
    // bar.
    if (sign === 'G') return bar % 2 ? [] : [{ part: 'bronze', tone: home - 12, force: 0.3, ...time }];
    // Any sign not in the table is a rest, yet still takes up its eighth.
    return sign in strokes ? [{ ...strokes[sign], ...time, isBeat: true }] : [];
  });
}
