import { assign } from '#engine/assign';
import { skinunreal } from '#game/actors/actorTables';
import type { DungeonResult } from '#game/dungeon/dungeon';
import { HuntContent } from '#game/activity/hunts';
import { goal, Occasion } from '#game/activity/Occasion';
import { sampleActivity } from '#game/activity/sampleActivity';
import { WheelContent } from '#game/activity/wheels';
import type { GiftCard } from '#game/channel/GiftCard';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { RenderData } from '#game/data/RenderData';
import { type EventMap, eventMap } from '#game/eventmap/EventMap';
import { privileges } from '#game/items/activationTables';
import { Item } from '#game/items/Item';
import { RecipeBook, type RecipeRow } from '#game/items/RecipeBook';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import { teamUpInfo } from '#game/net/FeatureRecords';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { RealNameKind } from '#game/player/RealName';
import { moneyOffer } from '#game/recharge/moneyOffer';
import { goodsCell, UnrushInfo } from '#game/shop/UnrushInfo';
import { MessageBoxButtons } from '#game/ui/ask/MessageBoxData';
import type { PriceQuestion } from '#game/ui/ask/PriceQuestionDialog';
import { pageStates } from '#game/ui/pageStates';

/** What screens are opened with where all are shown in turn, by class; most need nothing. A dialog's `data`, a cell's record, or members of a view. */
export const screenSamples: Readonly<Record<string, (() => never) | undefined>> = {
  ActivationFinishView: sample(awakening),
  BossTips: sample(() => ({ id: 20021, items: '960000010*5' })),
  Bufftips: sample(() => ({ id: 7, value: 15, nick: 'Cưỡi Thú', needLoop: true, time: 90 })),
  ChangeNameDialog: sample(() => 980001500),
  ComItemUseDialog: sample(() => ({ item: { id: 1, itemTypeId: 960000601 }, str: 'Mỗi viên tăng 1.000 EXP', funID: 0 })),
  ChoiceMenu: sample(() => ({ offered: [{ name: 'Bậc 27', run() {} }, { name: 'Bậc 28', run() {} }] })),
  CommonAwardDialog: sample(() => ['960000010-5', '980000715-20', '5-880', '980000761-3']),
  CommonAwardDialog1: sample(() => ({ item: ['960000010-5', '5-880'], desc: 'Phần thưởng đã đào được' })),
  CommonBatchBuyDialog: sample(() => ({ goodsType: 980000715, costType: 5, unitPrice: 25, most: 10, handler() {}, kind: 0, goodsAmount: 5 })),
  CommonDivinationBuyDialog: sample(() => ({
    type: 13000,
    message: 'Thiếu 3 Chìa Khóa Ba Lô, dùng 150 KNB để mua?',
    itemRendererDate: cell(980000299, 3),
    num: 10,
    aller: null,
    confirmHandler() {},
    closeHandler() {},
  })),
  CommonDivinationGaiLvDialog: sample(() => [['Cường Hóa Thạch', 'Linh Thú Đan', 'Thất Tinh Kiếm'], ['62%', '37,5%', '0,5%']]),
  CommonLeaveMapTipsDialog: sample(() => 'Bạn đã hết lượt, sắp rời khỏi bản đồ.'),
  CommonPelletUpDialog: sample(() => ({ funID: 13440, type: 1, star: 31, oldStar: 23 })),
  CommonRemindDialog: sample(() => ({
    content: 'Kho cần VIP 2, đến Tiên Phường xem thẻ?',
    cancelstr: 'Để sau',
    okstr: 'Xem thẻ',
    closeHandler() {},
    okHandler() {},
  })),
  CommonRewardsDialog: sample(() => ({ closeTime: 15, str: 'Hoàn thành treo thưởng', awardList: [{ item: 960000010, num: 5 }, { item: 5, num: 880 }] })),
  CommonTips: sample(() => 'Hạ yêu thú trong Thanh Vân Sơn để nhận kinh nghiệm.<br/>Mỗi ngày 3 lượt.'),
  ComPrivilegeActiveDialog: sample(() => ({ type: 3 })),
  ComSpePelletUpDialog: sample(() => ({ type: 3 })),
  DuplicateSweepFinishDialog: sample(runOver),
  DupoverFailPanel: sample(runOver),
  DupoverSuccessPanel: sample(runOver),
  ArenaQueueDialog: sample(() => ({
    isMatching: true,
    matchingStartTime: 20260301120000,
    queueText: 'Hôm nay đã đấu 3 trận',
    grade: { name: 'Ngân Kiếm' },
    form: { fun: 0 },
    leaveQueue() {},
  })),
  PrizeBossRender: sample(() => ({
    boss: { id: 20021, isKilled: false, killer: 'Diệt đầu: Mai', go() {} },
    waits: true,
    isEach: true,
    card: { width: 160, height: 300 },
  })),
  PrizeGroupRender: sample(() => ({ name: 'BOSS Kerun', note: '2/6', sets: [] })),
  PrizeLineRender: sample(() => ({ words: 'Tự mình đánh bại', parts: [{ items: [{ item: 960000010, num: 5 }] }] })),
  PlacePrizeRender: sample(() => ({ place: 4, words: 'Hạng 4-10', items: [{ item: 960000010, num: 5 }] })),
  EventRankRender: sample(() => ({ rank: 1, row: leader, name: leader.name })),
  EventInfoDialog: sample(sampleEvent),
  EventRulesView: sample(() => ({ data: 'Mở lúc 20:30. Ai gây sát thương nhiều nhất đứng đầu.' })),
  EventResultDialog: sample(() => ({ event: sampleEvent(), text: 'Hạng 3 · 12.000 điểm', rewards: [{ item: 960000010, num: 5 }, { item: 5, num: 880 }] })),
  EventTraceView: sample(() => ({ eventMap: sampleEvent() })),
  FightClockView: sample(() => ({ endTime: Infinity })),
  FlyYuanbaoDialog: sample(() => 880),
  FlyZuanshiDialog: sample(() => 20_000),
  VersusDialog: sample(() => [
    { name: 'Mộc Thanh Y', line: 'Lực chiến: 12.480', profession: 22 },
    { name: 'Lạc Vân Hàn', line: 'Lực chiến: 12.110', profession: 11 },
  ]),
  WheelView: sample(() => ({ data: sampleActivity(GameFunNumber.TREEPLANTDAY, WheelContent.steps) })),
  HuntView: sample(() => ({ data: sampleActivity(GameFunNumber.TREEPLANTDAY, HuntContent.tree) })),
  GiftCardDialog: sample(sampleGift),
  GearStoreDialog: sample(() => ({ line: 'isOverlordEquip', more: { name: 'Hợp thành', press() {} } })),
  // It stands for as long as its offer does.
  HaolibuyDialog: sample(() => void (Logics.vipCardLogic.buyEndTime = Date.now() + 3_600_000)),
  ItemBuyDialog: sample(() => ({ goods: () => [goods().param2], waits: () => true })),
  ItemBuyRender: sample(goods),
  ItemTips: sample(sword),
  ItemTips1: sample(sword),
  MallBuyDialog: sample(() => ({ unrushInfo: goods().param2 })),
  ReadyTipView: sample(() => ({
    ready: {
      id: 102,
      collected: assign(new Collected({ rows: skinunreal }, { raise() {} }), { canRaise: () => true }),
      price: { item: 960000010, num: 3 },
      press() {},
    },
  })),
  NewFigureDialog: sample(() => ({
    title: 'Dị Thú Thức Giấc',
    name: 'Hỏa Hồ',
    figure: { code: 2, id: 101 },
    before: { name: 'Sói', figure: { code: 2, id: 103 } },
    text: 'Công +75',
    seconds: 10,
  })),
  LineView: sample(() => ({
    data: { name: 'Thú Cưỡi', collected: new Collected({ rows: skinunreal }, { raise() {}, wear() {} }), figureOf: (id: number) => ({ code: 2, id }) },
  })),
  MessageBoxDialog: sample(() => ({
    key: 13000,
    text: 'Dùng 50 KNB để làm mới danh sách nhiệm vụ?',
    handler() {},
    canSilence: true,
    awardList: [{ item: 980000715, num: 5 }],
  })),
  PlayerFunView: sample(() => ({ dataSource: assign(new RenderData(), { data: { id: 7, name: 'Mộc Thanh Y' } }) })),
  PriceQuestionDialog: sample(priceQuestion),
  PrivilegeRemindDialog: sample(priceQuestion),
  PrizeRender: sample(() => sampleActivity().rewards()[1].line()),
  RechargeRender: sample(() => ({ ...moneyOffer({ price: 10, product: 1, award: 100, items: '980000715*5' }), place: 1 })),
  RealmEquipActivationDialog: sample(awakening),
  RealNameView1: sample(() => ({ type: RealNameKind.cover })),
  RemindEquipFallView: sample(() => ({ data: { item: sword(), endsAtMs: Date.now() + 3_600_000 } })),
  RecipeKindRender: sample(() => ({ row: stone, times: 2, isChosen: true })),
  RecipeRender: sample(() => assign(new RenderData(), { data: { entry: { id: '1', rows: [stone] }, book: making() } })),
  RecipeView: sample(() => ({ data: making() })),
  ShopBuyDialog: sample(goods),
  ShopRender: sample(goods),
  UserInfoField: sample(() => ({ waiting: ['Máy chủ sẽ bảo trì lúc 5:00'] })),
  TianMingAwardDialog: sample(() => ['3', '960000010-15', '980000715-60']),
};

/**
 * How else a screen may stand, by its class and in words: each brings that about and gives what the screen is opened with. For what is asked for only there:
 * `sandbox/presses.txt` tells it, under the screen.
 */
export type ScreenStates = Readonly<Record<string, Readonly<Record<string, () => unknown>>>>;

export const states: ScreenStates = {
  ...pageStates,
  GearStoreDialog: {
    'a place was pressed': () => {
      const pieces = [1, 2].map((piece) => Item.fromTypeId(100_374_000 + piece));
      return { line: 'isOverlordEquip', choice: { title: 'Kiếm', none: '', items: () => pieces, better: () => pieces[1], press() {} } };
    },
  },
  DungeonTeamDialog: {
    'he leads': () => {
      const members = [Game.player.id, 7].map((id) => ({ ...teamUpInfo.fields.memberInfos.zero[0], id, name: 'Mai', level: 1600 }));
      Logics.teamUpLogic.teamUpInfo = teamUpInfo.make({ captainId: Game.player.id, teamType: 190_000_003, places: 3, memberInfos: members });
    },
  },
  ReBoinInwildPanel: { 'for the third time': () => void assign(Logics.commonLogic, { lianxuDeath: 3, freeDeathTimes: 0 }) },
  MessageBoxDialog: {
    'with words of its own': () => ({
      text: 'Nhận ngay hay để sau?',
      buttons: MessageBoxButtons.own,
      okLabel: 'Nhận ngay',
      cancelLabel: 'Để sau',
      handler() {},
    }),
    'nothing to choose': () => ({ text: 'Máy chủ sẽ bảo trì lúc 5:00' }),
  },
  PriceQuestionDialog: {
    'he has the card': () => ({ ...priceQuestion(), arrive: true }),
    'the buttons name no sums': () => ({ ...priceQuestion(), type: 1, okstr: 'Mua', cancelstr: 'Để sau' }),
  },
  DupoverSuccessPanel: { 'once more': () => ({ ...runOver(), then: 'again' }), 'the last one': () => ({ ...runOver(), then: 'leave' }) },
};

/** How something is made. */
export const stone: RecipeRow = { id: 1, group: 5, name: 'Vật Phẩm', itemtype: 980000761 };
const making = (): RecipeBook<RecipeRow> => new RecipeBook<RecipeRow>({ rows: () => [stone], price: () => [{ item: 980000715, num: 5 }] });

/** For the `samples.ts` of a feature too. */
export function sample(make: () => unknown): () => never {
  return make as () => never;
}

function runOver(): DungeonResult {
  return { id: 2_000_101, rewards: [{ item: 960000010, num: 5 }, { item: 5, num: 60 }], usedSeconds: 40, times: 1, seconds: 10, then: 'next', go() {} };
}

const leader = { id: 300_010_001, name: 'Mộc Thanh Y', score: 12_800, rank: 1 };

function sampleGift(): GiftCard {
  const offer = new Occasion({
    fun: 0,
    name: 'Quà Điện Thoại',
    desc: 'Liên kết điện thoại để nhận quà.',
    lines: () => [goal({ words: '', have: 1, need: 1, prize: '960000010*5,5*880', isTaken: false, take() {} })],
    steps: () => [{ label: 'Liên kết', send() {} }],
  });
  offer.checkRewardCanGain();
  return { offer, takesCode: true };
}

function sampleEvent(): EventMap {
  const event = eventMap({
    fun: GameFunNumber.WORLDBOSS,
    maps: 'isWorldBossMap',
    rankings: { players: FightBossNotify.DAMAGERANKINFO },
    prizes: { table: 'worldbosspointawards', claim() {} },
    words: () => 'Sinh lực: <font color="#6bff1b">62%</font>',
    boss: () => ({ type: 20_011, life: 62, maxLife: 100 }),
    goals: { 'Đánh BOSS': () => {}, 'Về thành': () => {} },
    tabs: { players: 'Đạo Hữu' },
    info: { rules: () => 'Mở lúc 20:30.' },
    enter() {},
    leave() {},
  });
  event.setPoints(350);
  return event;
}

function cell(typeId: number, amount: number): RenderData {
  const record = new RenderData();
  const item = Item.fromTypeId(typeId);
  item.amount = amount;
  record.id = typeId;
  record.data = item;
  return record;
}

function sword(): Item {
  const item = Item.fromTypeId(100_374_001);
  item.typeData = { name: 'Thất Tinh Kiếm', color: 4, equipposition: 374, atk: 900, desc: 'Nước hồ sâu bảy trượng.' };
  return item;
}

function priceQuestion(): PriceQuestion {
  return {
    content: 'Có Thẻ Vàng, Rương Thần Thú chỉ tốn 188 KNB',
    okstr: '188 Mua',
    cancelstr: '288 Mua',
    btndownstr: 'Chưa có Thẻ Vàng',
    arrive: false,
    param: 7,
    okHandler() {},
    closeHandler() {},
  };
}

function goods(): RenderData {
  return goodsCell(assign(new UnrushInfo(), { id: 19800007150, itemTypeId: 980000715, num: 5, origPrice: 50, realPrice: 25, limitbuy: 10 }));
}

function awakening(): object {
  const item = sword();
  return { item, info: privileges.rows().find(({ id, equipposition }) => id > 2000 && equipposition === item.equipposition) ?? { id: 0 } };
}
