/*
 * Fills the rule text from the event's hours and the shared counts, so the rules shown follow the
 * constants.
 */
import { ItemResource } from '#game/items/ItemResource';
import { moneyName } from '#game/shop/costs';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { AbattoirRuleDialogUI } from '#layouts/abattoir/AbattoirRuleDialogUI';
import { abattoirModule as module } from '../AbattoirModule';
import { AbattoirCount, AbattoirTabString as T } from '../AbattoirStringTable';

export class AbattoirRuleDialog extends AbattoirRuleDialogUI {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const { novipnum, timebuff, vipnum } = AbattoirCount;
    // Set as HTML because the text holds font and br tags. The arguments fill %1 to %5 in this
    // order, although the text mentions %5 before %3.
    this.__labRule.innerHTML = StringUtils.format(
      T.RULE_TXT,
      module.event.hoursText,
      timebuff,
      digits(novipnum),
      digits(vipnum),
      moneyName(ItemResource.SPECIAL_JUNGONG),
    );
    this.onClick(this.__okBtn, () => this.close());
  }
}
