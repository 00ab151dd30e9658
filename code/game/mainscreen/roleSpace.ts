import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { iconScale } from './besideThePlates';

/** The role stands in the middle of the screen: his name so far above it, and what is free for him at either side, in the world's pixels. */
const HEAD = 185;
const ROOM = 80;

/** The first row of icons ends here. */
const ROW_FOOT = 108;

/** The screen's units that one of the world's pixels takes. */
const perPixel = (): number => Game.scaleHeight / Common.mapCamera.viewHeight;

/** Where the role's name begins. */
export const headTop = (): number => Game.scaleHeight / 2 - HEAD * perPixel();

/** Free for the role at either side of the middle. */
export const roleRoom = (): number => ROOM * perPixel();

/** The frame of the chosen target stands right above the role's head, in the middle and below the first icons; phones have a low one. */
export function targetFrame(): { y: number; width: number; height: number } {
  const height = stage.onMobile ? 52 : 90;
  return { y: Math.max(ROW_FOOT * iconScale(), headTop() - height), width: stage.onMobile ? 440 : Math.min(600, Math.round(0.44 * Game.scaleWidth)), height };
}
