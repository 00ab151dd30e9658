import { Common } from '#game/Common';
import { maybeText, table } from '#game/data/table';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { ProfileStringTable as T } from '#game/player/ProfileStringTable';
import { MessageUtils } from '#game/utils/MessageUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { SarnetTequanTipsUI } from '#layouts/buff/SarnetTequanTipsUI';

/** Blocks of ten rows for each thunder level; the first tells its privileges, "text~more" with "*" between them. */
const privileges = table('windthunderswordprilev', { cpri: maybeText });
/** While it lies in the pack, more falls until midnight. */
const CARD = 980_003_017;

/** What the thunder level does for the player, and how long his card still works today. */
export class SarnetTequanTips extends SarnetTequanTipsUI {
  override autoDestroyAtClosed = false;

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.opendlg, this.close);
    this.every(1000, this.showCard);
  }

  protected override fill(): void {
    const { thunderLev } = Logics.commonLogic;
    this.__tianjie.innerHTML = StringUtils.format(T.thunderLevel, thunderLev);
    const told = privileges.row(10 * (thunderLev - 1) + 1)?.cpri?.split('*') ?? [];
    [this.__pri1, this.__pri2, this.__pri3, this.__pri4].forEach((line, i) => { line.innerHTML = MessageUtils.formatString(told[i]?.split('~')[0] ?? ''); });
    this.showCard();
  }

  /** A card that outlives the midnight works for the next day too. */
  private showCard(): void {
    const has = Logics.itemLogic.checkItemCountInPackage(CARD) > 0;
    this.__diaolv.innerHTML = has ? T.dropsDoubled : T.dropsAsUsual;
    const left = Common.timMgr.getTomorrowTime() - Common.timMgr.serverTime;
    this.__card.innerHTML = has ? StringUtils.format(T.dropCardLeft, TimeUtils.timeMSTostring(left)) : T.noDropCard;
  }
}
