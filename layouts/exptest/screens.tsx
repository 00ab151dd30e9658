import { AskDialog, EDGED, Items, OVER_SCENE, ResultDialog, Scene, Tip } from '../parts';

/** Five floors at a time: the great boss, and below him the four on the way to him; at the foot sweeps and the bead. */
export const ExpTestView = (
  <view size={[996, 579]}>
    <Scene name="trialTower" size={[996, 579]} />
    <group var="__boss" size={[996, 300]} mouseThrough>
      <text var="__labName" kind="title" x={64} y={84} width={300} overflow="shrink" {...EDGED} />
      <text var="__labRealm" x={64} y={122} width={300} {...EDGED} />
      <text var="__labPower" x={64} y={146} width={300} {...EDGED} />
      <Items name="__listAward" columns={2} x={64} y={180} />
      <image var="__imgDone" skin="done" right={64} y={150} size={[190, 70]} mark />
      <button var="__btnFight" look="gold" label="Khiêu Chiến" dot="__tispFight" right={64} y={158} size={[190, 54]} mark />
      <text var="__labLater" kind="dim" text="Chưa tới lượt" right={64} y={174} width={190} align="center" {...EDGED} mark />
    </group>
    <button var="__btnL" look="arrow" x={10} y={140} size={[40, 40]} scaleX={-1} pivotX={40} />
    <button var="__btnR" look="arrow" right={10} y={140} size={[40, 40]} />
    <list var="__list" x={16} y={304} size={[964, 164]} cell={[232, 164]} shows="exptest.ExpTestRender" columns={4} rows={1} gap={12} />
    <image skin="panel" x={8} y={478} size={[980, 93]} alpha={OVER_SCENE} />
    <group var="__spBead" x={24} y={486} size={[420, 76]}>
      <image skin="slot" size={[76, 76]} />
      <image var="__imgBead" skin="exptest/bead1.png" x={8} y={8} size={[60, 60]} />
      <button var="__arrow" look="arrow" x={78} y={22} size={[26, 26]} pivotX={13} pivotY={13} rotation={-90} mark />
      <text var="__labBead" x={100} y={14} width={316} wordWrap />
      <text var="__labBeadLevel" kind="note" x={100} y={42} width={316} />
    </group>
    <group var="__sweeps" x={456} y={478} size={[528, 93]} mouseThrough>
      <text var="__labLeft" kind="dim" y={10} width={486} align="center" />
      <button var="__btnSweep" label="Càn Quét" dot="__tispSweep" x={20} y={36} size={[190, 48]} />
      <image var="__imgSweep" skin="up" x={32} y={46} size={[24, 27]} mark />
      <button var="__btnDouble" label="Nhận đôi (600 KNB)" dot="__tispDouble" x={222} y={36} size={[244, 48]} />
      <button var="__btnTips" label="?" size={[40, 40]} x={478} y={40} />
    </group>
  </view>
);

/** A floor on the way: who waits there and how strong one should be, then what it brings and what can be done. */
export const ExpTestRender = (
  <cell size={[232, 164]}>
    <image var="__bg" skin="panel" size={[232, 164]} alpha={0.9} />
    <image var="__imgHead" skin="gui/monsterhead/1.png" x={14} y={14} size={[64, 64]} />
    <text var="__labName" kind="heading" x={88} y={12} width={136} overflow="shrink" />
    <text var="__labRealm" fontSize={14} x={88} y={38} width={136} />
    <text var="__labPower" fontSize={14} x={88} y={58} width={136} />
    <Items name="__listAward" columns={1} x={14} y={88} />
    <button var="__btn" look="gold" label="Khiêu Chiến" dot="__tisp" x={86} y={96} size={[136, 48]} mark />
    <text var="__labLater" kind="note" text="Chưa tới lượt" x={86} y={112} width={136} align="center" mark />
    <image var="__imgDone" skin="done" x={88} y={96} size={[130, 48]} mark />
  </cell>
);

/** What a sweep brings now, and what it would bring after one floor more. */
export const ExpSweepHintDialog = (
  <AskDialog
    title="Càn Quét"
    size={[520, 300]}
    text="__desc"
    ok="__btnOk"
    okLabel="Càn Quét"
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
