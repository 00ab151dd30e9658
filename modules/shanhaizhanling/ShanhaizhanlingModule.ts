/*
 * Keeps what the server tells of the season's passes and offers them, with the token shop, as
 * occasions of one dialog. Requests leave through the proxy; the answers come back to `onStates`,
 * `onTaken` and `onOpen`, which all end in `keep`. There the state is stored, published to
 * `commonLogic` and announced to the occasions. The star level is not stored here but read from
 * `commonLogic` whenever a state is asked for.
 */
import { BOUGHT, monthAt, stars } from '#game/activity/mountainSeaSeason';
import { Occasion } from '#game/activity/Occasion';
import { type PassState, passWords, showWon } from '#game/activity/passLevels';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import type { ValueOf } from '#game/net/record';
import { costItems, shortOf } from '#game/shop/costs';
import { mallGoods, mallShelf, UnrushInfo } from '#game/shop/UnrushInfo';
import type { Shop } from '#game/ui/shop/GoodsView';
import { levelsOf, passTypes, priceOf, TYPES } from './passes';
import { ShanhaizhanlingProxy } from './ShanhaizhanlingProxy';
import type { passStates } from './ShanhaizhanlingRecords';

const SHELF = 12;
const TOKEN = costItems[7]!;
/** Whoever can pay for this is told of the shop. */
const REMINDS_OF = 129_800_070_150;
const { SHANHAIZHANLING: fun, SHANHAISHOP, SHANHAIPROCESS } = F;

/** Passes of the mountain-sea season, whose levels ask for its stars, and the shop that takes its tokens. */
export class ShanhaizhanlingModule extends ModuleBase {
  readonly proxy = new ShanhaizhanlingProxy(this);
  /**
   * By type of pass; a type is missing until the server has told of it. `value` is left out
   * because `stateOf` adds the present star.
   */
  private readonly states: Record<number, Omit<PassState, 'value'> | undefined> = {};

  /**
   * The passes come first, in the order of TYPES, and the shop last. The ids, `fun + type`, are
   * what `loginOk` finds them by. Nearly everything is given as a function, so stars, prices and
   * states are read when shown and not when the module is built.
   */
  override readonly occasions = [
    ...TYPES.map(
      (type) =>
        new Occasion({
          fun,
          id: fun + type,
          name: `Chiến Lệnh ${type}`,
          infotype: 1,
          param1: `button|${SHANHAIPROCESS}|Tăng Sao-button|${SHANHAISHOP}|Đổi Quà`,
          desc: 'Sao mở quà, Chiến Lệnh ban năng lực Sơn Hải.',
          window: () => monthAt(Common.timMgr.serverTime, Common.timMgr.serverTimeZone),
          banner: {
            // Without a next star the target is 0.
            level: () => ({
              words: `Sao của mùa: ${Logics.commonLogic.shanhaiProLevel}`,
              value: Logics.commonLogic.shanhaiprovalue,
              target: stars.row(Logics.commonLogic.shanhaiProLevel + 1)?.needpoint ?? 0,
            }),
          },
          ...passWords({
            words: 'Mùa giải đạt %1 sao',
            levels: () => levelsOf(type),
            state: () => this.stateOf(type),
            price: () => priceOf(type),
            take: (level, side) => this.proxy.toget(type, side, level),
            takeAll: () => this.proxy.togetAll(type),
            steps: () => [
              {
                label: `${BOUGHT.points} điểm: ${BOUGHT.price} KNB`,
                isQuiet: true,
                price: [{ item: ItemResource.SPECIAL_EMONEY, num: BOUGHT.price }],
                isGone: !stars.row(Logics.commonLogic.shanhaiProLevel + 1),
                send: () => this.proxy.toBuyProgress(),
              },
            ],
          }),
        }),
    ),
    new Occasion({
      fun, id: SHANHAISHOP, name: 'Cửa Hàng Mùa', panel: 'common.GoodsView', more: () => Number(this.canChange()),
      data: () =>
        ({
          coin: TOKEN,
          name: 'Cửa Hàng Mùa',
          note: 'Ấn Mùa có trong quà của Chiến Lệnh.',
          // Builds the shelf anew at each call and marks a single article, the one of REMINDS_OF,
          // while he can afford it.
          goods: () => mallShelf(SHELF).map((goods) => Object.assign(goods, { calls: goods.id === REMINDS_OF && this.canChange() })),
        }) satisfies Shop,
    }),
  ];

  protected override registerUI(): void {
    DialogUtils.register(fun, 'shanhaizhanling.ShanhaiZhanlingDialog');
    // The shop has no dialog of its own: its function opens that of the passes at the shop's
    // occasion.
    DialogUtils.registerFunc(SHANHAISHOP, this, () => void DialogUtils.show(fun, SHANHAISHOP));
  }

  /**
   * Puts the table's names in place of the numbered ones given at construction. A type without a
   * row or a name keeps its number.
   */
  override loginOk(): void {
    for (const type of TYPES) {
      const name = passTypes.row(type)?.name;
      const [occasion] = this.occasions.filter(({ id }) => id === fun + type);
      if (name) occasion.name = name;
    }
  }

  /**
   * The season may have changed overnight, so the states are asked for again.
   */
  protected override newDay(): void { this.proxy.toQuery(); }

  /**
   * For a type not yet told of, it answers as if nothing were bought or taken, so callers need no
   * check.
   */
  stateOf(type: number): PassState {
    return { value: Logics.commonLogic.shanhaiProLevel, ...(this.states[type] ?? { isBought: false, taken: [0, 0] }) };
  }

  canChange(): boolean {
    const goods = UnrushInfo.fromObject(mallGoods.row(REMINDS_OF));
    // Only a `left` of exactly 0 means sold out; an undefined one passes.
    return goods !== undefined && goods.left !== 0 && !shortOf(goods.price);
  }

  // ---- what the server tells

  onStates(states: ValueOf<typeof passStates>): void {
    for (const { type, isOpen, free, paid } of states) this.keep(type, { isBought: isOpen, taken: [free, paid] });
  }

  /**
   * A mask that is not given keeps its old value, while a given 0 counts. The old masks are read
   * before `keep` replaces them, as `showWon` needs both: from [1, 0] with free 3 it gets [1, 0]
   * and [3, 0], which differ by one new gift.
   */
  onTaken(type: number, masks: { free?: number; paid?: number }): void {
    const { isBought, taken } = this.stateOf(type);
    const now: PassState['taken'] = [masks.free ?? taken[0], masks.paid ?? taken[1]];
    this.keep(type, { isBought, taken: now });
    showWon(levelsOf(type), taken, now);
  }

  /**
   * Buying a pass leaves the record of gifts already taken as it was.
   */
  onOpen(type: number): void {
    this.keep(type, { isBought: true, taken: this.stateOf(type).taken });
  }

  private keep(type: number, state: Omit<PassState, 'value'>): void {
    // A type without levels in the tables is ignored, so nothing is published for it.
    if (!levelsOf(type).length) return;
    this.states[type] = state;
    const { commonLogic } = Logics;
    // A new object is assigned instead of changing the old one. The published mask is that of the
    // paid side alone; the free one stays in `states`.
    commonLogic.shanhaiZhanLingInfos = { ...commonLogic.shanhaiZhanLingInfos, [type]: { isOpen: state.isBought, mask: state.taken[1] } };
    for (const occasion of this.occasions) occasion.dataChanged();
  }
}

export const module = new ShanhaizhanlingModule();
