import { skinunreal } from '#game/actors/actorTables';
import { Logics } from '#game/Logics';
import type { Figure } from '#game/looks/Showcase';
import { type LookGroup, lookPage } from '#game/looks/ui/lookPage';
import { DialogUtils } from '#game/module/DialogUtils';
import { HuaXinViewUI } from '#layouts/hxui/HuaXinViewUI';
import { HXEName } from '../HXEName';
import { hxModule } from '../HXModule';
import { HXTabString } from '../HXStringTable';
import { partOf } from '../looks';
import { type HxGroup, HxGroupRender } from './HxGroupRender';

/** The groups from the top. */
const GROUPS = [2, 3, 1];
const RANKED = 3;
/** What mounts, weapons, wings and clothes are to a showcase. */
const figures: Readonly<Record<number, number>> = { 1: 2, 2: 3, 3: 4, 4: 5 };
const MOST_PARTS = 4;

export const figureOf = (look: number): Figure => ({ code: figures[skinunreal.row(look)?.fetterid ?? 1], id: look });

/** The looks of one part of the figure. */
export class HuaXinView extends lookPage(HuaXinViewUI) {
  /** The part, or a look of it that is to be seen first. */
  data = 1;
  protected readonly collected = hxModule.looks;
  protected readonly changes = [HXEName.updataUI, HXEName.updataWaring];
  protected readonly groupRender = HxGroupRender;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__goact, this.go);
  }

  protected groups(): LookGroup[] {
    const part = this.data > MOST_PARTS ? partOf(this.data) : this.data;
    const listed = hxModule.looks.listed().filter(({ id }) => partOf(id) === part);
    return GROUPS.flatMap((group) => {
      const rows = listed.filter(({ color }) => color === group);
      if (group === RANKED) rows.sort((a, b) => (a.rank ?? 0) - (b.rank ?? 0));
      const ids = rows.map(({ id }) => id);
      return ids.length ? [{ data: { part, group, ids } satisfies HxGroup, ids }] : [];
    });
  }

  protected figureOf(look: number): Figure {
    return figureOf(look);
  }

  protected override get first(): number {
    return this.data > MOST_PARTS ? this.data : super.first;
  }

  protected override waits(look: number): boolean {
    return hxModule.waits(look);
  }

  protected override wayTo(look: number): string {
    return skinunreal.row(look)?.way ?? '';
  }

  protected override wear(): void {
    hxModule.wear(this.chosen);
  }

  private go(): void {
    const [fun, parameter] = (skinunreal.row(this.chosen)?.linktype ?? '').split('|');
    if (fun) DialogUtils.openDialogBySystmeId(Number(fun), Number(parameter), false);
    else Logics.messageLogic.showSystemTips(HXTabString.noWay);
  }
}
