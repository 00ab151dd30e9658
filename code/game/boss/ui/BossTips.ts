import { assign } from '#engine/assign';
import { type BossRow, monstertype } from '#game/actors/actorTables';
import { bossType } from '#game/boss/bossReturn';
import { Logics } from '#game/Logics';
import { showIcon } from '#game/ui/showIcon';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { BossTipsUI } from '#layouts/fightboss/BossTipsUI';
import { FightStringTable as T } from '../FightStringTable';
import { TipsAwardItemsGroup } from './TipsAwardItemsGroup';

const GAP = 16;
const HEADING = 32;
/** Two rows of them. */
const DROPS = 158;

/** Tells of a boss; its content is the boss's row, or a function that gives it. */
export class BossTips extends BossTipsUI {
  private readonly drops = new TipsAwardItemsGroup();
  private readonly plain = this.__txtName.color;

  protected override fill(): void {
    const { _content: content } = this;
    const row = (typeof content === 'function' ? content() : content) as BossRow | undefined;
    if (!row) return this.close();
    const { fightBossLogic } = Logics;
    const monster = monstertype.row(bossType(row.id));
    const family = fightBossLogic.familyOf(row.id);
    const { power, color, colorsName } = (family ?? fightBossLogic).strengthOf(row);
    // A boss keeps its name when a stronger one stands in its place.
    this.__txtName.text = monstertype.row(row.id)?.name ?? monster?.name ?? '';
    assign(this.__labPower, { text: power ? StringUtils.format(T.POWER, digits(power)) : '', color });
    this.__txtName.color = colorsName ? color : this.plain;
    this.__labKind.text = [fightBossLogic.temperOf(bossType(row.id)), family?.factsOf(row)].filter(Boolean).join(' · ');
    showIcon(this.__imgHead, 'monsterhead', monster?.rid ?? 0);
    this.drops.needCal = true;
    this.drops.data = family?.dropsOf(row) ?? row.items ?? '';
    // What is told of a boss takes one line or more.
    const top = (this.__labDrops.y = this.__labKind.y + this.__labKind.contextHeight + GAP);
    this.addChild(this.drops.pos(30, top + HEADING));
    this.height = this.__imgBg.height = top + HEADING + DROPS;
  }
}
