import { realms } from '#game/actors/actorTables';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { levels } from '#game/player/levels';
import { digits, StringsCommonUtils } from '#game/utils/StringsCommonUtils';

const SHORT_FROM = 1e6;

export interface ExpProgress {
  /** What the player has. */
  exp: string;
  /** "1.200/5.000"; large numbers with their units. Nothing where there is nothing to count. */
  text: string;
  /** Done part of the level, 0 to 1. */
  share: number;
  /** There is no further level. */
  isTop: boolean;
}

/** How far a level has come. At the top level the bar is full. */
export function expProgress(level: number, exp: number): ExpProgress {
  const next = levels.row(level)?.exp;
  const need = next || exp;
  const isShort = exp >= SHORT_FROM || need >= SHORT_FROM;
  const held = expText(exp, isShort);
  return { exp: held, text: need ? `${held}/${expText(need, isShort)}` : '', share: need ? exp / need : 1, isTop: !next };
}

/** The player has reached the last level, but not the last realm. */
export function isRealmAhead(): boolean {
  return !levels.row(Game.player.level)?.exp && Boolean(realms.row(Logics.commonLogic.realmlevel + 1));
}

export function expText(exp: number, isShort = true): string {
  // Of ten-thousands the second place is always 0.
  return isShort && exp >= 1e4 ? StringsCommonUtils.digitToReferedMeasurement(exp, 1e8, exp < 1e8 ? 1 : 2) : digits(exp);
}
