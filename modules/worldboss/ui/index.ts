/*
 * Draws the world boss's page from the event that the module holds. Opening it wires both buttons,
 * writes the boss's name and stands his figure in the scene, while fill draws what depends on the
 * event: its hours, whether it is open or over, and the prizes. A change of the event map calls
 * fill as well.
 */
import type { UIScene3D } from '#engine/world/UIScene3D';
import { monstertype } from '#game/actors/actorTables';
import { EventMapEName } from '#game/eventmap/EventMap';
import { Showcase } from '#game/looks/Showcase';
import { showRewards } from '#game/ui/cell/showRewards';
import { StringUtils } from '#game/utils/StringUtils';
import { WorldBossViewUI } from '#layouts/worldboss/WorldBossViewUI';
import { greatBoss, placePrizes } from '../prizes';
import { worldBossModule as module } from '../WorldBossModule';
import { WorldBossTabString as T } from '../WorldBossStringTable';

const [OPEN, CLOSED] = ['#6bff1b', '#ff3d3d'];

/** The boss towers over the panel at his feet. */
const FIGURE = { x: 498, y: 376, size: 1.25 };

/** The world boss's page among the events at fixed hours. */
export class WorldBossView extends WorldBossViewUI {
  constructor(private readonly scene?: UIScene3D) {
    super();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnRule, () => module.event.showInfo());
    this.onClick(this.__btnEnter, () => module.event.enter());
    this.listen(EventMapEName.changed, this.fill);
    this.keepDrawn(this.fill);
    const boss = monstertype.row(greatBoss());
    this.__labName.text = boss ? `${boss.name} · Cấp ${boss.level}` : '';
    // Without a row in the table there is no figure to show; buttons and drawing are set up above
    // and do not need one.
    if (!boss) return;
    const showcase = Showcase.on(this, this.scene, FIGURE);
    showcase.show({ code: 6, id: boss.id });
    this.whileShown(() => showcase.clear());
  }

  private fill(): void {
    const { event, isOver } = module;
    this.__labTime.innerHTML = StringUtils.format(T.time, event.isOpen ? OPEN : CLOSED, event.hoursText);
    this.__tisp.visible = event.isOpen;
    this.__btnEnter.visible = !isOver;
    this.__isover.visible = isOver;
    // The first band runs from place 1 to place 1, so the list shows what the winner alone gets.
    showRewards(this.__list, placePrizes()[0]?.items ?? []);
  }
}
