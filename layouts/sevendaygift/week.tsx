/*
 * Lays out the pages of a seven-day event: a target for each day, six tasks for each day, and two
 * big prizes for several days together. The target and task pages share one strip of day tabs
 * across the top and put their own content below it. The tabs come from one function that adds
 * extra marks for the target page. The third page has no strip and draws its two halves from one
 * loop. Cells are found by strings made of the folder and the export name.
 */
import type { Markup } from '../../tools/layouts/elements';
import { Caption, Items, PlacePanel, RewardCell, SceneIn, Stamp } from '#layout/parts';

/**
 * Both the target and the task page embed this one constant, so a change here moves the strip on
 * both. Seven tabs and six gaps, 7 * 134 + 6 * 4, fill its 962 exactly; a wider tab or gap would
 * push the last day out.
 */
const days = <list var="__days" x={18} y={12} size={[962, 84]} cell={[134, 84]} shows="sevendaygift.SevenDayGiftTargetTabRender" gap={4} />;

/**
 * The marks come last, so they are drawn over the rest of the tab; null adds nothing. The item and
 * the texts have mouseEnabled off so that a click on them still reaches __btn. The image named
 * selectBox is apart from __selectBox, which only the target tab adds, to frame today.
 */
const dayTab = (marks: Markup) => (
  <cell size={[134, 84]}>
    <image name="selectBox" size={[134, 84]} mark />
    <button var="__btn" look="sideTab" keeps size={[134, 84]}>
      <item var="__imgItem" x={8} y={18} size={[48, 48]} mouseEnabled={false} />
      <image var="__bubble" skin="dot" x={114} y={-4} mark />
    </button>
    <text var="__labName" kind="heading" text="Ngày 1" fontSize={15} x={56} y={20} width={62} align="center" mouseEnabled={false} />
    <image var="__imgLock" skin="lock" size={[22, 22]} x={76} y={46} mark />
    {marks}
  </cell>
);

/** A day, and what its target brings; today is framed. */
export const SevenDayGiftTargetTabRender = dayTab([
  <text var="__imgTip" kind="note" text="Đang mở" fontSize={14} x={56} y={45} width={62} align="center" overflow="shrink" mouseEnabled={false} mark />,
  <image var="__selectBox" skin="chosenSlot" size={[134, 84]} mouseEnabled={false} mark />,
]);

/** A day, and the big prize for its tasks. */
export const SevenDayGiftTaskTabRender = dayTab(null);

/** Leads to where one gets on with it. */
export const SevenDayGiftTargetHintRender = <cell size={[160, 44]}><button var="__btn" label="Săn BOSS" labelSize={16} size={[160, 44]} /></cell>;

/** The target of a day: what it brings, how far one is, and ways to it. */
export const SevenDayGiftTargetView = (
  <view size={[996, 579]}>
    {days}
    <image skin="panel" x={18} y={106} size={[400, 460]} />
    <SceneIn name="market" feet={[218, 372]} room={[21, 109, 394, 454]} />
    <item var="__prize" x={163} y={196} size={[110, 110]} />
    <text var="__labPrize" kind="name" fontSize={20} x={38} y={328} width={360} align="center" />
    <Caption text="Phần thưởng" x={38} y={404} width={360} />
    <Items name="__listAward" columns={5} x={42} y={458} />
    <image skin="panel" x={428} y={106} size={[552, 460]} />
    <Caption name="__title" text="Mục tiêu Ngày 2" x={448} y={124} width={512} />
    <text var="__desc" fontSize={20} x={476} y={176} size={[460, 52]} valign="middle" wordWrap />
    <image skin="bar" x={468} y={236} size={[472, 26]} />
    <bar var="__progress" fill="jade" x={478} y={241} size={[452, 16]} />
    <text var="__labProgress" text="8 / 10" fontSize={14} x={478} y={238} width={452} align="center" stroke={2} strokeColor="#0b0e14" />
    <text var="__labRecharge" text="Trợ Lực 8/20 Xu" x={476} y={274} width={200} />
    <text var="__time" kind="time" x={680} y={274} width={262} align="right" />
    <Caption text="Cách hoàn thành" x={448} y={318} width={512} />
    <list var="__ways" x={452} y={366} size={[504, 96]} cell={[160, 44]} shows="sevendaygift.SevenDayGiftTargetHintRender" columns={3} gap={12} />
    <text kind="note" text="Mục tiêu ngày nào chỉ nhận trong ngày ấy." x={448} y={464} width={512} align="center" />
    <button var="__btn" look="gold" label="Nhận" dot="__bubble" x={604} y={490} size={[200, 56]} />
    <Stamp name="__over" x={644} y={488} />
  </view>
);

/** The six tasks of a day below its big prize. */
export const SevenDayGiftTaskView = (
  <view size={[996, 579]}>
    {days}
    <PlacePanel name="fireworks" x={18} y={106} size={[962, 96]} isDark />
    <text var="__labPrize" kind="heading" x={42} y={120} width={300} />
    <text var="__labTasks" kind="note" x={42} y={148} size={[330, 44]} wordWrap />
    <Items name="__listAward" columns={5} x={400} y={122} />
    <button var="__btn" look="gold" label="Nhận" dot="__bubble" x={804} y={128} size={[152, 52]} />
    <Stamp name="__over" x={820} y={126} />
    <list var="__list" x={18} y={212} size={[962, 358]} cell={[476, 112]} shows="sevendaygift.SevenDayGiftTaskRender" columns={2} gap={10} />
  </view>
);

/**
 * The entries of members are keyed by the names given above them and set the place of each part in
 * this small cell, so a renamed part needs its key renamed too. The text starts at 96 to clear the
 * single item on the left and ends at 356, which leaves 120 for the button. Six cells make three
 * rows of two: 3 * 112 + 2 * 10 is 356, within the 358 of the list.
 */
export const SevenDayGiftTaskRender = (
  <RewardCell
    size={[476, 112]}
    bg="__bg"
    text="__labDesc"
    items="__listAward"
    columns={1}
    get="__btn"
    dot="__imgwarning"
    done="__over"
    members={{
      __listAward: { y: 24 },
      __labDesc: { x: 96, y: 8, width: 260, height: 96, wordWrap: true, valign: 'middle', overflow: 'shrink' },
      __btn: { y: 37 },
      __over: { y: 27 },
    }}
  />
);

/** The two big prizes for having reached the targets of several days. */
export const SevenDayGiftEquipView = (
  <view size={[996, 579]}>
    {[0, 1].map((i) => {
      // The index sets both the place and the number in the names. For 0 the half starts at 18 and
      // its button is __btn1; for 1 it starts at 504 and the button is __btn2. A panel is 476
      // wide, so a step of 486 leaves 10 between the halves.
      const [x, n] = [18 + 486 * i, i + 1];
      // The panel comes first because the other parts are drawn on top of it. Index 0 counts as
      // false, so the left half gets swordPeak and days 1 to 3, and the right half phoenixNest and
      // days 4 to 7.
      return [
        <PlacePanel name={i ? 'phoenixNest' : 'swordPeak'} x={x} y={12} size={[476, 554]} feet={[0.5, 0.62]} />,
        <Caption text={i ? 'Mục tiêu Ngày 4 - 7' : 'Mục tiêu Ngày 1 - 3'} x={x + 20} y={26} width={436} />,
        <text var={`__labName${n}`} kind="name" fontSize={20} x={x + 20} y={70} width={436} align="center" />,
        <Items name={`__listAward${n}`} columns={5} x={x + 62} y={400} />,
        <text var={`__labMissing${n}`} x={x + 20} y={472} width={436} align="center" />,
        <button var={`__btn${n}`} look="gold" label="Nhận" dot={`__bubble${n}`} x={x + 138} y={504} size={[200, 52]} />,
        <Stamp name={`__over${n}`} x={x + 178} y={500} />,
      ];
    })}
  </view>
);
