import { BaseAttribute } from '#game/data/BaseAttribute';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { PLAIN, pillGains, pills } from '#game/items/mountainSeaPills';

/** What the five pills that belong to no gear have brought. */
class ShanHaiPowerAttr extends BaseAttribute {
  constructor() {
    super(true, { joins: 'mountainSea', id: F.SHANHAIPROWER });
  }

  override calcAttribute(): void {
    for (const [type, value] of pillGains(Logics.commonLogic.shanhaiPillUseNum, 0, PLAIN)) this.addValue(type, value);
  }
}

/** Powers of the mountain-sea: pills, and what the season's passes grant. */
class ShanHaiPowerModule extends ModuleBase {
  readonly attr = new ShanHaiPowerAttr();
  override readonly dots = new Dots(F.SHANHAIPROWER, { pills: () => pills.slice(0, PLAIN).some((pill) => Logics.itemLogic.itemPack.countOf(pill) > 0) });

  override loginOk(): void {
    this.attr.dataChanged();
  }
}

export const module = new ShanHaiPowerModule();
