import { AskDialog } from '../parts';

export const BossRefreshItemView = (
  <view size={[320, 44]}>
    <button var="__btn" label="Làm mới BOSS" size={[180, 44]} />
    <text var="__labTimes" kind="value" fontSize={15} x={188} y={12} width={132} stroke={3} strokeColor="#0b0e14" />
  </view>
);

export const BossRefreshItemDialog = <AskDialog title="Làm Mới BOSS" cancel="__cancelBtn" again="__checkTips" autoDestroyAtClosed />;

/** Somebody has won something great. */
export const BigDropTipView = (
  <view size={[270, 200]}>
    <image skin="tipPlain" size={[270, 200]} mouseEnabled />
    <text var="__labWho" kind="value" x={14} y={12} width={210} overflow="shrink" />
    <text var="__labWhere" kind="note" x={14} y={38} width={242} overflow="shrink" />
    <item var="__item" x={14} y={66} />
    <text var="__labItem" kind="name" fontSize={16} x={90} y={84} width={168} overflow="shrink" />
    <text var="__labTime" kind="note" x={14} y={140} width={242} />
    <check var="__checkTips" label="Không hiện nữa" x={14} y={162} size={[200, 30]} />
    <button var="__closeBtn" look="close" size={[30, 30]} right={4} y={4} />
  </view>
);

/** Tells newcomers of the hunt. */
export const KuaFuWorldDialog = (
  <dialog size={[620, 420]} autoDestroyAtClosed>
    <frame title="Săn BOSS Liên Giới" />
    <image skin="drum" center="x" y={70} size={[240, 240]} alpha={0.25} />
    <text kind="heading" text="Những giấc mơ dữ nhất không chịu ngủ một mình." x={40} y={150} width={540} align="center" />
    <text text="Ai đánh trước được giữ phần rơi. Ai hạ người giữ, người đó giữ tiếp. BOSS ngủ rồi lại thức, đồ tốt thì không chờ." x={70} y={196} width={480} align="center" wordWrap leading={6} />
    <button var="__btn" look="gold" label="Đi săn" size={[200, 58]} center="x" bottom={34} />
  </dialog>
);
