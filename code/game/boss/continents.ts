import { numbers } from '#game/data/numbers';
import { maybeNum, maybeText, num, table, text } from '#game/data/table';

/** Bosses of the gods' continents, and of the tower beside them. */
export const CONTINENT_SORT = 150;
export const TOWER_SORT = 166;

/** Stamina of a day, and what each drop of dew brings back. */
export const DAY_STAMINA = 100;
export const DEW = 20;
export const STAMINA_DEW = numbers.continents.item;

/** What revelation gear is made easier by. An item brings each, once. */
export const revelationPrivileges = table('revelationprivilege', {
  id: num,
  needitem: num, neednum: maybeNum,
  name: text,
  level: maybeNum,
  /** Days of the server's life on which it is offered: "1-30". */
  openvalue: maybeText,
  /** Its place in the list. */
  rank: maybeNum,
});

/** Tells how many continents the player has reached, then the privileges that he holds. */
export const GodIslandAction = { state: numbers.continents.action } as const;
