/*
 * Shows the pieces of the present set and those of the skill as two lists, each with a reward for
 * the whole group, and a countdown. All that is drawn comes from equipFirstDropModule: `fill`
 * reads its rows and states, and presses go back to it as a row to claim. The set's button has two
 * uses, hunting bosses or claiming, and both its label and its press go by `isHunting`.
 */
import type { Button } from '#engine/Button';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Item } from '#game/items/Item';
import { showSkill } from '#game/looks/ui/showSkill';
import { DialogUtils } from '#game/module/DialogUtils';
import { heldColor } from '#game/shop/costs';
import { showReady } from '#game/ui/buttonLooks';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { HeavenGiftEquipViewUI } from '#layouts/equipfirstdrop/HeavenGiftEquipViewUI';
import { groupOf, GROUPS, isWhole, type PieceRow, pieces, sizeOf, State } from '#game/items/firstDrops';
import { equipFirstDropModule } from '../EquipFirstDropModule';
import { EquipFirstDropStringTable as T } from '../EquipFirstDropStringTable';
import { HeavenGiftEquipRender } from './HeavenGiftEquipRender';

const DAYS = 60;
/**
 * Rows are numbered 100 * group + place, and the row for the whole group follows its last piece: a
 * group 3 of 10 pieces would have it at 311.
 */
const SKILL_ROW = 100 * GROUPS.skill + sizeOf(GROUPS.skill) + 1;

/** Gear to collect, and what it brings. */
export class HeavenGiftEquipView extends HeavenGiftEquipViewUI {
  private readonly set = this.__list.of(HeavenGiftEquipRender, 'selectable');
  private readonly rare = this.__listSkill.of(HeavenGiftEquipRender, 'selectable');

  protected override onEnable(): void {
    super.onEnable();
    // The index is looked up in `list.array` at the press, so it finds the row that `fill` put
    // there last.
    for (const list of [this.set, this.rare])
      list.pressHandler = (index: number) => equipFirstDropModule.toGetEquipFirstDropReward(list.array[index]);
    // What the press does is decided when it comes, not when the button was drawn.
    this.onClick(this.__btnSet, () => (this.isHunting ? DialogUtils.show(GameFunNumber.FIGHTBOSS) : this.claim(this.setRow)));
    this.onClick(this.__btnSkill, () => this.claim(pieces.row(SKILL_ROW)));
    this.every(1000, this.countDown);
    this.keepDrawn(this.fill);
  }

  /**
   * Worked out at each use, since the module's present `set` may have become another one.
   */
  private get setRow(): PieceRow | undefined {
    const { set } = equipFirstDropModule;
    return pieces.row(100 * set + sizeOf(set) + 1);
  }

  /** Pieces of the set are still missing: bosses drop them. */
  private get isHunting(): boolean { return equipFirstDropModule.checkCanGetSingle(this.setRow?.id ?? 0) === State.before; }

  private claim(row: PieceRow | undefined): void {
    if (row) equipFirstDropModule.toGetEquipFirstDropReward(row);
  }

  /**
   * The order matters towards the end: both calls of `showWhole` have to be done before the set's
   * button gets its final look.
   */
  private fill(): void {
    const { shown } = equipFirstDropModule;
    const single = shown.filter(({ id }) => !isWhole(id));
    this.set.array = single.filter(({ id }) => groupOf(id) !== GROUPS.skill);
    this.rare.array = single.filter(({ id }) => groupOf(id) === GROUPS.skill);
    const { setRow } = this;
    if (setRow?.itemtype) this.__icon.showItem(Item.fromTypeId(setRow.itemtype, setRow.itemnum ?? 1));
    this.showWhole(setRow, T.set, this.__labSet, [this.__btnSet, this.__warnSet, this.__overSet]);
    const skillRow = pieces.row(SKILL_ROW);
    const isLearned = equipFirstDropModule.checkCanGetSingle(SKILL_ROW) === State.claimed;
    this.__skillName.text = showSkill(this.__skill, skillRow?.magicid ?? 0, isLearned)?.name ?? '';
    this.showWhole(skillRow, T.skill, this.__labSkill, [this.__btnSkill, this.__warnSkill, this.__overSkill]);
    // While pieces are missing, `showWhole` has just drawn this button as not ready. That is
    // replaced here: hunting is offered as ready unless the skill's reward is waiting, which the
    // dot set by the second `showWhole` tells.
    if (this.isHunting) showReady(this.__btnSet, !this.__warnSkill.visible, 'jade');
    this.__btnSet.label = this.isHunting ? T.hunt : T.claim;
  }

  /** The reward for a whole group: how far the player is, and what he can press. */
  private showWhole(
    row: PieceRow | undefined,
    text: string,
    label: typeof this.__labSet,
    [button, dot, over]: readonly (typeof this.__btnSet | typeof this.__warnSet)[],
  ): void {
    const group = groupOf(row?.id ?? 0);
    const state = row ? equipFirstDropModule.checkCanGetSingle(row.id) : State.before;
    // Capped at the size of the group, so 11 taken of 10 would still read 10.
    const have = Math.min(equipFirstDropModule.taken(group), sizeOf(group));
    label.innerHTML = StringUtils.format(text, heldColor(have, sizeOf(group)), have);
    button.visible = state !== State.claimed;
    showReady(button as Button, state === State.earned);
    dot.visible = state === State.earned;
    over.visible = state === State.claimed;
  }

  /**
   * The difference is in milliseconds: 90,500 left are shown as 90 seconds. Once nothing is left,
   * `end` is called and the label keeps its last text.
   */
  private countDown(end: () => void): void {
    const left = Common.timMgr.getCurToServerTime(DAYS) - Common.timMgr.serverTime;
    if (left > 0) this.__labTime.text = StringUtils.format(T.leftTime, TimeUtils.timeSecTostring(Math.floor(left / 1000)));
    else end();
  }
}
