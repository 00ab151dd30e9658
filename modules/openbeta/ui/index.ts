/*
 * Shows how often the whole server has rolled, how far the next gift is and who has won. Opening
 * the page asks for the winners and starts a clock that renews the time left each second. When the
 * count changes, fill hides the label about the next gift and sets the new number; the end of the
 * roll shows the label again.
 */
import { assign } from '#engine/assign';
import { actHub } from '#game/activity/actHub';
import { timeLeft } from '#game/activity/timeLeft';
import { askWinners, luckyHand } from '#game/activity/wheels';
import { winners } from '#game/draws/winners';
import { LuckyWordsRender } from '#game/ui/draws/LuckyWordsRender';
import { ListBeside } from '#game/ui/ListBeside';
import { RenderData } from '#game/ui/RenderData';
import { RollNumView } from '#game/ui/RollNumView';
import { escapeMarkup } from '#game/utils/escapeMarkup';
import { StringUtils } from '#game/utils/StringUtils';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';
import { OpenBetaCSDViewUI } from '#layouts/openbeta/OpenBetaCSDViewUI';

export const OpenBetaStringTable = {
  opened: "<font color='#6bff1b'>%1</font> tụ bảo lượt thứ %2",
  untilNext: "Còn <font color='#ffe81f'>%1 lượt</font> nữa là mở quà kế tiếp",
  allOpened: 'Mọi phần quà đã mở. Cảm ơn cả máy chủ!',
};

export class OpenBetaDialog extends ActHubDialogUI {
  override readonly hub = actHub('OPENBETAACT');
}

/** All players together: how often they have rolled, who did, and what that opens for everybody. */
export class OpenBetaCSDView extends OpenBetaCSDViewUI<{ serverGnum: number }> {
  private readonly gifts = new ListBeside(this, { x: 8, y: 146, width: 684, height: 425 });
  private readonly count = this.__boxCount.addChild(assign(new RollNumView(), { spacex: 2, rollMs: 500, nextMs: 200 }));

  protected override onEnable(): void {
    super.onEnable();
    askWinners(this.data);
    this.every(1000, () => { this.__time.text = timeLeft(this.data); });
    // How far it is to the next gift is told when the number stands.
    this.count.rolled = () => { this.__labNext.visible = true; };
    this.whileShown(() => this.__list.release());
  }

  override updateAll(): void {
    this.gifts.show();
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { serverGnum: rolled } = this.data;
    // Compared as text, because count holds text while the data holds a number. A redraw with the
    // same number leaves the label as it is.
    if (this.count.text !== String(rolled)) {
      this.__labNext.visible = false;
      this.count.text = rolled;
    }
    // Takes the first row above the count, which relies on the rows standing in rising order. With
    // 13 rolled and a row at 20, 7 are left; at exactly 20 that gift counts as opened.
    const next = this.data.rewards().find(({ condition }) => Number(condition) > rolled);
    this.__labNext.innerHTML = next ? StringUtils.format(OpenBetaStringTable.untilNext, Number(next.condition) - rolled) : OpenBetaStringTable.allOpened;
    const all = winners(luckyHand(this.data));
    this.__noWinner.visible = !all.length;
    // The player's name goes into a text with font tags, so its own markup characters are escaped
    // first.
    this.__list.of(LuckyWordsRender).array = all.map(({ name, data1 }) =>
      assign(new RenderData(), { param2: StringUtils.format(OpenBetaStringTable.opened, escapeMarkup(name), data1) }),
    );
  }
}
