/*
 * Shows an awakening before and after it happens. The first dialog draws the gains and the cost
 * for a row's id and asks the module for it; the second shows the result and closes after a
 * countdown. Both build their texts with gainTexts and skillText from the steps the module counts
 * as done.
 */
import { attributeName } from '#game/data/attributeNames';
import { skills } from '#game/fight/skills';
import { putiAwakenings } from '#game/items/activationTables';
import { ownGear } from '#game/items/gearOf';
import { can, costs } from '#game/shop/costs';
import { digits, percent } from '#game/utils/StringsCommonUtils';
import { BodhiEquipAwakeDialogUI } from '#layouts/bodhiawake/BodhiEquipAwakeDialogUI';
import { BodhiSucessDialogUI } from '#layouts/bodhiawake/BodhiSucessDialogUI';
import { BodhiawakeStringTable } from '../BodhiawakeStringTable';
import { module } from '../index';

const STAYS_S = 5;
const GOOD = '#6bff1b';

/** What the awakenings of a place give by now, and what this one adds. */
function gainTexts(id: number, isComing: boolean): string[] {
  const position = Math.floor(id / 100);
  const info = putiAwakenings.row(id);
  const rows = module.done(position).map((step) => putiAwakenings.row(100 * position + step));
  // Once the awakening is done the sums below already hold its value, so nothing is added behind
  // them.
  const more = (value: string): string => (isComing ? ` <font color='${GOOD}'>+${value}</font>` : '');
  // Sums just the done steps that raise the same attribute as this one: 1500 and 500 of one kind
  // show as +2000.
  const flat = rows.reduce((sum, row) => sum + (row?.attrtype === info?.attrtype ? (row?.attrvalue ?? 0) : 0), 0);
  const share = rows.reduce((sum, row) => sum + (row?.attrtype2 === info?.attrtype2 ? (row?.attrvalue2 ?? 0) : 0), 0);
  return [
    `${attributeName(info?.attrtype ?? 0)} +${digits(flat)}${more(digits(info?.attrvalue ?? 0))}`,
    `${attributeName(info?.attrtype2 ?? 0)} +${percent(share)}${more(percent(info?.attrvalue2 ?? 0))}`,
  ];
}

/** With so many awakenings the skill of a place rises. */
const rises: Readonly<Record<number, string | undefined>> = { 4: BodhiawakeStringTable.toLevel2, 6: BodhiawakeStringTable.toLevel3 };
/** The skill of a place with so many awakenings; the first brings none. */
const skillText = (id: number, count: number): string => {
  // The row is the skill times 1000 plus the count: skill 7 with four awakenings looks up 7004.
  const skill = count > 1 ? skills.row(1000 * (putiAwakenings.row(id)?.skill ?? 0) + count) : undefined;
  // Counts without an entry in rises, such as 3 or 5, show the name alone.
  return skill ? [`Kỹ năng: ${skill.name}`, rises[count]].filter(Boolean).join(' · ') : '';
};

/** Begins an awakening: opened with its row. */
export class BodhiEquipAwakeDialog extends BodhiEquipAwakeDialogUI<number> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    // The id is read at the press, so after reOpen this asks for the new awakening. A refusal
    // leaves the dialog open.
    this.onClick(this.__btnStartOnce, () => { if (module.awake(this.data)) this.close(); });
    this.keepDrawn(this.fill);
  }

  /** A reminder of another awakening can be pressed while it stands. */
  reOpen(): void {
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { data: id } = this;
    const position = Math.floor(id / 100);
    this.__item1.showItem(ownGear.piece(position), { param1: -1 });
    this.__imgItem1.showCost(costs(putiAwakenings.row(id))[0]);
    // One more than is done, as this step is still to come: with three done it shows the skill at
    // four, where level 2 is reached.
    this.__txtAttr.innerHTML = [...gainTexts(id, true), putiAwakenings.row(id)?.wakendesc, skillText(id, module.done(position).length + 1)]
      .filter(Boolean)
      .join('<br/>');
    // Lit when the awakening could be done right now.
    this.__btnwarn.visible = can(module.refusal(id));
  }
}

/** An awakening is done. It closes by itself. */
export class BodhiSucessDialog extends BodhiSucessDialogUI<number> {
  override _closeOther = false;
  override _isInTurn = true;

  protected override onEnable(): void {
    super.onEnable();
    const { data: id } = this;
    const position = Math.floor(id / 100);
    this.__icon.showItem(ownGear.piece(position), { param1: -1 });
    // No one is added here, since the module sets the step's bit before it opens this dialog.
    this.__text.innerHTML = [...gainTexts(id, false), skillText(id, module.done(position).length)].filter(Boolean).join('<br/>');
    this.onClick(this, () => this.close());
    this.countSeen(STAYS_S, (left) => {
      this.__btnok.label = `Đồng ý (${left})`;
      // Zero seconds left ends the countdown that the button's label shows.
      if (!left) this.close();
    });
  }
}
