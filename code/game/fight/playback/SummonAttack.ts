import { rouse } from '../summons';
import { MagicAttackBase } from './MagicAttackBase';

/** A summoned companion is sent into the fight: it shows nothing itself. */
export class SummonAttack extends MagicAttackBase {
  override play(): void {
    rouse(this.magicEffect!);
    this.playEnd();
  }
}
