import { turnBySwipe } from '#engine/swipe';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { MoneyOffer } from '#game/recharge/moneyOffer';
import { RechargeStringTable } from '#game/recharge/RechargeStringTable';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { RechargeViewUI } from '#layouts/common/RechargeViewUI';
import { RechargeRender } from './RechargeRender';

/** Offers for real money, and what the player reads beside them. */
export interface OfferPage {
  offers(): readonly MoneyOffer[];
  desc?(): string;
  /** When they end, by the server's clock. */
  endsMs?(): number | undefined;
  /** The next page opens once everything on this one has been bought. */
  inOrder?: boolean;
  /** A button for something else. */
  extra?: { label: string; press(): void };
  /** Who stands beside the window, where there is room, and whether a light shines behind. */
  figure?: { picture: string; shines?: boolean };
}

const PER_PAGE = 8;
/** Up to so many stand in one row, up to so many in two of three. */
const [ONE_ROW, TWO_OF_THREE] = [4, 6];
const CELL = { width: 231, height: 246 };
/** Room for the words above them. */
const WORDS = { besideTime: 420, alone: 640 };
/** On narrower pages the figure beside the window would cover the player's tasks. */
const ROOM = 1900;

/**
 * The page of any offers for real money, which it finds in its `data`:
 *
 *     { fun: DAYDAYBUY, name: 'Nạp Trợ Lực', page: 'common.RechargeView', data: { offers: () => rows.map(moneyOffer) } satisfies OfferPage }
 *
 * A payment tells nothing back: the page follows what the server says was bought.
 */
export class RechargeView extends RechargeViewUI {
  data: OfferPage | undefined;
  private page = 1;
  private readonly room = { x: this.__list.x, y: this.__list.y };
  private readonly cells = this.__list.of(RechargeRender);

  protected override onEnable(): void {
    super.onEnable();
    const { extra, endsMs, figure } = this.data ?? {};
    this.page = 1;
    this.onClick(this.__btnLeft, () => this.turn(this.page - 1));
    this.onClick(this.__btnRight, () => this.turn(this.page + 1));
    this.whileShown(turnBySwipe(this, this.__btnLeft, this.__btnRight));
    this.__btnExtra.visible = extra !== undefined;
    if (extra) {
      this.__btnExtra.label = extra.label;
      this.onClick(this.__btnExtra, () => extra.press());
    }
    const hasRoom = Game.scaleWidth >= ROOM;
    this.__imgFigure.visible = figure !== undefined && hasRoom;
    if (figure) this.__imgFigure.skin = figure.picture;
    this.__light.visible = figure?.shines === true && hasRoom;
    this.__time.visible = endsMs !== undefined;
    this.__desc.width = endsMs ? WORDS.besideTime : WORDS.alone;
    if (endsMs) this.every(1000, (end) => this.showTime(endsMs(), end));
    this.whileShown(() => this.cells.release());
    this.keepDrawn(this.updateList);
  }

  updateList(): void {
    const { data, page, cells } = this;
    const offers = data?.offers() ?? [];
    const first = (page - 1) * PER_PAGE;
    cells.array = offers.slice(first, first + PER_PAGE).map((offer, i) => ({ ...offer, place: first + i + 1 }));
    this.arrange(cells.array.length);
    this.__desc.innerHTML = data?.desc?.() ?? '';
    this.__btnLeft.visible = page > 1;
    this.__btnRight.visible = offers.length > first + PER_PAGE;
  }

  /** In the middle of the page, whatever their number. */
  private arrange(count: number): void {
    const { __list: list, room } = this;
    const across = count <= ONE_ROW ? Math.max(1, count) : count <= TWO_OF_THREE ? TWO_OF_THREE / 2 : PER_PAGE / 2;
    const rows = Math.ceil(count / across);
    list.repeatX = across;
    list.x = room.x + ((PER_PAGE / 2 - across) * (CELL.width + list.spaceX)) / 2;
    list.y = room.y + (rows < 2 ? (CELL.height + list.spaceY) / 2 : 0);
  }

  private turn(page: number): void {
    if (page > this.page && this.data?.inOrder && this.cells.array.some(({ isGone }) => isGone === false)) {
      return Logics.messageLogic.showSystemTips(RechargeStringTable.pageBefore);
    }
    this.page = page;
    this.updateList();
  }

  private showTime(endsMs = 0, end: () => void): void {
    const seconds = Math.floor((endsMs - Common.timMgr.serverTime) / 1000);
    this.__time.text = seconds > 0 ? StringUtils.format(RechargeStringTable.timeLeft, TimeUtils.timeSecTostring(seconds)) : '';
    if (seconds <= 0) end();
  }
}
