import { maybeNum, maybeText, num, table, text, type RowOf, type Table } from '#game/data/table';

/** Effects of a look: names and the joints they play at, each joined by "-", and the light that flows over it. */
const effects = { effectid: maybeText, effectspot: maybeText, effectstreamer: maybeText };

/** What an actor looks like apart from its model. */
export interface Look {
  effectid?: string;
  effectspot?: string;
  effectstreamer?: string;
}

/** Skins of wings, weapons, mounts and clothes. Where man and woman differ, 1 is his and 2 hers. */
export const skinunreal = table('skinunreal', {
  id: num,
  rid3d: num,
  ...effects,
  effectid1: maybeText, effectspot1: maybeText, effectstreamer1: maybeText,
  effectid2: maybeText, effectspot2: maybeText, effectstreamer2: maybeText,
  /** The item that shows this look. */
  showitem: maybeNum,
  /** Set for mounts that fly: their riders stand. */
  mountaction: maybeText,
  sound: maybeText,
  /** In panels: shift in hundredths of a unit, turn in degrees, size. */
  widthui: maybeNum, heightui: maybeNum,
  rotationx: maybeNum, rotationy: maybeNum, rotationz: maybeNum,
  scaleui: maybeNum,
  name: maybeText,
  /** Colour of the name. */
  type: maybeNum,
  /** 1 to 3: the group that lists it; `rank` is its place in the third. */
  color: maybeNum,
  rank: maybeNum,
  /** 1 mount, 2 weapon, 3 wings, 4 clothes, 5 divine weapon, 6 divine mount. */
  fetterid: maybeNum,
  /** The only publisher who offers it; 0: all do. */
  platform: maybeNum,
  /** The server's day from which it is listed; 0: only while it is owned. */
  inivisible: maybeNum,
  maxstar: maybeNum,
  /** The star from which it can be worn. */
  unrealstar: maybeNum,
  /** How to get it, and the function that opens for it: "id|parameter". */
  way: maybeText,
  linktype: maybeText,
  /** A small picture beside its name. */
  tagnames: maybeText,
  /** The item that stands for it among its suit. */
  suiticon: maybeNum,
});

/** The model of a skin; 0 for none. */
export const skinModel = (skin: number): number => skinunreal.row(skin)?.rid3d ?? 0;

/** Weapon skins below 100. */
export const windthunderswordtype = table('windthunderswordtype', effects);

export const fashiontype = table('fashiontype', {
  id: num, name: maybeText, rid3d: maybeNum, type: maybeNum, color: maybeNum, maxstar: maybeNum,
  effectid1: maybeText, effectspot1: maybeText, effectstreamer1: maybeText,
  effectid2: maybeText, effectspot2: maybeText, effectstreamer2: maybeText,
});

/** Head titles by their stars: what shows over the head, what a star costs and gives. */
export const touxianupstar = table('touxianupstar', {
  effect: maybeText, effectstreamer: maybeText,
  needitem1: maybeNum,
  neednum1: maybeNum,
  needitem2: maybeNum,
  neednum2: maybeNum,
  needitem3: maybeNum,
  neednum3: maybeNum,
  atk: maybeNum,
  def: maybeNum,
  life: maybeNum,
  skilltips: maybeText,
});

/** What a role may turn into, and the skills it then has instead of its own. */
export const makeovertype = table('makeovertype', {
  /** The monster whose figure it is. */
  shape: maybeNum,
  effectid: maybeText, effectspot: maybeText, scale: maybeNum,
  magic1: maybeNum, magic2: maybeNum, magic3: maybeNum, magic4: maybeNum, magic5: maybeNum, magic6: maybeNum, magic7: maybeNum,
});

/** Magic treasures; the first is the main one. */
export const treasures = table('magicweapontype', {
  id: num, name: text,
  /** Colour of its name. */
  color: maybeNum,
  /** Its skills, joined by "|". */
  skill1: maybeText,
  /** What opens its levels: this realm, or so many stars; where none are told, the realm alone. */
  opentype: maybeNum, openstar: maybeNum,
  /** How it floats in its window: shift in hundredths of a unit, size. */
  uix: maybeNum, uiy: maybeNum, scaleui: maybeNum,
  /** From this day of the server on others see that there is such a one; nothing: always. */
  viewvalue: maybeNum,
  scale: maybeNum, rid3d: maybeNum,
});
/** The main treasure's models, by the step from which each shows. */
export const mainTreasureModels = table('magicweaponbasetype', { rid3d: num, scale: maybeNum });
export const mainTreasureRow = (step: number): number => mainTreasureModels.ids().findLast((from) => from <= step) ?? 1;
/** A treasure's model: that of the main one changes with its steps, the others stay what they are. */
const treasureRow = (type: number, step: number) => (type === 1 ? mainTreasureModels.row(mainTreasureRow(step)) : treasures.row(type));
export const treasureModel = (type: number, step: number): number => treasureRow(type, step)?.rid3d || type;
export const treasureScale = (type: number, step: number): number => treasureRow(type, step)?.scale || 1;

/** God beasts and rare ones, by model. */
export const rareanimalstype = table('rareanimalstype', {
  id: num, name: maybeText, monsterid: num,
  ...effects,
  /** Colour of its name and its frame. */
  color: maybeNum,
  /** The picture of its badge, where it has one. */
  title: maybeText,
  /** The highest level that it reaches. */
  maxlev: maybeNum,
  atk: maybeNum, def: maybeNum, life: maybeNum,
  /** The shards that wake it. */
  debris: maybeNum, debrisnum: maybeNum,
  /** The prize of its last star: "item*amount". */
  showitem: maybeText,
});

/** Demon gods, by the last two digits of their model. */
export const demongodtype = table('demongodtype', { effectid: maybeText, effectspot: maybeText });
export const demongodskill = table('demongodskill', { needlev: num });

export const yinyangwinglevel = table('yinyangwinglevel', effects);

export const monstertype = table('monstertype', {
  id: num,
  name: text,
  level: num,
  rid: num,
  /** What it is: 1 a monster, 3 a boss; 21, 24 and 30 lie on the ground, 9999 is a boss's tombstone. */
  sort: num,
  scale: maybeNum,
  uiscale: maybeNum,
  /** Degrees by which it turns in panels. */
  uirotation: maybeNum,
  fightpower: maybeNum,
  /** Days after the server's first from which a boss grows weaker. */
  declineday: maybeNum,
  /** Bit 2: it attacks by itself. */
  flag: maybeNum,
  /** 1: a lord of the story, who beats a player that has let lie what he owns, and tells that player so. */
  isLord: maybeNum,
  /** What marks it, joined by "-". */
  effectid: maybeText,
  param1: maybeNum,
  param2: maybeNum,
  /** Twice as many times as the boss drops what others do, of Valdor's guests. */
  magic5: maybeNum,
  /** 1: its life stands in several bars; how many. */
  showtube: maybeNum,
  tubenum: maybeNum,
  /** Told where nobody stands before it. */
  maxlife: maybeNum,
  /** Where it is found, if not in a camp. */
  mapid: maybeNum, posx: maybeNum, posy: maybeNum,
});

/** Monsters that have a figure for panels. */
/** How monsters stand in panels: their size, a shift in scene units, and a turn. */
export const monstermodle = table('monstermodle', { scaleui2: maybeNum, movex: maybeNum, movey: maybeNum, uirotation: maybeNum });

/** What somebody says once the player has done a task, the latest last. */
type Later = readonly (readonly [task: number, talk: string])[];

const people = table('npc', {
  id: num,
  name: text,
  rid: num,
  mapid: num,
  posx: num,
  posy: num,
  /** Degrees. */
  dir: maybeNum,
  /** What it says when it has nothing else to say. */
  talk: maybeText,
  /** The node at which they are talked to: 1000 x column + row. */
  trackpos: num,
  scale: maybeNum,
  /** Effect over the head, and how high. */
  title: maybeText,
  titleheight: maybeNum,
  nameheight: maybeNum,
  /** Set: it does not turn to who talks to it. */
  fixedangle: maybeNum,
  boxSizeX: maybeNum, boxSizeY: maybeNum, boxSizeZ: maybeNum,
  /** In dialogs: size, height of the feet and turn of the figure. */
  scale3: maybeNum, y1: maybeNum, rotation: maybeNum,
});
/** People of the maps, with the node where each stands. */
export const npcs = people as Table<RowOf<typeof people> & { readonly later?: Later }>;

/** What somebody says to a player who has done these tasks. */
export function wordsOf({ talk = '', later = [] }: { talk?: string; later?: Later }, isDone: (task: number) => boolean): string {
  return later.findLast(([task]) => isDone(task))?.[1] ?? talk;
}

/** Groups of monsters that the client itself sets up. */
export const simulator = table('simulator', {
  id: num,
  mapid: num,
  monster: num,
  hidebysituation: maybeNum,
  isfriend: maybeNum,
  /** Node around which they stand, how many, and how far apart; the role's way into the map when not given. */
  x: maybeNum, y: maybeNum,
  count: maybeNum,
  radius: maybeNum,
});

/** Realms, and what their level's title looks like. */
export const realms = table('upmoxiulev', {
  realm: maybeNum, realmname: maybeText, titlename: maybeText,
  /** Conditions that lead to the next one. */
  cond1: maybeNum, cond2: maybeNum, cond3: maybeNum, cond4: maybeNum,
  /** The role's level that the breakthrough takes. */
  needlev: maybeNum,
});
/** What players call a realm; nothing for none. */
export const realmName = (realm: number): string => realms.row(realm)?.realmname ?? (realm ? String(realm) : '');
export const moxiutitlelevel = table('moxiutitlelevel', { img: maybeText });

const bossColumns = {
  /** The monster type; of the bosses in the open field 100000 x monster type + map. */
  id: num,
  /** 100 x layer + place in it. */
  number: maybeNum,
  /** The rebirths that the boss is meant for. */
  funtag: maybeNum,
  /** The map where the boss is found. */
  refreshmap: maybeNum,
  /** What the boss's layer asks for, with a second one that only warns, and rows of `conditionalunlocking`. */
  conditiontype: maybeNum, conditionparam: maybeNum,
  conditiontype2: maybeNum, conditionparam2: maybeNum,
  unlockid: maybeNum, unlockid1: maybeNum, unlockid2: maybeNum,
  /** What a fight costs, as the boss's family counts it, and what else it asks of the player. */
  param1: maybeNum, param: maybeNum,
  /** 1: the boss's power falls by the player's own days. */
  ispersonal: maybeNum,
  /** What the boss may drop: "id*amount", "," between them. */
  items: maybeText,
  /** The layer's words and number. */
  bubbledesc: maybeText, tag: maybeNum,
  /** How good the boss's drops are. */
  bomb: maybeNum,
  /** Set: the boss returns with those of all servers. */
  across: maybeNum,
  /** Seconds from the boss's fall until it returns. */
  refreshtime: maybeNum,
};
export const configboss = table('configboss', bossColumns);
/** Bosses of the continents and dragons. */
export const godcontinent = table('godcontinent', bossColumns);
/** Bosses in the regions of the mountain sea. The words of a region's first one tell what blows there. */
export const regionBosses = table('eightacrossreverboss', bossColumns);
export type BossRow = RowOf<typeof configboss>;
/** A boss that stands in a table of its family's own, by what that says. */
export const bossRow = (cells: Partial<BossRow> & Pick<BossRow, 'id'>): BossRow => cells as BossRow;
/** What an actor carries for a time. */
export const buffs = table('buff', {
  id: num,
  effectid: maybeText,
  name: maybeText,
  /** Icon number; without one the status never shows. */
  rid: maybeNum,
  /** Its value stands for %1; `valuetype` says how: 1 as it is, 2 in hundredths of a percent, 3 in percent. */
  desc: maybeText,
  valuetype: maybeNum,
});

/** Titles: `rid` is the effect over the head. */
export const title = table('title', {
  id: num,
  rid: text,
  name: maybeText,
  /** Publishers who offer it, joined by "|"; none: all do. */
  platform: maybeText,
  /** Its category, 1 to 6; without one nobody is offered it. */
  type: maybeNum,
  /** The server's day from which it is offered. */
  opentype: maybeNum,
  /** Set: it is listed before it is owned. */
  notice: maybeNum,
  /** Place in its category. */
  rank: maybeNum,
  /** The item that activates it. */
  suiticon: maybeNum,
});

/** Stars of titles, by 10 x title + star. */
export const titleStars = table('titleupstar', {
  id: num,
  needitem: maybeNum, neednum: maybeNum,
  /** What makes up for each that is missing. */
  replaceitem: maybeNum, replacenum: maybeNum,
  atk: maybeNum, def: maybeNum, life: maybeNum,
  attribtype1: maybeNum, attribvalue1: maybeNum, attribtype2: maybeNum, attribvalue2: maybeNum,
  /** Accessory points. */
  score: maybeNum,
});

/** What a star of a title costs and brings. They stand ten by ten: the row behind the ninth star is the next title's first. */
export const titleStar = (title: number, star: number): ReturnType<typeof titleStars.row> => (star < 10 ? titleStars.row(10 * title + star) : undefined);
