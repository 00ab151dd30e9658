import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import type { Tone } from './art/look/pieces';
import { modelOf } from './figures';

interface Icon {
  emblem: string;
  tone: Tone;
}

const icon = (emblem: string, tone: Tone): Icon => ({ emblem, tone });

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
const gearEmblems = ['bracers', 'crested-helmet', 'swirl-ring', 'boots', 'diamond-ring', 'leg-armor', 'gauntlet', 'belt-armor', 'gem-necklace', 'gem-pendant', 'ancient-sword', 'robe'];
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
  109: icon('spear-feather', 'blue'),
  110: icon('wind-slap', 'jade'),
  111: icon('ringing-bell', 'gold'),
  112: icon('sword-clash', 'gold'),
  113: icon('drum', 'red'),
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
};

/** The main screen's icons, by function. */
const functions: Record<number, Icon> = {
  [Fun.PROFILE_BASE]: icon('robe', 'jade'),
  [Fun.PACKAGE_BASE]: icon('knapsack', 'gold'),
  [Fun.SKILL_BASE]: icon('spell-book', 'violet'),
  [Fun.FORGE_BASE]: icon('anvil-impact', 'steel'),
  [Fun.XIANMENG]: icon('temple-gate', 'jade'),
  [Fun.FRIENDS]: icon('three-friends', 'jade'),
  [Fun.SHOP]: icon('shop', 'gold'),
  [Fun.RANK]: icon('trophy-cup', 'gold'),
  [Fun.VIP_BASE]: icon('imperial-crown', 'gold'),
  [Fun.VIP_CARD]: icon('ribbon-medal', 'gold'),
  [Fun.YUANBAOMONEY]: icon('coins-pile', 'gold'),
  [Fun.SHOUCHONGFULI]: icon('open-treasure-chest', 'gold'),
  [Fun.FULIHALL]: icon('present', 'red'),
  [Fun.HUOYUE]: icon('calendar', 'gold'),
  [Fun.FIGHTBOSS]: icon('spiked-dragon-head', 'red'),
  [Fun.BOSS_REWARD]: icon('horned-skull', 'red'),
  [Fun.TIMEACTIVITIES]: icon('hourglass', 'gold'),
  [Fun.SHI_LIAN_DA_TING]: icon('pagoda', 'violet'),
  [Fun.DAHUANGWORLD]: icon('mountain-cave', 'leaf'),
  [Fun.SHANHAIISLAND]: icon('island', 'jade'),
  [Fun.SEVENDAYGIFT]: icon('lotus', 'pink'),
  [Fun.TIMELIMITTARGET]: icon('scroll-unfurled', 'gold'),
  [Fun.PROMOTETARGET]: icon('laurel-crown', 'gold'),
  [Fun.FORESHOW]: icon('heaven-gate', 'blue'),
  [Fun.WAIGUAN]: icon('kimono', 'jade'),
  [Fun.HUAN_HUA]: icon('angel-wings', 'violet'),
  [Fun.GOD_ANIMAL]: icon('unicorn', 'blue'),
  [Fun.KERUN]: icon('fox-head', 'pink'),
  [Fun.FABAO]: icon('dragon-orb', 'jade'),
  [Fun.MOXIU]: icon('meditation', 'gold'),
  [Fun.REINCARNATION]: icon('yin-yang', 'steel'),
  [Fun.PUTI]: icon('bonsai-tree', 'leaf'),
  [Fun.EQUIP_SYNTHESIS]: icon('cauldron', 'violet'),
};

export function iconOf(type: string, id: string): Partial<Icon> {
  if (type === 'icon') return functions[Number(id)] ?? {};
  if (type === 'item' || type === 'miniitem' || type === 'skill') return (type === 'skill' ? skills : items)[Number(id)] ?? {};
  return (type === 'monsterhead' && heads[modelOf('npc', id).type ?? '']) || {};
}
