/*
 * Each recipe here turns dice into a `Look`, a plain description that builds no shape itself.
 * `FOLK` recipes may also be told whether to make a woman, while `DEMONS` recipes take the dice
 * alone. Properties are worked out in the order they are written, so the dice are asked in that
 * order too. If the dice hand out a fixed sequence, moving a line or adding a draw changes what
 * comes after it. `cloth` gets the dice and a list of palettes, and most other variety comes from
 * direct picks, ranges and chances.
 */
import { CLOTH, cloth, HAIR, only, PLAIN, SKIN, some } from '../cloth';
import type { Look } from '../look';
import { type Dice, vary } from '../math';

/**
 * Runs from light to dark. The ferryman takes the first entry by its index, so a new shade in
 * front would change him as well as the elders.
 */
const GREY = ['#eef0f2', '#cfd4da', '#a9afb8'];

/** Each has a silhouette of its own: hat, what is held, what hangs at the belt or on the back. */
export const FOLK = {
  // The beard test reads as (woman or chance) first, so a woman rolls neither the chance nor the
  // beard, and later draws shift between the sexes. The scale multiplies two factors: a woman
  // comes to 0.95 × 0.96 = 0.912 up to 0.988, a man to about 0.95 up to 1.03.
  villager: (dice, isWoman) => ({
    woman: isWoman, cut: isWoman ? 'robe' : 'tunic', plain: true, sleeve: 'narrow', colours: cloth(dice, PLAIN), skin: dice.pick(SKIN.slice(1)),
    hair: dice.pick(isWoman ? ['buns', 'braid', 'half'] : ['knot', 'wild']), hairColour: dice.pick(HAIR), hat: dice.pick(['wrap', 'leaf', '', '']),
    beard: isWoman || dice.chance(0.6) ? undefined : dice.pick([0, 0.1]), boot: '#4a3a30', girth: dice.range(0.94, 1.16),
    scale: (isWoman ? 0.95 : 0.99) * dice.range(0.96, 1.04),
  }),
  // Skin, brow, head and girth are fixed, so children differ only in cloth, hair, hair colour and
  // scale. A girl's hair is set without a draw, so she asks the dice once less than a boy.
  child: (dice, isWoman) => ({
    woman: isWoman, cut: 'tunic', sleeve: 'narrow', colours: cloth(dice, some(3, 7, 10, 11, 15)), skin: SKIN[3],
    hair: isWoman ? 'buns' : dice.pick(['buns', 'wild']), hairColour: dice.pick(HAIR), fringe: true, head: 1.36, brow: 0, brows: 0.6, girth: 1.06,
    scale: dice.range(0.62, 0.7),
  }),
  // Hair colour comes from `GREY` instead of `HAIR`, and the brows get a grey of their own. The
  // two lists of cloth numbers share only 9 and 13, so most numbers belong to one sex.
  elder: (dice, isWoman) => ({
    woman: isWoman, bearing: 'old', holds: 'staff', cut: dice.pick(['robe', 'coat']), sleeve: 'wide',
    colours: cloth(dice, isWoman ? some(2, 6, 7, 9, 13, 14) : some(0, 1, 5, 8, 9, 12, 13)), skin: dice.pick(SKIN.slice(1)), hair: isWoman ? 'half' : 'knot',
    hairColour: dice.pick(GREY), browColour: '#c2c6cc', brows: 1.5, beard: dice.range(0.5, 1.1), eyes: dice.chance(0.25) ? 'closed' : '',
    lips: '#b06058', motif: true, girth: dice.range(0.95, 1.1), scale: dice.range(0.93, 0.98),
  }),
  // The ranges of the sexes overlap: a woman's scale runs from 0.96 to 1.008, a man's from 1 to
  // 1.05.
  guard: (dice, isWoman) => ({
    woman: isWoman, bearing: 'firm', holds: 'spear', cut: 'tunic', sleeve: 'narrow', armour: true, steel: dice.pick(['#59677c', '#8a94a4', '#3c4658']),
    hat: 'helm', colours: cloth(dice, some(4, 5, 13, 1)), skin: dice.pick(SKIN.slice(1)), hair: 'knot', hairColour: dice.pick(HAIR),
    beard: dice.chance(0.4) ? 0 : undefined, girth: dice.range(1, 1.1), scale: (isWoman ? 0.96 : 1) * dice.range(1, 1.05),
  }),
  scholar: (dice, isWoman) => ({
    woman: isWoman, bearing: 'fan', holds: 'fan', cut: isWoman ? 'gown' : 'robe', sleeve: 'wide', colours: cloth(dice, some(0, 1, 2, 12, 6, 8)),
    skin: dice.pick(SKIN), hair: isWoman ? dice.pick(['long', 'loops']) : 'knot', hairColour: dice.pick(HAIR), hat: isWoman ? '' : 'cap', ribbon: true,
    beard: dice.chance(0.35) ? 0.12 : undefined, motif: true, girth: dice.range(0.92, 1), scale: isWoman ? 0.95 : 1,
  }),
  // A recipe with one parameter still satisfies the record type; it sets `woman` itself and
  // ignores a flag passed to it. The pick takes a whole palette before `cloth` sees it, so colours
  // of the two sets are not mixed here.
  swordsman: (dice) => ({
    woman: false, carries: ['sword'], cut: 'tunic', hem: 0.36, sleeve: 'narrow',
    colours: cloth(dice, dice.pick([only('#e9f0f2', '#8fb0bc', '#1f4a5c', '#23262f', '#3fb8a2'), only('#2c3a52', '#141a28', '#8c2a2c', '#c9a35a', '#e0563a'), only('#2f7f78', '#123f46', '#f0e6cc', '#23262f', '#f0c060')])),
    skin: dice.pick(SKIN.slice(1)), hair: 'tail', hairColour: dice.pick(HAIR), girth: 0.98, scale: dice.range(1, 1.04),
  }),
  // Even the smallest general, at 1.08, has a larger scale than any other recipe in `FOLK` can
  // give; the guard comes nearest with 1.05.
  general: (dice) => ({
    woman: false, bearing: 'firm', holds: 'glaive', cloak: dice.pick(['#a82c28', '#2a4a8a', '#6a2448']), armour: true,
    steel: dice.pick(['#c9a050', '#5a6880', '#7a3a34']), hat: 'helm', cut: 'tunic', hem: 0.34, sleeve: 'narrow', colours: cloth(dice, some(4, 5, 14)),
    skin: SKIN[4], hair: 'knot', hairColour: '#1b1d27', brows: 1.35, brow: 0.07, beard: 0.28, girth: 1.14, scale: dice.range(1.08, 1.13),
  }),
  // `cape` is set outright to false here and to true for the lady; the other recipes leave it
  // unset, which is a third case for whoever reads the look.
  monk: (dice) => ({
    woman: false, bearing: 'pray', holds: 'rings', carries: ['beads'], cut: 'robe', sleeve: 'wide',
    colours: cloth(dice, only('#e8a03a', '#b8622c', '#8c2f22', '#6d2a1c', '#f0c060')), skin: dice.pick(SKIN.slice(1)), hair: 'bald', dots: true,
    hairColour: '#3a3a40', cape: false, girth: dice.range(1, 1.14), scale: 1.01,
  }),
  // Beard 0 is a value of its own, while other recipes use undefined as the alternative, so a
  // reader of the look must not treat the two alike by testing for truth. The girth starts at
  // 1.34, above the rest of `FOLK`.
  merchant: (dice) => ({
    woman: false, carries: ['purse'], hat: 'round', cut: 'coat', sleeve: 'wide',
    colours: cloth(dice, dice.pick([only('#8c2f4c', '#5a1a34', '#e8b84a', '#23262f', '#f0c060'), only('#2f6a58', '#173f38', '#e8c060', '#6d2a1c', '#f0a040'), only('#6a3f8c', '#3a2058', '#f0c860', '#23262f', '#f0b040')])),
    skin: SKIN[0], hair: 'knot', hairColour: dice.pick(HAIR), beard: 0, motif: true, girth: dice.range(1.34, 1.46), scale: 0.96,
  }),
  farmer: (dice, isWoman) => ({
    woman: isWoman, holds: 'hoe', hat: 'leaf', cut: 'tunic', plain: true, sleeve: isWoman ? 'narrow' : 'none', barefoot: true, trousers: '#4a4438',
    colours: cloth(dice, PLAIN), skin: '#cf9a70', hair: isWoman ? 'braid' : 'knot', hairColour: dice.pick(HAIR),
    beard: dice.chance(0.5) ? 0 : undefined, girth: 1.04, scale: isWoman ? 0.94 : 0.98,
  }),
  // Takes two palettes out of `PLAIN` by index, so reordering that table changes the smith without
  // any error here.
  smith: (dice) => ({
    woman: false, bearing: 'firm', holds: 'hammer', carries: ['apron'], cut: 'tunic', plain: true, sleeve: 'none', headband: '#c8402f',
    colours: cloth(dice, [PLAIN[1], PLAIN[4]]), skin: '#c98f66', hair: 'knot', hairColour: '#1b1d27', brows: 1.3, beard: 0.16, girth: 1.22,
    scale: 1.02,
  }),
  hunter: (dice, isWoman) => ({
    woman: isWoman, bearing: 'firm', holds: 'bow', carries: ['quiver'], cut: 'tunic', plain: true, sleeve: 'narrow', ruff: true,
    colours: cloth(dice, only('#6a5a3c', '#40382a', '#3a4a34', '#4a3020', '#c98a4a')), skin: SKIN[4], hair: isWoman ? 'braid' : 'wild',
    headband: '#7a3a2c', hairColour: dice.pick(HAIR), beard: dice.chance(0.5) ? 0.1 : undefined, boot: '#4a3a30', scale: isWoman ? 0.96 : 1.01,
  }),
  // The dice are used for the cloth alone; everything else is fixed, so two ferrymen can differ
  // only in what `cloth` answers.
  ferryman: (dice) => ({
    woman: false, bearing: 'old', holds: 'staff', carries: ['gourd'], hat: 'leaf', cut: 'tunic', plain: true, sleeve: 'narrow', barefoot: true,
    trousers: '#4a4438', colours: cloth(dice, PLAIN), skin: SKIN[4], hair: 'knot', hairColour: GREY[0], browColour: '#c2c6cc', brows: 1.5, beard: 0.6,
    scale: 0.96,
  }),
  lady: (dice) => ({
    woman: true, cut: 'gown', sleeve: 'wide', hat: 'crown', cape: true, scarf: dice.pick(['#f0b8c4', '#a8e0d4', '#f4d890', '#c8b4f0']),
    colours: cloth(dice, some(11, 14, 3, 9, 4)), skin: SKIN[3], hair: 'long', hairColour: '#1b1d27', mark: 'flower', scale: 0.98,
  }),
  // Palettes have five places whose order counts. Both of these repeat a colour, as with '#23262f'
  // in the third and fourth place, to keep the later ones where they belong.
  fighter: (dice) => ({
    woman: true, carries: ['swords'], cut: 'tunic', hem: 0.46, sleeve: 'narrow',
    colours: cloth(dice, dice.pick([only('#b8302c', '#6e1f22', '#23262f', '#23262f', '#f0c060'), only('#27324a', '#141a28', '#c8402f', '#c8402f', '#f0c060')])),
    skin: SKIN[1], hair: 'tail', fringe: true, headband: '#c8402f', hairColour: dice.pick(HAIR), scale: 0.97,
  }),
  // The headband repeats the third colour of the palette by hand; change both together if they are
  // to match.
  healer: (dice, isWoman) => ({
    woman: isWoman, carries: ['basket', 'gourd'], cut: isWoman ? 'gown' : 'robe', sleeve: isWoman ? 'wide' : 'narrow',
    colours: cloth(dice, only('#eef4e4', '#a8c890', '#3f7a4c', '#7a5a34', '#7fc05a')), skin: dice.pick(SKIN), hair: isWoman ? 'braid' : 'knot',
    headband: '#3f7a4c', hairColour: dice.pick(HAIR), beard: dice.chance(0.4) ? 0.12 : undefined, scale: isWoman ? 0.95 : 0.99,
  }),
} satisfies Record<string, (dice: Dice, isWoman: boolean) => Look>;

/**
 * Base skins for the ogre alone; the other demons bring their own lists.
 */
const DEMON = ['#b8453a', '#4f7fa0', '#5f9a6a', '#8a5aa8', '#c07a3a', '#6a7484'];
export const DEMONS = {
  // The skin is made before the look, so its pick and its shift of at most 0.012 either way are
  // the first two draws.
  ogre: (dice) => {
    const skin = vary(dice.pick(DEMON), dice.range(-0.012, 0.012));
    return {
      bearing: 'firm', cut: 'tunic', torn: 0.8, bare: true, sleeve: 'none', barefoot: true, skin,
      colours: cloth(dice, [CLOTH[5], CLOTH[14], CLOTH[7], CLOTH[9]]), hair: dice.pick(['tail', 'knot', 'long']),
      hairColour: dice.pick(['#201820', '#d8d0c8', '#a83a20', '#2c3a4a']), horns: dice.pick(['ram', 'spike']), tusks: true, white: '#ffd23a',
      eye: '#a81c10', brow: 0.12, head: 1.12, girth: dice.range(1.22, 1.4), scale: dice.range(1.08, 1.25),
    };
  },
  // The fur is drawn once and kept, because hair and tail must have the same colour; two separate
  // picks could differ.
  vixen: (dice) => {
    const fur = dice.pick(['#e8823a', '#e9edf2', '#b04a5a', '#6a5a9a', '#3f444f']);
    return {
      woman: true, cut: 'gown', sleeve: 'wide', skin: '#f8e0d0', colours: cloth(dice, [CLOTH[3], CLOTH[9], CLOTH[14], CLOTH[11], CLOTH[8]]),
      hair: 'long', hairColour: fur, ears: true, tail: fur, white: '#ffe9a8', eye: '#b8301c', mark: 'flower', scale: 1,
    };
  },
  // `steel` is given whether or not the chance of one half brings armour, so the number of draws
  // stays the same either way.
  wraith: (dice) => ({
    cut: 'robe', torn: 1.1, sleeve: 'wide', armour: dice.chance(0.5), steel: '#4a5a5c', skin: dice.pick(['#a9c4b4', '#9fb0c8', '#c0b8a8']),
    colours: cloth(dice, [CLOTH[5], CLOTH[13], CLOTH[9]]), hair: dice.pick(['long', 'tail']), hairColour: dice.pick(['#20262c', '#c8d4d4']),
    hat: dice.chance(0.55) ? 'leaf' : '', white: '#9ffff0', eye: '#0f6a6a', brow: 0.1, girth: 0.93, scale: dice.range(1, 1.12),
  }),
  // Writes its palettes out in full, which shows the form `cloth` takes: a list of lists with five
  // colours each.
  witch: (dice) => ({
    woman: true, holds: 'skull', hat: 'witch', cut: 'gown', sleeve: 'wide', torn: 0.5, skin: dice.pick(['#d8dcc0', '#cfc4dc']),
    colours: cloth(dice, [['#4a2f6b', '#1a1028', '#1f5a44', '#23262f', '#7fe08a'], ['#2c2436', '#120c18', '#6a1f3a', '#c9a35a', '#d060e0']]),
    hair: 'half', hairColour: dice.pick(['#d8d4e4', '#5a2a4a']), white: '#e8ffb0', eye: '#2f9a3a', lips: '#5a1a4a', brow: 0.05, scale: 1,
  }),
  // Cloak, skin and hair colour are drawn apart from each other, which gives 2 × 3 × 3 = 18 mixes
  // before the cloth is chosen. The scale starts at 1.2, so a large ogre at 1.25 can still exceed
  // a small lord.
  demonlord: (dice) => ({
    bearing: 'firm', holds: 'glaive', edge: '#ff7a3a', cut: 'coat', torn: 0.7, sleeve: 'narrow', armour: true, steel: '#3a2a36',
    cloak: dice.pick(['#5a1220', '#2a1848']), skin: dice.pick(['#a83a34', '#7a5a98', '#4a6a84']),
    colours: cloth(dice, [['#2a1c28', '#0e080e', '#8c1f22', '#c9a35a', '#ff6a2a'], ['#241c38', '#0c0816', '#5a2a8c', '#c9a35a', '#d060ff']]),
    hair: 'loose', hairColour: dice.pick(['#e8e0e4', '#201418', '#a8281c']), headband: '#c9a35a', horns: 'great', hornColour: '#2c2028',
    white: '#ffd23a', eye: '#c8200c', brow: 0.13, brows: 1.5, tusks: true, girth: 1.22, scale: dice.range(1.2, 1.28),
  }),
} satisfies Record<string, (dice: Dice) => Look>;
