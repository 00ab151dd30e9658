import { flag8, int64, list, record, shortText, uint16, uint8, type ValueOf } from '#game/net/record';

export const WarehouseAct = { query: 60, give: 61, get: 62, log: 63, gifts: 64, gone: 65 } as const;

/** Why an item was not given or got; 0 it was. */
export const giftResult = record({ result: uint8, itemId: int64 });

/** How many more gifts members may have, and what they did against today's boss of all guilds. */
export const giftStates = record({ isFirst: flag8, members: list(uint8, record({ id: int64, time: uint8, rank: uint16, dmg: int64 })) });
export type GiftState = ValueOf<typeof giftStates>['members'][number];

/** Lines of the log, the newest first: kind, YYYYMMDDhhmmss, two names and the item's type, ">" between them. */
export const giftLog = record({ isFirst: flag8, lines: list(uint8, shortText) });
