import type { Item } from '#game/items/Item';
import { suitSkills } from '#game/items/suitPieces';
import { Logics } from '#game/Logics';
import { SuitSkilTipsUI } from '#layouts/tips/suitSkill/SuitSkilTipsUI';
import { SuitSkillMainTips } from './SuitSkillMainTips';

/** From the item tip beside which it stands. */
export const GAP = 10;

/** All skills of an item's set below each other, each with the pieces that it needs. Whoever shows it gives it the item. */
export class SuitSkillHeaderTips extends SuitSkilTipsUI {
  dataSource: Item | undefined;

  protected override onEnable(): void {
    super.onEnable();
    this.x = this.width + GAP;
    const item = this.dataSource;
    if (!item) return;
    const { itemEquip, otherItemEquip } = Logics.itemLogic;
    let y = 0;
    for (const { skill, needs, has } of suitSkills(item.equipsetid1, item.isOthers ? otherItemEquip[item.ownerid] : itemEquip)) {
      const block = this.addChild(new SuitSkillMainTips());
      block.dataSource = { color: item.shownColor, magicId: skill, equipedCount: has, suitNum: needs };
      block.refreshUI();
      block.y = y;
      y += block.height;
    }
    this.height = y;
  }

  protected override onDisable(): void {
    this.removeChildren(true);
    super.onDisable();
  }
}
