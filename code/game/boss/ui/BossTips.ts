import { type BossRow, monstertype } from '#game/actors/actorTables';
import { bossType } from '#game/data/bossReturn';
import { Logics } from '#game/Logics';
import { showIcon } from '#game/ui/showIcon';
import { StringUtils } from '#game/utils/StringUtils';
import { BossTipsUI } from '#layouts/fightboss/BossTipsUI';
import { FightStringTable as T } from '../FightStringTable';
import { ALIVE, AWAY } from './fate';
import { TipsAwardItemsGroup } from './TipsAwardItemsGroup';

/** Tells of a boss; its content is his row, or a function that gives it. */
export class BossTips extends BossTipsUI {
  private readonly drops = new TipsAwardItemsGroup();

  protected override fill(): void {
    const { _content: content } = this;
    const row = (typeof content === 'function' ? content() : content) as BossRow | undefined;
    if (!row) return this.close();
    const { fightBossLogic } = Logics;
    const monster = monstertype.row(bossType(row.id));
    const power = fightBossLogic.powerOf(row);
    this.__txtName.text = monster?.name ?? '';
    // Once he has grown weaker than his row says, his power tells nothing.
    this.__labPower.text = power && power >= (monster?.fightpower ?? 0) ? StringUtils.format(T.POWER, power) : '';
    const family = fightBossLogic.familyOf(row.id);
    this.__labPower.color = family?.form.tellsRisk ? fightBossLogic.getColorByFightPower(power) : fightBossLogic.canFightTaskViewBoss(power) ? ALIVE : AWAY;
    this.__labKind.text = [fightBossLogic.temperOf(bossType(row.id)), family?.form.facts?.(row)].filter(Boolean).join(' · ');
    showIcon(this.__imgHead, 'monsterhead', monster?.rid ?? 0);
    this.drops.needCal = true;
    this.drops.data = family?.dropsOf(row) ?? row.items ?? '';
    this.addChild(this.drops.pos(30, 172));
  }
}
