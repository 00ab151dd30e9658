import type { Player } from './Player';

/** What several features tell a player who cannot have something. */
export const packIsFull = 'Ba lô không đủ chỗ';
export const riseFirst = 'Bạn đã gục ngã, hãy hồi sinh trước';
export const notWorn = 'Hãy mặc trang bị trước';
/** Names the money, or the thing, that is missing. */
export const tooFew = ({ bag }: Player, type: number): string => `Không đủ ${bag.nameOf(type)} để mua`;
export const noUse = 'Không thể sử dụng vật phẩm này';
