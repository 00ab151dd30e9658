/*
 * Gives the temple its boss hall and its list of held privileges. The hall takes its behaviour
 * from BossHallBase and supplies the module, the scenery and the names. The privilege list reads
 * Logics.commonLogic, once when shown and again at each shengshouTQchange.
 */
import type { BossRow } from '#game/actors/actorTables';
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import { Logics } from '#game/Logics';
import { mapTable } from '#game/map/mapTables';
import { ModuleEvent } from '#game/ModuleEvent';
import { TeQuanViewUI } from '#layouts/shengshoudian/TeQuanViewUI';
import { byRank, ValdallRender } from '#game/ui/cell/ValdallRender';
import type { SceneName } from '#game/ui/scenery';
import { shensdianModule } from '../ShensdianModule';

/** The beast that is there or comes next, and what it drops. */
export class ShengsDianView extends BossHallBase {
  protected readonly family = shensdianModule;

  protected override placesOf(): readonly SceneName[] { return ['totems', 'beastGrove', 'waterfall', 'frostLake']; }
  /**
   * The name is that of the map and not of the beast; a map without a row gives an empty name.
   */
  protected override nameOf(_layer: number, { refreshmap = 0 }: BossRow): string { return mapTable.row(refreshmap)?.name ?? ''; }
}

/** Privileges of the temple that the player holds. */
export class TeQuanView extends TeQuanViewUI {
  private readonly held = this.__list.of<number>(ValdallRender);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.held.release());
    this.listen(ModuleEvent.shengshouTQchange, this.fill);
    this.fill();
  }

  private fill(): void {
    const { shengDianPrivilegeIDs, valdPrivilege } = Logics.commonLogic;
    // Keeps only the temple's privileges out of all that the player holds. filter makes a new
    // array, so sorting it leaves the shared id list as it was.
    this.held.array = shengDianPrivilegeIDs.filter((id) => valdPrivilege.includes(id)).sort(byRank);
    this.__labNone.visible = !this.held.array.length;
  }
}

export { ShengsDianTqDialog } from './ShengsDianTqDialog';
export { ShengsDianRankRender, ShengsDianRankView } from './ShengsDianRankView';
