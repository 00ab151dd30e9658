/*
 * Lists the carriages to rob and starts the robbery. The dialog refills its list from the module
 * on opening and on each `refreshUI`, and each row draws one record. The row's button checks the
 * robberies left and the strength of the owner, then hands the record to `module.toRobbery`.
 */
import { Game } from '#game/Game';
import { askPlayer } from '#game/module/screens';
import { can } from '#game/shop/costs';
import { showRewards } from '#game/ui/cell/showRewards';
import { showHead } from '#game/ui/head/showHead';
import { StringUtils } from '#game/utils/StringUtils';
import { WesternHeavenLootDialogUI } from '#layouts/westernheaven/WesternHeavenLootDialogUI';
import { WesternHeavenLootRenderUI } from '#layouts/westernheaven/WesternHeavenLootRenderUI';
import { powerClass, ROBBERIES_A_DAY } from '../rules';
import { WesternHeavenEName } from '../WesternHeavenEName';
import { westernHeavenModule as module } from '../WesternHeavenModule';
import type { WesternHeavenLootInfo } from '../WesternHeavenRecords';
import { WesternHeavenStringTable as T } from '../WesternHeavenStringTable';
import { cartName } from './WesternHeavenView';

export class WesternHeavenLootDialog extends WesternHeavenLootDialogUI {
  override _closeOther = false;
  private readonly targets = this.__list.of<WesternHeavenLootInfo>(WesternHeavenLootRender);

  protected override onEnable(): void {
    super.onEnable();
    this.listen(WesternHeavenEName.refreshUI, this.updateCurrentList);
    this.updateCurrentList();
  }

  /**
   * Takes the whole sorted list, where the road view stops at five.
   */
  updateCurrentList(): void {
    const all = module.getSortInfo();
    this.targets.array = all;
    this.__imgTips.visible = !all.length;
    this.__labLeft.text = StringUtils.format(T.left, module.robberiesLeft, ROBBERIES_A_DAY);
    this.__labHours.text = module.isActivityTime() ? T.double : '';
  }
}

/** A carriage that can be robbed, and what that would bring. */
export class WesternHeavenLootRender extends WesternHeavenLootRenderUI<WesternHeavenLootInfo> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, this.rob);
  }

  override draw(): void {
    super.draw();
    const { playerName, level, playerFightpower, sex, headunreal, headframeunreal } = this.dataSource;
    this.__labName.text = playerName;
    this.__labLevel.text = StringUtils.format(T.level, level);
    this.__labCart.text = cartName(this.dataSource);
    // The owner's power is measured against the player's own: 1500 against 1000 gives class 1,
    // equal powers class 3, and 790 against 1000 class 4.
    this.__imgPower.skin = `westernheavenloot/img_sdhd_text${powerClass(playerFightpower, Game.player.fightPower)}.png`;
    showHead(this.__imgHead, { profession: sex, headunreal, headframeunreal });
    showRewards(this.__listAward, module.lootFrom(this.dataSource));
  }

  private rob(): void {
    // Kept for the answer below, since the list can be refilled while the question stands and this
    // row may then hold another record.
    const target = this.dataSource;
    if (!can(module.robberiesLeft ? undefined : T.noRobberiesLeft, 'tell')) return;
    // An owner of equal or lower power is robbed without a question; only a stronger one needs the
    // player's consent.
    if (Game.player.fightPower >= target.playerFightpower) return module.toRobbery(target);
    askPlayer(T.strongerQuestion, (yes) => void (yes && this.isPopup && module.toRobbery(target)), { okLabel: T.robAnyway, cancelLabel: T.later });
  }
}
