import { DrawPack, DrawPanel } from '#layout/parts';

/** A lucky draw of any kind: the prizes on show, over which a light runs, and who was lucky. */
export const HuntView = (
  <DrawPanel content ten="__btnten" costs="__needitem1..2" skip="__iscont" prizes="__item1..14" lucky="__list" bag="__bagbtn" bagDot="__dotBag" odds="__probability">
    <image var="__light" skin="chosenSlot" x={32} y={124} size={[84, 84]} mark />
    <text var="__txtLeft" x={30} y={336} width={660} align="center" />
    <text var="__txtPoints" kind="dim" x={24} y={26} width={200} />
    <button var="__btnPoints" label="Đổi điểm" x={230} y={18} size={[120, 36]} />
  </DrawPanel>
);

export const HuntPackDialog = (
  <DrawPack title="__imgTitle">
    <list var="__list" items columns={8} gap={16} x={68} y={58} size={[648, 344]} scroll />
  </DrawPack>
);
