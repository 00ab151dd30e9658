import type { Point, Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { FlyYuanbao } from './FlyYuanbao';

/** Where coins start: the middle of the dialog, and how far around it. */
export const MIDDLE: Readonly<Point> = { x: 250, y: 219 };
const SPREAD = 200;
const SPEED = 500;

/** The player panel of the main screen, which shows the purses. */
const PANEL = 'InfoView';

/** A point of the player panel in the units of a dialog; without the panel that point of the screen. */
export function pursePoint(dialog: Sprite, x: number, y: number): Point {
  const panel = Game.uiSprite.children.find((child) => child.constructor.name === PANEL);
  const scale = Common.GLOBAL_UI_SCALE;
  return dialog.globalToLocal(panel ? panel.localToGlobal({ x, y }) : { x: x * scale, y: y * scale });
}

/** Sends one coin from somewhere around the dialog's middle to a point of it. */
export function flyCoin(dialog: Sprite, picture: string, target: Readonly<Point>): void {
  const coin = FlyYuanbao.request();
  coin.sourceUrl = picture;
  dialog.addChildAt(coin, 0);
  coin.pos(MIDDLE.x + spread(), MIDDLE.y + spread());
  coin.flyTo(target.x, target.y, (coin.x + target.x) / 2 + spread(), (coin.y + target.y) / 2 + spread(500), SPEED);
}

const spread = (by = SPREAD): number => by * (2 * Math.random() - 1);
