// Short sounds: the words that call each, and what is played when. The first one that fits a name counts.
import { glide, pad, wind } from '../instruments/air';
import { flute } from '../instruments/flute';
import { bell, bronze, drum, stone, wood } from '../instruments/struck';
import { zither } from '../instruments/zither';
import type { Dice } from '../random';
import type { Samples } from '../samples';

/**
 * Lays a part at a time counted from the start of the sound. Parts may overlap and be put in any
 * order.
 */
type Put = (samples: Samples, startSeconds: number) => void;

interface Effect {
  /**
   * Parted by single spaces, in small letters without accents, as names are compared in that form.
   * A word of up to three letters must stand alone in the name; a longer one may be found inside
   * another word.
   */
  words: string;
  /** It is called by these words together, too. */
  also?: readonly string[];
  /** How many seconds it may last. */
  long?: number;
  /** How many dB it is softer than usual. */
  soft?: number;
  /** How much of a hall it has. */
  room?: number;
  /** The dice give each name its own shade. */
  play(put: Put, dice: Dice): void;
}

const MODE = [0, 2, 4, 7, 9];
/** A pitch of the common mode (D E F# A B). */
const tone = (step: number): number => 293.66 * 2 ** ((MODE[((step % 5) + 5) % 5] + 12 * Math.floor(step / 5)) / 12);
/**
 * Moves by equal ratios, so the glide sounds even: from 440 to 880 it passes 622 at half its time.
 * `from` must not be 0.
 */
const slide = (from: number, to: number) => (share: number): number => from * (to / from) ** share;

/** Several notes in a row on one instrument. */
function run(put: Put, play: (hz: number, force: number, seconds: number) => Samples, steps: readonly number[], gap: number, force: number, start = 0): void {
  // Step i begins at start + i * gap, and each note is asked for 0.3 seconds, so neighbours
  // overlap when the gap is shorter.
  steps.forEach((step, i) => put(play(tone(step), force, 0.3), start + i * gap));
}

/**
 * The order of the rows decides between names that fit several. "swing" contains "wing", a word of
 * `fly`, and "lightning" contains "light", a word of `spirit`, so `swing` and `thunder` must stay
 * ahead of those. "wave" is in both `swing` and `water`, and goes to `swing`.
 */
const rows = {
  refused: {
    words: 'refuse refused deny denied error invalid forbid disable disabled cannot', long: 0.4, soft: 6,
    play(put) {
      put(wood(330, 0.8), 0);
      put(wood(277, 0.8), 0.11);
      // The drum alone lasts 0.75 seconds; `long` cuts it at 0.4, and the trim's fade softens the
      // cut.
      put(drum(82, 0.35), 0.11);
    },
  },
  upgradeFail: {
    words: 'fail failed failure shibai thatbai broken', long: 1.0, soft: 1,
    play(put) {
      put(stone(tone(0), 0.5), 0);
      put(wind(900, 250, 0.5, 0.45, { peak: 0.12 }), 0.02);
      put(zither(tone(1), 0.5, 0.25), 0.14);
      // Slides down from D to the B below it, and lands with the drum.
      put(zither(tone(-1), 0.5, 0.5, { from: tone(0) }), 0.32);
      put(drum(70, 0.5), 0.32);
    },
  },
  levelUp: {
    words: 'levelup lvup shengji breakthrough dotpha thangcap', long: 1.25, also: ['level', 'up'], room: 0.5,
    // `also` is needed because "LevelUp" and "level_up" are split into two words, in which
    // "levelup" is not found.
    play(put) {
      put(drum(73, 0.5), 0);
      run(put, zither, [0, 2, 3, 5, 7], 0.085, 0.5);
      // The run's last note starts at 4 * 0.085 = 0.34, so this bell falls where the next would
      // come.
      put(bell(tone(10), 0.32), 0.43);
      put(bell(tone(8), 0.2), 0.5);
      // The pads would sound for 0.5 + 1.4 seconds; `long` ends them early.
      put(pad(tone(0), 0.18, 0.5), 0.1);
      put(pad(tone(3), 0.18, 0.5), 0.1);
    },
  },
  upgradeSuccess: {
    words: 'upgrade success enhance forge refine strengthen qianghua chenggong thanhcong', long: 1.1, room: 0.4,
    play(put) {
      put(stone(tone(3), 0.5), 0);
      put(stone(tone(3), 0.4), 0.13);
      put(bell(tone(5), 0.35), 0.27);
      put(bell(tone(8), 0.3), 0.36);
    },
  },
  quest: {
    words: 'quest task mission renwu nhiemvu finish complete done achieve', long: 1.1, room: 0.4,
    play(put) {
      run(put, zither, [3, 5], 0.13, 0.55);
      // The third note of the run, at 2 * 0.13, is put by hand because `run` cannot pass on a
      // slide.
      put(zither(tone(7), 0.55, 0.6, { from: tone(6) }), 0.26);
      put(bell(tone(10), 0.18), 0.3);
    },
  },
  reward: {
    words: 'reward gift prize chest treasure bonus lottery jiangli baoxiang qua', long: 1.2, room: 0.5,
    play(put) {
      put(drum(87, 0.3), 0);
      run(put, bell, [5, 7, 8, 10], 0.075, 0.28, 0.03);
      // With twice the gap of the bells, the two strings sound together with the first and third
      // bell.
      run(put, zither, [0, 3], 0.15, 0.4, 0.03);
    },
  },
  coin: {
    words: 'coin gold money buy sell pay pick loot jinbi vang tien', long: 0.5, soft: 3,
    play(put, dice) {
      const high = tone(11 + dice.below(3));
      put(stone(high, 0.4), 0);
      // 1.335 is a fourth up, reached by ratio because steps of the mode do not always give that
      // interval.
      put(stone(high * 1.335, 0.3), 0.055);
      put(bell(high * 0.5, 0.1), 0.05);
    },
  },
  equip: {
    words: 'equip wear dress armor zhuangbei trangbi', long: 0.6, soft: 1,
    play(put) {
      put(wood(420, 0.5), 0);
      put(wind(700, 1700, 0.4, 0.16), 0.02);
      put(stone(tone(4), 0.35), 0.13);
      put(bronze(tone(-2), 0.16), 0.13);
    },
  },
  mail: {
    words: 'mail letter youjian thu notice', long: 0.8, soft: 2,
    play(put) {
      put(wind(1500, 2300, 0.25, 0.14), 0);
      put(bell(tone(7), 0.35), 0.07);
      put(bell(tone(8), 0.3), 0.2);
    },
  },
  chat: {
    words: 'chat message msg talk whisper liaotian', soft: 7,
    play(put) {
      put(glide(slide(tone(3), tone(5)), 0.6, 0.09, { peak: 0.3 }), 0);
      // Takes up the pitch where the first glide ended, 0.01 seconds after it.
      put(glide(slide(tone(5), tone(6)), 0.45, 0.1, { peak: 0.3 }), 0.1);
    },
  },
  countdown: {
    words: 'countdown count timer tick clock daojishi', long: 0.15, soft: 11,
    play(put) {
      put(wood(620, 0.8), 0);
      put(stone(tone(5), 0.2), 0);
    },
  },
  heartbeat: {
    words: 'heartbeat heart lowhp danger xintiao', long: 0.55, soft: 1,
    play(put) {
      put(drum(58, 0.8), 0);
      put(drum(52, 0.55), 0.24);
    },
  },
  teleport: {
    words: 'teleport transfer portal chuansong warp dichchuyen', long: 1.2, room: 0.6,
    play(put) {
      put(wind(300, 2200, 0.5, 0.7, { peak: 0.7 }), 0);
      // Rises two octaves and, like the wind, is loudest at 0.7 of its time.
      put(glide(slide(tone(0), tone(10)), 0.16, 0.65, { peak: 0.7 }), 0);
      run(put, bell, [5, 6, 8, 10], 0.09, 0.14, 0.25);
    },
  },
  death: {
    words: 'death die dead defeat lose siwang chet', long: 1.4, room: 0.5,
    play(put) {
      put(drum(60, 0.6), 0);
      put(bronze(tone(-5), 0.3), 0.02);
      put(flute(tone(4), 0.34, 0.32), 0.08);
      // Each tied note starts just when the one before ends, 0.08 + 0.32 = 0.4 and 0.4 + 0.2 =
      // 0.6, so the three sound like one breath.
      put(flute(tone(3), 0.3, 0.2, { tied: true }), 0.4);
      put(flute(tone(1), 0.28, 0.55, { tied: true }), 0.6);
    },
  },
  victory: {
    words: 'victory win triumph shengli chienthang', long: 1.2, room: 0.5,
    play(put) {
      // The strokes share the 0.16 gap of the strings below; the last and strongest meets the
      // flute and the bronze.
      for (const [at, force] of [[0, 0.5], [0.16, 0.3], [0.32, 0.6]]) put(drum(78, force), at);
      run(put, zither, [0, 3, 5], 0.16, 0.55);
      put(flute(tone(5), 0.35, 0.6, { grace: tone(6) }), 0.32);
      put(bronze(tone(-5), 0.22), 0.32);
    },
  },
  heal: {
    words: 'heal potion drink buff recover cure huifu hoimau', long: 1.0, room: 0.5, soft: 2,
    play(put) {
      run(put, bell, [3, 5, 6], 0.1, 0.25);
      put(glide(slide(tone(0), tone(5)), 0.2, 0.5, { peak: 0.5 }), 0);
    },
  },
  critical: {
    words: 'critical crit baoji chimang', long: 0.6, soft: 1.5,
    play(put, dice) {
      // Loudest at 0.08 * 0.2 = 0.016 seconds, which is when the blow lands.
      put(wind(2200, 500, 0.7, 0.2, { peak: 0.08 }), 0);
      put(drum(dice.between(66, 76), 0.9), 0.015);
      put(bronze(tone(1), 0.28), 0.015);
      put(wood(240, 0.5), 0.015);
    },
  },
  hurt: {
    words: 'hurt wound injured pain shoushang dau', long: 0.35, soft: 4,
    play(put, dice) {
      const voice = dice.between(190, 250);
      put(drum(88, 0.5), 0);
      // Both ends come from one roll, so the fall is the same interval at any pitch: 250 drops to
      // 170.
      put(glide(slide(voice, voice * 0.68), 0.35, 0.19, { dark: true, rough: 0.8, peak: 0.15 }), 0.01);
    },
  },
  swing: {
    words: 'swing sword slash blade attack atk gongji kiem chem wave', soft: 4,
    play(put, dice) {
      const seed = dice.below(40);
      put(wind(dice.between(500, 700), dice.between(2000, 2600), 0.8, 0.2, { width: 0.5, peak: 0.55, seed }), 0);
      // Another seed reads another stretch of the noise; with the same one both gusts would be
      // made of the same grain.
      put(wind(1500, 700, 0.3, 0.14, { peak: 0.2, seed: seed + 1 }), 0.13);
    },
  },
  beast: {
    words: 'beast roar howl growl dragon monster pet wolf tiger summon hou thu rong', room: 0.4,
    play(put, dice) {
      const low = dice.between(75, 115);
      // Climbs to 1.55 times `low` at 0.4 of the time and is back at 0.8, where the minimum holds
      // it: 100 goes to 155 and returns to 100.
      const call = (share: number): number => low * (1 + 0.55 * Math.sin(Math.PI * Math.min(1, share * 1.25)));
      put(glide(call, 0.6, 0.85, { dark: true, rough: 2.4, peak: 0.3 }), 0);
      // Follows the same curve about a fifth higher, so the two voices move as one throat.
      put(glide((share) => call(share) * 1.503, 0.25, 0.8, { dark: true, rough: 3, peak: 0.35 }), 0.02);
      put(wind(350, 700, 0.45, 0.8, { peak: 0.3, width: 0.7 }), 0);
    },
  },
  hit: {
    words: 'hit strike punch impact damage shouji beat danh', long: 0.3, soft: 3,
    play(put, dice) {
      put(drum(dice.between(90, 115), 0.7), 0);
      put(wood(dice.between(260, 340), 0.4), 0);
      put(wind(1600, 500, 0.5, 0.09, { peak: 0.1, seed: dice.below(40) }), 0);
    },
  },
  step: {
    words: 'step footstep walk run foot jiaobu buoc', soft: 13,
    play(put, dice) {
      const seed = dice.below(60);
      put(wind(dice.between(260, 340), 180, 0.8, 0.09, { peak: 0.18, width: 0.8, seed }), 0);
      put(wind(dice.between(900, 1300), 700, 0.16, 0.06, { peak: 0.3, width: 0.9, seed: seed + 9 }), 0.02);
    },
  },
  fly: {
    words: 'jump fly wing mount dodge roll dash qinggong bay nhay', soft: 3,
    play(put) {
      put(wind(350, 1300, 0.7, 0.4, { peak: 0.35, width: 0.6 }), 0);
      // Falls while the first gust still rises, and has its own seed so that the overlap is not
      // the same noise.
      put(wind(1200, 500, 0.3, 0.3, { peak: 0.3, width: 0.6, seed: 3 }), 0.2);
    },
  },
  open: {
    words: 'open show popup dakai mo expand', long: 0.4, soft: 4,
    play(put) {
      put(wind(500, 1500, 0.35, 0.16), 0);
      put(zither(tone(3), 0.35, 0.12), 0.03);
      put(zither(tone(5), 0.4, 0.2), 0.1);
    },
  },
  close: {
    words: 'close hide back guanbi dong cancel exit', long: 0.3, soft: 5,
    play(put) {
      // Turns the sound of `open` round: the air falls, and a knock stands in place of the higher
      // note.
      put(wind(1400, 450, 0.35, 0.15), 0);
      put(zither(tone(3), 0.35, 0.12), 0.02);
      put(wood(310, 0.35), 0.11);
    },
  },
  click: {
    words: 'click tap press button btn tab select switch dianji anniu nut', long: 0.1, soft: 12,
    play(put) {
      put(wood(540, 0.7), 0);
      put(stone(tone(7), 0.12), 0.004);
    },
  },
  fire: {
    words: 'fire flame burn huo lua', room: 0.3,
    play(put) {
      put(wind(250, 900, 0.9, 0.75, { peak: 0.2, width: 0.9 }), 0);
      put(drum(64, 0.6), 0.03);
      put(wind(1500, 700, 0.25, 0.5, { peak: 0.3, width: 0.8, seed: 5 }), 0.08);
    },
  },
  ice: {
    words: 'ice freeze frost snow bing bang', long: 0.9, room: 0.5,
    play(put, dice) {
      // The gap is rolled anew for each stone and multiplied by i, not added up. Stone 2 may come
      // at 0.12 and stone 3 at 0.105, so the later ones can change places.
      for (let i = 0; i < 6; i++) put(stone(tone(8 + dice.below(6)), 0.24 - i * 0.02), i * dice.between(0.035, 0.06));
      put(wind(2400, 1300, 0.25, 0.4, { peak: 0.15 }), 0);
      put(bell(tone(5), 0.2), 0.03);
    },
  },
  thunder: {
    words: 'thunder lightning electric lei set', room: 0.4,
    play(put) {
      put(wind(2600, 300, 0.8, 0.22, { peak: 0.06, width: 0.9 }), 0);
      // The pitch follows from the time, 52.9 Hz at 0.03 and 65.8 at 0.46, as the strokes grow
      // weaker.
      for (const [at, force] of [[0.03, 0.8], [0.15, 0.5], [0.29, 0.35], [0.46, 0.2]]) put(drum(52 + at * 30, force), at);
      put(wind(220, 120, 0.8, 0.8, { peak: 0.15, width: 0.9, seed: 4 }), 0.05);
    },
  },
  water: {
    words: 'water wave rain shui nuoc', room: 0.5,
    play(put, dice) {
      put(wind(500, 1100, 0.5, 0.6, { peak: 0.4, width: 0.8 }), 0);
      for (let i = 0; i < 6; i++) {
        const drop = dice.between(420, 900);
        // Each drop rises by a fifth. The last starts between 0.3 and 0.45 seconds, while the wind
        // still blows.
        put(glide(slide(drop, drop * 1.5), 0.3, 0.07, { peak: 0.2 }), 0.05 + i * dice.between(0.05, 0.08));
      }
    },
  },
  earth: {
    words: 'earth rock stone ground tu dat', room: 0.3,
    play(put) {
      for (const [at, hz, force] of [[0, 55, 0.9], [0.09, 74, 0.4], [0.17, 66, 0.35]]) put(drum(hz, force), at);
      put(wind(300, 140, 0.9, 0.5, { peak: 0.1, width: 0.9 }), 0);
      put(wood(150, 0.4), 0.05);
    },
  },
  spirit: {
    words: 'spell skill magic cast jineng holy light dark poison wind phep', long: 1.1, room: 0.6,
    play(put, dice) {
      // Shifts the glide and the bell together; the glide spans an octave from any base.
      const base = dice.below(3);
      put(glide(slide(tone(base), tone(base + 5)), 0.3, 0.5, { peak: 0.6 }), 0);
      put(wind(500, 1800, 0.4, 0.5, { peak: 0.6 }), 0);
      // Enters at 0.3, where the glide and the wind are both at their loudest, 0.6 of 0.5 seconds.
      put(bell(tone(base + 8), 0.25), 0.3);
      put(drum(80, 0.4), 0.32);
    },
  },
  // For names that say nothing: one or two soft notes, told apart by pitch and instrument.
  soft: {
    words: '', long: 0.8, soft: 5, room: 0.3,
    play(put, dice) {
      // All three can be called with pitch, force and seconds; bell and stone ignore the seconds.
      const play = dice.pick([zither, bell, stone]);
      const step = 2 + dice.below(6);
      put(play(tone(step), 0.4, 0.25), 0);
      // The choices leave out 0, so a second note never repeats the first.
      if (dice.roll() < 0.5) put(play(tone(step + dice.pick([-2, 1, 2])), 0.35, 0.3), 0.12);
    },
  },
} satisfies Readonly<Record<string, Effect>>;

/**
 * `satisfies` checks the rows but keeps their own keys, so a new row adds its name to this type by
 * itself.
 */
export type EffectName = keyof typeof rows;
/**
 * Seen as plain `Effect`, so that a reader may ask any row for `also` or `room`, even one that
 * does not set it.
 */
export const effects: Readonly<Record<EffectName, Effect>> = rows;
