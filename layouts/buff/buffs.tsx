/** All statuses one below the other, where no pointer rests on icons. Its screen sizes it by their number. */
export const BuffListDialog = (
  <dialog size={[390, 350]} autoDestroyAtClosed>
    <image var="__imgbg" skin="tipPlain" size={[390, 350]} />
    <list var="__list" x={0} y={0} size={[390, 350]} columns={1} gap={0} scroll="hidden" shows="buff.BuffListRender" cell={[390, 70]} />
  </dialog>
);

export const BuffListRender = (
  <cell size={[390, 70]}>
    <image var="__imgHead" x={14} y={16} size={[38, 38]} />
    <text var="__txtName" kind="heading" fontSize={16} x={64} y={8} size={[130, 24]} />
    <text var="__txtTime" kind="note" x={198} y={10} size={[180, 22]} align="right" color="#6bff1b" overflow="shrink" />
    <text var="__txtDesc" kind="dim" fontSize={15} x={64} y={32} size={[314, 36]} wordWrap />
  </cell>
);

/** Beside a monster's status: what helps against it. */
export const BuffRechargeTipView = (
  <view size={[330, 52]}>
    <image var="__imgTip" skin="buffrechargetipview/img_qpts_sszl.png" size={[270, 52]} />
    <text var="__lblLev" kind="value" x={256} y={15} size={[74, 22]} mouseEnabled={false} />
  </view>
);

/** The privileges of the thunder level, and whether a card raises what falls. */
export const SarnetTequanTips = (
  <tips size={[340, 262]}>
    <image skin="tipPlain" size={[340, 262]} />
    <text var="__tianjie" kind="heading" x={18} y={14} size={[304, 26]} />
    <image skin="line" x={18} y={46} size={[304, 3]} />
    <column x={18} y={58} gap={2}><text var="__pri1..4" width={304} height={26} /></column>
    <image skin="line" x={18} y={178} size={[304, 3]} />
    <text var="__diaolv" x={18} y={192} size={[304, 24]} />
    <text var="__card" kind="note" x={18} y={222} size={[304, 24]} />
  </tips>
);

export const SpecialElixirBuffTips = (
  <tips size={[300, 150]}>
    <image skin="tipPlain" size={[300, 150]} />
    <text var="__labName" kind="heading" x={18} y={12} size={[264, 26]} />
    <text var="__labDesc" x={18} y={42} size={[264, 96]} leading={3} />
  </tips>
);

/** Its screen sizes it by the rows that it needs. */
export const YbRedPacketBuffTips = (
  <tips size={[320, 210]}>
    <image var="__bg" skin="tipPlain" size={[320, 210]} />
    <text var="__labDesc" x={18} y={22} size={[284, 26]} />
    <image var="__imgLin11 __imgLin12" skin="line" x={18} y={66} size={[284, 3]} />
    <text var="__labName1" kind="heading" fontSize={16} x={18} y={76} size={[284, 24]} />
    <text var="__labDesc1" x={18} y={102} size={[284, 26]} />
    <image var="__imgLin21 __imgLin22" skin="line" x={18} y={136} size={[284, 3]} />
    <text var="__labName2" kind="heading" fontSize={16} x={18} y={146} size={[284, 24]} />
    <text var="__labDesc2" x={18} y={172} size={[284, 26]} />
  </tips>
);
