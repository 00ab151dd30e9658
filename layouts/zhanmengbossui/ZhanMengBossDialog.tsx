import { EDGED, Items, Scene } from '../parts';

/** The guilds' boss: when he wakes, and the way in. */
export default (
  <dialog size={[1010, 622]} autoDestroyAtClosed>
    <frame title="BOSS Chiến Minh" />
    <area x={7} y={36} size={[996, 579]}>
      <Scene name="volcano" size={[996, 579]} />
      <text var="__labName" kind="title" fontSize={28} x={198} y={18} width={600} align="center" {...EDGED} />
      <image skin="panel" x={24} bottom={24} size={[948, 164]} alpha={0.85} />
      <text var="__labTime" x={52} bottom={138} width={560} fontSize={20} />
      <text kind="note" text="Hạng nhất nhận" x={52} bottom={112} width={300} />
      <Items name="__list" columns={7} x={52} y={470} />
      <button var="__btnTips" label="?" size={[40, 40]} x={916} y={20} />
      <button var="__btn" look="gold" label="Vào Trận" dot="__tisp" pale size={[200, 64]} x={744} bottom={66} />
    </area>
  </dialog>
);
