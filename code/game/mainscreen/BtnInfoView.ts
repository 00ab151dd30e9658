/*
 * Links the corner buttons to their dialogs and keeps the mail mark up to date by events: the view
 * sends a request, and the count comes back through the event that showMails listens to. On phones
 * the same buttons are laid out larger, once, in the constructor.
 */
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { nameButtons } from '#game/ui/tips/nameButtons';
import { BtnInfoViewUI } from '#layouts/profle/BtnInfoViewUI';

/** Mail, rank, auction, team and settings, top right. The mail button counts what waits. */
export class BtnInfoView extends BtnInfoViewUI {
  constructor() {
    super();
    if (stage.onMobile) this.enlarge();
    Common.layoutMgr.register(this, stage.onMobile ? { x: 7, y: 70 } : { x: 0, y: 0 }, 'abs', 'rt', 'rt');
  }

  protected override onEnable(): void {
    super.onEnable();
    // Has to be in place before the request at the end of this method, or an answer given at once
    // would be missed.
    this.listen(ModuleEvent.emailwaring, this.showMails);
    // Right after the login the mails' script may still be on its way.
    this.onClick(this.__btnMail, () => Common.moduleMgr.functionOpened(GameFunNumber.EMAIL_BASE, () => Common.evtMgr.dispatch(ModuleEvent.openemail)));
    for (const [button, funId] of [
      [this.__btnRank, GameFunNumber.RANK],
      [this.__btnauction, GameFunNumber.AUCTIONHOUSE],
      [this.__btnteamup, GameFunNumber.TEAMUP],
    ] as const) {
      this.onClick(button, () => DialogUtils.openDialogBySystmeId(funId));
    }
    this.onClick(this.__btnSetting, () => Common.dlgMgr.openByName('systemset', 'SystemSetDialog', 0));
    nameButtons([
      [this.__btnMail, 'Thư'], [this.__btnRank, 'Xếp hạng'], [this.__btnauction, 'Đấu giá'], [this.__btnteamup, 'Tổ đội'], [this.__btnSetting, 'Cài đặt'],
    ]);
    this.updateWarning();
  }

  /** Asks how many mails wait. */
  updateWarning(): void {
    Common.evtMgr.dispatch(ModuleEvent.emailwaringquest);
  }

  private showMails(count: number): void {
    // The mobile tool's red dot follows the same count, so both marks go on and off together.
    Logics.mainScreenLogic.updateMobileToolRedDot(GameFunNumber.EMAIL_BASE, count > 0);
    this.__warnRed.visible = this.__warnNum.visible = count > 0;
    // 9 still appears as it is; 10 becomes '9+' in a smaller font. At 0 both parts of the mark are
    // hidden.
    const isMany = count > 9;
    this.__warnNum.text = isMany ? '9+' : count;
    this.__warnNum.fontSize = isMany ? 11 : 14;
  }

  /** For thumbs. */
  private enlarge(): void {
    this.size(430, 90);
    // Steps of 84 leave 4 between buttons of 80; the fifth ends at 416, within the width of 430.
    [this.__btnMail, this.__btnRank, this.__btnauction, this.__btnteamup, this.__btnSetting].forEach((button, i) => button.size(80, 80).pos(84 * i, 5));
    for (const mark of [this.__warnRed, this.__warnNum]) mark.pos(50, 0).scale = 1.35;
  }
}
