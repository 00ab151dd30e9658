import { SystemConst } from '#game/data/SystemConst';
import { EventMapEName } from '#game/eventmap/EventMap';
import { showRewards } from '#game/ui/cell/showRewards';
import { StringUtils } from '#game/utils/StringUtils';
import { ZhanMengBossDialogUI } from '#layouts/zhanmengbossui/ZhanMengBossDialogUI';
import { placePrizes } from '../prizes';
import { zhanMengBossModule as module } from '../ZhanMengBossModule';
import { ZhanMengBossStringTable as T } from '../ZhanMengBossStringTable';

/** The guilds' boss: when he wakes, what the first place brings, and the way in. */
export class ZhanMengBossDialog extends ZhanMengBossDialogUI {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnTips, () => module.event.showInfo());
    this.onClick(this.__btn, () => module.event.enter());
    this.listen(EventMapEName.changed, this.updateAll);
    this.keepDrawn(this.updateAll);
  }

  updateAll(): void {
    const { event, todayOpen } = module;
    const colour = event.isOpen ? SystemConst.SYSTEM_COLOR_GREEN_STRING : SystemConst.SYSTEM_COLOR_RED_STRING;
    this.__labTime.innerHTML = StringUtils.format(T.openDescs[todayOpen ? 0 : 1], colour, event.hoursText);
    this.__tisp.visible = event.isOpen;
    showRewards(this.__list, placePrizes()[0]?.items ?? []);
  }
}
