import type { FigureOrder } from './art/figures/makeFigure';
import type { Emblem } from './art/look/emblems';
import type { Tone } from './art/look/pieces';
import { modelOf } from './figures';

interface Icon {
  emblem: Emblem;
  tone: Tone;
}

const icon = (emblem: Emblem, tone: Tone): Icon => ({ emblem, tone });

/** Currencies that prices show by their coin. */
export const coins: Readonly<Record<string, string | undefined>> = {
  4: 'money-bound',
  5: 'money-gold',
  6: 'money-coin',
  980000201: 'money-bound',
  980000215: 'money-coin',
};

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

/**
 * Whom a picture shows: a figure by its folder and number, where these do not choose it by its type, too ("monster/3/vixen"). In the
 * middle of a clip: "npc/118@magic0:0.4".
 */
export function figureOf(whose: string): FigureOrder {
  const [address, pose] = whose.split('@');
  const [actor, id, type] = address.split('/');
  return { actor, id, ...(type ? { type } : modelOf(actor, id)), ...(pose && { pose }) };
}

/** The folders in which the figures of these icons lie. */
export const headIcons: Readonly<Record<string, string | undefined>> = { monsterhead: 'npc', krhead: 'godanm' };

export function iconOf(type: string, id: string): Partial<Icon> {
  return (type === 'skill' && skills[Number(id)]) || {};
}
