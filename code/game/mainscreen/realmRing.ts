import { Graphics } from '#engine/Graphics';
import type { Image } from '#engine/Image';
import { Changed, Sprite } from '#engine/Sprite';
import { realms } from '#game/actors/actorTables';
import { Logics } from '#game/Logics';

/** Degrees: 0 is right, clockwise. */
const TOP = 270;
/** Each realm has three levels; each fills a third, once its task is done. */
const thirds = [TOP, 30, 150, 269.9];

/** Where the ring ends that begins at the top. */
export function realmRingEnd(level: number, isTaskDone: boolean): number {
  return thirds[((level + 2) % 3) + (isTaskDone ? 1 : 0)];
}

/** Shows the realm's picture, and of the ring around it as much as the player has reached. */
export function drawRealmRing(picture: Image, ring: Image, level: number): void {
  const row = realms.row(level);
  picture.visible = ring.visible = Boolean(row);
  if (!row) return;
  picture.skin = `mainscreen/img_zjm_jj${row.realm ?? 0}.png`;
  const half = ring.width / 2;
  ring.mask ??= new Sprite();
  Graphics.of(ring.mask).clear().drawPie(half, half, half + 20, TOP, realmRingEnd(level, Logics.commonLogic.realmTaskIsCompelete), '#ffffff');
  ring.invalidate(Changed.look);
}
