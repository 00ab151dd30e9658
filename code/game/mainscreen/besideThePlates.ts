import { stage } from '#engine/Stage';
import { Game } from '#game/Game';

/** Free at the right edge for the map's name and the small buttons; a phone's are larger. */
export const plateWidth = (): number => (stage.onMobile ? 454 : 256);

/** On narrow screens the large icons shrink, so that they leave the middle free. */
export function iconScale(): number {
  return stage.onMobile ? 1 : Math.min(1, Game.scaleWidth / 1366);
}

/** Room for icons between the player's plate at the left and the map at the right. */
export function besideThePlates(screenWidth: number): number {
  return Math.min(7, Math.max(3, Math.floor((screenWidth - 364 - plateWidth()) / (102 * iconScale()))));
}
