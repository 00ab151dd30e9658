/*
 * Lays out a challenge from choosing a stage to its result. The line view pages through stages,
 * each drawn by `ShengJieChallengeBossRender`, whose 218 by 372 size must match the list's `cell`:
 * four of them and three gaps of 12 fill the 908 width exactly. The left arrow is the right one
 * mirrored, and its pivot of 36 keeps it on x 4 to 40 instead of flipping it off the edge. In a
 * stage the lock group comes after the picture and awards, so its veil covers them but leaves the
 * name readable above. A fight ends in the success or the fail dialog.
 */
import { Dot, Items, OVER_SCENE, PlacePanel, ResultDialog } from '../parts';

/** One line of dreams, four stages at a time. */
export const ShengJieLineView = (
  <view size={[996, 579]}>
    <PlacePanel name="moonPalace" x={8} y={8} size={[980, 396]} isDark />
    <list var="__list" x={44} y={20} size={[908, 380]} cell={[218, 372]} shows="shengjiechallenge.ShengJieChallengeBossRender" columns={4} gap={12} />
    <button var="__btnL" look="arrow" x={4} y={186} size={[36, 36]} scaleX={-1} pivotX={36} />
    <button var="__btnR" look="arrow" right={4} y={186} size={[36, 36]} />
    <image skin="panel" x={8} y={412} size={[980, 156]} />
    <text var="__bonus1" kind="note" x={28} y={426} width={250} />
    <text var="__bonus2" kind="note" x={28} y={450} width={250} />
    <text var="__bonus3" kind="note" x={28} y={474} width={250} />
    <button var="__getVip" label="Đi nhận" size={[112, 36]} x={286} y={426} labelSize={15} />
    <text var="__labBonusCard" kind="good" x={28} y={510} width={360} />
    <button var="__btnTips" label="Hướng dẫn" size={[112, 36]} x={286} y={468} labelSize={15} />
    <image var="__imgGift" skin="shengjiechallenge/img_gift1.png" x={396} y={458} size={[100, 100]} mark />
    <text var="__labTimes" x={724} y={430} width={260} align="center" />
    <group var="__spWipeAll" x={520} y={430} size={[200, 124]}>
      <text var="__labAllWipeDesc" width={200} align="center" />
      <image var="__imgTicket2" x={42} y={34} size={[28, 28]} />
      <text var="__labTicket2" x={76} y={36} width={110} />
      <button var="__btnAllWipe" label="Càn quét hết" size={[190, 56]} x={5} y={66} />
    </group>
    <image var="__imgTicket1" x={802} y={464} size={[28, 28]} />
    <text var="__labTicket1" x={836} y={466} width={120} />
    <button var="__btnEnter" look="gold" label="Khiêu Chiến" dot="__imgBubble" size={[220, 60]} x={744} y={494} />
  </view>
);

/** A stage and its boss. */
export const ShengJieChallengeBossRender = (
  <cell size={[218, 372]}>
    <image skin="panel" size={[218, 372]} alpha={OVER_SCENE} />
    <image var="__imgSelect" name="selectBox" skin="chosenSlot" size={[218, 372]} mark />
    <image skin="caption" x={10} y={12} size={[198, 34]} />
    <text var="__labName" kind="heading" x={14} y={17} width={190} align="center" />
    <image skin="drum" center="x" y={58} size={[170, 170]} alpha={0.25} />
    <image var="__imgHead" skin="gui/monsterhead/1.png" center="x" y={80} size={[124, 124]} />
    <row gap={6} center="x" y={222}><clip var="__star1..3" skin="star" size={[28, 28]} /></row>
    <text var="__labPower" kind="dim" x={10} y={260} width={198} align="center" />
    <Items name="__listAward" columns={1} x={77} y={290} />
    <group var="__lock" size={[218, 372]} mouseThrough>
      <image skin="veil" x={4} y={50} size={[210, 318]} alpha={0.6} />
      <image skin="lock" center="x" y={120} size={[48, 48]} />
      <text var="__labLock" kind="note" x={10} y={54} width={198} align="center" wordWrap stroke={1} />
    </group>
    <Dot name="__tisp" right={-2} y={-4} />
  </cell>
);

/** What a dream has brought, and the offer of as much again. */
export const ShengJieChallengeSuccessView = (
  <ResultDialog mood="victory" size={[600, 360]} words="Tỉnh Mộng" time="__labTime" autoDestroyAtClosed>
    <row gap={14} center="x" y={70}><clip var="__star1..3" skin="star" size={[44, 44]} /></row>
    <text var="__labTake" kind="dim" x={40} y={126} width={520} align="center" />
    <Items name="__list" columns={6} center="x" y={158} />
    <row gap={24} center="x" bottom={46}>
      <button var="__btnDouble" label="Nhận đôi" size={[230, 50]} />
      <button var="__btnOk" look="gold" label="Rời khỏi" size={[180, 50]} />
    </row>
  </ResultDialog>
);

/**
 * Needs no children, since everything here fits the places `ResultDialog` already offers: one
 * text, one button and the time. The success dialog brings its own row of buttons because the
 * player chooses between two there. `text` names the field and `members` fills it, so `__desc`
 * must be spelled alike in both, or the words would go to a field that the dialog does not have.
 * `__labTime` has the same name in both dialogs. With `autoDestroyAtClosed` the dialog is
 * destroyed once closed, so nothing should hold on to its fields afterwards.
 */
export const ShengJieChallengeFailView = (
  <ResultDialog
    mood="defeat"
    size={[520, 280]}
    words="Chưa Tỉnh"
    text="__desc"
    ok="__btnConfirm"
    okLabel="Rời khỏi"
    time="__labTime"
    autoDestroyAtClosed
    members={{ __desc: { text: 'Hết giờ mà mộng chưa tan. Rèn thêm rồi quay lại.' } }}
  />
);
