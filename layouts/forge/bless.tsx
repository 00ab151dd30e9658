import { EDGED, SceneIn, SlotColumns } from '#layout/parts';

/** A place of the body is strengthened, and blessed below. */
export const ForgeBlessView = (
  <view size={[996, 579]}>
    <SlotColumns slots="__item1..12" texts="__place1..12" />
    <image skin="panel" x={248} y={8} size={[740, 372]} />
    <SceneIn name="altar" feet={[618, 301]} room={[251, 11, 734, 366]} />
    <button var="__btnTips1" label="Bộ Chúc Phúc" look="quiet" size={[150, 40]} x={822} y={24} />
    <item var="__readyEquip1" x={574} y={30} size={[88, 88]} />
    <text var="__txtName" kind="name" x={448} y={124} width={340} align="center" {...EDGED} />

    <image var="__img1" skin="thin" x={290} y={162} size={[240, 84]} />
    <text var="__fontCur" kind="heading" x={290} y={176} width={240} align="center" {...EDGED} />
    <text var="__txtCur" kind="value" x={290} y={208} width={240} align="center" {...EDGED} />
    <clip var="__imgNext" skin="arrow" x={596} y={182} />
    <image var="__img2" skin="thin" x={706} y={162} size={[240, 84]} />
    <text var="__fontNext" kind="heading" x={706} y={176} width={240} align="center" {...EDGED} />
    <text var="__txtNext" kind="value" x={706} y={208} width={240} align="center" {...EDGED} />
    <text var="__txtAdd" kind="good" x={540} y={230} width={156} align="center" {...EDGED} />
    <image var="__imgUp" skin="up" x={588} y={232} size={[14, 16]} />
    <image skin="plateCenter" x={448} y={258} size={[340, 40]} />
    <cost var="__imgRender" x={490} y={266} />
    <cost var="__imgRender1" x={640} y={266} />
    <button var="__btnStartOnce" label="Cường hóa" dot="__warning" size={[190, 54]} x={396} y={306} />
    <button var="__btnAuto" label="Cường hóa nhanh" look="gold" dot="__warning1" size={[220, 54]} x={634} y={306} />
    <image var="__imgMax" skin="common/img_tip_top.png" words="Đã đạt cấp cao nhất" x={488} y={290} size={[260, 48]} mark />

    <image skin="panel" x={248} y={388} size={[740, 183]} />
    <text var="__txtGrade" kind="heading" x={272} y={402} width={220} />
    <text var="__txtGain" kind="dim" x={500} y={402} width={468} align="right" />
    <image skin="line" x={268} y={430} size={[700, 3]} />
    {Array.from({ length: 5 }, (_, i) => <item var={`__icon${i + 1}`} x={290 + 104 * i} y={448} />)}
    {Array.from({ length: 5 }, (_, i) => <text var={`__lev${i + 1}`} kind="note" x={272 + 104 * i} y={516} width={100} align="center" />)}
    <button var="__btnBless" label="Chúc phúc" look="gold" dot="__warning2" pale size={[160, 54]} x={808} y={464} />
  </view>
);

/** Blesses a place, level after level. */
export const ForgeBlessDialog = (
  <dialog size={[460, 380]}>
    <frame title="Chúc Phúc" />
    <image var="__imgType" x={130} y={54} size={[200, 48]} />
    <item var="__readyEquip1" center="x" y={110} />
    <text var="__fontFight" kind="heading" y={184} width={460} align="center" />
    <text var="__txtNext" kind="value" y={214} width={460} align="center" />
    <text var="__txtAdd" kind="good" y={242} width={460} align="center" />
    <image var="__imgUp" skin="up" x={188} y={244} size={[14, 16]} />
    <cost var="__imgRender" x={184} y={274} />
    <button var="__btnStartOnce" label="Chúc phúc" look="gold" size={[180, 50]} center="x" bottom={22} />
  </dialog>
);

/** What one level of blessing takes and gives. */
export const ForgeBlessNeedDialog = (
  <dialog size={[460, 340]}>
    <frame title="Chúc Phúc" />
    <image var="__imgCurr" x={90} y={62} size={[88, 88]} />
    <clip skin="arrow" x={208} y={84} />
    <image var="__imgNext" x={282} y={62} size={[88, 88]} />
    <text var="__desc1" x={30} y={166} width={400} align="center" wordWrap />
    <text var="__desc3" x={30} y={214} width={400} align="center" />
    <cost var="__imgRender" x={184} y={242} />
    <button var="__btnStartOnce" label="Chúc phúc" look="gold" size={[180, 50]} center="x" bottom={20} />
  </dialog>
);
