import type { Emblem } from './art/look/emblems';
import type { Tone } from './art/look/pieces';
import { modelOf } from './figures';

interface Icon {
  emblem: Emblem;
  tone: Tone;
}

const icon = (emblem: Emblem, tone: Tone): Icon => ({ emblem, tone });

/** Currencies that prices show by their coin. */
export const coins: Readonly<Record<string, string | undefined>> = { 4: 'money-bound', 5: 'money-gold', 6: 'money-coin', 980000215: 'money-coin' };

/** What the icons of skills show, by the number that the tables name. Others are chosen by their number. */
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
  kun: icon('sperm-whale', 'blue'),
  stoneape: icon('monkey', 'gold'),
  mountaingiant: icon('mountain-cave', 'leaf'),
  ghostgeneral: icon('samurai-helmet', 'jade'),
  templeguardian: icon('sun-radiations', 'gold'),
  seadragonking: icon('sea-dragon', 'gold'),
  scorpionqueen: icon('scorpion', 'violet'),
  snake: icon('snake-totem', 'leaf'),
  rabbit: icon('rabbit-head', 'pink'),
  panda: icon('panda', 'steel'),
  toad: icon('frog', 'gold'),
  chick: icon('chicken', 'gold'),
  crane: icon('paper-crane', 'blue'),
  deer: icon('deer-head', 'leaf'),
};

export function iconOf(type: string, id: string): Partial<Icon> {
  if (type === 'skill') return skills[Number(id)] ?? {};
  if (type === 'krhead') return heads[modelOf('godanm', id).type ?? ''] ?? {};
  return (type === 'monsterhead' && heads[modelOf('npc', id).type ?? '']) || {};
}
