/*
 * Lets the player pick a suit at the left, see it on the scene and follow its looks and skill at
 * the right. The tabs scroll, while the looks do not: four cells of 84 with three gaps of 8 take
 * 360 of the 364, so a fifth would not fit. In a look's cell the six stars and the text for a look
 * not yet owned share one place, and showing both would make them overlap.
 */
import { Dot, EDGED, OVER_SCENE, SceneIn } from '../parts';

/** Suits of four looks, the chosen one on the role, and the skill that it brings. */
export const SuitView = (
  <view size={[996, 579]}>
    <SceneIn name="moonPalace" feet={[462, 366]} room={[2, 0, 992, 577]} />
    <image var="__sheet" skin="panel" x={8} y={8} size={[258, 563]} alpha={OVER_SCENE} />
    <list var="__tablist" x={20} y={22} size={[238, 535]} cell={[222, 72]} shows="hxui.SuitTabRender" columns={1} gap={8} scroll />
    <image skin="panel" x={668} y={8} size={[320, 563]} alpha={OVER_SCENE} />
    <list var="__list" x={680} y={20} size={[296, 364]} cell={[296, 84]} shows="hxui.SuitTaskRender" columns={1} gap={8} />
    <skill var="__skill" x={692} y={404} size={[72, 72]} />
    <text var="__skilltxt" kind="name" x={780} y={408} width={196} />
    <button var="__upstarbtn" label="Xem trước" x={780} y={438} size={[120, 38]} />
    <row gap={12} x={668} width={320} justify="center" bottom={26}>
      <button var="__ural" label="Mặc cả bộ" size={[140, 50]} />
      <button var="__getskill" look="gold" label="Kích Hoạt" dot="__btnwarn" pale size={[140, 50]} />
    </row>
  </view>
);

/**
 * Six tabs with their gaps take 472 of the list's 535, and a seventh would need 552, hence the
 * scrolling. The name selectBox is the one by which a LayaAir list finds the mark of its chosen
 * cell, so it must stay as it is.
 */
export const SuitTabRender = (
  <cell size={[222, 72]}>
    <image var="__bg" skin="row" size={[222, 72]} />
    <image var="__imgSelect" name="selectBox" skin="rowChosen" size={[222, 72]} mark />
    <text var="__suitname" kind="value" x={18} y={12} width={190} overflow="shrink" />
    <text var="__bartext" kind="note" x={18} y={42} width={100} {...EDGED} />
    <Dot name="__btnwarn" right={-2} y={-4} />
  </cell>
);

/** A look of the suit, its stars, and the way to it. */
export const SuitTaskRender = (
  <cell size={[296, 84]}>
    <image skin="row" size={[296, 84]} />
    <item var="__item" x={10} center="y" />
    <text var="__txt" kind="value" x={86} y={14} width={146} overflow="shrink" />
    <row gap={0} x={84} y={46}><clip var="__star1..6" scaleX={0.72} scaleY={0.72} size={[20, 20]} /></row>
    <text var="__isget" kind="note" text="Chưa có" x={86} y={48} width={100} mark />
    <button var="__go" label="Đi" right={6} center="y" size={[56, 36]} />
  </cell>
);

/** What a suit's skill looks like. */
export const HXSkillPreDialog = (
  <dialog size={[720, 520]} autoDestroyAtClosed>
    <frame title="Kỹ Năng Bộ" />
    <image skin="drum" center="x" y={80} size={[380, 380]} alpha={0.12} />
    <text var="__name" kind="name" x={20} y={56} width={680} align="center" />
    <text var="__desc" kind="note" x={60} bottom={26} width={600} align="center" />
  </dialog>
);
