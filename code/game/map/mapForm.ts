/** A map, or the first and last of a range. */
export type Span = number | readonly [first: number, last: number];

/** What follows from being on a map. The names are those of the map logic's questions. */
export interface MapTraits {
  /** It opens for a player, a group or an hour, and closes again: the story and all that lies beside it wait. */
  isDuplicate?: boolean;
  /** There are only copies of it: nobody flies or walks there, its feature has the door. Who leaves before the end is asked first. */
  isCopyMap?: boolean;
  /** Players come for the bosses: whoever fights there stays, and none of them is hidden. */
  isFightBossMap?: boolean;
  /** Nobody may be hidden there. */
  isShowAllMap?: boolean;
  /** Two meet there to fight, whatever their PK modes say. */
  isDuelMap?: boolean;
  /** Players come to fight each other. */
  isWarMap?: boolean;
  /** Shared between servers: who is there when they close for the night is warned, then taken out. */
  closesAtNight?: boolean;
  /** Fights go on there while the role runs. */
  isNeedAotuFightMap?: boolean;
  /** The trial view shows there. */
  isSpecialMapidShow?: boolean;
  /** Who is still there when the time is over has won. */
  timeOverSuccussMap?: boolean;
  /** The paid helper fights there. */
  isHelperMap?: boolean;
}

/** Maps that are alike, and what they are. */
export interface MapForm extends MapTraits {
  readonly maps: readonly Span[];
  /** The PK mode that holds there; players' own ones rest. */
  readonly pk?: number;
  /** Ground of its walk grid that belongs to a camp, by what the grid says there: others neither enter it nor strike at who stands on it. */
  readonly camps?: Readonly<Record<number, number>>;
}

type More = Omit<MapForm, 'maps'>;

/** An event on a map of its own. Where players do not fight each other, they may be hidden: `isShowAllMap: false`. */
export const eventMaps = (maps: readonly Span[], more: More = {}): MapForm => ({ maps, isDuplicate: true, isCopyMap: true, isShowAllMap: true, ...more });

/** What goes on there is a player's, or a team's, alone. Maps that the table `duplicate` names need no other word. */
export const dungeonMaps = (maps: readonly Span[], more: More = {}): MapForm => ({ maps, isDuplicate: true, isCopyMap: true, ...more });

/** Where players are matched to fight. */
export const duelMaps = (maps: readonly Span[], more: More = {}): MapForm => ({
  maps,
  isDuplicate: true,
  isCopyMap: true,
  isShowAllMap: true,
  isDuelMap: true,
  isWarMap: true,
  ...more,
});

/** Layers of a family of bosses. */
export const bossMaps = (maps: readonly Span[], more: More = {}): MapForm => ({ maps, isFightBossMap: true, ...more });

/** All maps of a group: their ids divided by 100 are the group's number. */
export const group = (number: number): Span => [number * 100, number * 100 + 99];

export function isIn(maps: readonly Span[], id: number): boolean {
  for (const span of maps) {
    if (typeof span === 'number' ? span === id : id >= span[0] && id <= span[1]) return true;
  }
  return false;
}
