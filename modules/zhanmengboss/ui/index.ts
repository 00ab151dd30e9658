/*
 * Shows the dialog of the guilds' boss. Enabling it draws the boss once and ties the two buttons
 * to the event, while the opening time, the mark beside it and the prizes are drawn again by
 * updateAll, on EventMapEName.changed and through keepDrawn.
 */
import { monstertype } from '#game/actors/actorTables';
import { SystemConst } from '#game/data/SystemConst';
import { EventMapEName } from '#game/eventmap/EventMap';
import { bossOn } from '#game/eventmap/goToBoss';
import { Showcase } from '#game/looks/Showcase';
import { MapIdConst } from '#game/map/MapIdConst';
import { showRewards } from '#game/ui/cell/showRewards';
import { StringUtils } from '#game/utils/StringUtils';
import { ZhanMengBossDialogUI } from '#layouts/zhanmengbossui/ZhanMengBossDialogUI';
import { placePrizes } from '../prizes';
import { zhanMengBossModule as module } from '../ZhanMengBossModule';
import { ZhanMengBossStringTable as T } from '../ZhanMengBossStringTable';

/** The boss towers over the panel at his feet. */
const FIGURE = { x: 505, y: 430, size: 1.25 };

/** The guilds' boss: when he wakes, what the first place brings, and the way in. */
export class ZhanMengBossDialog extends ZhanMengBossDialogUI {
  override _need3D = true;

  protected override onEnable(): void {
    super.onEnable();
    this.showBoss();
    this.onClick(this.__btnTips, () => module.event.showInfo());
    this.onClick(this.__btn, () => module.event.enter());
    this.listen(EventMapEName.changed, this.updateAll);
    this.keepDrawn(this.updateAll);
  }

  private showBoss(): void {
    // With no boss known for the map the lookup falls back to type 0; where no row is found the
    // name stays empty and no figure is made.
    const boss = monstertype.row(bossOn(MapIdConst.ZHANMENGBOSS_MAP)?.type ?? 0);
    this.__labName.text = boss ? `${boss.name} · Cấp ${boss.level}` : '';
    if (!boss) return;
    const showcase = Showcase.on(this, this._scene3D ?? undefined, FIGURE);
    showcase.show({ code: 6, id: boss.id });
    // The figure goes with the dialog, so it does not outlast it.
    this.whileShown(() => showcase.clear());
  }

  updateAll(): void {
    const { event, todayOpen } = module;
    const colour = event.isOpen ? SystemConst.SYSTEM_COLOR_GREEN_STRING : SystemConst.SYSTEM_COLOR_RED_STRING;
    this.__labTime.innerHTML = StringUtils.format(todayOpen ? T.today : T.next, colour, event.hoursText);
    this.__tisp.visible = event.isOpen;
    // The first row stands for the first place; an empty table gives an empty list.
    showRewards(this.__list, placePrizes()[0]?.items ?? []);
  }
}
