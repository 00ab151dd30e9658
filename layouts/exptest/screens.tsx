import { AskDialog, Items, ResultDialog, Scene, Tip } from '../parts';

/** Five floors at a time: four on the way, and the one with the great boss; below them sweeps and the bead. */
export const ExpTestView = (
  <view size={[996, 579]}>
    <Scene name="trialTower" size={[996, 579]} />
    <list var="__list" x={52} y={16} size={[476, 412]} cell={[232, 200]} shows="exptest.ExpTestRender" columns={2} gap={12} />
    <button var="__btnL" look="arrow" x={6} y={200} size={[40, 40]} scaleX={-1} pivotX={40} />
    <button var="__btnR" look="arrow" right={6} y={200} size={[40, 40]} />
    <group var="__boss" x={548} y={16} size={[394, 412]} mouseThrough>
      <image skin="caption" x={20} y={6} size={[354, 34]} />
      <text var="__labName" kind="heading" x={30} y={11} width={334} align="center" />
      <text var="__labRealm" x={10} y={44} width={374} align="center" stroke={1} />
      <text var="__labPower" x={10} y={68} width={374} align="center" stroke={1} />
      <image var="__imgDone" skin="done" center="x" y={200} size={[190, 70]} mark />
      <Items name="__listAward" columns={2} x={20} y={338} />
      <button var="__btnFight" look="gold" label="Khiêu chiến" dot="__tispFight" right={16} y={346} size={[180, 52]} mark />
      <text var="__labLater" kind="note" text="Chưa tới lượt" right={16} y={362} width={180} align="center" mark />
    </group>
    <image skin="panel" x={8} y={440} size={[980, 130]} />
    <group var="__spBead" x={24} y={452} size={[420, 106]}>
      <image skin="slot" x={4} y={16} size={[76, 76]} />
      <image var="__imgBead" skin="exptest/bead1.png" x={12} y={24} size={[60, 60]} />
      <button var="__arrow" look="arrow" x={82} y={38} size={[26, 26]} pivotX={13} pivotY={13} rotation={-90} mark />
      <text var="__labBead" x={104} y={26} width={312} wordWrap />
      <text var="__labBeadLevel" kind="note" x={104} y={56} width={312} />
    </group>
    <text var="__labLeft" kind="value" x={470} y={456} width={440} align="center" />
    <button var="__btnTips" label="?" look="quiet" size={[34, 34]} right={24} y={450} />
    <button var="__btnSweep" label="Càn quét" dot="__tispSweep" x={520} y={494} size={[180, 56]} />
    <image var="__imgSweep" skin="up" x={532} y={508} size={[24, 27]} mark />
    <button var="__btnDouble" look="gold" label="Nhận đôi (600 KNB)" dot="__tispDouble" x={720} y={494} size={[240, 56]} />
  </view>
);

/** A floor on the way. */
export const ExpTestRender = (
  <cell size={[232, 200]}>
    <image var="__bg" skin="panel" size={[232, 200]} alpha={0.9} />
    <image skin="caption" x={8} y={4} size={[216, 32]} />
    <text var="__labName" kind="heading" x={12} y={8} width={208} align="center" />
    <Items name="__listAward" columns={1} x={16} y={36} />
    <image var="__imgHead" skin="gui/monsterhead/1.png" right={20} y={38} size={[58, 58]} />
    <text var="__labRealm" fontSize={14} x={8} y={100} width={216} align="center" />
    <text var="__labPower" fontSize={14} x={8} y={121} width={216} align="center" />
    <button var="__btn" look="gold" label="Khiêu chiến" dot="__tisp" center="x" bottom={5} size={[170, 52]} mark />
    <text var="__labLater" kind="note" text="Chưa tới lượt" x={8} bottom={12} width={216} align="center" mark />
    <image var="__imgDone" skin="done" center="x" bottom={2} size={[110, 41]} mark />
  </cell>
);

/** What a sweep brings now, and what it would bring after one floor more. */
export const ExpSweepHintDialog = (
  <AskDialog
    title="Càn Quét"
    size={[520, 300]}
    text="__desc"
    ok="__btnOk"
    okLabel="Càn quét"
    cancel="__btnCancel"
    autoDestroyAtClosed
    members={{ __desc: { y: 56, height: 30 } }}
  >
    <group var="__now" x={50} y={92} size={[200, 120]}>
      <text text="Nhận được" kind="dim" width={200} align="center" />
      <item var="__item1" x={68} y={26} />
      <text var="__num1" kind="value" y={96} width={200} align="center" />
    </group>
    <group var="__then" x={270} y={92} size={[200, 120]}>
      <button look="arrow" x={-30} y={42} size={[30, 30]} mouseEnabled={false} />
      <text var="__labThen" kind="dim" width={200} align="center" />
      <item var="__item2" x={68} y={26} />
      <text var="__num2" kind="good" y={96} width={200} align="center" />
    </group>
  </AskDialog>
);

/** The bead: sweeps, experience and strength that it brings. */
export const ExpTestTipView = (
  <Tip size={[340, 286]} name="__txtName" head="__imgBead" line="__labLevel" text="__labBonus">
    <text var="__labSweeps" kind="good" x={20} y={148} width={300} />
    <text var="__labGains" kind="dim" x={20} y={176} width={300} wordWrap leading={4} />
    <button var="__btnUp" look="gold" label="Cường hóa" center="x" bottom={12} size={[150, 40]} />
  </Tip>
);

/** Raises the bead by a level. */
export const ExpForgeDIalog = (
  <dialog size={[520, 400]} autoDestroyAtClosed>
    <frame title="Cường Hóa Châu EXP" />
    <group var="__spUp" size={[520, 400]} mouseThrough>
      <image skin="slot" x={86} y={70} size={[96, 96]} />
      <image var="__imgBead1" skin="exptest/bead1.png" x={98} y={82} size={[72, 72]} />
      <button look="arrow" x={240} y={98} size={[40, 40]} mouseEnabled={false} />
      <image skin="slot" x={338} y={70} size={[96, 96]} />
      <image var="__imgBead2" skin="exptest/bead1.png" x={350} y={82} size={[72, 72]} />
      <text var="__labLevel1" kind="value" x={34} y={174} width={200} align="center" />
      <text var="__labLevel2" kind="value" x={286} y={174} width={200} align="center" />
      <text var="__labBonus1" kind="dim" x={34} y={198} width={200} align="center" />
      <text var="__labBonus2" kind="good" x={286} y={198} width={200} align="center" />
      <text var="__labRealm" x={30} y={230} width={460} align="center" />
      <cost var="__itemNeed1" center="x" y={266} />
      <button var="__btnUp" look="gold" label="Cường hóa" dot="__tisp" center="x" bottom={18} size={[190, 50]} />
    </group>
    <group var="__spMax" size={[520, 400]} mouseThrough mark>
      <image skin="slot" center="x" y={90} size={[112, 112]} />
      <image var="__imgBead3" skin="exptest/bead1.png" center="x" y={104} size={[84, 84]} />
      <text var="__labLevel3" kind="value" x={30} y={216} width={460} align="center" />
      <text var="__labBonus3" kind="good" x={30} y={242} width={460} align="center" />
      <text text="Đã đạt cấp cao nhất" kind="note" x={30} y={280} width={460} align="center" />
    </group>
  </dialog>
);

/** A floor is lost. */
export const ExpTestFailView = (
  <ResultDialog
    mood="defeat"
    size={[520, 280]}
    words="Ngủ Quên"
    text="__desc"
    ok="__btnConfirm"
    okLabel="Rời khỏi"
    time="__labTime"
    autoDestroyAtClosed
    members={{ __desc: { text: 'Lần này đối thủ tỉnh hơn. Rèn thêm rồi quay lại.' } }}
  />
);
