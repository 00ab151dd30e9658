// Prints tunes to sing before a new rhythm is kept: `node --import tsx sandbox/art/sounds/make/sheet.ts town snow`
import { compose } from './compose';
import { understand } from './meaning';
import { BAR } from './tune';

const letters = ['C', 'C#', 'D', 'Eb', 'E', 'F', 'F#', 'G', 'Ab', 'A', 'Bb', 'B'];
const letterOf = (tone: number): string => `${letters[tone % 12]}${Math.floor(tone / 12) - 1}`;

/** One line a phrase, bars between strokes; "D5.3" is D5 for three eighths. */
for (const name of process.argv.slice(2)) {
  const meaning = understand(name, 'music');
  if (!('theme' in meaning)) continue;
  const { scale, bpm, eighths, tune } = compose(meaning.theme, meaning.seed);
  console.log(`${name}, ${meaning.theme}: home ${letterOf(scale.home)}, ${bpm.toFixed(0)} bpm, ${eighths / BAR} bars`);
  for (const [phrase, notes] of Object.entries(tune)) {
    const bars = ['', '', '', ''];
    for (const { at, long, step } of notes) bars[Math.floor(at / BAR)] += `${letterOf(scale.tone(step))}.${long} `;
    console.log(`${phrase.padEnd(3)}| ${bars.map((bar) => bar.padEnd(32)).join('| ')}`);
  }
}
