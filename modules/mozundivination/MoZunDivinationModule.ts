/*
 * Runs the divination on the player's side: it opens the dialog, starts draws and celebrates what
 * was won. A draw passes from lottery through the shared draw function to the proxy, and the
 * server's answer returns to onDrawn, which stores the new total and looks up the prizes. The open
 * days, read from itemLogic, govern the icon, the dot, the dialog and the draws alike.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Followed } from '#game/data/Followed';
import { celebrate, draw, type Hunt } from '#game/draws/Hunt';
import { Logics } from '#game/Logics';
import { Common } from '#game/Common';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { can } from '#game/shop/costs';
import { MoZunDivinationProxy } from './MoZunDivinationProxy';
import { divination, divinationPrizes } from './prizes';

const { MOZUNDIVINATION } = GameFunNumber;

/** The demon lord's divination: for three days in each 24 it brings his gear. */
export class MoZunDivinationModule extends ModuleBase {
  protected override readonly icon = MOZUNDIVINATION;
  readonly proxy = new MoZunDivinationProxy(this);
  /**
   * Keys in the pack raise no dot outside the open days.
   */
  override readonly dots = new Dots(MOZUNDIVINATION, { key: () => this.isOpen && Logics.itemLogic.itemPack.countOf(divination.key) > 0 });
  private readonly followed = new Followed<'drawn'>();
  private drawn = 0;

  /**
   * Builds a new Hunt at each read, so total and end time are current. Reading 'drawn' through
   * followed pairs with the changed call in onDrawn.
   */
  get hunt(): Hunt {
    this.followed.read('drawn');
    return {
      scene: 'bloodThrone',
      ...divination,
      ask: MOZUNDIVINATION,
      drawn: this.drawn,
      lists: [0, divination.winners],
      endTime: Logics.itemLogic.mozunDivinationStartActTime().endTime,
      prizes: () => divinationPrizes.rows().map(({ item, num = 1, rate }) => ({ item, num, rate })),
      send: (count) => this.proxy.draw(count),
    };
  }

  get isOpen(): boolean {
    return Logics.itemLogic.mozunDivinationIsOpenTime();
  }

  /** What was drawn so far counts towards the next sure prize. */
  override loginOk(): void {
    // A count of 0 asks for the total without asking for a draw.
    this.proxy.draw(0);
  }

  /** Its icon is there in its days. */
  protected override newDay(): void {
    // The icon's data may not be there yet when a day begins.
    if (this._notifyData) this._notifyData.isShow = this.isOpen;
    this.dots.dataChanged();
  }

  protected override registerUI(): void {
    DialogUtils.registerFunc(
      MOZUNDIVINATION,
      this,
      () => {
        if (can(this.isOpen ? undefined : StringTable.ACTIVITY_NOT_OPEN, 'tell')) Common.dlgMgr.openByName('mozundivination', 'MoZunDivinationDialog');
      },
      'mozundivination.MoZunDivinationDialog',
    );
  }

  lottery(count: number, begin?: (send: () => void) => void): void {
    if (can(this.isOpen ? undefined : StringTable.ACTIVITY_NOT_OPEN, 'tell')) draw(this.hunt, count, begin);
  }

  /**
   * Places count from 1: for the answer "20|3|7" the total becomes 20 and the prizes are prizes[2]
   * and prizes[6]. With no places, the total is still stored and the list to celebrate is empty.
   */
  onDrawn(drawn: number, ...places: readonly number[]): void {
    this.drawn = drawn;
    this.followed.changed('drawn');
    const prizes = this.hunt.prizes();
    // Rates are kept as text and must be turned into numbers to compare. Of equal rates the
    // earlier prize stays.
    const rarest = prizes.reduce((rare, prize) => (Number(prize.rate) < Number(rare.rate) ? prize : rare), prizes[0]);
    celebrate(places.flatMap((place) => prizes[place - 1] ?? []), (item) => item === rarest.item);
  }
}

export const moZunDivinationModule = new MoZunDivinationModule();
