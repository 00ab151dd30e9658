/*
 * Fills the shared cells, windows, tips and pages with sample names, labels and sizes. Element
 * names travel as strings: one name, several parted by spaces, or a range such as __item1..4. Some
 * samples use others: windows and pages name their cells by strings like 'samples.Tab', so
 * renaming a cell here means changing those strings too. Where a page also gives a cell size, it
 * has to agree with the sample it shows.
 */
import {
  AskDialog, BossCard, BossPage, BuyDialog, DrawPanel, EntryCell, EquipPage, EventHubDialog, HubDialog, ListDialog, ListPanel, LookPage, Notice, PersonRow,
  RankRow, ResultDialog, RewardCell, SlotCell, TabCell, TextRow, Tip, TipPart, TracePanel, UpPanel,
} from '#layout/parts';

// Every shared piece once, with the roles that screens mostly fill: to look at, to copy from, and checked like all layouts.

// Cells
export const Tab = <TabCell look="edgeTab" button="__btn" dot="__tisp" label="Trang bị" />;
/**
 * Serves both the EventHub window and the layers of BossHall, whose layerCell repeats this 240 by
 * 56.
 */
export const TabWide = <TabCell size={[240, 56]} button="__btn" dot="__tisp" label="Đăng nhập" />;
/**
 * Gives a name where the other two tabs give a fixed label. Equip repeats its size as tabCell.
 */
export const TabUpright = <TabCell size={[68, 122]} button="__btn" name="__labName" />;
export const Reward = <RewardCell text="__labDesc" items="__listAward" get="__btn" dot="__imgwarning" done="__imgHasGain" />;
/**
 * Fills the rows of ListPage, whose cell is the same 900 by 104. It names four separate items
 * where Reward names one list.
 */
export const RewardWide = (
  <RewardCell size={[900, 104]} text="__labDesc" progress="__progress" items="__item1..4" get="__btn" dot="__imgwarning" done="__imgHasGain" />
);
/**
 * Shown by ListAcross in cells of 240 by 400. No size is passed here, so that cell has to suit the
 * size the upright form takes by itself.
 */
export const RewardUpright = <RewardCell upright text="__labDesc" line="__labLimit" items="__item1..4" get="__btn" done="__over" />;
export const Slot = <SlotCell lock="__lock" up="__imageup" stars="__fontStar" name="__name" />;
export const Entry = <EntryCell head="__imghead" name="__labName" stars="__clip1..5" dot="__imgWarn" />;
/**
 * The lucky list of Draw shows this row.
 */
export const Line = <TextRow line="__line" />;
export const Rank = <RankRow place="__rank" name="__labname" score="__labscore" items="__list" />;
export const Person = <PersonRow head="__imgHead" name="__txtName" level="__txtLevel" power="__power" button="__btn" online="__online" />;
export const Boss = <BossCard name="__labName" picture="__imgHead" conditions="__labCondition1" time="__time" />;

// Windows
export const Hub = <HubDialog title="Nhân Vật" shows="samples.Tab" />;
export const EventHub = <EventHubDialog title="Lễ Hội Trăng Rằm" shows="samples.TabWide" banner="__banner" />;
/**
 * The keys of buttons are element names and the values are their labels, so a label can be
 * reworded without touching the name.
 */
export const List = <ListDialog title="Ba Lô" items columns={8} buttons={{ __btnSort: 'Sắp xếp', __btnTake: 'Luyện hóa' }} count="__packCount" />;
/**
 * One string carries two text names, parted by a space.
 */
export const Ask = <AskDialog text="__str1 __str2" cancel="__cancelBtn" again="__checkTips" />;
/**
 * The same window asking about an item: it adds the item, a time and a money line, and leaves out
 * the check for asking again.
 */
export const AskForItem = <AskDialog text="__desc" item="__item" cancel="__cancelBtn" time="__time" money="__yb1" />;
export const Buy = (
  <BuyDialog
    name="__txtName"
    price="__txtPrice"
    total="__txtCost"
    have="__txtHas"
    amount
    cancel="__cancelBtn"
  />
);
export const Result = <ResultDialog items="__list" ok="__btnok" time="__labTime" text="__text" />;
/**
 * Values and gains list attack, defence and life in the same order; a name added to one string
 * needs its partner at the same place in the other.
 */
export const Raised = <ResultDialog values="__labAtk __labDef __labLife" gains="__labAtkUp __labDefUp __labLifeUp" item="__item" name="__name" ok="__btnok" />;

// Tips and panels on the main screen
export const ItemTip = <Tip name="__txtName" power="__fightpower" item="__icon" text="__desc" items="__list" itemsTitle="Phần thưởng" />;
export const PlainTip = <Tip size={[300, 120]} name="__txtName" text="__desc" />;
export const PartOfTip = <TipPart size={[350, 120]} title="__divTitle" lines="__div1 __div2" line="__imgLine" />;
export const Reminder = <Notice title="__lblName" item="__item1" text="__txt" time="__labTime" />;
export const Trace = <TracePanel title="Đấu Trường" lines="__armnum __add __tips" count="__txtHas" add="__btnAdd" exit="__btnExit" fold="__fold" />;

// Pages
export const ListPage = (
  <ListPanel title="Tích Lũy Tiêu" time="__labTime" help="__btnTips" cell={[900, 104]} shows="samples.RewardWide" columns={1} extra="__btnGo __labCard" />
);
/**
 * Has no title, and runs sideways with a button for each direction instead of downwards.
 */
export const ListAcross = (
  <ListPanel time="__labTime" desc="__labDesc" cell={[240, 400]} shows="samples.RewardUpright" columns={3} across prev="__btnLeft" next="__btnRight" />
);
export const Equip = (
  <EquipPage
    slots="__item1..12"
    power="__fontFight"
    tabs="__tabList"
    tabShows="samples.TabUpright"
    tabCell={[68, 122]}
    attrs="__labAtk __labDef __labLife __labPower"
    buttons={{ __btnpack: 'Kho', __btnUp: 'Tăng sao' }}
  />
);
/**
 * The same page with eight slots in an oval, where Equip has twelve. It trades the tabs and
 * attributes for skills and two special slots.
 */
export const EquipOval = (
  <EquipPage
    ring="oval"
    slots="__item1..8"
    power="__fontFight"
    skills="__skill1..3"
    special="__equipSpe1..2"
    buttons={{ __btnpack: 'Kho', __btnTips: 'Hướng dẫn', __btnUp: 'Tăng sao' }}
  />
);
/**
 * Values, gains and arrows each stand for three lines, so a fourth attribute means extending all
 * three: two strings by a name and the range to __imgUp1..4.
 */
export const Up = (
  <UpPanel
    slots="__item1..8"
    select="__selectBox"
    chosen="__item"
    result="__itemNext"
    costs="__itemNeed1..3"
    values="__labAtk __labDef __labLife"
    gains="__labAtkUp __labDefUp __labLifeUp"
    arrows="__imgUp1..3"
    stars="__star1..5"
    back="__btnExit"
    dot="__imgWarn2"
    top="__imgTipTop"
    none="__imgNone"
  />
);
export const Look = <LookPage scene="peachGarden" />;
/**
 * Layers and bosses each name their own cell; the drops are given as a list name alone.
 */
export const BossHall = (
  <BossPage
    layers="__list"
    layerShows="samples.TabWide"
    layerCell={[240, 56]}
    bosses="__listBoss"
    bossShows="samples.Boss"
    drops="__listDrop"
    left="__labLeft"
    name="__txtName"
    refresh="__labTime"
  />
);
export const Draw = (
  <DrawPanel
    ten="__btnten"
    costs="__needitem1..2"
    skip="__iscont"
    prizes="__item1..12"
    lucky="__list"
    luckyShows="samples.Line"
    mine="__listMine"
    bag="__bagbtn"
    odds="__probability"
    time="__lablefttime"
  />
);
