import { EventMapEName } from '#game/eventmap/EventMap';
import { showRewards } from '#game/ui/cell/showRewards';
import { StringUtils } from '#game/utils/StringUtils';
import { WorldBossViewUI } from '#layouts/worldboss/WorldBossViewUI';
import { placePrizes } from '../prizes';
import { worldBossModule as module } from '../WorldBossModule';
import { WorldBossTabString as T } from '../WorldBossStringTable';

const [OPEN, CLOSED] = ['#6bff1b', '#ff3d3d'];

/** The world boss's page among the events at fixed hours. */
export class WorldBossView extends WorldBossViewUI {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnRule, () => module.event.showInfo());
    this.onClick(this.__btnEnter, () => module.event.enter());
    this.listen(EventMapEName.changed, this.fill);
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { event, isOver } = module;
    this.__labTime.innerHTML = StringUtils.format(T.time, event.isOpen ? OPEN : CLOSED, event.hoursText);
    this.__tisp.visible = event.isOpen;
    this.__btnEnter.visible = !isOver;
    this.__isover.visible = isOver;
    showRewards(this.__list, placePrizes()[0]?.items ?? []);
  }
}
