/*
 * The tower's screens: the road itself, the cells its lists are filled with, a strip of skills,
 * and the notices and dialogs around the climb. DaHuangTowerView and DHTowerZhanLingDialog name
 * their cells by string in shows, so an export that is renamed must be renamed there too. Each
 * list also repeats the size of its cell, and the two have to change together. There is little
 * room to spare: five prizes of 180 with four gaps of 10 fill the 940 of __list exactly. Texts
 * given without words are filled at run time through their var names, so those names must stay as
 * they are.
 */
import { AskDialog, Caption, Dot, Items, ResultDialog, Scene } from '../parts';

/** The road: the climber, what each hour brings, the next floor, the pass, and the great prizes below. */
export const DaHuangTowerView = (
  <view size={[996, 579]}>
    <Scene name="heavenGate" size={[996, 579]} />
    <image skin="panel" x={8} y={10} size={[232, 168]} alpha={0.85} />
    <Caption text="Đi xa nhất" x={16} y={16} width={216} />
    <list var="__listRank" x={20} y={54} size={[208, 118]} cell={[208, 38]} shows="dahuangtower.DaHuangTowerRankRender" columns={1} gap={1} />
    <button var="__btnTips" label="?" look="quiet" size={[34, 34]} x={246} y={12} />

    <group var="__spZhanLing" x={8} y={186} size={[232, 240]} mouseThrough>
      <image skin="panel" size={[232, 240]} alpha={0.85} />
      <Caption text="Chiến Lệnh" x={8} y={8} width={216} />
      <text var="__labZLYuanbaoDesc" text="KNB để dành" fontSize={15} x={20} y={50} width={130} />
      <text var="__labZLYuanbao" fontSize={15} x={150} y={50} width={62} align="right" />
      <text var="__labZLitemDesc" text="Mảnh Thần Vị" fontSize={15} x={20} y={76} width={130} />
      <text var="__labZLitem" fontSize={15} x={150} y={76} width={62} align="right" />
      <text var="__labZLAwardDesc" text="EXP mỗi giờ" fontSize={15} x={20} y={102} width={130} />
      <text var="__labZLAward" fontSize={15} x={150} y={102} width={62} align="right" />
      <text var="__labZLYindingDesc" fontSize={15} x={20} y={128} width={130} />
      <text var="__labZLYinding" fontSize={15} x={150} y={128} width={62} align="right" />
      <button var="__btnadd" look="gold" label="Kích Hoạt" dot="__imgZLbubble" pale size={[200, 38]} x={16} y={154} labelSize={15} />
      <button var="__btnSaved" label="Đồ để dành" dot="__bubblesaved" size={[200, 34]} x={16} y={198} labelSize={15} />
    </group>

    <image skin="panel" x={632} y={10} size={[356, 416]} alpha={0.88} />
    <text var="__awardDesc" kind="heading" x={650} y={22} width={320} align="center" />
    <group var="__nomax" x={640} y={50} size={[340, 60]}>
      <text var="__labcurr" kind="dim" width={340} align="center" />
      <text var="__labnext" kind="good" y={26} width={340} align="center" />
    </group>
    <text var="__labmax" kind="good" x={640} y={62} width={340} align="center" mark />
    <text var="__labheld" kind="value" x={640} y={112} width={340} align="center" />
    <row gap={12} x={662} y={138}>
      <button var="__btnSilverCard" label="Thẻ Bạc" size={[130, 42]} labelSize={15} />
      <button var="__btnget" look="gold" label="Nhận" dot="__bubbleget" pale size={[156, 42]} />
    </row>
    <Caption name="__labfloor" x={648} y={196} width={324} />
    <Items name="__itemlist" columns={2} x={738} y={240} />
    <text var="__desc" x={650} y={318} width={320} align="center" />
    <button var="__btn" look="gold" label="Khiêu Chiến" dot="__bubble" size={[220, 60]} x={700} y={350} />

    <image skin="panel" x={8} y={434} size={[980, 136]} alpha={0.9} />
    <list var="__list" x={28} y={440} size={[940, 124]} cell={[180, 124]} shows="dahuangtower.DaHuangTowerRender" columns={5} gap={10} />
  </view>
);

/** One of the three who have come furthest. */
export const DaHuangTowerRankRender = (
  <cell size={[208, 38]}>
    <text var="__labname" fontSize={15} x={4} y={9} width={134} overflow="shrink" />
    <text var="__labjie" fontSize={15} x={140} y={9} width={64} align="right" />
  </cell>
);

/** The great prize of a third floor. */
export const DaHuangTowerRender = (
  <cell size={[180, 124]}>
    <image skin="drum" x={32} y={0} size={[116, 116]} alpha={0.3} />
    <item var="__item" x={58} y={14} />
    <text var="__labfloor" kind="heading" fontSize={15} y={90} width={180} align="center" />
    <image var="__imgdesc" skin="claimed" x={36} y={26} size={[108, 52]} mark />
    <image var="__imgready" skin="claim" x={34} y={56} size={[112, 38]} mark />
    <Dot name="__imgbubble" x={116} y={4} />
  </cell>
);

/** At the foot of the panel on the road: the treasure's first skills, and the way to the one that is missing. */
export const DaHuangTowerSkillsView = (
  <view size={[248, 46]}>
    <group var="__all" size={[248, 46]} mouseThrough>
      {[1, 2, 3, 4].map((n) => <skill var={`__skill${n}`} x={46 * (n - 1)} size={[42, 42]} />)}
      <button var="__btngo" look="gold" label="Học" size={[62, 36]} x={186} y={3} labelSize={15} />
    </group>
  </view>
);

/** A floor is won, the next one follows. */
export const DaHuangTowerNextView = (
  <dialog size={[520, 64]} autoDestroyAtClosed>
    <image skin="plateCenter" size={[520, 64]} />
    <text var="__labtips" kind="name" y={18} width={520} align="center" stroke={2} strokeColor="#0b0e14" />
  </dialog>
);

/**
 * The climb is lost: a line of comfort, the time, and a single way out. ResultDialog builds the
 * box; text, ok and time only hand it the names by which its parts are reached. The words come in
 * through members, keyed by __desc, the same name that text carries, so if one is renamed the
 * other must follow. DHTowerGetZLDialog is put together in the same way with the mood of a prize,
 * but it passes no okLabel, while here the button is told to say that one leaves.
 */
export const DaHuangTowerExitView = (
  <ResultDialog
    mood="defeat"
    size={[520, 280]}
    words="Trượt Chân"
    text="__desc"
    ok="__btnConfirm"
    okLabel="Rời khỏi"
    time="__labTime"
    autoDestroyAtClosed
    members={{ __desc: { text: 'Vị thần này nhỏ mà không yếu. Mạnh thêm chút rồi leo tiếp.' } }}
  />
);

/** What has been laid aside on the way. */
export const DHTowerLossAwardDialog = (
  <AskDialog
    title="Đồ Để Dành"
    size={[460, 300]}
    text="__labDesc"
    ok="__okBtn"
    okLabel="Nhận"
    autoDestroyAtClosed
    members={{ __labDesc: { y: 52, height: 60, fontSize: 16 } }}
  >
    <item var="__item1" x={136} y={126} />
    <item var="__item2" x={260} y={126} />
  </AskDialog>
);

/** The pass is the player's now. */
export const DHTowerGetZLDialog = (
  <ResultDialog
    mood="prize"
    size={[560, 300]}
    words="Nhận Chiến Lệnh"
    text="__desc"
    ok="__btnConfirm"
    time="__labTime"
    autoDestroyAtClosed
    members={{ __desc: { text: 'Từ nay đồ để dành dọc đường là của bạn. Mỗi giờ, con đường cũng rộng tay hơn.' } }}
  />
);

/** The four levels of the pass, and the tokens for the next one. */
export const DHTowerZhanLingDialog = (
  <dialog size={[620, 470]} autoDestroyAtClosed>
    <frame title="Chiến Lệnh" />
    <list var="__list" x={30} y={62} size={[560, 284]} cell={[560, 66]} shows="dahuangtower.DHTowerPassRender" columns={1} gap={6} />
    <cost var="__cost" x={70} y={366} />
    <text var="__labBuy" kind="note" x={40} y={398} width={126} />
    <row gap={12} right={30} bottom={26}>
      <button var="__btnBuy" label="Mua lệnh" size={[180, 50]} labelSize={16} />
      <button var="__btnUp" look="gold" label="Kích Hoạt" dot="__tisp" size={[216, 50]} labelSize={16} />
    </row>
  </dialog>
);

/**
 * One level of the pass as a row: what it gives, and at the right its cost or the mark that it is
 * done. __labCost runs from 400 to 544 and __imgDone from 438 to 548 (560 less 12 less 110), so
 * they would cover each other if shown together. The bonus ends at 394, just short of the cost,
 * and longer words shrink to fit. Four rows of 66 with three gaps of 6 make 282, within the 284 of
 * the list in DHTowerZhanLingDialog; a fifth would end at 354 and needs a taller list and dialog.
 */
export const DHTowerPassRender = (
  <cell size={[560, 66]}>
    <image skin="row" size={[560, 66]} />
    <text var="__labLevel" kind="heading" x={20} y={22} width={80} />
    <text var="__labBonus" x={100} y={22} width={294} overflow="shrink" />
    <text var="__labCost" kind="note" x={400} y={24} width={144} align="right" />
    <image var="__imgDone" skin="done" right={12} center="y" size={[110, 41]} mark />
  </cell>
);
