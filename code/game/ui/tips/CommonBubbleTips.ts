import { Ease } from '#engine/Ease';
import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { DialogUtils } from '#game/module/DialogUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { CommonBubbleTipsUI } from '#layouts/common/CommonBubbleTipsUI';

/** The first of each function's titles. The others keep the layout's. */
const titles: Readonly<Record<number, number>> = {
  [GameFunNumber.DEMONSOUL]: 0,
  [GameFunNumber.EXPLICIT_RIDE]: 3,
  [GameFunNumber.GODRIDE]: 6,
  [GameFunNumber.MOSHEN]: 9,
  [GameFunNumber.XUEMAI1]: 12,
};

/** A card that comes in from the lower edge: a function can be reached now, for so long. */
export class CommonBubbleTips extends CommonBubbleTipsUI {
  constructor(
    private readonly _funId = -1,
    /** What the function's dialog is opened with. */
    private readonly _index = 0,
    private readonly _pointX = 0,
    private readonly _pointY = 0,
    /** Server time. */
    private readonly _endTime = 0,
  ) {
    super();
    this.visible = false;
  }

  protected override onEnable(): void {
    super.onEnable();
    if (!functionTable.row(this._funId)) return;
    this.pos(this._pointX, Game.scaleHeight);
    this.tween(this, { y: this._pointY }, 700);
    this.onClick(this.__btnGo, this.go);
    this.onClick(this.__close, this.toRemoveSelf);
    this.every(1000, (end) => {
      const left = this._endTime - Common.timMgr.serverTime;
      this.__label.innerHTML = left > 0 ? StringUtils.format(StringTable.left, TimeUtils.timeMSTostring2(left)) : '';
      if (left <= 0) end();
    });
  }

  protected override onDisable(): void {
    Tween.clearAll(this);
    super.onDisable();
  }

  /** Shows the bubble, with the title of a function's type. */
  updateAll(funId = 0, type = 1): void {
    if (!this.isPopup) return;
    this.visible = true;
    const first = titles[funId];
    if (first !== undefined) this.__imgTitle.skin = `commonbubbletips/img_hdts_tt${first + type}.png`;
  }

  toRemoveSelf(): void {
    this.removeSelf();
    this.destroy();
  }

  /** Lets it bob up and down for as long as it is shown. */
  _setTween(height: number): void {
    this.tween(this, { y: this.y + height }, 500, Ease.linear, () => this._setTween(-height));
  }

  private go(): void {
    if (Logics.distributeLogic.isFunctionOpen(this._funId, 'tell')) DialogUtils.show(this._funId, this._index);
  }
}
