import { type BossRow, monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { bossType } from '#game/data/bossReturn';
import { SystemConst } from '#game/data/SystemConst';
import { placeTrace } from '#game/dungeon/ui/onMap';
import { Logics } from '#game/Logics';
import { mapTable } from '#game/map/mapTables';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { BossTraceRenderUI } from '#layouts/fightboss/BossTraceRenderUI';
import { BossTraceViewUI } from '#layouts/fightboss/BossTraceViewUI';
import { type BaseFightBossLogic, BossEName } from '../BaseFightBossLogic';
import { BossTips } from './BossTips';
import { FightStringTable as T } from '../FightStringTable';

/** The colour of a boss from whom the player has nothing to win. */
const UNWANTED = 9;

interface Line {
  row: BossRow;
  family: BaseFightBossLogic;
}

/** The panel on the maps of a boss family. */
export class BossTraceView extends BossTraceViewUI {
  family: BaseFightBossLogic | undefined;
  private readonly bosses = this.__list.of(BossTraceRender);

  protected override onEnable(): void {
    super.onEnable();
    placeTrace(this);
    this.whileShown(() => this.bosses.release());
    this.listen(BossEName.changed, this.fill);
    this.fill();
    this.every(1000, () => this.bosses.refresh());
  }

  private fill(): void {
    const { family } = this;
    if (!family) return;
    const { mapId } = Logics.mapLogic;
    this.__labName.text = mapTable.row(mapId)?.name ?? '';
    const left = family.form.tries?.();
    this.__labLeft.text = left === undefined ? '' : StringUtils.format(T.TRIES, Math.max(0, left));
    this.bosses.array = family.bossesOn(mapId).map((row) => ({ row, family }));
  }
}

export class BossTraceRender extends BossTraceRenderUI<Line> {
  protected override onEnable(): void {
    super.onEnable();
    Common.tipsManager.register(this.__labName, BossTips, () => this.dataSource.row);
    this.whileShown(() => Common.tipsManager.unregister(this.__labName));
    this.onClick(this.__btn, () => this.dataSource.family.toFight(this.dataSource.row.id));
  }

  override draw(): void {
    super.draw();
    const { row, family } = this.dataSource;
    const isAlive = family.isAlive(row);
    this.__labName.text = monstertype.row(bossType(row.id))?.name ?? '';
    this.__labName.color = family.form.needs?.(row) ? SystemConst.SYSTEM_COLOR_TEXT[UNWANTED] : Logics.fightBossLogic.getColorByFightPower(family.powerOf(row));
    this.__btn.visible = isAlive;
    this.__labTime.text = isAlive ? '' : TimeUtils.formatTimeSec(Math.ceil((family.returnOf(row) - Common.timMgr.serverTime) / 1000));
  }
}
