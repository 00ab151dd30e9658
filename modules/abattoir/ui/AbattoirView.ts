/*
 * Shows the player's figure, the merit and kills, and the button that leads into the field. All
 * state lives in the shared abattoirModule; fill turns it into texts and visibility, and runs
 * again on refreshUI, on vip_change and through keepDrawn. Entering is left to the module as well,
 * so this page only chooses what the button says and whether it is there.
 */
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { ItemResource } from '#game/items/ItemResource';
import { showPlayer } from '#game/looks/Showcase';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { moneyName } from '#game/shop/costs';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { AbattoirViewUI } from '#layouts/abattoir/AbattoirViewUI';
import { AbattoirEName, abattoirModule as module } from '../AbattoirModule';
import { AbattoirTabString as T } from '../AbattoirStringTable';

/** Between the trees. */
const FIGHTER = { x: 498, y: 260, size: 1 };

/** The field's page among the events at fixed hours. */
export class AbattoirView extends AbattoirViewUI {
  constructor(private readonly scene?: UIScene3D) {
    super();
  }

  protected override onEnable(): void {
    super.onEnable();
    // What showPlayer returns goes to whileShown, which ties the figure to the time that the page
    // is shown.
    this.whileShown(showPlayer(this, this.scene, FIGHTER));
    Common.tipsManager.register(this.__tips, CommonTips, StringUtils.format(T.COMMON_TIPS, moneyName(ItemResource.SPECIAL_JUNGONG)));
    this.whileShown(() => Common.tipsManager.unregister(this.__tips));
    this.onClick(this.__tips, () => Common.dlgMgr.openByName('abattoir', 'AbattoirRuleDialog'));
    this.onClick(this.__getup, () => DialogUtils.show(GameFunNumber.VIP_CARD));
    // The same call serves both labels that fill may give the button; whether he walks in or
    // sweeps is not decided here.
    this.onClick(this.__btnEnter, () => module.enterMap());
    this.listen(AbattoirEName.refreshUI, this.fill);
    this.listen(ModuleEvent.vip_change, this.fill);
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { cap, dayarmnum, event, isSweep, onlySweeps, sumkill } = module;
    this.__desc.innerHTML = StringUtils.format(T.meritToday, digits(dayarmnum), digits(cap));
    this.__lillnum.text = StringUtils.format(T.kills, sumkill);
    this.__labHours.text = onlySweeps ? '' : event.hoursText;
    this.__btnEnter.label = onlySweeps ? T.sweep : T.enter;
    // isSweep and onlySweeps are separate. With onlySweeps alone the button stays, reads T.sweep,
    // and no hours are told; once isSweep holds, the button gives way to __imgOver, whatever
    // onlySweeps says.
    this.__btnEnter.visible = !isSweep;
    this.__imgOver.visible = isSweep;
    // The mark follows the button: without the isSweep check it could stay on when there is
    // nothing left to press.
    this.__tisp.visible = module.abawaring && !isSweep;
  }
}
