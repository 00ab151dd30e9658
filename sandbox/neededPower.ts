import { powerIn } from './powerIn';
import { highestLevel, type LevelRow, rows as levels } from './tables/levupexp';

/** What of a foe decides a fight. */
interface Foe {
  level: number;
  life: number;
  atk: number;
  def: number;
  lasts?: number;
  blows?: number;
  early?: number;
  isShared?: boolean;
}

/** A role's casts, one after the other: how often, and what they take on average of what it strikes with. */
const CAST_SECONDS = 0.6;
const CAST = 1.85;
const STRIKE_SECONDS = 1.5;
/** So many potions are given to whoever tries, each a third of his life, and he may drink one in so many seconds. */
const POTIONS = 5;
const POTION_SECONDS = 10;
/** Who has stood so long against a foe of many has done his share. */
const LONGEST_SECONDS = 60;
/** Nobody falls to fewer blows, if he is about as high. */
const LEAST_BLOWS = 9;
/** Most casts strike a whole pack; so much of one's time each further foe takes for himself. */
const ALONE = 0.3;
/** What armour leaves of a blow at least. */
const LEAST = 1 / 3;

const after = (blow: number, def: number): number => Math.max(LEAST * blow, blow - def / 2);

/** Whether somebody beats a foe, who has so much attack besides what his level brings, half as much defence and nine times as much life. */
function isBeaten(foe: Foe, { atk: own = 0, def: ownDef = 0, life: ownLife = 0 }: LevelRow, count: number, more: number): boolean {
  const { life, atk, def, lasts = 0, blows = 0, isShared } = foe;
  const seconds = Math.min(
    isShared ? LONGEST_SECONDS : Infinity,
    CAST_SECONDS * Math.max(lasts, blows, life / after(CAST * (own + more), def)) * (1 + ALONE * (count - 1)),
  );
  const his = ownLife + 9 * more;
  // On average half of them still stand.
  const taken = Math.floor(seconds / STRIKE_SECONDS) * ((1 + count) / 2) * Math.min(his / LEAST_BLOWS, after(atk, ownDef + more / 2));
  return taken < his * (1 + Math.min(POTIONS, Math.floor(seconds / POTION_SECONDS)) / 3);
}

/**
 * The least combat power that beats a foe, or a pack of them. All that tells how strong one should be, for a boss, a floor or a gate, says this;
 * `npm run danger -- power` holds it against real fights.
 */
export function neededPower(foe: Foe, count = 1): number {
  const role = roleOf(foe);
  let [least, enough] = [0, 100 * foe.level];
  if (isBeaten(foe, role, count, least)) enough = 0;
  while (enough - least > 1) {
    const middle = (least + enough) / 2;
    if (isBeaten(foe, role, count, middle)) enough = middle;
    else least = middle;
  }
  const { atk = 0, def = 0, life = 0 } = role;
  const power = powerIn({ atk: atk + enough, def: def + enough / 2, life: life + 9 * enough });
  return rounded(power);
}

/** The first boss to whom a whole window is given, and what beats him. */
const FIRST = 8600;
/** How many times as much as the first boss somebody brings, by the power that beats him. */
export const prizeTimes = (power = FIRST): number => Math.max(1, Math.sqrt(power / FIRST));

/** What whoever meets a foe has by his level alone: as high as it is, or as far below as one may come. */
const roleOf = ({ level, early = 0 }: Foe): LevelRow => levels[Math.min(highestLevel, Math.max(1, level - early))];

/** Somebody reads it: three digits tell enough. */
const rounded = (power: number): number => Number(power.toPrecision(3));
