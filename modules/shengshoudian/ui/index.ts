import type { BossRow } from '#game/actors/actorTables';
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import { mapTable } from '#game/map/mapTables';
import { TeQuanViewUI } from '#layouts/shengshoudian/TeQuanViewUI';
import { shensdianModule } from '../ShensdianModule';

/** The beast that is there or comes next, and what it drops. */
export class ShengsDianView extends BossHallBase {
  protected readonly family = shensdianModule;

  protected override nameOf(_layer: number, { refreshmap = 0 }: BossRow): string { return mapTable.row(refreshmap)?.name ?? ''; }
}

/** Privileges of the temple. Nobody grants any yet. */
export class TeQuanView extends TeQuanViewUI {}

export { ShengsDianRankRender, ShengsDianRankView } from './ShengsDianRankView';
