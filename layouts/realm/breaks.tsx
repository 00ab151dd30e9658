/*
 * Lays out the two windows that tell of a breakthrough, a small and a great one. Both rest on
 * `ResultDialog` and give the same names to the button and the countdown.
 */
import { ResultDialog } from '#layout/parts';

/**
 * `n` ends the member names, so the two calls give `__type1` and `__type2`. Boxes at 64 and 366
 * leave 92 between them for the arrow.
 */
const stage = (n: 1 | 2, x: number) => (
  <group x={x} y={84} size={[210, 150]}>
    <image skin="thin" size={[210, 150]} />
    <image var={`__type${n}`} skin="realmbreak/img_sjcg_jd1.png" center="x" y={18} size={[180, 56]} />
    <image var={`__lev${n}`} skin="realmbreak/img_sjcg_qq.png" center="x" y={86} size={[140, 44]} />
  </group>
);

/** From one stage of a realm to the next. */
export const RealmSmallBreakDialog = (
  <ResultDialog mood="rise" size={[640, 360]} words="Đột Phá Thành Công" ok="__btnok" time="__labeltime" autoDestroyAtClosed>
    {stage(1, 64)}
    {stage(2, 366)}
    <text text="→" kind="title" fontSize={40} center="x" y={130} width={80} align="center" />
  </ResultDialog>
);

/** A new realm. */
export const RealmBigBreakDialog = (
  <ResultDialog mood="rise" size={[640, 440]} words="Độ Kiếp Thành Công" ok="__btnok" time="__labeltime" autoDestroyAtClosed>
    <image var="__type" skin="realmbreak/img_sjcg_jd1.png" center="x" y={84} size={[320, 100]} />
    <text var="__reached" x={30} y={204} width={580} align="center" wordWrap />
  </ResultDialog>
);
