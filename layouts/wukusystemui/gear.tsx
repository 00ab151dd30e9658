import { GearPage, RaisePage } from '#layout/parts';

export const WuKuSystemView = <GearPage slots="__item1..6" buttons={{ __btnSword: 'Kiếm', __btnBelt: 'Đai', __btn: 'Nâng Vũ Khố', __btnUp: 'Thăng Bậc' }} />;
export const WuKuSystemStepView = <RaisePage slots="__item1..6" texts="__lev1..6" runLabel="Thăng Bậc" />;

/** The armory's level, or that of its sword or belt. */
export const WuKuSystemUpDialog = (
  <dialog size={[460, 400]}>
    <frame title="Nâng Cấp" />
    <text var="__labname" kind="heading" y={70} width={460} align="center" />
    <text var="__labdesc" x={40} y={112} size={[380, 80]} align="center" wordWrap />
    <cost var="__imgitem1" x={70} y={206} />
    <cost var="__imgitem2" x={270} y={206} />
    <image var="__imgTipTop" skin="common/img_tip_top.png" words="Đã đạt cấp cao nhất" x={100} y={220} size={[260, 48]} mark />
    <button var="__btn" label="Nâng Cấp" look="gold" dot="__btnwarn" size={[180, 50]} x={140} y={322} />
  </dialog>
);
