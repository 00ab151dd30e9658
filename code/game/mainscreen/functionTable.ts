import { maybeNum, maybeText, num, type RowOf, table, text } from '#game/data/table';

/** Every function of the game by its id: where its icon stands, and the rules by which it opens. */
export const functionTable = table('distribute', {
  id: num,
  name: text,
  /** The part of the main screen that holds the icon: `IconField`. */
  field: maybeNum, activitytime: maybeNum,
  /** A function that must be open before. */
  system: maybeNum,
  /** Anything but "" and "0": open while the revelation flag is set. */
  openstring: maybeText,
  /** 1 role level, 2 realm, 3 rebirth, 6 finished task; with any other kind, or none, the function stays closed. */
  opentype: maybeNum,
  openparam: maybeNum,
  /** 1, 2 day of the server, 3 realm, 4 rebirth. Other kinds ask for nothing. */
  opentype1: maybeNum,
  openparam1: maybeNum,
  /** Set: one of the rules is enough. */
  opentype2: maybeNum,
  /** 5: GM level. */
  opentype3: maybeNum,
  openparam3: maybeNum,
  /** "anything|days of the season". */
  seasontime: maybeText,
  /** The opening is shown: 1 flat, 2 with a figure. */
  isdirect: maybeText,
  /** From this role level on the closed function shows grey. */
  viewparam: maybeNum,
  /** What a player is told who comes too early. */
  error: maybeText,
  /** The icon that gathers this one. */
  owner: maybeNum,
  /** The function at whose icon this one is found. */
  ascription: maybeNum,
  /** The function whose icon stands for this one. */
  link: maybeNum,
});
export type FunctionRow = RowOf<typeof functionTable>;

/** The parts of the main screen that hold icons. */
export const IconField = { activities: 1, tools: 2, grid: 3, bubbles: 4, jointActivities: 5, skillBooks: 7, moreBubbles: 8, left: 9 } as const;
