import type { ItemForm, ItemLook } from './items/paintItem';
import type { ItemTone, Material } from './items/colours';
import type { Tone } from './pieces';

type Look = readonly [emblems: string, form: ItemForm, tone: ItemTone, material?: Material, rank?: number];

/** What emblems show where there is room for the thing itself, as it lies in the pack. */
const looks: readonly Look[] = [
  ['locked-chest', 'chest', 'red', 'gold', 2],
  ['open-treasure-chest', 'chestOpen', 'red', 'gold', 3],
  ['present', 'gift', 'red'],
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
  ['crown queen-crown imperial-crown', 'crown', 'red', 'gold', 3],
  ['boots leather-boot', 'boots', 'copper', 'leather', 1],
  ['ring diamond-ring power-ring swirl-ring', 'ring', 'teal', 'gold', 2],
  ['gem-necklace emerald-necklace', 'necklace', 'jade', 'gold', 2],
  ['gem-pendant', 'pendant', 'jade', 'gold', 2],
  ['relic-blade ancient-sword energy-sword', 'sword', 'teal', 'silver', 3],
  ['bow-arrow', 'bow', 'leaf', 'wood', 2],
  ['flat-hammer anvil anvil-impact gear-hammer', 'hammer', 'copper', 'iron', 1],
  ['dragon-shield heart-shield healing-shield', 'shield', 'blue', 'silver', 2],
  ['angel-wings feathered-wing fairy-wings', 'wing', 'ice', 'tone', 2],
  ['cauldron', 'cauldron', 'jade', 'bronze', 2],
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

const things = new Map<string, ItemLook>(
  looks.flatMap(([emblems, form, tone, material, rank]) =>
    emblems.split(' ').map((emblem) => [emblem, { form, tone, ...(material && { material }), ...(rank && { rank }) }]),
  ),
);

/** Below this many points an outline reads better. */
const LEAST = 48;

/** What is known of its colour tells members of a family apart. */
const colours: Readonly<Record<Tone, ItemTone>> = {
  gold: 'gold', jade: 'jade', steel: 'ice', red: 'red', violet: 'violet', blue: 'blue', leaf: 'leaf', pink: 'pink',
};

export function thingOf(emblem: string, size: number, tone?: Tone): ItemLook | undefined {
  const look = size < LEAST ? undefined : things.get(emblem);
  return look && tone ? { ...look, tone: colours[tone] } : look;
}
