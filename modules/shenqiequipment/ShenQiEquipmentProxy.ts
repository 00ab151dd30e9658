/*
 * Sends the module's requests for the gifts and the bonuses, and hands each answer under `query`
 * back to it.
 */
import { FeatureHandler } from '#game/net/FeatureHandler';
import type { ShenQiEquipmentModule } from './ShenQiEquipmentModule';
import { RevelationAction } from './ShenQiEquipmentRecords';

export class ShenQiEquipmentProxy extends FeatureHandler {
  protected readonly answers = {};
  /**
   * The arrow reads `this.module` only when an answer comes, after the constructor has set it.
   */
  override readonly actions = { [RevelationAction.query]: ({ param1, param2 }: Record<'param1' | 'param2', number>) => this.module.onBonus(param1, param2) };

  constructor(private readonly module: ShenQiEquipmentModule) {
    super();
  }

  toQuery(): void { this.act(RevelationAction.query); }
  toBuy(gift: number): void { this.act(RevelationAction.gift, gift); }
}
