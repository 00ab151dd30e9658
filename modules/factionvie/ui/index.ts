/*
 * Shows the contest page in its hub dialog: the state of the contest, the guild that holds the
 * lands, and three members on pedestals. Opening the page queries the module's proxy and at once
 * draws what the module already holds. After that `changed` redraws the state, `updataview` the
 * members, and a one-second timer only the time text.
 */
import type { UIScene3D } from '#engine/world/UIScene3D';
import { EventMapEName } from '#game/eventmap/EventMap';
import { nameOf } from '#game/eventmap/nameOf';
import { Logics } from '#game/Logics';
import { Showcase } from '#game/looks/Showcase';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { roleFigure } from '#game/ui/rank/RankView';
import { StringUtils } from '#game/utils/StringUtils';
import { FactionVieViewUI } from '#layouts/factionvie/FactionVieViewUI';
import { FactionVieEName, factionVieModule as module } from '../FactionVieModule';
import { FactionVieStringTable as T } from '../FactionVieStringTable';

const [OPEN, CLOSED] = ['#6bff1b', '#ff3d3d'];
/** Where the three stand on their pedestals, by place. */
const steps = [{ x: 498, y: 196, size: 1.1 }, { x: 221, y: 260, size: 0.95 }, { x: 775, y: 260, size: 0.95 }];

export class FactionVieDialog extends HubDialogBase {
  override _need3D = true;
  override _closeOther = false;
  override readonly hub = module.hub;
}

/** The contest for the lands: who holds them, how long this one lasts or when the next one is, and the way in. */
export class FactionVieView extends FactionVieViewUI {
  private podium: readonly Showcase[] = [];

  constructor(private readonly scene?: UIScene3D) {
    super();
  }

  protected override onEnable(): void {
    super.onEnable();
    // Showcases, name labels and shades are matched by index, so `steps` must keep one entry for
    // each label, in the same order.
    this.podium = steps.map((step) => Showcase.on(this, this.scene, step));
    this.whileShown(() => this.podium.forEach((one) => one.clear()));
    this.onClick(this.__btnRule, () => module.event.showInfo());
    this.onClick(this.__btnOpen, () => module.event.enter());
    this.listen(EventMapEName.changed, this.fill);
    this.listen(FactionVieEName.updataview, this.showMembers);
    this.keepDrawn(this.fill);
    this.every(1000, this.tick);
    module.proxy.QueryFactionView();
    this.showMembers();
  }

  private fill(): void {
    const { isOpen } = module.event;
    this.__time.color = isOpen ? OPEN : CLOSED;
    this.__tisp.visible = isOpen;
    this.tick();
  }

  private tick(): void { this.__time.text = module.event.isOpen ? module.event.leftText : module.schedule; }

  /** Who is not known yet comes later, and changes nobody else's place. */
  private showMembers(): void {
    // An empty id or an unloaded profile leaves undefined in its slot, so the indexes still match
    // the pedestals.
    const known = module.teamArr.map((id) => (id ? Logics.profileLogic.otherPlayerBaseInfo[id] : undefined));
    // The first known member in place order names the guild: if place 1 is unknown and place 2 is
    // known, place 2 gives it. An empty name also falls back to `nobody`.
    this.__bestfactionvie.innerHTML = StringUtils.format(T.guild, known.find(Boolean)?.gangName || T.nobody);
    const shades = [this.__shade1, this.__shade2, this.__shade3];
    [this.__name1, this.__name2, this.__name3].forEach((label, i) => {
      const info = known[i];
      shades[i].visible = !info;
      label.text = info ? nameOf({ id: info.playerId, name: info.szName }) : '';
      // Clearing comes first for known and unknown alike; otherwise a redraw would leave the
      // former figure standing.
      this.podium[i].clear();
      if (info) this.podium[i].show(roleFigure(info));
    });
  }
}
