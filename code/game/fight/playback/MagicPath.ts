import { MagicAttackBase } from './MagicAttackBase';

const SEGMENT_MS = 300;

/** Strikes again and again, as often as its first damage has segments, while the target lives. */
export class MagicPath extends MagicAttackBase {
  protected override playAttack(): void {
    this._countDemonSoul += 1;
    super.playAttack();
    // The last blow has ended it.
    if (this.magicEffect) this.after(SEGMENT_MS, this.play);
  }
}
