import type { Part } from '../band';
import type { ModeName, PhraseName } from './modes';
import type { RhythmName } from './rhythms';

/** What a composer decides. */
export interface Theme {
  /** Names of places that call for it. Its own name always does in names of music. */
  words: string;
  mode: ModeName;
  rhythm: RhythmName;
  /** Quarters a minute, and the home tone's number on the keyboard: from, to. */
  bpm: readonly [number, number];
  home: readonly [number, number];
  /** The order of phrases; C is the band alone, with echoes. */
  form: readonly (PhraseName | 'C')[];
  /** Who sings A, and who sings B. */
  lead: readonly [Singer, Singer];
  /** The broken chord under the tune, in even and odd bars: "eighth:tone of the chord", 0 is the bass. */
  figure: readonly [string, string];
  /** What is struck in a bar, a sign an eighth: D d drum, W w wood, G bronze drum. The second one is played before a new phrase. */
  beats: readonly [string, string];
  /** How loud the soft ground is. */
  pad: number;
  /** In how many seconds the hall fades. */
  room: number;
  /** What sounds now and then over the tune. */
  chime?: Part;
  /** Whether each phrase begins with the bronze drum. */
  gong?: boolean;
}

export type Singer = 'zither' | 'flute';

const rows = {
  town: {
    words: 'town city village market home thanh lang pho cheng',
    mode: 'bac', rhythm: 'lively', bpm: [90, 96], home: [62, 65], form: ['A', 'A2', 'B', 'B2', 'C', 'A', 'A2'], lead: ['zither', 'flute'],
    figure: ['0:0 2:2 3:3 4:1 6:2 7:3', '0:0 2:2 4:1 5:3 6:2'], beats: ['d...w.w.', 'd..dw.ww'], pad: 0.5, room: 1.5,
  },
  field: {
    words: 'field wild forest plain mountain road rung nui',
    mode: 'cung', rhythm: 'calm', bpm: [76, 82], home: [62, 66], form: ['A', 'A2', 'B', 'B2', 'A', 'A2'], lead: ['flute', 'zither'],
    figure: ['0:0 1:1 2:2 3:3 4:4 6:2', '0:0 2:2 3:3 4:4 5:3 6:2'], beats: ['d.......', 'd...d...'], pad: 0.8, room: 2,
  },
  palace: {
    words: 'palace temple hall court login cung dien',
    mode: 'thuong', rhythm: 'stately', bpm: [66, 70], home: [60, 63], form: ['A', 'A2', 'B', 'B2', 'A2'], lead: ['zither', 'flute'],
    figure: ['0:0 2:2 4:3 6:2', '0:0 4:2 5:3 6:4'], beats: ['G.......', 'd...d.d.'], pad: 1, room: 2.8, chime: 'stone',
  },
  cave: {
    words: 'cave dungeon tomb hang mine',
    mode: 'nam', rhythm: 'calm', bpm: [56, 60], home: [62, 65], form: ['A', 'A2', 'B', 'A2'], lead: ['flute', 'zither'],
    figure: ['0:0 4:2', '0:0 3:2 6:3'], beats: ['D.......', 'd.....d.'], pad: 1.2, room: 3.6, chime: 'stone',
  },
  ice: {
    words: 'snow frost glacier tuyet',
    mode: 'frost', rhythm: 'calm', bpm: [60, 64], home: [64, 67], form: ['A', 'A2', 'B', 'A2'], lead: ['zither', 'flute'],
    figure: ['0:0 2:2 4:3 6:4', '0:0 3:3 4:4 6:2'], beats: ['........', '........'], pad: 1.1, room: 3.4, chime: 'bell',
  },
  fire: {
    words: 'lava volcano inferno',
    mode: 'ember', rhythm: 'stately', bpm: [84, 90], home: [60, 63], form: ['A', 'A2', 'B', 'B2', 'A', 'A2'], lead: ['flute', 'zither'],
    figure: ['0:0 3:2 4:1 6:2', '0:0 2:2 3:2 6:3'], beats: ['D..d..d.', 'D..d.ddd'], pad: 0.9, room: 1.8,
  },
  cloud: {
    words: 'cloud heaven sky may troi',
    mode: 'oan', rhythm: 'calm', bpm: [58, 62], home: [62, 65], form: ['A', 'A2', 'B', 'B2'], lead: ['flute', 'flute'],
    figure: ['0:0 1:1 2:2 3:3 4:4 5:3 6:2', '0:0 2:2 3:3 4:4 6:3'], beats: ['........', '........'], pad: 1.3, room: 3.4, chime: 'bell',
  },
  battle: {
    words: 'battle fight arena war chien zhandou',
    mode: 'vu', rhythm: 'driving', bpm: [112, 118], home: [62, 65], form: ['A', 'A2', 'B', 'B2', 'C', 'A', 'A2', 'B2'], lead: ['zither', 'flute'],
    figure: ['0:0 1:2 2:2 3:0 4:1 5:2 6:2', '0:0 2:2 3:0 4:1 6:2 7:2'], beats: ['D..dD.d.', 'D.dDD.dd'], pad: 0.6, room: 1.3,
  },
  boss: {
    words: 'boss demon',
    mode: 'storm', rhythm: 'driving', bpm: [98, 104], home: [59, 62], form: ['A', 'A2', 'B', 'B2', 'C', 'A', 'A2'], lead: ['flute', 'zither'],
    figure: ['0:0 1:0 3:2 4:0 6:1', '0:0 2:0 3:2 4:0 5:0 6:1'], beats: ['D.dD..d.', 'D.dDD.DD'], pad: 1, room: 2, gong: true,
  },
} satisfies Readonly<Record<string, Theme>>;

export type ThemeName = keyof typeof rows;
export const themes: Readonly<Record<ThemeName, Theme>> = rows;
