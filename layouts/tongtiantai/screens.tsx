/*
 * Lays out the tower: its floors and guards, the screen after a defeat, and the dialogs for
 * gathering a team. The lists name their rows by string and repeat their size, 548 by 104 for a
 * floor. In a floor's row the button, the done sign and the lock share one place, their centres at
 * 461, 459 and 461, so they would cover each other if shown together. Likewise a team place has
 * its invite button (y 92 to 134) over the head (72 to 152): one is for an empty place, the other
 * for a taken one.
 */
import { EDGED, ResultDialog, Scene } from '../parts';

/** The tower from its top down, and who guards the floor that is next. */
export const TongTianTaiView = (
  <view size={[996, 579]}>
    <Scene name="temple" size={[996, 579]} />
    <list var="__list" x={14} y={12} size={[560, 556]} cell={[548, 104]} shows="tongtiantai.TongTianTaiRender" columns={1} gap={8} scroll="hidden" />
    <text var="__labName" kind="name" x={590} y={18} width={360} align="center" {...EDGED} />
    <button var="__btntips" label="?" look="quiet" size={[34, 34]} right={14} y={14} />
    <image skin="panel" x={590} y={452} size={[392, 116]} alpha={0.9} />
    <text var="__labteam" kind="value" x={600} y={464} width={372} align="center" />
    <row gap={14} x={608} y={500}>
      <button var="__btn" label="Xếp hạng" size={[170, 52]} />
      <button var="__btnteam" label="Lập đội" size={[170, 52]} />
    </row>
  </view>
);

/** A floor: who guards it, and what his fall brings. */
export const TongTianTaiRender = (
  <cell size={[548, 104]}>
    <image var="__bg" skin="row" size={[548, 104]} />
    <image var="__imgHead" skin="gui/monsterhead/1.png" x={12} y={16} size={[72, 72]} />
    <text var="__labName" kind="heading" x={96} y={10} width={290} overflow="shrink" />
    <list var="__listAward" columns={3} rows={1} gap={6} items x={96} y={39} scaleX={0.88} scaleY={0.88} />
    <button var="__btn" look="gold" label="Khiêu Chiến" dot="__tisp" right={14} y={32} size={[146, 42]} mark />
    <image var="__imgDone" skin="done" right={24} y={28} size={[130, 48]} mark />
    <image var="__lock" skin="lock" right={71} y={36} size={[32, 32]} mark />
  </cell>
);

/** A floor is lost: the clock tries it again, the button leaves. */
export const TongTianTaiFailView = (
  <ResultDialog
    mood="defeat"
    size={[520, 280]}
    words="Lăn Xuống Thang"
    text="__desc"
    ok="__btnclose"
    okLabel="Rời khỏi"
    time="__labTime"
    autoDestroyAtClosed
    members={{ __desc: { text: 'Phủi bụi, đếm lại bậc thang, rồi leo tiếp.' } }}
  />
);

/** The team's room: three places side by side. */
export const TongTianTaiTeamDialog = (
  <dialog size={[640, 430]}>
    <frame title="Đội Leo Đài" />
    <text var="__labfloor" kind="heading" x={30} y={52} width={580} align="center" />
    <list var="__list" x={26} y={84} size={[590, 260]} cell={[188, 256]} shows="tongtiantai.TongTianTaiTeamRender" columns={3} gap={12} />
    <row gap={16} right={26} bottom={22}>
      <button var="__btnleave" label="Rời đội" size={[150, 50]} />
      <button var="__btngo" look="gold" label="Xuất phát" size={[190, 50]} />
    </row>
  </dialog>
);

/** A place in the team. */
export const TongTianTaiTeamRender = (
  <cell size={[188, 256]}>
    <image skin="panel" size={[188, 256]} />
    <image skin="drum" center="x" y={46} size={[130, 130]} alpha={0.4} />
    <image var="__imghead" center="x" y={72} size={[80, 80]} />
    <image var="__imgmoxiu" center="x" y={14} size={[98, 30]} />
    <button var="__btninvite" label="Mời" center="x" y={92} size={[120, 42]} mark />
    <image var="__imgnamebg" skin="caption" x={8} y={172} size={[172, 32]} />
    <text var="__labname" kind="value" x={14} y={177} width={160} align="center" overflow="shrink" />
    <text var="__labrole" kind="note" x={10} y={210} width={168} align="center" />
    <text var="__imgzb" kind="good" text="Sẵn sàng" x={10} y={230} width={168} align="center" mark />
  </cell>
);

/** Somebody invites the player. */
export const TongTianTaiTeamRemindDialog = (
  <dialog size={[480, 280]} autoDestroyAtClosed>
    <frame title="Lời Mời Leo Đài" />
    <text var="__lab" x={36} y={70} width={408} align="center" wordWrap leading={6} fontSize={18} />
    <text var="__txtTime" kind="time" x={36} y={136} width={408} align="center" />
    <check var="__iscont" label="Không nhận lời mời leo đài nữa" center="x" y={166} size={[290, 32]} />
    <row gap={24} center="x" bottom={20}>
      <button var="__cancelBtn" label="Từ chối" size={[160, 48]} />
      <button var="__okBtn" look="gold" label="Đồng ý" size={[160, 48]} />
    </row>
  </dialog>
);

/** Who of the guild could come along. */
export const TongTianTaiTeamComDialog = (
  <dialog size={[520, 520]} autoDestroyAtClosed>
    <frame title="Rủ Người Leo Đài" />
    <tabs var="__tab" x={26} y={52} labels="Tiên Minh" />
    <image skin="panel" x={18} y={102} size={[484, 400]} />
    <list var="__list" x={30} y={114} size={[460, 376]} cell={[452, 84]} shows="tongtiantai.TongTianTaiTeamComRender" columns={1} gap={6} scroll="hidden" />
    <text var="__labnone" kind="dim" x={60} y={260} width={400} align="center" wordWrap mark />
  </dialog>
);

/**
 * A row of TongTianTaiTeamComDialog, whose list gives the same 452 by 84. Head and realm have no
 * skin here, so they show nothing until one is set for the person in the row. The name runs from
 * 88 to 308 and shrinks when too long, which keeps it clear of the button at 452 - 16 - 104 = 332.
 * Below it the realm ends at 173 and the level takes 200 to 310. Rows are 90 apart with the gap:
 * four take 354 of the list's 376, and a strip of the fifth shows that there is more to scroll.
 */
export const TongTianTaiTeamComRender = (
  <cell size={[452, 84]}>
    <image skin="row" size={[452, 84]} />
    <image var="__imghead" x={12} y={10} size={[64, 64]} />
    <text var="__labname1" kind="value" x={88} y={14} width={220} overflow="shrink" />
    <image var="__imgmoxiu" x={88} y={44} size={[85, 26]} />
    <text var="__lablevel" kind="note" x={200} y={48} width={110} />
    <button var="__btn" look="gold" label="Mời" right={16} center="y" size={[104, 40]} />
  </cell>
);
