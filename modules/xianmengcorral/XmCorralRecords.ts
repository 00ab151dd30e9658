import { flag8, int64, list, record, uint32, uint8, type ValueOf } from '#game/net/record';

/** Acts of the guild's command. */
export const CorralAct = { query: 90, replace: 91, remove: 92, prizes: 93, worship: 94, award: 95 } as const;

export const PENS = 9;
/** Hours of the day between which beasts may be brought. */
export const HOURS = { opens: 10, closes: 22 } as const;
/** What who worships the strongest beast gets. */
export const WORSHIP_ITEM = 980006701;

export const pen = record({ playerId: int64, itemTypeId: uint32, position: uint8 });
export type CorralPen = ValueOf<typeof pen>;
export const corralState = record({ points: uint32, reserved: uint32, pens: list(uint8, pen) });
/** Chests that the player has taken, a bit for each. */
export const corralPrizes = record({ mask: int64, hasWorshipped: flag8 });
/** Where a beast shall stand. */
export const replaceRequest = record({ position: uint8, itemTypeId: uint32 });
