/*
 * A passing notice that shows the skill's icon and level and a sentence with the look's name and
 * bonus, then closes by countdown or click. onEnable wires the click and leaves the filling to
 * reOpen, which works from this.data alone.
 */
import { skinunreal } from '#game/actors/actorTables';
import { StringTable } from '#game/data/StringTable';
import { StringUtils } from '#game/utils/StringUtils';
import { LingMaiAwardDialogUI } from '#layouts/hxui/LingMaiAwardDialogUI';
import { HXTabString } from '../HXStringTable';
import { veins } from '#game/looks/divineLooks';
import { showVeinSkill } from './veinSkill';

const STAYS_S = 30;

/** The veins of a look have raised their skill. It is opened with the look. */
export class LingMaiAwardDialog extends LingMaiAwardDialogUI<number> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this, () => this.close());
    this.reOpen();
  }

  reOpen(): void {
    this.countSeen(STAYS_S, (left) => {
      this.__txtTime.text = StringUtils.format(StringTable.AUTO_CLOSE_IN_SECONDS, left);
      if (!left) this.close();
    });
    const { level } = showVeinSkill(this.__skill, this.data);
    this.__skillLev.text = `Lv.${level}`;
    // The bonus grows with the skill's level: a suitaddattr of 50 at level 3 gives 50 * 3 / 100 =
    // 1.5.
    this.__attr.innerHTML = StringUtils.format(
      HXTabString.veinRaised,
      skinunreal.row(this.data)?.name ?? '',
      ((veins.row(10 * this.data + 1)?.suitaddattr ?? 0) * level) / 100,
    );
  }
}
