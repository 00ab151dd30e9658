import { ItemResource } from '#game/items/ItemResource';

type Pair = readonly [item: number, amount: number];
type ByQuality = Readonly<Record<number, Pair>>;

const SILVER = ItemResource.SPECIAL_EMONEY2;
const silver = (...amounts: number[]): ByQuality => Object.fromEntries(amounts.map((amount, i): [number, Pair] => [i + 1, [SILVER, amount]]));

export const ORE_REWARDS_BY_QUALITY = silver(20_000, 50_000, 100_000, 200_000);
/** What a robbery takes of it. */
export const ORE_LOOT_BY_QUALITY = silver(5000, 12_500, 25_000, 50_000);
/** What is won back of that. */
export const ORE_TAKEBACK_BY_QUALITY = silver(3000, 7500, 15_000, 30_000);
/** What else a fight against a robber brings. */
export const ORE_TAKEBACK_HELP_EXTRA: Pair = [20, 1000];

export const BEST_ORE = 4;
/** A day. */
export const MineCount = { loots: 3, digs: 3, refreshes: 9, helps: 20 } as const;
export const SLOTS = 10;
export const DIG_MS = 10 * 60_000;
/** No longer than its clock counts. */
export const FIGHT_MS = 60_000;
/** How a fight about ore has ended; else it is lost. */
export const WON = 1;

export const amountOf = (table: ByQuality, quality: number, times: number): number => Math.floor((table[quality]?.[1] ?? 0) * times);

/** What the mine tells of its lists: records separated by "|", their fields by "-". All but names are numbers. */
const shapes = {
  slot: ['playerID', 'playerName', 'quality', 'isDigging', 'completeTimeLeft', 'completeTimeStamp', 'startTime', 'times', 'looterID', 'looterName'],
  loot: ['playerID', 'playerName', 'quality', 'times', 'playerFightpower'],
  help: ['id', 'playerID', 'playerName', 'quality', 'looterName', 'looterFightpower'],
  log: ['time', 'kind', 'playerName', 'quality', 'amount'],
} as const;

type Shapes = typeof shapes;
type RecordOf<K extends keyof Shapes> = { [F in Shapes[K][number]]: F extends `${string}Name` ? string : number };

/** `completeTimeLeft` in seconds, the other times in ms; `looterID` 0: not robbed. */
export type TemporalMineSlotInfo = RecordOf<'slot'>;
export type TemporalMineLootInfo = RecordOf<'loot'>;
export type TemporalMineHelpInfo = RecordOf<'help'>;
/** `kind` as in `MineLog`. */
export type TemporalMineLogInfo = RecordOf<'log'>;

export const MineLog = { dug: 1, looted: 2, wasLooted: 3, wonBack: 4, helped: 5, wasHelped: 6 } as const;

/** An empty record or one that was cut short ends the list, and the others stand. */
export function readMine<K extends keyof Shapes>(kind: K, text: string): RecordOf<K>[] {
  const fields: readonly string[] = shapes[kind];
  const all: RecordOf<K>[] = [];
  for (const record of text.split('|')) {
    const values = record.split('-');
    if (values.length < fields.length) break;
    all.push(Object.fromEntries(fields.map((field, i) => [field, field.endsWith('Name') ? values[i] : Number(values[i]) || 0])) as RecordOf<K>);
  }
  return all;
}

export function writeMine<K extends keyof Shapes>(kind: K, all: readonly RecordOf<K>[]): string {
  const fields = shapes[kind] as readonly (keyof RecordOf<K>)[];
  return all.map((record) => fields.map((field) => record[field]).join('-')).join('|');
}
