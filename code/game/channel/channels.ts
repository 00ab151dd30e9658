import { numbers } from '#game/data/numbers';
import { Game } from '#game/Game';

// Channels with features of their own, by their keys.
export const OVIQ = 14_009;
export const QELO = 1008;
/** The Munra portal. */
export const MUNRA = 4000;
export const DRAVO = numbers.channels.other;
/** Its players can play on the phone and on the PC. */
export const BOTH_CLIENTS = DRAVO + 1;
/** Their members have a buff from the first login on. */
export const WITH_BUFF: readonly number[] = [14_012, OVIQ];

// What a feature's `opens.ts` says, so that its script stays away from channels for which it has nothing.

/** It belongs to these channels. */
export const servesOnly = (...keys: readonly number[]) => (): boolean => keys.includes(Game.webParam.channelKey);

/** A table has a row for each channel that it serves. */
export const servesRowsOf =
  (table: string, column = 'id') =>
  (): boolean =>
    Object.values((Game.jsons as Record<string, Record<string, Record<string, unknown>> | undefined>)[table] ?? {}).some(
      (row) => Number(row[column]) === Game.webParam.channelKey,
    );
