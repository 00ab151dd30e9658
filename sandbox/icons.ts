import type { Emblem } from './art/look/emblems';
import type { Tone } from './art/look/pieces';
import { modelOf } from './figures';

interface Icon {
  emblem: Emblem;
  tone: Tone;
}

const icon = (emblem: Emblem, tone: Tone): Icon => ({ emblem, tone });

/** What icons show, by the icon number that the tables name. Others are chosen by their number. */
const items: Record<number, Icon> = {
  // Currencies
  1: icon('two-coins', 'steel'),
  4: icon('metal-bar', 'steel'),
  5: icon('gold-bar', 'gold'),
  6: icon('coins', 'gold'),
  7: icon('star-swirl', 'jade'),
  8: icon('star-medal', 'jade'),
  45: icon('lotus', 'violet'),
  46: icon('cut-diamond', 'steel'),
  // Things to use
  101: icon('health-potion', 'red'),
  102: icon('magic-potion', 'blue'),
  103: icon('round-potion', 'jade'),
  104: icon('standing-potion', 'violet'),
  105: icon('scroll-quill', 'gold'),
  106: icon('present', 'red'),
  107: icon('open-treasure-chest', 'gold'),
  108: icon('star-key', 'gold'),
  109: icon('skeleton-key', 'steel'),
  110: icon('lotus-flower', 'pink'),
  111: icon('ticket', 'jade'),
  112: icon('potion-ball', 'leaf'),
  113: icon('bubbling-flask', 'blue'),
  114: icon('holy-water', 'violet'),
  115: icon('potion-ball', 'red'),
  // Materials
  201: icon('ore', 'steel'),
  202: icon('emerald', 'jade'),
  203: icon('fire-gem', 'red'),
  204: icon('saphir', 'blue'),
  205: icon('topaz', 'gold'),
  206: icon('feather', 'violet'),
  207: icon('crystal-cluster', 'blue'),
  208: icon('herbs-bundle', 'leaf'),
  209: icon('dragon-orb', 'violet'),
  210: icon('anvil', 'steel'),
};

/** Body gear: one picture for each place and family, 3000 + 20 x family + place. */
const gearEmblems: readonly Emblem[] = ['bracers', 'crested-helmet', 'swirl-ring', 'boots', 'diamond-ring', 'leg-armor', 'gauntlet', 'belt-armor', 'gem-necklace', 'gem-pendant', 'ancient-sword', 'robe'];
const gearTones: readonly Tone[] = ['steel', 'leaf', 'gold', 'steel', 'violet', 'blue', 'red', 'jade', 'gold', 'pink'];
for (const [family, tone] of gearTones.entries()) for (const [place, emblem] of gearEmblems.entries()) items[3000 + 20 * family + place] = icon(emblem, tone);

/** Currencies that prices show by their coin. */
export const coins: Readonly<Record<string, string | undefined>> = { 4: 'money-bound', 5: 'money-gold', 6: 'money-coin', 8: 'money-spirit', 980000215: 'money-coin' };

const skills: Record<number, Icon> = {
  101: icon('sword-slice', 'steel'),
  102: icon('fire-dash', 'red'),
  103: icon('frozen-orb', 'blue'),
  104: icon('lightning-storm', 'violet'),
  105: icon('sword-array', 'gold'),
  106: icon('energy-sword', 'blue'),
  107: icon('sword-brandish', 'jade'),
  108: icon('spiked-dragon-head', 'gold'),
  109: icon('spear-feather', 'blue'),
  110: icon('wind-slap', 'jade'),
  111: icon('ringing-bell', 'gold'),
  112: icon('sword-clash', 'gold'),
  113: icon('drum', 'red'),
  // Lent ones
  2700: icon('lotus-flower', 'red'),
  5742: icon('star-swirl', 'violet'),
  5761: icon('lightning-trio', 'jade'),
  5781: icon('bow-arrow', 'gold'),
  5854: icon('dragon-spiral', 'violet'),
};

const heads: Record<string, Icon> = {
  fox: icon('fox-head', 'gold'),
  wolf: icon('wolf-head', 'steel'),
  buffalo: icon('buffalo-head', 'steel'),
  turtle: icon('sea-turtle', 'leaf'),
  tiger: icon('tiger-head', 'gold'),
  ogre: icon('ogre', 'red'),
  vixen: icon('fox-tail', 'pink'),
  wraith: icon('ghost', 'jade'),
  qilin: icon('deer-head', 'red'),
  dragon: icon('spiked-dragon-head', 'jade'),
  demonlord: icon('horned-skull', 'red'),
  witch: icon('daemon-skull', 'jade'),
  azuredragon: icon('spiked-dragon-head', 'blue'),
  whitetiger: icon('tiger-head', 'steel'),
  blacktortoise: icon('sea-turtle', 'jade'),
  qilinlord: icon('deer-head', 'gold'),
  foxlord: icon('fox-head', 'red'),
  frostwolf: icon('wolf-head', 'blue'),
  fireox: icon('buffalo-head', 'red'),
  vermilionbird: icon('feathered-wing', 'red'),
  thunderroc: icon('eagle-emblem', 'violet'),
  seaserpent: icon('sea-dragon', 'pink'),
  kun: icon('island', 'blue'),
  stoneape: icon('monkey', 'gold'),
  mountaingiant: icon('mountain-cave', 'leaf'),
  ghostgeneral: icon('samurai-helmet', 'jade'),
  templeguardian: icon('sun-radiations', 'gold'),
  seadragonking: icon('sea-dragon', 'gold'),
  scorpionqueen: icon('queen-crown', 'violet'),
};

export function iconOf(type: string, id: string): Partial<Icon> {
  if (type === 'item' || type === 'miniitem' || type === 'skill') return (type === 'skill' ? skills : items)[Number(id)] ?? {};
  return (type === 'monsterhead' && heads[modelOf('npc', id).type ?? '']) || {};
}
