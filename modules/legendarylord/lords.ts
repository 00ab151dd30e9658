import { type BossRow, bossRow } from '#game/actors/actorTables';
import { numbers } from '#game/data/numbers';
import { maybeNum, num, type RowOf, table, text } from '#game/data/table';
import { type Field, int32, int64, int8, record, restText, times, type ValueOf } from '#game/net/record';

/** The lords that whole guilds hunt, each on a map of his own. */
export const lords = table('legendlordboss', {
  /** Names the lord in every message. */
  id: num,
  map: num,
  monsterB: num,
  name: text,
  /** The lord stands out among the others. */
  param2: maybeNum,
  item: text,
});
type Lord = RowOf<typeof lords>;

/** What lets a player in, and the goods of the mall that it is. */
export const LORD_TOKEN = numbers.wilderness.item;
export const LORD_GOODS = Number(`7${LORD_TOKEN}0`);

/** Seconds from a lord's fall until he is back. */
const RETURNS_IN = 3600;
export const bossOfLord = ({ id, map, monsterB, item }: Pick<Lord, 'id' | 'map' | 'monsterB' | 'item'>): BossRow =>
  bossRow({ id: monsterB, number: 100 * id, refreshmap: map, items: item, refreshtime: RETURNS_IN });

export const LordAct = { state: 1, enter: 2, leave: 3, life: 4, prize: 5 } as const;

/** A lord as he is now. `time`: when he returns, 0 while he lives. A name runs to the end, so each has a message of his own. */
export const lordState = record({ id: int8, time: int64, bossLev: int32, wenType: int8, killId: int64, killName: restText });
/** Without the name. */
const STATE_BYTES = 22;
/** Their number, then one after the other. One that is missing ends the list, and the others stand. */
export const lordStates: Field<ValueOf<typeof lordState>[]> = {
  read(body) {
    const all: ValueOf<typeof lordState>[] = [];
    for (let left = body.readByte(); left > 0 && body.bytesAvailable >= STATE_BYTES; left--) all.push(lordState.read(body));
    return all;
  },
  write(body, all) {
    body.writeByte(all.length);
    for (const one of all) lordState.write(body, one);
  },
  get zero() { return []; },
};
export const lordPrize = record({ unused: times(2, int64), text: restText });
