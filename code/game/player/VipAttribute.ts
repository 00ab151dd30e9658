import { BaseAttribute } from '#game/data/BaseAttribute';
import { Logics } from '#game/Logics';
import { vipGains } from './levels';

/** What the VIP level gives, for the screens that show it. It counts with the role's level, so it joins nothing. */
export class VipAttribute extends BaseAttribute {
  override calcAttribute(): void {
    this.addPropertyByObject(vipGains(Logics.commonLogic.viplev));
  }
}
