import { Game } from '#game/Game';

/** What a channel's gifts ask for. The local server judges by what the publisher has told it. */
export interface Standing {
  level: number;
  /** The publisher's levels of the account. */
  member: number;
  superPlayer: number;
  /** The player is in the publisher's desktop client. */
  isDesktop: boolean;
}

/** That of the own player. */
export function ownStanding(): Standing {
  const { level, platformLevel, playerSuperPlayLevel } = Game.player;
  return { level, member: platformLevel, superPlayer: playerSuperPlayLevel, isDesktop: Game.webParam.isWeiduan };
}

const bands = [[2, 5], [6, 8], [9, 10]] as const;

/** Levels of the publisher come in three bands, from 1; 0 is none. */
export const bandOf = (level: number): number => bands.findIndex(([from, to]) => level >= from && level <= to) + 1;
export const levelsOfBand = (band: number): string => bands[band - 1]?.join('-') ?? '';

/** What the channel's buff adds to experience in each band, in percent. */
export const EXP_BONUS = [2, 5, 10] as const;
const BUFF_STR = EXP_BONUS.map((bonus) => `Buff Đan EXP: ${bonus}%`);
export const buffText = (band: number): string => BUFF_STR[Math.max(1, band) - 1];
