/*
 * Draws the month's sign-in page, its day cells and the tip with a day's full prizes. The view and
 * the cells read the shared module, and presses go back to it; refreshView then fills the page and
 * hands the list its rows again. The prizes shown depend on the player's level, in the cells as
 * well as in the tip.
 */
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { rewardsOf } from '#game/items/rewards';
import { DialogUtils } from '#game/module/DialogUtils';
import { showRewards } from '#game/ui/cell/showRewards';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { DailySignRenderUI } from '#layouts/dailysignui/DailySignRenderUI';
import { DailySignTipsUI } from '#layouts/dailysignui/DailySignTipsUI';
import { DailySignViewUI } from '#layouts/dailysignui/DailySignViewUI';
import { DailySignEName, dailySignModule as module } from '../DailySignModule';
import { DailySignStringTable as T } from '../DailySignStringTable';
import { prizesAt, type SignRow } from '../days';

const { format } = StringUtils;
/**
 * The text must keep the king card's rule before the bar and the gold card's after it.
 */
const [KING_RULE, GOLD_RULE] = T.lateHint.split('|');
/** How high the gift of a day stands. */
const ITEM = { alone: 72, aboveButton: 50 };

/** The month's gifts: today stands in light, missed days can be made up for. */
export class DailySignView extends DailySignViewUI {
  private readonly days = this.__list.of(DailySignRender);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.days.release());
    this.__labCard.text = GOLD_RULE;
    Common.tipsManager.register(this.__btnTips, CommonTips, KING_RULE);
    // The tip manager is shared and outlives this view, so each registration is paired with its
    // removal.
    this.whileShown(() => Common.tipsManager.unregister(this.__btnTips));
    this.onClick(this.__labCard, () => DialogUtils.show(GameFunNumber.VIP_CARD));
    this.onClick(this.__btnSign, () => module.sign());
    this.listen(DailySignEName.refreshView, this.fill);
    this.fill();
    // List places count from 0, so day 8 is at 7; the lower bound covers a today of 0, before any
    // answer. It comes after fill, which gives the list its rows.
    this.days.scrollTo(Math.max(0, module.today - 1));
  }

  private fill(): void {
    const isSigned = module.isSigned(module.today);
    this.__labDays.text = format(T.signedDays, module.signedDays);
    this.__labFree.text = format(T.freeLate, module.freeLeft);
    this.__btnSign.label = T.sign;
    this.__btnSign.visible = this.__tisp.visible = !isSigned;
    this.__imgOver.visible = isSigned;
    this.days.array = module.rows;
  }
}

export class DailySignRender extends DailySignRenderUI<SignRow> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => module.makeUp(this.dataSource.id));
    // Passed as a function, so the tip reads the row that the cell holds when asked, even if the
    // list has given it another day since.
    Common.tipsManager.register(this.__txtDay, DailySignTips, () => this.dataSource);
    this.whileShown(() => Common.tipsManager.unregister(this.__txtDay));
  }

  override draw(): void {
    super.draw();
    const row = this.dataSource;
    // The cell has place for the first prize only; the tip shows the rest.
    const [prize] = rewardsOf(prizesAt(row, Game.player.level));
    const isSigned = module.isSigned(row.id);
    this.__txtDay.text = format(T.day, row.id);
    this.__item.showItem(Item.fromTypeId(prize.item, prize.num));
    this.__imgLight.visible = row.id === module.today;
    // On day 8 with day 7 unsigned, 7 gets the button, while 8 gets the light and no button.
    this.__btn.visible = !isSigned && module.isMissed(row.id);
    this.__btn.label = T.signLate;
    // Relies on the button's visibility set just above: the gift moves up from 72 to 50 to make
    // room for it.
    this.__item.y = this.__btn.visible ? ITEM.aboveButton : ITEM.alone;
    this.__imgGet.visible = this.__mask.visible = isSigned;
  }
}

/** All that a day brings. */
export class DailySignTips extends DailySignTipsUI {
  protected override fill(): void {
    const { _content: content } = this;
    // The content may be a row or a function that gives one; without a row the tip closes instead
    // of drawing an empty list.
    const row = (typeof content === 'function' ? content() : content) as SignRow | undefined;
    if (!row) return this.close();
    showRewards(this.__listaward, rewardsOf(prizesAt(row, Game.player.level)));
  }
}
