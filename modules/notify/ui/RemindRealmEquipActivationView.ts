/*
 * Shows the material that has arrived with the power its next awakening adds. A press on the cross
 * refuses the reminder and a press anywhere else on the view accepts it. When the count reaches
 * zero the view refuses by itself.
 */
import { StringTable } from '#game/data/StringTable';
import { type AwakeningData, awakeningWith } from '#game/items/Awakening';
import type { Item } from '#game/items/Item';
import type { RemindData } from '#game/remind/RemindData';
import { awakeningPower } from '#game/ui/tips/awakeningLines';
import { StringUtils } from '#game/utils/StringUtils';
import { RemindRealmEquipActivationViewUI } from '#layouts/equip/RemindRealmEquipActivationViewUI';
import { accept, refuse } from './answers';

const STAYS_S = 10;

/** Enough of a material has come to awaken a place: one press leads there. */
export class RemindRealmEquipActivationView extends RemindRealmEquipActivationViewUI {
  data!: RemindData;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this, ({ target }) => (this.__closeBtn.contains(target) ? refuse(this) : accept(this)));
    this.fill();
  }

  fill(): void {
    // The count starts before the check for a material, so a reminder that came without one still
    // goes away at zero.
    this.countSeen(STAYS_S, (left) => {
      this.__labTime.text = StringUtils.format(StringTable.AUTO_CLOSE_IN_SECONDS, left);
      if (!left) refuse(this);
    });
    const material = this.data?.params as Item | undefined;
    if (!material) return;
    // With no next awakening for this material the item is still shown and only the power stays
    // blank.
    const next: AwakeningData | undefined = awakeningWith(material.itemTypeId)?.dataFor(material);
    this.__item1.showItem(material, { isShowUpTag: true, amount: 1 });
    this.__fontFight.value = next ? `+${awakeningPower(next)}` : '';
  }
}
