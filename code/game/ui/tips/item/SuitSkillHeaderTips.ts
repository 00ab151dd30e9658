import type { Item } from '#game/items/Item';
import { suits } from '#game/items/suits';
import { suitPieces } from '#game/items/suitPieces';
import { Logics } from '#game/Logics';
import { SuitSkilTipsUI } from '#layouts/tips/suitSkill/SuitSkilTipsUI';
import { SuitSkillMainTips } from './SuitSkillMainTips';

/** From the item tip beside which it stands. */
const GAP = 10;

/** All skills of an item's set below each other, each with the pieces that it needs. Whoever shows it gives it the item. */
export class SuitSkillHeaderTips extends SuitSkilTipsUI {
  dataSource: Item | undefined;

  protected override onEnable(): void {
    super.onEnable();
    this.x = this.width + GAP;
    const item = this.dataSource;
    const row = suits.row(item?.equipsetid1 ?? 0);
    if (!item || !row) return;
    const { itemEquip, otherItemEquip } = Logics.itemLogic;
    const equipedCount = suitPieces(row.part, item.isOthers ? otherItemEquip[item.ownerid] : itemEquip).filter(({ isWorn }) => isWorn).length;
    const needs = Array.from({ length: 31 }, (_, i) => i + 1).filter((count) => (row.flag ?? 0) & (1 << (count - 1)));
    let y = 0;
    [row.magic1_1, row.magic2_1, row.magic3_1].filter(Boolean).forEach((magicId, i) => {
      const block = this.addChild(new SuitSkillMainTips());
      block.dataSource = { color: item.shownColor, magicId: magicId!, equipedCount, suitNum: needs[i] ?? 0 };
      block.refreshUI();
      block.y = y;
      y += block.height;
    });
    this.height = y;
  }

  protected override onDisable(): void {
    this.removeChildren(true);
    super.onDisable();
  }
}
