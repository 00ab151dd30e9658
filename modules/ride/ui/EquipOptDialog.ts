/*
 * Shows one worn piece of riding gear with its present values and what the next level adds, and
 * raises it by forging or by grade. The selected tab picks the step, and both the drawing and the
 * button go through that step, so they always speak of the same one. The position in `data` is the
 * key for the piece, its level, its rows and its refusal.
 */
import { saddleCap } from '#game/items/lines/isRidingEquip';
import { ownGear, type SlotStep } from '#game/items/SlotStep';
import { Logics } from '#game/Logics';
import type { HubPage } from '#game/module/hub';
import { can, costs } from '#game/shop/costs';
import { HubTabRender } from '#game/ui/HubTabRender';
import { digits, percent } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { EquipOptDialogUI } from '#layouts/equipup/EquipOptDialogUI';
import { forging, grading } from '../saddles';

const TEXTS = { forged: '%1 +%2', graded: '%1 · Bậc %2' };
const basics = ['atk', 'def', 'life'] as const;

/** Raises the piece that is worn at a place of the mount's gear. */
export class EquipOptDialog extends EquipOptDialogUI<number> {
  override _closeOther = false;
  private readonly tabs = this.__tabs.of(HubTabRender, 'selectable');

  protected override onEnable(): void {
    super.onEnable();
    this.tabs.array = [
      { name: 'Cường Hóa', dot: () => forging.can(this.data) },
      { name: 'Tăng Bậc', dot: () => grading.can(this.data) },
    ] satisfies HubPage[];
    this.tabs.selectHandler = () => this.keepDrawn(this.fill);
    this.onClick(this.__btnRun, () => this.step.raise(this.data));
    // The handler is already set when the first tab is selected, and the explicit draw after it
    // fills the page whether or not setting the index calls that handler.
    this.tabs.selectedIndex = 0;
    this.keepDrawn(this.fill);
  }

  reOpen(): void {
    this.keepDrawn(this.fill);
  }

  private get step(): SlotStep {
    // Only index 1 means grades; any other index, also one for no selection, falls back to
    // forging.
    return this.tabs.selectedIndex === 1 ? grading : forging;
  }

  private fill(): void {
    const { data: position, step } = this;
    const item = Logics.itemLogic.itemEquip.get(position);
    this.tabs.refresh();
    this.__icon.visible = item !== undefined;
    if (item) this.__icon.showItem(item);
    const isForging = step === forging;
    this.__txtName.text = StringUtils.format(isForging ? TEXTS.forged : TEXTS.graded, item?.name ?? '', step.level(position));
    // Offset 1 asks for the row of the next level. With 100 attack now and 130 in the next row,
    // the gain written below is 30.
    const [now, next] = [step.row(position), step.row(position, 1)].map((row) => valuesOf(row, isForging));
    const written = isForging ? percent : digits;
    [this.__labAtk, this.__labDef, this.__labLife].forEach((text, i) => { text.text = written(now[i]); });
    const refusal = step.refusal(position);
    // A refusal in words means there is no next step to show, so gains, arrows and cost are hidden
    // and the words take their place. Any other refusal, such as a missing cost, keeps the
    // preview.
    const isEnd = typeof refusal === 'string';
    [this.__labAtkAdd, this.__labDefAdd, this.__labLifeAdd].forEach((text, i) => { text.text = isEnd ? '' : `+${written(next[i] - now[i])}`; });
    for (const part of [this.__imgUp1, this.__imgUp2, this.__imgUp3, this.__imgRender]) part.visible = !isEnd;
    this.__txtCap.text = isEnd ? refusal : '';
    if (!isEnd) this.__imgRender.showCost(costs(step.row(position, 1))[0]);
    // The label names the level to come: at level 4 with a cap of 20 it reads "Đến +5/20". Grades,
    // and forging at its end, get the plain label.
    this.__btnRun.label = isForging && !isEnd ? `Đến +${step.level(position) + 1}/${saddleCap(position, ownGear)}` : 'Nâng Cấp';
    this.__warn.visible = can(refusal);
  }
}

/** What a row gives: forging in hundredths of a percent, grades as they are. */
function valuesOf(row: object | undefined, isForging: boolean): number[] {
  // A missing row or cell counts as 0, so an empty place can still be drawn. For attack, forging
  // reads `atkper` and grades read `atk`.
  const cells = (row ?? {}) as Readonly<Record<string, number | undefined>>;
  return basics.map((key) => cells[isForging ? `${key}per` : key] ?? 0);
}
