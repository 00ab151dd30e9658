import { assign } from '#engine/assign';
import type { Sprite } from '#engine/Sprite';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Common } from '#game/Common';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { GuideStringTable } from '#game/mainscreen/GuideStringTable';
import { DialogUtils } from '#game/module/DialogUtils';
import { askPlayer } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { VipCardType } from '#game/player/VipCardType';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { JuBaoDingTabRenderUI } from '#layouts/jubaoding/JuBaoDingTabRenderUI';
import { JuBaoDingViewUI } from '#layouts/jubaoding/JuBaoDingViewUI';
import { cauldronFunctions, JuBaoDingConst as C } from '../cauldrons';
import { JuBaoDingEName, juBaoDingModule as module } from '../JuBaoDingModule';
import { JuBaoDingStringTable as T } from '../JuBaoDingStringTable';

const { format } = StringUtils;
/** So shortly before it is full it glows already. */
const GLOWS_MS = 30_000;
const [IDLE, COOLING, READY] = [1, 2, 3];
const STEAM_MS = 3000;

/** Five cauldrons: what each yields, and when. */
export class JuBaoDingView extends JuBaoDingViewUI {
  /** The cauldron that it was opened for, from 1. */
  data?: unknown;
  private readonly tabs = this.__tabList.of(JuBaoDingTabRender, 'selectable');
  private boils = false;

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.tabs.release());
    this.tabs.selectHandler = () => this.fill();
    this.onClick(this.__btnAward, this.take);
    this.onClick(this.__btnAwardAll, this.takeAll);
    this.onClick(this.__goCard, () => DialogUtils.show(GameFunNumber.VIP_CARD));
    this.onClick(this.__imgbubble, this.toSale);
    const { guideLogic } = Logics;
    Common.hotSpotManager.registerHotspot('jubaoding_getbtn', this.__btnAward, GuideStringTable.takeReward, 2, this, {
      rot: 0,
      ask: () => (guideLogic.currGuide ? this.__btnAward : null),
      autoCallback: () => module.toAwardPrize(this.index),
      autoCallbackTime: guideLogic.autoTime,
    });
    this.whileShown(() => Common.hotSpotManager.unregisterHotspot(this.__btnAward));
    this.listen(JuBaoDingEName.onJuBaoDingAwardChange, this.refresh);
    this.listen(ModuleEvent.gmLevChange, this.refresh);
    this.keepDrawn(this.refresh);
    this.choose();
    this.every(1000, this.showTime);
    [this.__steam1, this.__steam2, this.__steam3].forEach((breath, i) => this.after(i * (STEAM_MS / 3), () => this.steam(breath)));
  }

  /** The one that was asked for, else the first full one. */
  private choose(): void {
    const { array } = this.tabs;
    const asked = Number(this.data) || 0;
    const at = array.indexOf(asked - 1);
    if (asked && at < 0) Logics.messageLogic.showSystemTips(T.closed);
    this.tabs.selectedIndex = at >= 0 ? at : Math.max(0, array.findIndex((index) => module.awardBubble(index)));
  }

  private get index(): number { return this.tabs.array[this.tabs.selectedIndex] ?? 0; }

  private refresh(): void {
    const open = cauldronFunctions.flatMap((_, i) => (module.checkFuncOpenByType(i) ? [i] : []));
    if (open.length !== this.tabs.array.length) this.tabs.array = open;
    else this.tabs.refresh();
    this.fill();
  }

  private fill(): void {
    const { index } = this;
    const [amount, times] = [C.awardPerNum[index], module.timesOf(index)];
    const left = module.awardNumLeft[index] ?? 0;
    const tickets = module.getTicketCountByType(index);
    const hasCard = Logics.vipCardLogic.hasCard(VipCardType.VIP_GOLDEN_CARD);
    this.__itemPrize.showItem(Item.fromTypeId(C.item[index]));
    this.__labName.text = Item.fromTypeId(C.item[index]).name;
    this.__labAmount.text = digits(amount) + (times > 1 ? format(T.bonus, digits((times - 1) * amount)) : '');
    this.__item.visible = tickets > 0;
    if (tickets) this.__item.showItem(Item.fromTypeId(C.ticket[index], tickets));
    this.__labLeftTimes.visible = !tickets;
    this.__labLeftTimes.text = format(T.left, left);
    this.__labLeftTimes.color = left ? T.GREEN : T.RED;
    this.__labCardDesc.text = T.card;
    this.__labCardDesc.color = hasCard ? T.GREEN : T.GRAY;
    this.__goCard.visible = !hasCard;
    this.__imgAwardAllBubble.visible = module.checkCanAwardAll(index);
    this.showTime();
  }

  private showTime(): void {
    const { index } = this;
    const tickets = module.getTicketCountByType(index);
    const cooling = module.coolingMs(index);
    const isReady = module.awardBubble(index);
    const isOver = !tickets && !module.awardNumLeft[index];
    this.__labTime.text = isReady ? T.ready : isOver ? T.none : format(T.cooling, TimeUtils.timeSecTostring(Math.ceil(cooling / 1000)));
    this.__tisp.visible = isReady;
    this.__btnAward.gray = !isReady;
    const state = isOver ? IDLE : isReady || cooling <= GLOWS_MS ? READY : COOLING;
    const sale = module.saleOf(index);
    this.__imgbubble.visible = this.__labBubble.visible = sale !== undefined;
    if (sale) this.__imgbubble.skin = sale.picture;
    this.__labBubble.text = T.sale[module.timesOf(index)] ?? '';
    this.__imgBg.skin = `jubaoding/img_ding${1 + (index % 2)}_${state}.png`;
    this.boils = state !== IDLE;
  }

  /** Steam goes up from a cauldron that boils. */
  private steam(breath: Sprite): void {
    breath.visible = this.boils;
    const { x, y, width } = this.__imgBg;
    assign(breath, { x: x + width / 2, y: y + 16, scale: 0.8, alpha: 1 });
    this.tween(breath, { y: y - 70, scaleX: 1.5, scaleY: 1.5, alpha: 0 }, STEAM_MS, null, () => this.steam(breath));
  }

  private toSale(): void {
    const sale = module.saleOf(this.index);
    if (sale) DialogUtils.show(GameFunNumber.VALDORPRIVILEGE, sale.activity);
  }

  private take(): void {
    const { index } = this;
    if (module.awardBubble(index)) this.askFirst(() => module.toAwardPrize(index));
    else module.toAwardPrize(index);
  }

  private takeAll(): void {
    const { index } = this;
    if (module.checkCanAwardAll(index)) return this.askFirst(() => module.toAwardPrizeAll(index));
    if (module.checkAwardAllCondition(index)) return module.toAwardPrizeAll(index);
    const { GM, day } = C.awardAllCondition[index];
    askPlayer(format(T.allLocked, GM, day), (yes) => void (yes && DialogUtils.show(GameFunNumber.GMPRIVILEGE)), {
      okLabel: T.toGm,
      cancelLabel: T.skip,
    });
  }

  /** While a privilege is sold that would bring more, he may want that first. */
  private askFirst(take: () => void): void {
    if (!module.saleOf(this.index)) return take();
    askPlayer(T.asks[module.timesOf(this.index)], (yes) => {
      if (yes) take();
      else if (yes === false) this.toSale();
    }, { key: GameFunNumber.JUBAODING + 1, canSilence: true, okLabel: T.takeNow, cancelLabel: T.toPrivilege });
  }
}

export class JuBaoDingTabRender extends JuBaoDingTabRenderUI<number> {
  override draw(): void {
    super.draw();
    this.__btn.label = T.tab_name[this.dataSource];
    this.__tisp.visible = module.awardBubble(this.dataSource);
  }
}
