/*
 * Lays out the title: its gear page, the raising of that gear, the chapters of tasks that belong
 * to it, and the notice that it has fallen. The two gear pages are shared parts set to the summit
 * scene with four slots. In the task view the chapter list at the left and the task list at the
 * right take their rows from TouXianTypeRender and TouXianContentRender, named by string, so sizes
 * and names must be changed on both sides.
 */
import { Dot, GearPage, PlacePanel, RaisePage } from '#layout/parts';

/**
 * The children are all laid out round x = 303. The middle picture has its centre there, the side
 * ones 129 to either side, and the name, stars, costs and skill text share that axis. The sign for
 * the highest level (y 484 to 532) covers the cost box (488 to 528), so it stands in place of the
 * costs and not beside them. One arrow skin serves both buttons, mirrored by scaleX for __up.
 */
export const TouXianView = (
  <GearPage scene="summit" slots="__item1..4" buttons={{ __btnRun: 'Trang Bị', __btn1: 'Tăng Sao' }}>
    <image var="__img1" skin="touxian/img_tx_style1.png" x={126} y={186} size={[96, 96]} />
    <image var="__img2" skin="touxian/img_tx_style1.png" x={228} y={150} size={[150, 150]} />
    <image var="__img3" skin="touxian/img_tx_style1.png" x={384} y={186} size={[96, 96]} />
    <button var="__up" look="arrow" x={156} y={306} size={[36, 36]} scaleX={-1} />
    <button var="__down" look="arrow" x={414} y={306} size={[36, 36]} />
    <image var="__imgName" skin="touxian/img_tx_bt1.png" x={203} y={304} size={[200, 44]} />
    <text var="__labLev" kind="heading" x={203} y={352} width={200} align="center" />
    <group var="__boxStar" x={8} y={380} size={[590, 30]}>
      <row gap={6} width={590} justify="center"><clip var="__clip0..9" skin="star" /></row>
    </group>
    <text var="__labSkill" x={58} y={420} width={490} align="center" wordWrap />
    <group var="__boxCost" x={8} y={488} size={[590, 40]}>
      <row gap={24} width={590} justify="center"><cost var="__needItem1..3" /></row>
    </group>
    <image var="__imgTipTop" skin="common/img_tip_top.png" words="Đã đạt cấp cao nhất" x={173} y={484} size={[260, 48]} mark />
  </GearPage>
);
export const TouXianEquipUpLevelView = <RaisePage scene="summit" slots="__item1..4" texts="__lev1..4" />;

/** Chapters left, the tasks of one beside them, and its prize. */
export const TouXianTaskView = (
  <view size={[996, 579]}>
    <image skin="panel" x={8} y={8} size={[250, 563]} />
    <list var="__list" x={22} y={24} size={[222, 450]} cell={[222, 58]} shows="touxianui.TouXianTypeRender" columns={1} gap={6} />
    <button var="__upbtn" look="arrow" dot="__upwarning" x={66} y={508} size={[44, 44]} scaleX={-1} />
    <button var="__downbtn" look="arrow" dot="__downwarning" x={156} y={508} size={[44, 44]} />
    <PlacePanel name="summit" x={266} y={8} size={[722, 563]} isDark />
    <image var="__imgChapter" skin="touxiantask/img_tx_task1.png" x={280} y={20} size={[694, 84]} />
    <list var="__taskList" x={274} y={114} size={[706, 336]} cell={[694, 78]} shows="touxianui.TouXianContentRender" columns={1} gap={6} scroll />
    <group x={878} y={36} size={[44, 86]}>
      <clip var="__spArrowDown" skin="arrow" clipY={3} index={1} size={[44, 44]} pivotX={22} pivotY={22} x={22} y={27} rotation={90} mark />
    </group>
    <text kind="heading" text="Thưởng chương" x={290} y={486} />
    <list var="__listAward" items x={448} y={462} size={[320, 72]} columns={4} gap={12} />
    <group x={684} y={479} size={[94, 44]}>
      <clip var="__imgArrowRight" skin="arrow" clipY={3} index={1} size={[44, 44]} x={35} mark />
    </group>
    <button var="__btnGain" label="Nhận thưởng" look="gold" dot="__gainBubble" pale size={[180, 54]} x={782} y={474} />
    <image var="__imgHasGain" skin="claimed" x={812} y={470} size={[110, 60]} mark />
  </view>
);
/**
 * Seven chapters fit the list: 7 × 58 + 6 × 6 = 442 of 450. It has no scroll, so the arrow buttons
 * below are there for the rest. The dot juts out of the cell by 2 and 4, within the gap of 6.
 */
export const TouXianTypeRender = (
  <cell size={[222, 58]}>
    <image skin="row" size={[222, 58]} />
    <image var="__imgSelect" skin="rowChosen" size={[222, 58]} mark />
    <text var="__name" kind="value" x={16} y={18} width={190} />
    <Dot name="__warn" right={-2} y={-4} />
  </cell>
);
/**
 * The button and the claimed sign have the same centre, (620, 39), so the sign takes the button's
 * place once the prize is taken. Three prizes fit the one row between the words and the button.
 */
export const TouXianContentRender = (
  <cell size={[694, 78]}>
    <image skin="row" size={[694, 78]} />
    <text var="__desc" x={18} y={16} size={[300, 48]} wordWrap valign="middle" />
    <list var="__items" items x={330} y={7} size={[210, 64]} columns={3} gap={8} />
    <button var="__btn" label="Nhận" look="gold" dot="__warn" size={[120, 44]} x={560} y={17} />
    <image var="__imgHas" skin="claimed" x={570} y={12} size={[100, 54]} mark />
  </cell>
);

/** The title has fallen, and comes back. */
export const TouXianFallStarView = (
  <view size={[300, 120]}>
    <image skin="panel" size={[300, 120]} />
    <text var="__title" kind="heading" x={20} y={18} width={236} align="center" />
    <text var="__labTime" kind="value" y={62} width={300} align="center" />
    <button var="__close" look="close" x={264} y={6} size={[30, 30]} />
  </view>
);
