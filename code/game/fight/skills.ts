import { maybeNum, maybeText, num, table, text, type RowOf } from '#game/data/table';

/** Skills by id, 1000 x type + level. */
export const skills = table('magiceffecttype', {
  id: num,
  /** Every skill that somebody learns has it; absent, like the level, on the row of the monsters' plain hit. */
  type: maybeNum,
  level: maybeNum,
  name: text,
  /** Icon picture. */
  rid: maybeNum,
  profession: maybeNum,
  /** Ten times the realm that it asks for, and its place in the list. */
  opentype: maybeNum,
  /** Skill id that must have been learned first. */
  needskill: maybeNum,
  /** What this level costs: an item type or a kind of money, and how much. Of gear skills: first and last place (1000 x first + last), and what the pieces there must be. */
  needitemtype: maybeNum,
  needitemcount: maybeNum,
  needitemtype1: maybeNum,
  needitemcount1: maybeNum,
  needlevel: maybeNum,
  /** A condition by which it comes by itself. */
  opencondition: maybeNum,
  /** Top level, or the skill id of the top level. */
  maxlev: maybeNum,
  maxskill: maybeNum,
  /** 1: owns a key. Later phases of a chain have other values. */
  phase: maybeNum,
  /** Type of the next phase. */
  nextskill: maybeNum,
  /** Skills that take the same key share it. */
  tag: maybeNum,
  /** Pictures of words and of one of four symbols on the skill's tip. */
  tagnames: maybeText,
  quadrant: maybeNum,
  /** 1: it stands in a frame on the pages that show it. */
  skillborder: maybeNum,
  /** Lights up in another way when it is raised: 1, 3, else. */
  skilltype: maybeNum,
  /** Set: its tip has a button. */
  generality: maybeNum,
  /** What its tip plays: effect|scale|x-y-z. */
  showeffect: maybeText,
  /** 0: cast by the player. */
  usetype: maybeNum,
  /** In milliseconds. */
  cooldownsecs: maybeNum,
  desc: maybeText,
  /** Texts of its present and its next stage, "~" between them. */
  otherdesc: maybeText,
  /** Set: what it does is a percentage. */
  percent: maybeNum,

  // How it is cast
  /** In nodes. */
  distance: maybeNum,
  needtarget: maybeNum,
  /** Anger. */
  manacost: maybeNum,
  /** 100: starts the pause that all skills share. */
  sortflag: maybeNum,
  /** Bit 8: does not wait for that pause. */
  magicflag: maybeNum,
  /** Frames of 33 ms in which nothing else is cast. */
  switchframe: maybeNum,
  /** Of the own attack, in percent, and everybody within so many nodes: what the client reckons its own monsters' hurts by. */
  damage: maybeNum,
  radius: maybeNum,
  /** Milliseconds that it works on. */
  skilltime: maybeNum,

  // What it looks like
  action: maybeText,
  /** 13, 21: the caster does not turn. */
  sort: maybeNum,
  /** 0: aims at somebody, else at a place. */
  rangetype: maybeNum,
  /** On the caster, at a joint; some skills hold two of each, joined by "-". */
  effect: maybeText,
  effectspot: maybeText,
  effectzoom: maybeText,
  /** Milliseconds between the action and that effect. */
  intonems: maybeNum,
  patheffect: maybeText,
  patheffectspot: maybeText,
  /** Where it strikes, and on each who is hit. */
  pointeffect: maybeText,
  hurteffect: maybeText,
  /** Frames of 33 ms until the blow lands. */
  hurtframe: maybeNum,
  shakeId: maybeNum,
  shakeDelay: maybeNum,
  /** 1: the caster moves first, 2: while it plays. */
  premode: maybeNum,

  param0: maybeNum,
  param1: maybeNum,
  param2: maybeNum,
  statuspower1: maybeNum,
  /** What it adds to the attributes of its kind of looks, in hundredths of a percent. */
  power: maybeNum,
});

export type SkillRow = RowOf<typeof skills>;

/** Skills that take their caster with them, by their types. */
export const DASH = 109;
export const BLINK = 110;
