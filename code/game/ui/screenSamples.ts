/*
 * Supplies what screens are opened with when they are shown one after another, and the other ways
 * in which some of them may stand. The plain openings are keyed by class, the further ones by
 * class and a name in words. An entry is a function, so its data is built when it is called: it
 * puts what the screen reads into the shared `Logics` objects, hands data back, or does both. The
 * helpers in between build the records, actors, events and dungeon runs that several entries
 * share.
 */
import { assign } from '#engine/assign';
import { NpcMonster } from '#game/actors/NpcMonster';
import { PlayerRole } from '#game/actors/PlayerRole';
import { lineOf } from '#game/buff/statusLine';
import { Common } from '#game/Common';
import { duplicates, GROUPS } from '#game/dungeon/dungeonTables';
import { MagicInfo } from '#game/net/MagicInfo';
import { StatusCell } from '#game/status/StatusCell';
import { skinunreal } from '#game/actors/actorTables';
import type { DungeonResult } from '#game/dungeon/dungeon';
import { HuntContent } from '#game/activity/hunts';
import { goal, Occasion } from '#game/activity/Occasion';
import { sampleActivity } from '#game/activity/sampleActivity';
import { WheelContent } from '#game/activity/wheels';
import type { GiftCard } from '#game/channel/GiftCard';
import { Followed } from '#game/data/Followed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { type EventMap, eventMap } from '#game/eventmap/EventMap';
import { privileges } from '#game/items/activationTables';
import { Item } from '#game/items/Item';
import { RecipeBook, type RecipeRow } from '#game/items/RecipeBook';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import { escortCall, teamUpInfo } from '#game/net/FeatureRecords';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { RealNameKind } from '#game/player/RealName';
import { moneyOffer } from '#game/recharge/moneyOffer';
import { goodsCell, UnrushInfo } from '#game/shop/UnrushInfo';
import { MessageBoxButtons } from '#game/ui/ask/MessageBoxData';
import type { PriceQuestion } from '#game/ui/ask/PriceQuestionDialog';
import { pageStates } from '#game/ui/pageStates';
import { samplePack, samplePublished, sampleStore } from '#game/ui/sampleRole';
import { RenderData } from './RenderData';

/** What screens are opened with where all are shown in turn, by class; most need nothing. A dialog's `data`, a cell's record, or members of a view. */
export const screenSamples: Readonly<Record<string, (() => never) | undefined>> = {
  ActivationFinishView: sample(awakening),
  BtnInfoView: inView,
  BossTips: sample(() => ({ id: 20021, items: '960000010*5' })),
  Bufftips: sample(() => ({ id: 7, value: 15, nick: 'Cưỡi Thú', needLoop: true, time: 90 })),
  ChangeNameDialog: sample(() => 980001500),
  CommonBubbleView: sample(() => {
    // The number goes into the shared logic and not into the returned object, which is empty.
    // Nothing here sets it back, so screens shown later meet it too.
    Logics.commonLogic.hintBubble = 6;
    return {};
  }),
  ComItemUseDialog: sample(() => ({ item: { id: 1, itemTypeId: 960000601 }, str: 'Mỗi viên tăng 1.000 EXP', funID: 0 })),
  ChoiceMenu: sample(() => ({ offered: [{ name: 'Bậc 27', run() {} }, { name: 'Bậc 28', run() {} }] })),
  CommonAwardDialog: sample(() => ['960000010-5', '980000715-20', '5-880', '980000761-3']),
  CommonAwardDialog1: sample(() => ({ item: ['960000010-5', '5-880'], desc: 'Phần thưởng đã đào được' })),
  CommonBatchBuyDialog: sample(() => ({ goodsType: 980000715, costType: 5, unitPrice: 25, most: 10, handler() {}, kind: 0, goodsAmount: 5 })),
  CommonBubbleTips: sample(() => ({ _funId: GameFunNumber.DEMONSOUL, _endTime: Common.timMgr.serverTime + 18_000_000, visible: true })),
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
    isNext: () => true,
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
  HaolibuyDialog: sample(() => void (Logics.vipCardLogic.buyEndTime = Common.timMgr.serverTime + 3_600_000)),
  InfoView: inView,
  ItemBuyDialog: sample(() => ({ goods: () => [goods().param2], waits: () => true })),
  ItemBuyRender: sample(goods),
  ItemTips: sample(sword),
  ItemTips1: sample(sword),
  MainStatusView: inView,
  MobileMainView: inView,
  MobileSwitchView: inView,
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
  RemindEquipFallView: sample(() => ({ data: { item: sword(), endsAtMs: Common.timMgr.serverTime + 3_600_000, isWorn: true } })),
  RecipeKindRender: sample(() => ({ row: stone, times: 2, isChosen: true })),
  RecipeRender: sample(() => assign(new RenderData(), { data: { entry: { id: '1', rows: [stone] }, book: making() } })),
  RecipeView: sample(() => ({ data: making() })),
  ShopBuyDialog: sample(goods),
  ShopRender: sample(goods),
  ShortOfEMoneyDialog: sample(() => 200_000_000),
  UserInfoField: sample(() => ({ waiting: ['Máy chủ sẽ bảo trì lúc 5:00'] })),
  TianMingAwardDialog: sample(() => ['3', '960000010-15', '980000715-60']),
};

/**
 * How else a screen may stand, by its class and in words: each brings that about and gives what the screen is opened with. Its
 * feature's `screens.txt` tells what is otherwise there.
 */
export type ScreenStates = Readonly<Record<string, Readonly<Record<string, () => unknown>>>>;

/**
 * `pageStates` is spread first, so a class listed below replaces whatever states it had there. The
 * type is read-only but the object is not frozen: the end of the module adds to it.
 */
export const states: ScreenStates = {
  ...pageStates,
  PlacePrizeRender: { 'the last with a medal': () => ({ place: 3, words: 'Hạng 3', items: [{ item: 960000010, num: 5 }] }) },
  GearStoreDialog: {
    'a place was pressed': () => {
      // Makes 100374001 and 100374002 once per opening, so the piece that `better` answers with is
      // the very object that `items` lists second.
      const pieces = [1, 2].map((piece) => Item.fromTypeId(100_374_000 + piece));
      return { line: 'isOverlordEquip', choice: { title: 'Kiếm', none: '', items: () => pieces, better: () => pieces[1], press() {} } };
    },
    'two pieces lie there': twoPieces,
  },
  DungeonTeamDialog: {
    'he leads': () => {
      // Starting from the first record of the field's zero value keeps the member fields that are
      // not named here. Two members for three places leave one free, and the player leads because
      // `captainId` is his own id.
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
  RecipeView: {
    'enough for several of each': () => {
      // Each making costs 5 of this item, so 23 pay for four (20) and leave 3. Both recipes draw
      // on the same pile, as `making` asks one price for whatever row it is given.
      samplePack(Item.fromTypeId(980000715, 23));
      return { data: making({ ...stone, id: 2, itemtype: 980000710 }) };
    },
  },
  PriceQuestionDialog: {
    'he has the card': () => ({ ...priceQuestion(), arrive: true }),
    'the buttons name no sums': () => ({ ...priceQuestion(), type: 1, okstr: 'Mua', cancelstr: 'Để sau' }),
  },
  DupoverSuccessPanel: { 'once more': () => ({ ...runOver(), then: 'again' }), 'the last one': () => ({ ...runOver(), then: 'leave' }) },
};

/**
 * `sampleStore` makes `storageAt` answer with this one store whichever line is asked for, so the
 * line returned here need not match the pieces. They get the ids 1 and 2 there.
 */
function twoPieces(): object {
  sampleStore(Item.fromTypeId(115_804_001), Item.fromTypeId(116_404_003));
  return { line: 'isOverlordEquip' };
}

/** How something is made. */
export const stone: RecipeRow = { id: 1, group: 5, name: 'Vật Phẩm', itemtype: 980000761 };
/**
 * Builds a new book around `stone` and any further rows. As a `const` it does not exist yet when
 * the tables above are built, so they may name it only inside functions; helpers passed to
 * `sample` by name, such as `runOver`, have to be function declarations.
 */
const making = (...more: readonly RecipeRow[]): RecipeBook<RecipeRow> =>
  new RecipeBook<RecipeRow>({ rows: () => [stone, ...more], price: () => [{ item: 980000715, num: 5 }] });

/** The main screen's own parts need nothing: they tell how the player stands. */
function inView(): never {
  // The cast is for the table's type alone: what comes back is undefined, and the caller has to
  // manage without data.
  return undefined as never;
}

/** For the `samples.ts` of a feature too. */
export function sample(make: () => unknown): () => never {
  // The function goes through unwrapped and does not run here, so each call of an entry builds its
  // data anew. As `never` fits any type, an entry suits whatever its screen expects, but the
  // compiler does not check the data against that screen.
  return make as () => never;
}

/**
 * Serves the sweep, failure and success panels alike. The further states of the success panel copy
 * it and change `then` alone, to 'again' or 'leave'.
 */
function runOver(): DungeonResult {
  return { id: 2_000_101, rewards: [{ item: 960000010, num: 5 }, { item: 5, num: 60 }], usedSeconds: 40, times: 1, seconds: 10, then: 'next', go() {} };
}

/**
 * One object for both the single rank line and the first row of `asThird`, so a change made to it
 * by either would show in the other.
 */
const leader = { id: 300_010_001, name: 'Mộc Thanh Y', score: 12_800, rank: 1 };

function sampleGift(): GiftCard {
  const offer = new Occasion({
    fun: 0,
    name: 'Quà Điện Thoại',
    desc: 'Liên kết điện thoại để nhận quà.',
    // Reached, with 1 of 1, and not yet taken.
    lines: () => [goal({ words: '', have: 1, need: 1, prize: '960000010*5,5*880', isTaken: false, take() {} })],
    steps: () => [{ label: 'Liên kết', send() {} }],
  });
  offer.checkRewardCanGain();
  // The state 'it waits for him' copies this card with `takesCode` turned off and keeps the offer
  // made above.
  return { offer, takesCode: true };
}

/**
 * Gives a new event at each call. `asThird` and the trace states go on to change ranks, points and
 * flags on theirs, which would spill into other screens if the event were shared.
 */
function sampleEvent(): EventMap {
  const event = eventMap({
    fun: GameFunNumber.WORLDBOSS,
    maps: 'isWorldBossMap',
    rankings: { players: { rows: FightBossNotify.DAMAGERANKINFO, tab: 'Đạo Hữu' } },
    prizes: { table: 'worldbosspointawards', claim() {} },
    // Written by hand to agree with the 62 of 100 life that `boss` gives below; change the two
    // together.
    words: () => 'HP: <font color="#6bff1b">62%</font>',
    boss: () => ({ type: 20_011, life: 62, maxLife: 100 }),
    goals: { 'Đánh BOSS': () => {}, 'Về thành': () => {} },
    info: { rules: () => 'Mở lúc 20:30.' },
    enter() {},
    leave() {},
  });
  // A middling start: the state with few points sets 40 in its place, the finished one 9999.
  event.setPoints(350);
  return event;
}

/**
 * Wraps an item in the record that a cell takes: the type id becomes the record's id and the item
 * its data, as with 980000299 and an amount of 3 for the divination dialog.
 */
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
  // Set by hand, so name, colour and values here do not come from the item table. `awakening`
  // searches by the place 374, so another number here changes which privilege it finds.
  item.typeData = { name: 'Thất Tinh Kiếm', color: 4, equipposition: 374, atk: 900, desc: 'Nước hồ sâu bảy trượng.' };
  return item;
}

/**
 * Both labels name a purchase, 188 on the confirming button and 288 on the cancelling one, so
 * cancelling is not the same as buying nothing. The handlers are empty, and a press pays for
 * neither.
 */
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

/**
 * The shop cells take the whole record; the buying dialogs take its `param2` as the goods
 * themselves. The price is cut from 50 to 25.
 */
function goods(): RenderData {
  return goodsCell(assign(new UnrushInfo(), { id: 19800007150, itemTypeId: 980000715, num: 5, origPrice: 50, realPrice: 25, limitbuy: 10 }));
}

function awakening(): object {
  const item = sword();
  // Takes the first privilege above id 2000 for the sword's place. Where the table has none, the
  // row with id 0 keeps `info` from being undefined.
  return { item, info: privileges.rows().find(({ id, equipposition }) => id > 2000 && equipposition === item.equipposition) ?? { id: 0 } };
}

// ---- while he plays

/** Somebody on the map, without a figure. */
function actor<T extends object>(Kind: abstract new () => T, values: object): T {
  // What the caller gives comes last and wins over these defaults.
  const all = { followed: new Followed(), alive: () => true, mapX: 0, mapY: 0, ...values };
  // The constructor does not run, yet the methods of the class and `instanceof` work through the
  // prototype. Defining the properties directly, instead of assigning them, also covers names for
  // which the class has just a getter, where an assignment would fail. They stay writable, so a
  // state can still change them.
  return Object.create(Kind.prototype, Object.getOwnPropertyDescriptors(all)) as T;
}
const boss = (): NpcMonster => actor(NpcMonster, { id: 501, typeId: 20_021, level: 260, life: 61_000, maxLife: 90_000, nodeX: 4, nodeY: 2 });
const foe = (): PlayerRole =>
  actor(PlayerRole, { id: 7, sex: 2, level: 1640, life: 700, maxLife: 2800, actor2dName: { actorName: 'Mộc Thanh Y' }, nodeX: 9, nodeY: 9 });

/** He carries these statuses: type, value, ms of a period, periods, level. */
function carry(id: number, ...all: (readonly [number, number, number, number, number])[]): readonly StatusCell[] {
  // The five numbers are filled up with a 0 as the sixth segment. So 7, 15, 20000, 3, 1 is type 7
  // with value 15, in three periods of 20 seconds, at level 1.
  const cells = all.map((one) => assign(StatusCell.fromSegmentString([...one, 0]), { roleid: id }));
  // Replaces the statuses of all actors, so just this one carries any afterwards. They are keyed
  // by type: of two with the same type the later one stays here, while the returned list keeps
  // both.
  Object.assign(Logics.statusLogic, { statusByActorId: { [id]: Object.fromEntries(cells.map((cell) => [cell.type, cell])) } });
  return cells;
}

/** He is on the map of a family's highest open layer; its first boss has fallen. */
const among = (fun: number) => (): object => {
  // Read when the state is shown, not when `among(...)` is called to fill the table. The family
  // has to exist, as the next step reads its layers at once.
  const family = Logics.fightBossLogic.families.get(fun)!;
  // Falls back to the family's first row if its top layer is absent or empty, since the map id is
  // taken from this boss.
  const first = family.layers.get(family.top)?.[0] ?? family.rows[0];
  Object.assign(Logics.mapLogic, { mapId: first.refreshmap });
  // The first boss comes back in 97 minutes (5,820,000 ms); the others answer 0.
  const returnOf = ({ id }: { id: number }): number => (id === first.id ? Common.timMgr.serverTime + 5_820_000 : 0);
  // The family belongs to the running logic, so it is not changed: the new object has its own
  // `returnOf` and reads everything else through to the original.
  return { family: Object.create(family, { returnOf: { value: returnOf } }) as typeof family };
};

/** He is in the dungeon that has this panel; of each group some have fallen, or all. */
function inDungeon(panel: string, isWon: boolean): void {
  const { commonduplicateLogic: logic, mapLogic } = Logics;
  // Compares the part after the dot, so a trace 'x.VillaTraceView' matches 'VillaTraceView'. A
  // dungeon that names no trace counts as one with `DungeonTraceView`.
  const own = [...logic['dungeons'].values()].find(({ form }) => (form.trace?.split('.')[1] ?? 'DungeonTraceView') === panel);
  const rows = duplicates.rows().filter(({ duplicateid }) => duplicateid === own?.type);
  // Prefers the last row with more than 3 monsters in its first group, because the line below lets
  // 3 of them fall and some should be left. Otherwise the last row serves.
  const row = rows.findLast(({ monstertypenum1 = 0 }) => monstertypenum1 > 3) ?? rows.at(-1)!;
  // An unfinished group stays at least one short of its number: with 10 in group 1 it is min(3, 9)
  // = 3, with 2 in group 2 it is min(2, 1) = 1.
  const kills = GROUPS.map((group) => (isWon ? 99 : Math.min(4 - group, (row[`monstertypenum${group}`] ?? 0) - 1)));
  // The clock has 12 minutes 34 seconds left. `isOver` and `isWon` come from the same flag, so a
  // run that is over and lost cannot be made here.
  const run = { id: row.id, row, mapId: row.mapid, status: 1, kills, endsAtMs: Common.timMgr.serverTime + 754_000, isOver: isWon, isWon };
  Object.assign(logic, { run });
  // The map has to be that of the run, so both ids come from one row.
  Object.assign(mapLogic, { mapId: row.mapid });
}
/**
 * Pairs of a class and its two states, which become entries of `states` further down. A name is
 * both the key there and what `inDungeon` searches by, so it must keep the exact spelling of the
 * dungeon's trace.
 */
const dungeonPanels = [
  'DungeonTraceView',
  'AttackCityTraceView',
  'DaHuangTowerTracePannel',
  'ExpTestTraceView',
  'ShengJieChallengeTracePanel',
  'VillaTraceView',
].map((panel) => [panel, { 'he fights there': () => inDungeon(panel, false), 'he has won': () => inDungeon(panel, true) }] as const);

/** He is on the event's map. */
function asThird(): EventMap {
  const event = sampleEvent();
  const rows = [leader, { id: 8, name: 'Diệp Cô Tinh', score: 9100, rank: 2 }, { id: Game.player.id, name: 'Mai', score: 7400, rank: 3 }];
  // 'players' is the key of the ranking that `sampleEvent` declares. The player's own row, set
  // next, is the same object as the third of the list, so rank and score agree; a new order of
  // rows needs a new index there.
  event.setBest('players', rows);
  event['own'].set('players', rows[2]);
  event.setState(1, Common.timMgr.serverTime + 754_000);
  return Object.assign(event, { isInside: true });
}

const invitation = { userId: 7, name: 'Mộc Thanh Y', level: 1640, teamType: 190_000_003 };
/**
 * The team's id is the captain's plus 40, so captain 8 has team 48. That is the `teamPower` with
 * which 'he helps one of two' picks the second call; 0 matches neither.
 */
const call = (captainId: number, name: string, count: number) => ({ captainId, teamId: captainId + 40, teamType: 0, name, sex: 1, mapId: 31_001, count });

// Stands at the end because it uses `among` and `dungeonPanels` while it is being built. The merge
// is shallow and replaces a class's whole entry, so classes with earlier states in this module,
// such as `DungeonTeamDialog`, spread those in first.
Object.assign(states, {
  PlayerFunView: {
    'a friend': () => {
      // The key 7 is the id of the player in the plain sample, which is then used unchanged: being
      // listed here is all that makes him a friend.
      samplePublished({ friendsInfo: { 7: { id: 7 } } as never });
      return screenSamples.PlayerFunView!();
    },
  },
  ...Object.fromEntries(dungeonPanels),
  TargetBossView: {
    'a boss whose prizes are another one\'s': () => {
      const target = boss();
      carry(target.id, [666, 3200, 0, 0, 8000], [7, 15, 20_000, 3, 1], [901, 3, 0, 0, 1]);
      // The maps are keyed by the boss's own id, 501, as its statuses are. The same object is both
      // the shown target and what the view gets, so the two cannot differ.
      Object.assign(Logics.targetLogic, { extraIdMap: { [target.id]: 300_010_007 }, extraNameMap: { [target.id]: 'Diệp Cô Tinh' }, shown: target });
      return { target };
    },
    'a player': () => ({ target: foe() }),
  },
  TargetListView: {
    'a player, a boss and wolves are near': () => {
      const wolf = (id: number, nodeX: number, actorName: string) =>
        actor(NpcMonster, { id, typeId: 0, level: 20, nodeX, nodeY: 0, actor2dName: { actorName } });
      // Stands nearest to the player at node 1, so a list that went by distance alone would put it
      // first.
      const fallen = Object.assign(wolf(505, 1, 'Sói đã ngã'), { alive: () => false });
      const all = [wolf(503, 8, 'Sói xa'), wolf(504, 3, 'Sói gần'), fallen, boss(), foe()];
      const player = actor(PlayerRole, { id: Game.player.id, nodeX: 0, nodeY: 0 });
      assign(Logics.storyLogic, {
        player,
        isStatue: () => false,
        // Searches the same five actors that `getAllActor` returns, so an actor found in the whole
        // list can also be found by its id.
        getActorById: (id: number) => all.find((one) => one.id === id),
        getAllActor: () => new Map(all.map((one) => [one.id, one])),
      });
    },
  },
  BossTraceView: {
    'in the wilderness': among(GameFunNumber.WILDBOSS),
    'among the strange beasts': among(GameFunNumber.KERUNBOSS),
    'in the tower of stamina': among(GameFunNumber.SHENJTOWER),
    'in the land of the season': among(GameFunNumber.SHANHAILINGJIE),
    'in Valdor': among(GameFunNumber.VALDBOSS),
    'among the holy beasts': among(GameFunNumber.SHENGSHOUDIAN),
    'on the way of the lands': among(GameFunNumber.UPLEVBOSS),
    'before a boss on whom there is a bounty': () => {
      // Answers yes for any boss, so the one in view has a bounty whichever it is.
      assign(Logics.commonLogic, { isShowBountyTaskTag: () => true });
      return among(GameFunNumber.ARTIFACTBOSS)();
    },
  },
  BuffListDialog: {
    'one that comes in three periods, one that stays': () => [
      carry(Game.player.id, [7, 15, 600_000, 3, 1], [151, 4, 0, 0, 1]).map((cell) => assign(new RenderData(), { param2: lineOf(cell) })),
      'buff',
    ],
  },
  ArenaQueueDialog: { 'for three minutes': () => ({ ...(screenSamples.ArenaQueueDialog!() as object), matchingStartTime: 20_260_311_115_645 }) },
  ShortageTipView: { 'of thirty he has some': () => ({ price: { item: 980_000_710, num: 30 } }) },
  FightClockView: { 'the last seconds': () => ({ endTime: Common.timMgr.serverTime + 42_000 }) },
  ReBoinInwildPanel: {
    ...states.ReBoinInwildPanel,
    'somebody has killed him, and he has to wait': () => {
      // Both times count from one reading of the clock, so they lie exactly 30 seconds apart: 7
      // seconds of penalty, 37 until rebirth.
      const now = Common.timMgr.serverTime;
      assign(Logics.deathLogic, { killerName: 'Mộc Thanh Y', punishEndMs: now + 7000, rebornEndMs: now + 37_000 });
    },
    'he goes back by himself': () => void assign(Logics.deathLogic, { punishEndMs: 0, rebornEndMs: Common.timMgr.serverTime + 24_000 }),
    'where lives are counted': () => void assign(Logics.deathLogic, { lost: { hpjyDropItem: 4 } }),
    'before the boss of the world': () => void Object.assign(Logics.mapLogic, { isWorldBossMap: () => true }),
  },
  NewSkillTipsView: { 'a skill for the third key': () => ({ info: new MagicInfo(104, 1), slot: 2 }) },
  PowerUpdateView: {
    'he has become stronger': () => ({ before: 12_110, power: 12_480, changes: [75, -30, 210.4] }),
    'he has become weaker': () => ({ before: 12_480, power: 12_110 }),
  },
  MutipleKillView: { 'five at once': () => ({ count: 5 }) },
  HuntCountView: { 'three of ten': () => ({ text: 'Đã hạ 3/10' }) },
  DistributeManyView: {
    'more than have room': () => ({ functions: Object.values(GameFunNumber).slice(0, 40) }),
    'two': () => ({ functions: [GameFunNumber.PACKAGE_BASE, GameFunNumber.WILDBOSS] }),
  },
  TeamInviteView: {
    'somebody asks him': () => {
      // The map holds the very invitation that the view is given, under its sender's id.
      Object.assign(Logics.teamUpLogic, { memberInfo: new Map([[invitation.userId, invitation]]) });
      return { invitation };
    },
  },
  TeamHelpView: { 'two call': () => void assign(Logics.teamLogic, { helpInfo: [call(7, 'Mộc Thanh Y', 1), call(8, 'Diệp Cô Tinh', 3)], teamPower: 0 }) },
  TeamHelpDialog: {
    'he helps one of two': () => void assign(Logics.teamLogic, { helpInfo: [call(7, 'Mộc Thanh Y', 0), call(8, 'Diệp Cô Tinh', 3)], teamPower: 48 }),
    'somebody was robbed': () => {
      const robbed = escortCall.make({ idUser: 7, idKey: 21, name: 'Mộc Thanh Y', szrTargetName: 'Lạc Vân Hàn', fightPower: 12_480 });
      // The list of calls is emptied, so the robbed escort stands alone.
      Object.assign(Logics.teamLogic, { helpInfo: [], escorts: [robbed], teamPower: 0 });
    },
  },
  DungeonTeamDialog: {
    ...states.DungeonTeamDialog,
    'he leads, and all are ready': () => {
      const [empty] = teamUpInfo.fields.memberInfos.zero;
      const memberInfos = [Game.player.id, 7].map((id) => ({ ...empty, id, name: 'Mai', level: 1600, status: 1 }));
      Logics.teamUpLogic.teamUpInfo = teamUpInfo.make({ captainId: Game.player.id, teamType: 190_000_003, places: 3, memberInfos });
    },
    'he follows, and is ready': () => {
      const [empty] = teamUpInfo.fields.memberInfos.zero;
      // Three members for four places. The captain is number 7, and of the three just the player
      // is given status 1; the other two keep the blank record's.
      const memberInfos = [
        { ...empty, id: 7, name: 'Mộc Thanh Y', level: 1640 },
        { ...empty, id: Game.player.id, name: 'Mai', level: 1700, status: 1 },
        { ...empty, id: 8, name: 'Diệp Cô Tinh', level: 1580 },
      ];
      Logics.teamUpLogic.teamUpInfo = teamUpInfo.make({ captainId: 7, teamType: 190_000_003, places: 4, memberInfos });
    },
  },
  GiftCardDialog: { 'it waits for him': () => ({ ...sampleGift(), takesCode: false }) },
  EventInfoDialog: { 'he is third': () => asThird() },
  EventResultDialog: { 'he still stands there': () => ({ event: asThird(), text: 'Hạng 3', rewards: [] }) },
  EventTraceView: {
    'he is third': () => ({ eventMap: asThird() }),
    'he has few points': () => {
      const eventMap = sampleEvent();
      eventMap.setPoints(40);
      return { eventMap };
    },
    'of an event that only has an end': () => ({ eventMap: eventMap({ fun: GameFunNumber.WORLDBOSS, maps: 'isWorldBossMap', enter() {}, leave() {} }) }),
    'it is over for him, and he has taken all': () => {
      const eventMap = assign(sampleEvent(), { isFinished: true });
      eventMap.setPoints(9999, 99);
      return { eventMap };
    },
  },
} satisfies ScreenStates);
