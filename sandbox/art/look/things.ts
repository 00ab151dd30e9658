/*
 * Turns the name of an emblem into the look of a painted item, for places large enough to show
 * one. The rows of looks are short tuples in which several emblems may share a look; on loading
 * they are unfolded into a map with one entry for each emblem. thingOf then checks the size, looks
 * up the emblem and may swap the tone. It returns undefined when the picture is too small or the
 * emblem unknown, and the caller needs another way to draw it.
 */
import type { ItemTone, Material } from './items/colours';
import type { Ornament } from './items/ornaments';
import type { ItemForm, ItemLook } from './items/paintItem';
import type { Tone } from './pieces';

/**
 * The optional parts go by position, so a row that wants an ornament must fill material and rank
 * too. The fire-gem row does so with a rank of 0, which only holds the place.
 */
type Look = readonly [emblems: string, form: ItemForm, tone: ItemTone, material?: Material, rank?: number, ornament?: Ornament];

/** What emblems show where there is room for the thing itself, as it lies in the pack. */
const looks: readonly Look[] = [
  ['locked-chest', 'chest', 'red', 'gold', 2],
  ['open-treasure-chest', 'chestOpen', 'red', 'gold', 3],
  ['present', 'gift', 'red', 'tone', 3],
  ['spell-book secret-book', 'book', 'violet', 'tone', 2],
  ['white-book book-pile open-book', 'book', 'blue', 'tone', 1],
  ['scroll-unfurled scroll-quill', 'scroll', 'gold', 'paper', 2],
  ['tied-scroll', 'scrollTied', 'red', 'paper', 2],
  ['treasure-map', 'map', 'gold', 'paper'],
  ['envelope', 'letter', 'red', 'paper'],
  ['ticket', 'ticket', 'gold'],
  ['key skeleton-key star-key', 'key', 'gold', 'gold', 2],
  ['kimono robe dress', 'robe', 'pink', 'tone', 2],
  ['samurai-helmet crested-helmet elf-helmet', 'helmet', 'red', 'gold', 2],
  ['armor-vest layered-armor leather-armor armor-upgrade', 'armor', 'blue', 'silver', 2],
  ['crown', 'crown', 'red', 'gold', 3],
  ['queen-crown', 'crown', 'red', 'gold', 3, 'stars'],
  ['imperial-crown', 'crown', 'violet', 'gold', 3, 'halo'],
  ['star-medal', 'medal', 'gold', 'tone', 3, 'stars'],
  ['laurel-crown', 'medal', 'ice', 'tone', 3, 'leaves'],
  ['calendar', 'card', 'gold', 'tone', 3, 'moon'],
  ['up-card', 'card', 'gold', 'tone', 2],
  ['boots leather-boot', 'boots', 'copper', 'leather', 1],
  ['ring', 'ring', 'teal', 'gold', 2],
  ['diamond-ring', 'ring', 'teal', 'gold', 2, 'stars'],
  ['power-ring', 'ring', 'violet', 'gold', 2, 'bolts'],
  ['swirl-ring', 'ring', 'blue', 'gold', 2, 'clouds'],
  ['dragon-spiral', 'dragonRing', 'jade', 'gold', 3],
  ['fire-ring', 'ring', 'red', 'gold', 2, 'flames'],
  ['gem-necklace emerald-necklace', 'necklace', 'jade', 'gold', 2],
  ['gem-pendant', 'pendant', 'jade', 'gold', 2],
  ['relic-blade', 'saber', 'teal', 'silver', 3],
  ['ancient-sword', 'sword', 'teal', 'silver', 3],
  ['energy-sword', 'sword', 'blue', 'silver', 3, 'bolts'],
  ['winged-sword', 'sword', 'violet', 'silver', 3, 'clouds'],
  ['sword-array', 'sword', 'blue', 'silver', 3, 'halo'],
  ['crossed-swords', 'saber', 'red', 'silver', 3, 'flames'],
  ['sword-clash', 'spear', 'pink', 'silver', 3, 'flames'],
  ['swords-emblem', 'halberd', 'red', 'silver', 3],
  ['spear-feather', 'spear', 'gold', 'silver', 3],
  ['belt-armor', 'belt', 'jade', 'tone', 3],
  ['belt-buckles', 'belt', 'jade', 'tone', 3, 'stars'],
  ['bow-arrow', 'bow', 'leaf', 'wood', 2],
  ['flat-hammer anvil anvil-impact gear-hammer', 'hammer', 'copper', 'iron', 1],
  ['dragon-shield heart-shield healing-shield', 'shield', 'blue', 'silver', 2],
  ['angel-wings feathered-wing fairy-wings', 'wing', 'ice', 'tone', 2],
  ['cauldron', 'cauldron', 'jade', 'tone', 3],
  ['teapot', 'tea', 'jade', 'jade'],
  ['bubbling-flask magic-potion round-potion health-potion potion-ball standing-potion', 'flask', 'red'],
  ['asian-lantern paper-lantern old-lantern', 'lantern', 'red'],
  ['handheld-fan', 'fan', 'red', 'paper', 1],
  ['drum', 'drum', 'red', 'wood', 1],
  ['ringing-bell', 'bell', 'gold', 'gold', 1],
  ['flying-flag', 'flag', 'red', 'tone', 2],
  ['vertical-banner', 'banner', 'red', 'tone', 2],
  ['trophy-cup laurels-trophy', 'cup', 'red', 'gold', 3],
  ['pagoda', 'pagoda', 'red', 'tone', 2],
  ['dragon-orb oyster-pearl crystal-ball', 'pearl', 'teal', 'tone', 3],
  ['coins coins-pile two-coins', 'coins', 'gold', 'gold'],
  ['gold-bar', 'ingot', 'gold', 'gold', 2],
  ['swap-bag knapsack powder-bag', 'sack', 'copper', 'leather'],
  ['gems', 'gemRound', 'pink'],
  ['emerald', 'gemSquare', 'jade'],
  ['saphir', 'gemDrop', 'blue'],
  ['crystal-cluster floating-crystal', 'crystal', 'teal'],
  ['ore minerals', 'ore', 'blue'],
  ['lotus lotus-flower', 'lotus', 'pink'],
  ['peach shiny-apple', 'fruit', 'pink'],
  ['mushroom', 'mushroom', 'red'],
  ['feather', 'feather', 'teal'],
  ['three-leaves', 'leaf', 'leaf'],
  ['vine-flower', 'flower', 'pink'],
  ['bonsai-tree', 'sapling', 'leaf'],
  ['campfire', 'flame', 'orange'],
  ['sun-radiations', 'sun', 'gold', 'tone', 3],
  ['sun-cloud', 'sun', 'gold', 'tone', 3, 'clouds'],
  ['moon', 'pearl', 'violet', 'tone', 3, 'moon'],
  ['fire-gem', 'gemRound', 'red', 'tone', 0, 'flames'],
  ['frozen-orb', 'core', 'blue', 'tone', 3, 'frost'],
  ['lightning-trio', 'core', 'violet', 'tone', 3, 'bolts'],
  ['star-swirl', 'starfall', 'gold'],
  ['hourglass', 'sand', 'gold', 'gold', 2],
  ['celebration-fire', 'firecracker', 'red'],
  ['horned-skull', 'mask', 'red', 'tone', 3, 'flames'],
  ['daemon-skull', 'mask', 'red', 'tone', 3],
  ['paper-crane', 'crane', 'violet'],
  ['horse-head', 'barding', 'gold', 'tone', 3],
  ['cosmic-egg', 'egg', 'violet'],
  ['spiral-shell', 'conch', 'pink'],
  ['spiked-dragon-head sea-dragon', 'dragon', 'red', 'tone', 2],
  ['unicorn', 'kylin', 'gold', 'tone', 2],
  ['fox fox-head', 'fox', 'orange'],
  ['tiger-head', 'tiger', 'orange'],
  ['wolf-head', 'wolf', 'ink'],
  ['panda', 'panda', 'leaf'],
  ['rabbit-head', 'rabbit', 'ice'],
  ['deer-head', 'deer', 'copper'],
  ['turtle sea-turtle', 'turtle', 'jade'],
  ['frog', 'toad', 'leaf'],
];

/**
 * Splits the emblems of each row and gives every one an object of its own. A part that is missing
 * or 0 makes its spread add nothing, so the key is left out instead of being set to undefined:
 * fire-gem becomes gemRound, red, material tone and ornament flames, with no rank at all. If an
 * emblem stood in two rows, the later row would win, as a Map keeps the last value.
 */
const things = new Map<string, ItemLook>(
  looks.flatMap(([emblems, form, tone, material, rank, ornament]) =>
    emblems.split(' ').map((emblem) => [emblem, { form, tone, ...(material && { material }), ...(rank && { rank }), ...(ornament && { ornament }) }]),
  ),
);

/** Below this many points an outline reads better. */
const LEAST = 56;

/** These have their own colours. */
const beasts: ReadonlySet<ItemForm> = new Set(['fox', 'tiger', 'wolf', 'panda', 'rabbit', 'deer', 'turtle', 'toad']);

/** `tone`: the colour that a list gives the picture; it tells members of a family apart. */
export function thingOf(emblem: string, size: number, tone?: Tone): ItemLook | undefined {
  // The bound itself counts as large enough: 55 gives undefined whatever the emblem, 56 goes on to
  // the lookup.
  const thing = size < LEAST ? undefined : things.get(emblem);
  // A tone from outside replaces only the tone, on a copy, and keeps form, material, rank and
  // ornament: ring with steel becomes an ice ring of gold with rank 2. Forms in beasts keep their
  // own, so fox stays orange, while sea-dragon is not among them and does take the new tone.
  // Without a tone the object from the map itself is returned, so callers must not write to it.
  // Apart from steel, a Tone passes through unchanged and must therefore also be an ItemTone.
  return thing && tone && !beasts.has(thing.form) ? { ...thing, tone: tone === 'steel' ? 'ice' : tone } : thing;
}
