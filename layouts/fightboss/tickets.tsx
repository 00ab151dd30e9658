/*
 * Lays out a button with a count beside it, a dialog that asks before the act, and an introduction
 * whose texts are fixed here, so that only its button has a member name.
 */
import { AskDialog, EDGED, SceneIn } from '#layout/parts';

/**
 * The count starts 8 after the button's 154 and its 118 end at 280, the full width of the view.
 */
export const BossRefreshItemView = (
  <view size={[280, 44]}>
    <button var="__btn" label="Làm mới BOSS" size={[154, 44]} labelSize={16} />
    <text var="__labTimes" kind="value" fontSize={15} x={162} y={12} width={118} stroke={3} strokeColor="#0b0e14" />
  </view>
);

/**
 * AskDialog brings the content; here only its title and two member names are set.
 */
export const BossRefreshItemDialog = <AskDialog title="Làm Mới BOSS" cancel="__cancelBtn" again="__checkTips" autoDestroyAtClosed />;

/** Tells newcomers of the hunt. */
export const KuaFuWorldDialog = (
  <dialog size={[620, 420]} autoDestroyAtClosed>
    <frame title="Săn BOSS Liên Giới" />
    <SceneIn name="blackKeep" feet={[310, 330]} room={[18, 50, 584, 352]} />
    <text kind="heading" text="Những giấc mơ dữ nhất không chịu ngủ một mình." x={40} y={92} width={540} align="center" {...EDGED} />
    <text
      text="Ai đánh trước được giữ phần rơi. Ai hạ người giữ, người đó giữ tiếp. BOSS ngủ rồi lại thức, đồ tốt thì không chờ."
      x={70}
      y={138}
      width={480}
      align="center"
      wordWrap
      leading={6}
      {...EDGED}
    />
    <button var="__btn" look="gold" label="Đi săn" size={[200, 58]} center="x" bottom={34} />
  </dialog>
);
