/*
 * Shows one gain as a picture with its count, shrinks it from double size into place, lets it
 * stand, then raises and fades it until it destroys itself. `start` only stores kind and count;
 * `onEnable` reads them, so they and the position must be set before the view is added.
 * `RisingGains` pushes it up with `updateY` while it stands, until `isMovingOut` is set and
 * `leaves` makes the others close up.
 */
import { assign } from '#engine/assign';
import type { Picture } from '#engine/Picture';
import { ItemResource } from '#game/items/ItemResource';
import { itemTypeRow } from '#game/items/itemTables';
import { EffectItemTipsViewUI } from '#layouts/item/EffectItemTipsViewUI';
import { sheets, type GlyphSheet } from './numberLooks';

const LONGEST_MS = 1500;
const IN_MS = 200;
const STAY_MS = 400;
const OUT_MS = 400;
const MOVE_MS = 150;
const RISE = 100;
const CULTIVATION = 34;

/** Currencies with a picture of their own; anything else shows its item's icon. */
const looks: Readonly<Record<number, { icon: string; digits: GlyphSheet }>> = {
  [ItemResource.SPECIAL_EMONEY2]: { icon: 'battlechars/img_pz_yd.png', digits: sheets.silver },
  [ItemResource.SPECIAL_EMONEY]: { icon: 'battlechars/img_pz_yb.png', digits: sheets.knb },
  [ItemResource.SPECIAL_TONGBAO]: { icon: 'battlechars/img_pz_zb.png', digits: sheets.shells },
  [CULTIVATION]: { icon: 'battlechars/img_pz_xw.png', digits: sheets.cultivation },
};

/** A gain with its picture: pops up, waits a moment, floats away and is gone. */
export class EffectItemTipsView extends EffectItemTipsViewUI {
  isMovingOut = false;
  /** Others may take its room. */
  leaves: (() => void) | undefined;
  private kind: number = ItemResource.SPECIAL_EMONEY2;
  private count = 1;
  private baseY = 0;
  private isWaiting = false;
  private stopMove: (() => void) | null = null;

  /** To be called before it is shown. */
  start(kind: number, count = 1): void {
    this.kind = kind;
    this.count = count;
  }

  protected override onEnable(): void {
    super.onEnable();
    const { icon, digits } = looks[this.kind] ?? looks[ItemResource.SPECIAL_EMONEY2];
    this.__img.skin = icon;
    assign(this.__fontNext, { skin: digits.skin, sheet: digits.letters, value: `x${this.count}` });
    if (!looks[this.kind]) this.setIconSkin(Number(itemTypeRow(this.kind)?.rid));
    // Offsets count from here, not from the present `y`, so repeated pushes do not add up: from
    // 400, offsets 48 and then 96 lead to 352 and 304.
    this.baseY = this.y;
    this.alpha = 0.99;
    this.anchorX = this.anchorY = 0.5;
    this.scale = 2;
    // A last resort, as pop-in, stay and fade take about 200 + 400 + 400 = 1000 ms.
    this.after(LONGEST_MS, () => this.destroy());
    this.tween(this, { scaleX: 1, scaleY: 1 }, IN_MS, null, () => this.wait());
  }

  /** Makes room for newer ones below. */
  updateY(offset: number): void {
    if (this.isMovingOut) return;
    this.stopMove?.();
    const move = this.tween(this, { y: this.baseY - offset }, MOVE_MS, null, () => this.wait());
    this.stopMove = () => move.clear();
  }

  override updateIconTxture(texture: Picture): void {
    this.__img.skin = texture.url;
  }

  private wait(): void {
    // The pop-in and finished pushes both lead here; only the first starts the stay, so later
    // pushes cannot prolong it.
    if (this.isWaiting) return;
    this.isWaiting = true;
    this.after(STAY_MS, () => {
      // The push stops before the rise because both write `y`, and `isMovingOut` is set before
      // `leaves` because restacking skips views that have it.
      this.stopMove?.();
      this.isMovingOut = true;
      this.leaves?.();
      this.tween(this, { y: this.y - RISE, alpha: 0.01 }, OUT_MS, null, () => this.destroy());
    });
  }
}
