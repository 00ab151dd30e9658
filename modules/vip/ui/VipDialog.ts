import { GameFunNumber } from '#game/data/GameFunNumber';
import { fillRewards, rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { showVipMemberBanner } from '#game/main/payment';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { centerItems } from '#game/ui/centerItems';
import { showReady } from '#game/ui/buttonLooks';
import { VipDialogUI } from '#layouts/vip/VipDialogUI';
import { VipTabRender } from './VipTabRender';

const AWARDS_MIDDLE = 558;
/** What the window is narrower by without the list of levels. */
const [WIDTH, COLUMN] = [872, 244];

const WORDS = { more: 'Nạp thêm để lên cấp VIP, nhận quà và thuộc tính của từng cấp.', top: 'Bạn đã đạt cấp VIP cao nhất.' };

/** The VIP levels reached and the next one, each with its award. */
export class VipDialog extends VipDialogUI {
  private readonly levels = this.__list.of(VipTabRender, 'selectable');
  /** The level that the list was filled for; -1 while hidden. */
  private shownLevel = -1;

  constructor() {
    super();
    this.levels.selectHandler = () => this.showAward();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnActive, () => Logics.vipLogic.toVipAward(this.chosen));
    this.onClick(this.__btnGo, () => DialogUtils.show(GameFunNumber.YUANBAOMONEY));
    this.listen(ModuleEvent.vipInfoChange, this.refresh);
    this.refresh();
    // In a native shell the publisher has something of his own for these players.
    showVipMemberBanner();
  }

  protected override onDisable(): void {
    this.shownLevel = -1;
    this.levels.release();
    super.onDisable();
  }

  /** The chosen VIP level. */
  private get chosen(): number {
    return this.levels.selectedIndex + 1;
  }

  private refresh(): void {
    const { vipLevel } = Logics.vipLogic;
    // Taking an award leaves the player at the level that he looks at.
    if (vipLevel !== this.shownLevel) this.fill(vipLevel);
    else this.levels.refresh();
    this.showState();
  }

  private fill(level: number): void {
    this.shownLevel = level;
    this.__FontFight.value = level;
    this.__FontFight.x = level > 10 ? 400 : 418;
    const all = Logics.vipLogic.vipInfo();
    this.__words.text = level >= all.length ? WORDS.top : WORDS.more;
    const rows = all.slice(0, level + 1);
    this.showColumn(rows.length > 1);
    this.levels.array = rows.map((_, i) => ({ level: i + 1 }));
    this.levels.chooseAnew(Math.max(0, rows.length - 1));
  }

  /** A single level needs no list beside it. */
  private showColumn(isShown: boolean): void {
    const less = isShown ? 0 : COLUMN;
    this.__column.visible = isShown;
    this.__body.x = -less;
    this.width = this.__frame.width = WIDTH - less;
    if (this._onOpened) this.center();
  }

  private showAward(): void {
    if (!this.isPopup || this.chosen < 1) return;
    fillRewards(this.__listAward, rewardsOf(Logics.vipLogic.awards(this.chosen)));
    centerItems(this.__listAward, AWARDS_MIDDLE);
    this.__labLevel.text = `Quà VIP ${this.chosen}`;
    this.showState();
  }

  private showState(): void {
    const { vipLogic } = Logics;
    const level = this.chosen;
    const isTaken = vipLogic.hasTaken(level);
    this.__imgWarning.visible = vipLogic.checkIsHasAward(level);
    this.__btnActive.visible = !isTaken;
    const isReached = vipLogic.vipLevel >= level;
    showReady(this.__btnActive, isReached);
    // One thing to do at a time: take the gift, or come to the next.
    showReady(this.__btnGo, isTaken || !isReached, 'jade');
    this.__imgOver.visible = isTaken;
    this.__needMoney.text = !isTaken && !isReached ? `Đạt VIP ${level} để nhận` : '';
  }
}
