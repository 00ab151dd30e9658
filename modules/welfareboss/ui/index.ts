/*
 * Draws one cell for each boss and sends a click on its button to the module or to the recharge
 * dialog. The list holds only places; each cell reads everything else from the module and the
 * tables when it fills itself. News of prizes or dungeon progress sets the list anew.
 */
import { bossTiers } from '#game/activity/rechargeBosses';
import { monstertype } from '#game/actors/actorTables';
import { DungeonEName } from '#game/dungeon/dungeon';
import { Logics } from '#game/Logics';
import { heldColor } from '#game/shop/costs';
import { showRewards } from '#game/ui/cell/showRewards';
import { showIcon } from '#game/ui/showIcon';
import { StringUtils } from '#game/utils/StringUtils';
import { RechargeBossRenderUI } from '#layouts/welfareboss/RechargeBossRenderUI';
import { RechargeBossViewUI } from '#layouts/welfareboss/RechargeBossViewUI';
import { RechargeGiftTabStringTable as T } from '../RechargeGiftTabStringTable';
import { WelfareBossGiftEName, welfareBossModule as module } from '../WelfareBossModule';

/** The bosses of a day's recharge, side by side. */
export class RechargeBossView extends RechargeBossViewUI {
  /**
   * RechargeBossRender is declared further down, which works because this runs only when a view is
   * made, after the whole file has loaded.
   */
  private readonly bosses = this.__list.of(RechargeBossRender);

  protected override onEnable(): void {
    super.onEnable();
    this.listen(WelfareBossGiftEName.refreshBossUI, this.updateAll);
    this.listen(DungeonEName.progress, this.updateAll);
    this.whileShown(() => this.bosses.release());
  }

  override updateAll(): void {
    this.bosses.array = module.bosses.map((_, place) => place);
  }
}

/** A boss: `dataSource` is his place. */
export class RechargeBossRender extends RechargeBossRenderUI<number> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => {
      // A closed boss still has a working button: it leads to recharging.
      if (module.isOpen(this.dataSource)) module.meet(this.dataSource);
      else Logics.commonLogic.toOpenRechargeDialog();
    });
  }

  override draw(): void {
    super.draw();
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const place = this.dataSource;
    const tier = bossTiers[place];
    // A cell whose place has no tier is left as it stands.
    if (!tier) return;
    // Without a first row for the dungeon the lookup uses 0; the name and the icon below have
    // fallbacks of their own.
    const boss = monstertype.row(module.bosses[place].row(1)?.monstertype1 ?? 0);
    const isOpen = module.isOpen(place);
    const refusal = module.refusalOf(place);
    this.__labName.text = boss?.name ?? '';
    showIcon(this.__imgHead, 'monsterhead', boss?.rid ?? 0);
    this.__labNeed.text = StringUtils.format(T.offer, tier.recharge);
    const today = Logics.rechargeLogic.dailyRechargeRMB;
    this.__labToday.text = `${T.today} ${today}${T.unit}`;
    this.__labToday.color = heldColor(today, tier.recharge);
    showRewards(this.__listAward, module.prizes(place));
    this.__btn.label = !isOpen ? T.activate : module.canSweep(place) ? T.sweep : T.fight;
    // refusalOf() also refuses a closed boss, so isOpen is tested beside it. With 20 recharged, a
    // tier of 60 shows the button to recharge; an open tier of 10 shows the button and the hint
    // while he may be met, and the done mark once he is refused.
    this.__btn.visible = !isOpen || !refusal;
    this.__tisp.visible = isOpen && !refusal;
    this.__imgDone.visible = isOpen && refusal !== undefined;
  }
}
