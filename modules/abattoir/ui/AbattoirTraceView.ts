/*
 * Shows the player's merit, kills and time left while he is on the field. The numbers come from
 * the shared abattoirModule and none are kept here: fill reads merit and card, roll reads the
 * kills, tick reads the end time. Opening the view draws once by hand; after that the module's
 * events call fill and roll, and a timer of one second calls tick.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { FightTarget } from '#game/fight/FightTarget';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { standAs } from '#game/mainscreen/screenPlan';
import { mapTable } from '#game/map/mapTables';
import { leaveStay } from '#game/map/stay';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { moneyName } from '#game/shop/costs';
import { RollNumView } from '#game/ui/RollNumView';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { AbattoirTraceViewUI } from '#layouts/abattoir/AbattoirTraceViewUI';
import { AbattoirEName, abattoirModule as module } from '../AbattoirModule';
import { AbattoirTabString as T } from '../AbattoirStringTable';

/** Where the fighting is. */
const CENTER = { column: 65, row: 65 };
const ROLLS_AFTER_MS = 500;
const [CARD, NO_CARD] = ['#6bff1b', '#fc9010'];

/** On the field: kills and merit of the day, and the way to where the fighting is. */
export class AbattoirTraceView extends AbattoirTraceViewUI {
  /**
   * Field initialisers run after the base constructor, so __boxKills must exist by the time that
   * constructor returns.
   */
  private readonly kills = this.__boxKills.addChild(assign(new RollNumView(), { altas: 'abattoirtrace', prefix: 'img_pz_jbsz_', spacex: 0 }));

  protected override onEnable(): void {
    super.onEnable();
    standAs(this, 'trace');
    Common.tipsManager.register(this.__tips, CommonTips, StringUtils.format(T.COMMON_TIPS, moneyName(ItemResource.SPECIAL_JUNGONG)));
    // The tip belongs to the shared manager, so it has to be given back when the view is no longer
    // shown.
    this.whileShown(() => Common.tipsManager.unregister(this.__tips));
    this.__labName.text = mapTable.row(Logics.mapLogic.mapId)?.name ?? '';
    this.__labKills.text = T.killsToday;
    this.__standup.text = T.standing;
    this.__fightup.text = T.bonus;
    this.onClick(this.__add, () => DialogUtils.show(GameFunNumber.VIP_CARD));
    this.onClick(this.__btnCenter, () => Logics.mapLogic.autoRunToMpos(Logics.mapLogic.mapId, CENTER.column, CENTER.row, { fights: FightTarget.selected }));
    this.onClick(this.__btnExit, () => leaveStay());
    this.listen(AbattoirEName.refreshUI, this.fill);
    this.listen(ModuleEvent.vip_change, this.fill);
    this.listen(AbattoirEName.refreshkill, this.roll);
    this.every(1000, this.tick);
    // The listeners answer only to later changes, so what the module already holds is drawn here.
    this.fill();
    this.roll();
  }

  private fill(): void {
    const { cap, dayarmnum, hasCard } = module;
    this.__armnum.text = StringUtils.format(T.merit, digits(dayarmnum), digits(cap));
    this.__add.visible = !hasCard;
    this.__fightup.color = hasCard ? CARD : NO_CARD;
    // This is looked at only when fill runs, not each second by tick, so a change of activity time
    // shows at the next refreshUI or vip_change.
    this.__standup.visible = module.isActivityTime();
  }

  /**
   * The count is read when the delay ends, not when the event comes, so kills that arrive within
   * the half second are already in it.
   */
  private roll(): void { this.after(ROLLS_AFTER_MS, () => (this.kills.text = module.daykillnum)); }

  private tick(): void {
    const left = Math.max(0, module.event.endsAtMs - Common.timMgr.serverTime);
    // Seconds that have begun count whole: 1500 ms left give 2, and 0 comes only at the end
    // itself. An end time of 0 leaves the label empty instead of showing a clock at zero.
    this.__labTime.text = module.event.endsAtMs ? TimeUtils.formatTimeSec2(Math.ceil(left / 1000)) : '';
  }
}
