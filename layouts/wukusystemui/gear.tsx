/*
 * Lays out the armoury page, the page that raises its step, and the dialog that raises a level.
 * The two pages take their six places from one slot pattern handed to GearPage and RaisePage, so
 * by hand they place just what belongs to the sword, the belt and the title. The names are plain
 * strings, and one such as __imgsowrdwarn has to be kept letter for letter by whatever looks it
 * up.
 */
import { Dot, GearPage, RaisePage } from '#layout/parts';

/** Its sword and its belt lie below the places; what its keeper is called stands between them. */
export const WuKuSystemView = (
  <GearPage scene="armoury" slots="__item1..6" buttons={{ __btn: 'Nâng Vũ Khố', __btnUp: 'Tăng Bậc' }}>
    <image var="__imgsword" skin="wukusystem/img_wk_dk_tb101.png" x={30} y={400} size={[96, 96]} />
    <image var="__imgbelt" skin="wukusystem/img_wk_dk_tb201.png" x={483} y={400} size={[96, 96]} />
    <text var="__labsword" kind="note" x={18} y={502} width={120} align="center" />
    <text var="__labbelt" kind="note" x={471} y={502} width={120} align="center" />
    <Dot name="__imgsowrdwarn" x={110} y={398} />
    <Dot name="__imgbeltwarn" x={563} y={398} />
    <image var="__imgtitle" skin="title/wuku_1.png" x={214} y={516} size={[180, 40]} />
  </GearPage>
);
/**
 * Shares the slot pattern of WuKuSystemView, so the third place is __item3 on both pages; here
 * __lev3 is the text that goes with it.
 */
export const WuKuSystemStepView = <RaisePage scene="armoury" slots="__item1..6" texts="__lev1..6" runLabel="Tăng Bậc" />;

/** The armory's level, or that of its sword or belt. */
export const WuKuSystemUpDialog = (
  <dialog size={[460, 474]}>
    <frame title="Nâng Cấp" />
    <image var="__imgbelt" skin="wukusystem/img_wk_dk_tb101.png" x={182} y={62} size={[96, 96]} />
    <image var="__imgtype1" skin="title/wuku_1.png" x={28} y={92} size={[180, 40]} />
    <image var="__imgarrow" skin="up" x={246} y={96} size={[32, 32]} rotation={90} />
    <image var="__imgtype2" skin="title/wuku_2.png" x={252} y={92} size={[180, 40]} />
    <text var="__labname" kind="heading" y={166} width={460} align="center" />
    <text var="__labdesc" x={40} y={200} size={[380, 80]} align="center" wordWrap />
    <cost var="__imgitem1" x={70} y={286} />
    <cost var="__imgitem2" x={270} y={286} />
    <image var="__imgTipTop" skin="common/img_tip_top.png" words="Đã đạt cấp cao nhất" x={100} y={300} size={[260, 48]} mark />
    <button var="__btn" label="Nâng Cấp" look="gold" dot="__btnwarn" pale size={[180, 50]} x={140} y={398} />
  </dialog>
);
