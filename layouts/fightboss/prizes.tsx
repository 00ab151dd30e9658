/*
 * Lays out a page with three lists that narrow down from left to right and top to bottom, the rows
 * for them, and a dialog with nothing but a frame for such a page. The boss strip is 664 wide,
 * exactly four cells of 160 with three gaps of 8. Below it 226 of height hold three lines of 72
 * with two gaps of 4. __btnLeft is mirrored about its left edge, having no pivot, so x 268 makes
 * it cover 228 to 268, clear of the strip that begins at 276.
 */
import { Dot, EDGED, Items, OVER_SCENE, Scene, Stamp } from '../parts';

/** Bosses, and what their fall brings: groups at the left, the bosses of one set side by side, and below them the prizes. */
export const KillPrizesView = (
  <view size={[996, 579]}>
    <Scene name="warCamp" size={[996, 579]} />
    <image var="__groupSheet" skin="panel" x={8} y={12} size={[210, 555]} alpha={OVER_SCENE} />
    <list var="__listGroup" cell={[190, 68]} shows="fightboss.PrizeGroupRender" columns={1} gap={6} x={18} y={24} size={[190, 531]} scroll="hidden" />
    <list var="__listBoss" cell={[160, 300]} shows="fightboss.PrizeBossRender" rows={1} gap={8} x={276} y={14} size={[664, 300]} />
    <button var="__btnLeft" look="arrow" dot="__tispLeft" x={268} y={140} size={[40, 40]} scaleX={-1} />
    <button var="__btnRight" look="arrow" dot="__tispRight" x={944} y={140} size={[40, 40]} />
    <list var="__listLine" cell={[760, 72]} shows="fightboss.PrizeLineRender" columns={1} gap={4} x={228} y={318} size={[760, 226]} />
    <text var="__labTime" kind="note" x={660} y={552} width={320} align="right" overflow="shrink" {...EDGED} />
  </view>
);

/**
 * The dot reaches 2 past the right edge and 4 above the top, so it sits on the corner and leaves
 * the name free.
 */
export const PrizeGroupRender = (
  <cell size={[190, 68]}>
    <image skin="row" size={[190, 68]} />
    <image var="__imgSelect" name="selectBox" skin="rowChosen" size={[190, 68]} mark />
    <text var="__labName" kind="value" x={16} y={12} width={160} overflow="shrink" />
    <text var="__labNote" kind="note" x={16} y={38} width={160} />
    <Dot name="__tisp" right={-2} y={-4} />
  </cell>
);

/** His figure stands in the middle. The screen makes it as large as there is room, the fewer stand beside each other. */
export const PrizeBossRender = (
  <cell size={[160, 300]}>
    <image var="__sheet" skin="panel" size={[160, 300]} alpha={0.62} />
    <image var="__imgSelect" name="selectBox" skin="chosenSlot" size={[160, 300]} mark />
    <text var="__labName" kind="value" x={8} y={12} width={144} align="center" overflow="shrink" />
    <text var="__labPlace" kind="note" x={8} y={37} width={144} align="center" overflow="shrink" />
    <group var="__foot" y={232} size={[160, 64]}>
      <text var="__labKiller" kind="note" x={8} width={144} align="center" overflow="shrink" />
      <image var="__imgDone" skin="done" x={30} y={22} size={[100, 37]} mark />
      <button var="__btnGo" label="Khiêu Chiến" labelSize={16} x={15} y={22} size={[130, 36]} mark />
    </group>
    <Dot name="__tisp" x={138} y={-4} />
  </cell>
);

/**
 * The description has 46 of height: at font size 16 with a leading of 3, two lines fit and a third
 * would not. The prizes have the space from 290 to 614, where the button begins. __imgHasGain lies
 * over the same right end as __btn, so the stamp replaces the button.
 */
export const PrizeLineRender = (
  <cell size={[760, 72]}>
    <image skin="row" size={[760, 72]} />
    <text var="__labDesc" x={18} y={14} size={[260, 46]} valign="middle" wordWrap leading={3} fontSize={16} />
    <Items name="__list" columns={4} x={290} y={4} />
    <button var="__btn" look="gold" label="Nhận" dot="__imgwarning" pale right={16} y={14} size={[130, 44]} />
    <Stamp name="__imgHasGain" right={20} y={7} />
  </cell>
);

/** Holds such a page alone. */
export const BossRewardDialog = (
  <dialog size={[1010, 640]} autoDestroyAtClosed>
    <frame title="Thưởng Diệt BOSS" />
  </dialog>
);
