/*
 * Asks whether to spend a ticket on one dead boss, and on OK hands him to the module, which checks
 * again and sends the request. Cancelling, or the hall's closing event, shuts it without using
 * anything.
 */
import { monstertype } from '#game/actors/actorTables';
import { ModuleEvent } from '#game/ModuleEvent';
import { StringUtils } from '#game/utils/StringUtils';
import { BossRefreshItemDialogUI } from '#layouts/fightboss/BossRefreshItemDialogUI';
import { fightbossModule as module } from '../FightbossModules';
import { refreshTicketStr as T } from '../FightStringTable';

/** Asks before a ticket is used. `data`: the boss's stone on the map, and his monster type. */
export class BossRefreshItemDialog extends BossRefreshItemDialogUI<readonly [stone: number, boss: number]> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const [stone, boss] = this.data!;
    // Each opening starts unticked, so silence has to be chosen anew.
    this.__checkTips.selected = false;
    this.__str1.innerHTML = StringUtils.format(T.refreshQuestion, module.refreshBossNeed, monstertype.row(boss)?.name ?? '');
    this.listen(ModuleEvent.closeBossHall, () => this.close());
    this.onClick(this.__cancelBtn, () => this.close());
    this.onClick(this.__okBtn, () => {
      // Kept only on OK; a tick followed by cancel changes nothing.
      module.bossrefresh_noMoreCheck = this.__checkTips.selected;
      module.useBossRefreshTicket(module.refreshBossNeed, boss, stone);
      this.close();
    });
  }
}
