import { Common } from '#game/Common';
import { type DpsData, DamageSource } from '#game/fight/DpsLogic';
import { SkillUtils } from '#game/fight/SkillUtils';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { StringUtils } from '#game/utils/StringUtils';
import { DpsViewUI } from '#layouts/staff/DpsViewUI';

/** A fight is over after so long without a hit. */
const OVER_MS = 5000;

/** What the own role deals, by source, and for how long he has been fighting. */
export class DpsView extends DpsViewUI {
  private begunAtMs = 0;
  private stopWaiting: (() => void) | undefined;

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.DPS_CHANGED, this.onChanged);
  }

  private onChanged(casterId: number): void {
    const data = Logics.dpsLogic.dpsDatas[casterId];
    if (casterId !== Game.player.id || !data) return;
    const now = Common.timMgr.serverTime;
    this.begunAtMs ||= now;
    this.stopWaiting?.();
    this.stopWaiting = this.after(OVER_MS, () => {
      this.begunAtMs = 0;
      Logics.dpsLogic.clear();
    });
    this.__label.text = `时间：${Math.round(now - this.begunAtMs) / 1000}s\n总伤害：\n${linesOf(data)}`;
  }
}

/** A line for each source, the strongest first, with its share of the whole. */
export function linesOf(data: DpsData, whole = data.damage, indent = ''): string {
  const share = Math.floor((data.damage / (whole || 1)) * 10_000) / 100;
  const parts = data.son.toReversed().sort((a, b) => b.damage - a.damage);
  return `${indent}${nameOf(data)}: ${data.count}次  ${StringUtils.formatScore(data.damage)}(${share}%)\n${parts.map((part) => linesOf(part, whole, `${indent}·`)).join('')}`;
}

function nameOf({ type, extraType }: DpsData): string {
  if (type === DamageSource.player) return '玩家';
  if (type === DamageSource.kerun) return 'Kerun';
  if (type === DamageSource.fabao) return '法宝';
  return extraType ? (SkillUtils.getSkillByType(extraType)?.name ?? String(extraType)) : '其他';
}
