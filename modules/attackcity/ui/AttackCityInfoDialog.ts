/*
 * Shows one stage: its name, what it advises or what the player lacks, its first prize and what
 * grows there. Everything is filled in when the dialog is enabled, from the prize table and the
 * shared module. A stage not yet won also offers the challenge, which is left to the module.
 */
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { rewardsOf } from '#game/items/rewards';
import { showRewards } from '#game/ui/cell/showRewards';
import { heldColor } from '#game/shop/costs';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { AttackCityInfoDialogUI } from '#layouts/attackcity/AttackCityInfoDialogUI';
import { attackCityModule as module } from '../AttackCityModule';
import { AttackCityStringTable as T } from '../AttackCityStringTable';
import { takecityprize } from '../prizes';

/** A stage: `data` is its number. */
export class AttackCityInfoDialog extends AttackCityInfoDialogUI<number> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const stage = this.data!;
    const row = takecityprize.row(stage);
    const power = module.powerFor(stage);
    this.__mapnum.text = row?.name ?? '';
    const lacks = module.lacks(stage);
    this.__fightpower.text = lacks ?? StringUtils.format(StringTable.powerAdvised, digits(power));
    // Whoever lacks something is coloured as if he held 0 power, even when his power alone would
    // do.
    this.__fightpower.color = heldColor(lacks ? 0 : Game.player.fightPower, power);
    showRewards(this.__listAward, rewardsOf(row?.firstprize ?? ''));
    showRewards(this.__listAward1, rewardsOf(row?.takeprize ?? ''));
    this.__perhour.text = StringUtils.format(T.perHour, module.minutes);
    this.__count.text = StringUtils.format(T.most, module.most);
    // Stages are won in order, so a comparison is enough: with 4 cleared, stage 4 is passed and
    // stage 5 can be challenged.
    const isPassed = stage <= module.stages.cleared;
    this.__haspass.visible = isPassed;
    this.__chanc.visible = !isPassed;
    this.onClick(this.__chanc, () => module.challenge(stage));
  }
}
