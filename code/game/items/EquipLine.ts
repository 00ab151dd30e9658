import type { Gain } from '#game/data/gains';
import type { SkillRow } from '#game/fight/skills';
import type { otherEquipInfo } from '#game/net/OtherRecords';
import type { ValueOf } from '#game/net/record';
import type { Cost } from '#game/shop/costs';
import type { Gate } from './gates';
import type { Gear, GrowthStep } from './growthSteps';
import type { SumRule } from './itemSums';
import type { ItemTypeRow } from './itemTables';
import type { SkillCount } from './skillCounts';

/**
 * A line of gear: what items, totals, tips, pages and the local server know of it before its feature loads. It stands in a file of
 * its own in `lines/`, under the name of the test that an item answers (`item.isFireEquip()`), and is found there by itself.
 */
export interface EquipLine extends Places {
  name: string;
  /** 1000 x colour + rank of its first pieces, which stand for an empty slot. */
  lowest?: number;
  /** The same where a place has none of those. */
  orLowest?: number;
  /** The function whose total counts the worn pieces; without one the sum of the worn body gear does. */
  fn?: number;
  /** Its total counts in the mountain-sea areas, which lend the role theirs. */
  joins?: 'mountainSea';
  /** What a piece adds, in this order: what others have too by its name, what only this line has by its rule. */
  sum: readonly (SumStep | SumRule)[];
  /** Of its pieces only the main attribute of their place counts. */
  isMainOnly?: boolean;
  /** Else its pieces lie in the pack. */
  store?: Store;
  sets?: readonly GearSet[];
  skills?: LineSkills;
  /** What it gives as a whole besides. */
  also?(gear: Gear): readonly Gain[];
  /** Which of its pieces become better ones, where not all do: those of a part, from a rank or a colour on; what is said before that, and when materials are missing. */
  up?: {
    part?: string; from?: number; early?: string; short?: string; colour?: number;
    /** What speaks against it, whatever it costs. */
    bar?(piece: ItemTypeRow, gear: Gear): string | undefined;
    /** What speaks against it once it is paid for. */
    gate?(piece: ItemTypeRow, gear: Gear): string | undefined;
    /** So many of the things that a row names are asked for; else all. */
    costs?: number;
    /** They do in the pack, too, not only where they are worn. */
    isInPack?: boolean;
  };
  /** What is worn rises by its place, on the forge channel; that of other lines as an item. */
  risesByPlace?: boolean;
  /** How its places grow, besides that their pieces become better ones: costs, requests, refusals, dots and gains follow. */
  steps?: Readonly<Record<string, GrowthStep>>;
  /** Its places come page by page. */
  pages?: PlacePages;
  /** Why a single place is not open yet: nothing is worn there and nothing grows. */
  gate?: Gate;
  /** What is worn stays: players put better pieces on, and take none off. */
  isKept?: boolean;
  /** The place whose pieces are worn in one of its own, where it takes those of others. */
  takes?(position: number): number | undefined;
  /** Places that are not open yet stay out of sight, or all but the next one. */
  isHiddenWhileClosed?: boolean | 'butNext';
  /** A piece for a place that is not open yet is of no use to the player. */
  isIdleWhileClosed?: boolean;
  /** What makes one piece better than another of its place: the combat power that it gives, unless it says so. */
  better?: Better | ((position: number) => Better);
  /** Each piece grows out of the one before: whether a place takes a piece after the one that is worn there. The player is called for no other. */
  follows?(piece: ItemTypeRow, worn: ItemTypeRow | undefined): boolean;
  /** Pieces above this colour are not offered: the player chooses them himself. */
  offeredUpTo?: number;
  /** Its places have a record before the server names them. */
  isKnownFromStart?: boolean;
  /** Where it is published which of its places are open: those that have a record. */
  opened?: 'ringWraithsLock';
  /** What an empty place tells of its pieces, in words of the line's own; "%1" are those of attack, defence and life that they give. */
  promises?: string;
  /** Said where a place without a piece shall grow. */
  empty?: string;
  /** Main attributes of the positions, in order and again from the start: a attack, d defence, l life. */
  main?: string;
  /** Tests for a part of the line, by the first and last position of each range. */
  parts?: Readonly<Record<string, readonly number[]>>;
}

/** A row of places: the first and the last one. */
export interface Places {
  first: number;
  last: number;
}

/** Places that are shown, opened and grown page by page. */
interface PlacePages {
  /** The first place of the first page, and the last of the last one, where these are not the line's own. */
  first?: number;
  last?: number;
  size: number;
  /** They stand on every page, behind its own. */
  shared?: Places;
  /** Places of another line that stand behind those of a page. */
  beside?(page: number): Places | undefined;
  /** Why a page is not open yet; without one all are. */
  gate?: Gate;
  /** Why a page has no tab yet; without one all have. */
  unseen?: Gate;
  /** On their tabs. */
  names?: readonly string[];
  /** There in place of the names, where their pieces bear shorter ones. */
  titles?: readonly string[];
}

/** What pieces of several lines add; the rules themselves stand in `itemSums.ts`. */
export type SumStep =
  | 'row' | 'special' | 'totem' | 'iceSnowStar' | 'enchant' | 'openLight' | 'setAndPills' | 'armoryLevel' | 'overlordBody' | 'colour'
  | 'allPercent' | 'spiritBeast' | 'realmMain' | 'divineWeaponMain' | 'activation';

/** Places whose pieces bring something together: as much as the weakest of them, or of the best so many (`need`). */
export interface GearSet extends Places {
  /** Its places, where those between the first and the last do not all belong to it. */
  at?: readonly number[];
  /** The column of a piece's type that names the set. */
  column?: 'equipsetid1' | 'equipsetid2';
  need?: number;
  /** Which of the two bonuses in the set's row; else the first. */
  bonus?: 1 | 2;
  /** So many of the attributes in that bonus count; else three. */
  counts?: number;
  /** An attribute that counts elsewhere. */
  leaves?: number;
  /** It brings its skill alone. */
  isSkill?: boolean;
  /** The column of its skill whose share stands for %1 in the skill's words. Without it such a skill is told elsewhere. */
  skillShare?: 'param0' | 'param1';
  /** So many pieces count only where the row of the best one names their number. */
  isFlagged?: boolean;
}

export interface LineSkills {
  each: readonly LineSkill[];
  /** Acts of the forge channel that ask for all and learn the next level; left out where its feature asks under a command of its own (`GearSkills.ask`). */
  query?: number;
  learn?: number;
  /** To learn one its place among them is named, from 1; else the id of its next level. */
  isByPlace?: boolean;
  /** They are skills of the role like those of the skill window: what they give counts there. */
  areOfRole?: boolean;
  /** Those that another player has learned, in the same order. */
  theirs?(lines: Omit<ValueOf<typeof otherEquipInfo>, 'activations'>): readonly number[];
}

/** A skill that the gear of a line opens. */
export interface LineSkill {
  readonly type: number;
  /** The function that it waits for. */
  fun?: number;
  /** Whether it is shown before it is learned; else always. */
  isSeen?(gear: Gear): boolean;
  /** Whether there is such a skill at all, learned or not; else always. */
  isThere?(gear: Gear): boolean;
  /** It comes after the one before it: nobody sees or learns it earlier. */
  follows?: boolean;
  /** What counts towards its next level, and how much that takes; else places that are good enough by its row (`skillCounts.ts`). */
  counts?: SkillCount;
  /** What its next level costs besides: books, for one. */
  costs?(next: SkillRow): readonly Cost[];
  /** Who lacks both hears first of what it costs. */
  costsFirst?: boolean;
  /** What its next level asks for, as its tip tells it: green once enough counts, and what it costs besides. */
  asks?(next: SkillRow, count: ReturnType<SkillCount>, colour: string, paid?: { have: number; of: number; colour: string }): string;
  /** What its tip says of the last level. */
  top?: string;
  /** Said while the gear is not good enough. */
  lack?: string | ((count: ReturnType<SkillCount>) => string);
  /** It comes by itself as soon as enough counts; the others are learned by a press. */
  isGranted?: boolean;
  /** And how far one's own is, the server says: its feature hands that over (`GearSkills.learned`). */
  isTold?: boolean;
}

/**
 * Combat power with all that the piece gives, that of its type's values alone, or its rank. `grade`: first its colour, then its rank, as the
 * number of its type tells them. `type`: combat power; but a piece is offered by that number, and for an empty place alone.
 */
export type Better = 'power' | 'base' | 'rank' | 'grade' | 'type';

/** Where the pieces of a line lie while nobody wears them: taken off, won or made, in the game as on the local server. */
export interface Store {
  /** `ItemPosition` of what lies there. */
  position: number;
  /** So many pieces find room; left out: all. */
  size?: number;
  /** Said when it lacks %1 places. */
  full?: string;
  /** What its notifications begin with: `${told}add`, `${told}update`, `${told}drop`. */
  told: string;
  /** Its pieces lie in the pack: only the feature itself brings some here. */
  isApart?: boolean;
  /** Who takes a piece off needs a free cell in the pack too. */
  asksPack?: boolean;
}
