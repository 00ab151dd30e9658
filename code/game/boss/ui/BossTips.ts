import { type BossRow, monstertype } from '#game/actors/actorTables';
import { bossType } from '#game/boss/bossReturn';
import { Logics } from '#game/Logics';
import { showIcon } from '#game/ui/showIcon';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { BossTipsUI } from '#layouts/fightboss/BossTipsUI';
import { FightStringTable as T } from '../FightStringTable';
import { ALIVE, AWAY } from './fate';
import { TipsAwardItemsGroup } from './TipsAwardItemsGroup';

/** Tells of a boss; its content is his row, or a function that gives it. */
export class BossTips extends BossTipsUI {
  private readonly drops = new TipsAwardItemsGroup();
  private readonly plain = this.__txtName.color;

  protected override fill(): void {
    const { _content: content } = this;
    const row = (typeof content === 'function' ? content() : content) as BossRow | undefined;
    if (!row) return this.close();
    const { fightBossLogic } = Logics;
    const monster = monstertype.row(bossType(row.id));
    const power = fightBossLogic.powerOf(row);
    const family = fightBossLogic.familyOf(row.id);
    const { tellsDecline, tellsRisk } = family?.form ?? {};
    const isAdvised = !tellsRisk || Boolean(row.conditionparam2);
    // He keeps his name when a stronger one stands in his place.
    this.__txtName.text = monstertype.row(row.id)?.name ?? monster?.name ?? '';
    // Once he has grown weaker than his row says, his power mostly tells nothing.
    this.__labPower.text = power && isAdvised && (tellsDecline || power >= (monster?.fightpower ?? 0)) ? StringUtils.format(T.POWER, digits(power)) : '';
    this.__labPower.color = tellsRisk ? fightBossLogic.getColorByFightPower(isAdvised ? power : 0) : fightBossLogic.canFightTaskViewBoss(power) ? ALIVE : AWAY;
    this.__txtName.color = tellsRisk ? this.__labPower.color : this.plain;
    this.__labKind.text = [fightBossLogic.temperOf(bossType(row.id)), family?.form.facts?.(row)].filter(Boolean).join(' · ');
    showIcon(this.__imgHead, 'monsterhead', monster?.rid ?? 0);
    this.drops.needCal = true;
    this.drops.data = family?.dropsOf(row) ?? row.items ?? '';
    this.addChild(this.drops.pos(30, 172));
  }
}
