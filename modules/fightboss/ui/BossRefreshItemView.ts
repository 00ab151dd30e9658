/*
 * Shows the remaining refreshes and held tickets on a button, and starts the use of a ticket. A
 * click looks for a tombstone nearby, then checks the tickets, then either asks through the dialog
 * or goes straight to the module.
 */
import { NpcMonster } from '#game/actors/NpcMonster';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { standAs } from '#game/mainscreen/screenPlan';
import { heldAmount } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { BossRefreshItemViewUI } from '#layouts/fightboss/BossRefreshItemViewUI';
import { FightbossEName, fightbossModule as module } from '../FightbossModules';
import { refreshTicketStr as T } from '../FightStringTable';

/** On maps of bosses that a ticket brings back: how many are left, and the way to use one. */
export class BossRefreshItemView extends BossRefreshItemViewUI {
  protected override onEnable(): void {
    super.onEnable();
    standAs(this, 'beside');
    this.onClick(this.__btn, this.use);
    this.listen(FightbossEName.chances, this.fill);
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    // With 3 refreshes left and 5 tickets held it reads 'Còn: 3 lần · 5/1'.
    this.__labTimes.text = `${StringUtils.format(T.ticketsLeft, module.refreshBossChance)} · ${StringUtils.format(T.tickets, heldAmount(module.refreshTicketId), module.refreshBossNeed)}`;
  }

  private use(): void {
    const stone = Logics.fightersLogic.getTombstoneInRange(module.maxTombDistance);
    // The stone's `param` carries the boss's type; anything but an `NpcMonster` gives 0 and is
    // refused below.
    const boss = stone instanceof NpcMonster ? Number(stone.param) : 0;
    if (!stone || !boss) Logics.messageLogic.showSystemTips(T.nothingToRefresh);
    else if (heldAmount(module.refreshTicketId) < module.refreshBossNeed) {
      // Too few tickets also opens the guide to where they come from.
      Logics.messageLogic.showSystemTips(T.tooFewTickets);
      Logics.consumerGuideLogic.openItemResourceGuide(module.refreshTicketId);
    } else if (module.bossrefresh_noMoreCheck) module.useBossRefreshTicket(module.refreshBossNeed, boss, stone.id);
    else Common.dlgMgr.openByName('fightboss', 'BossRefreshItemDialog', [stone.id, boss]);
  }
}
