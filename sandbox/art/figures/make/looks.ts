// Chooses how people look. Every choice comes from dice thrown with the id, so an id always gives the same figure.
import { type Said, type Tone, tones } from '../../words';
import { CLOTH, cloth, clothOf, HAIR, LINEN, SKIN, some } from './cloth';
import { hasCrest } from './crests';
import type { Cloth, Hue, Look } from './look';
import { type Dice, tint } from './math';

/** Men leave the pinks to the women. */
const HIS = some(0, 1, 2, 4, 5, 6, 7, 8, 9, 10, 12, 13, 15);
/**
 * Hair colours outside the usual list. role throws 0.16 first and then picks here with equal odds,
 * so each of these comes up for about 4 figures in 100.
 */
const RARE = ['#e8ecf2', '#8f9fb8', '#6a3a2c', '#3a2c5a'];

/** The players' own figures: cultivators. */
export function role(dice: Dice, isWoman: boolean): Look {
  // Repeated entries are weights: women get a gown in 2 of 4 throws, men a tunic in 1 of 5. The
  // cut is thrown before the rest because sleeve and cape depend on it. The throws come from one
  // stream in the order they are written, so adding, removing or moving one changes how existing
  // ids look from there on.
  const cut = isWoman ? dice.pick(['gown', 'gown', 'robe', 'coat'] as const) : dice.pick(['robe', 'robe', 'coat', 'coat', 'tunic'] as const);
  return {
    woman: isWoman,
    cut,
    sleeve: cut === 'tunic' ? 'narrow' : 'wide',
    colours: cloth(dice, isWoman ? CLOTH : HIS),
    skin: dice.pick(isWoman ? SKIN.slice(0, 4) : SKIN.slice(1)),
    hairColour: dice.chance(0.16) ? dice.pick(RARE) : dice.pick(HAIR),
    hair: isWoman ? dice.pick(['long', 'half', 'buns', 'tail', 'loops', 'braid'] as const) : dice.pick(['half', 'knot', 'tail', 'loose', 'braid'] as const),
    fringe: dice.chance(0.4),
    ribbon: dice.chance(0.5),
    cape: cut !== 'tunic' && dice.chance(isWoman ? 0.4 : 0.25),
    motif: dice.chance(0.6),
    mark: dice.chance(isWoman ? 0.5 : 0.12) ? dice.pick(['drop', 'flower'] as const) : '',
    eye: dice.pick(['#2a3a3a', '#3a2a20', '#2a3a5a', '#4a2a4a']),
    crown: dice.pick(['#c9a35a', '#d8dde6', '#3fb8a2']),
    girth: dice.range(0.95, 1.05),
    scale: (isWoman ? 0.95 : 1.01) * dice.range(0.985, 1.02),
  };
}

/** These are worn light, the others deep. */
const lightTones: readonly Tone[] = ['jade', 'ice', 'pink', 'teal', 'leaf'];
/**
 * Turns the four shades of a tone into clothes whose front contrasts with the main cloth. A light
 * tone such as jade gets its light shade, 35% whitened, with a low panel; a deep one such as ink
 * gets a main colour 62% of the way from middle to low, with a pale cream panel.
 */
function dyed(tone: Tone): Cloth {
  const [light, middle, low, deep] = tones[tone];
  const isLight = lightTones.includes(tone);
  return {
    main: isLight ? tint(light, '#ffffff', 0.35) : tint(middle, low, 0.62),
    fade: isLight ? middle : deep,
    panel: isLight ? low : tint(light, '#fff4de', 0.5),
    sash: deep,
    accent: middle,
    inner: LINEN,
  };
}

/**
 * Spread first in a garment, so that the garment's own keys win. The explicit false and undefined
 * matter: Object.assign copies them too, and so they take away a cape or scarf that an earlier
 * matching word has put on.
 */
const RUSTIC: Partial<Look> = { plain: true, sleeve: 'narrow', cape: false, crown: '#a8763c', scarf: undefined };
/**
 * Takes the place of the dyed colours as a whole, so a ferryman looks the same in any tone.
 */
const FERRYMAN = clothOf('#8d6a4a', '#5c4334', '#e0cfa8', '#3f4a3c', '#b0904c');
/**
 * Tones whose armour has a metal of its own. Others, and clothes without a tone, fall through to a
 * mix of the hue's middle and low.
 */
const steels: Partial<Record<Tone, string>> = { ink: '#39425c', ice: '#dfe8f2' };
/** What words of a garment's name add; all that fit count, the later ones more. */
const garments: readonly (readonly [words: RegExp, wears: (said: Said, hue: Hue) => Partial<Look>])[] = [
  [
    /Giáp/,
    ({ tone }, hue) => ({
      cut: 'tunic',
      hem: 0.4,
      sleeve: 'narrow',
      armour: true,
      cape: false,
      steel: (tone && steels[tone]) ?? tint(hue[1], hue[2], 0.35),
      cloak: hue[2],
      crown: '#c9a35a',
    }),
  ],
  [/Sa(?!\p{L})/u, (_, hue) => ({ cut: 'gown', sleeve: 'wide', scarf: hue[1], cape: false })],
  [/Du|Vân|Mây/, (_, hue) => ({ cape: true, scarf: hue[1] })],
  [/Bào/, () => ({ cut: 'robe', sleeve: 'wide', cape: true, motif: true })],
  [/Lái Đò/, () => ({ ...RUSTIC, colours: FERRYMAN, cut: 'tunic', hem: 0.5, hat: 'leaf', carries: ['gourd'], trousers: '#4a4438' })],
  [/Hái Thuốc/, () => ({ ...RUSTIC, cut: 'coat', carries: ['basket', 'gourd'], headband: '#3f7a4c' })],
  [/Ngủ/, () => ({ cut: 'robe', plain: true, cape: false, horns: 'spike', hornColour: '#e8b84a' })],
];

/** What somebody wears whose clothes have a name. */
export function dressed(said: Said): Partial<Look> {
  // The default tone holds only in here; garments still see it missing in `said`. Later spreads
  // win over earlier ones: with both Vân and Bào in the name, the first gives cape and scarf, the
  // second then sets robe, wide sleeves and motif.
  const { name, element, beast, tone = 'jade' } = said;
  const hue = tones[tone];
  return {
    colours: dyed(tone),
    ...Object.assign({}, ...garments.filter(([words]) => words.test(name)).map(([, wears]) => wears(said, hue))),
    ...(hasCrest(beast) && { crests: { beast, hue } }),
    ...(beast === 'roc' && { ruff: true, fur: hue[1] }),
    ...(element && !/Giáp|Đò|Thuốc|Ngủ/.test(name) && { blazon: { element, hue } }),
  };
}
