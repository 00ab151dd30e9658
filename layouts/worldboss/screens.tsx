import { EDGED, Items, Scene, Stamp } from '../parts';

/** The world boss on his ground: who he is, when he comes, what the first place brings, and the way in. */
export const WorldBossView = (
  <view size={[996, 579]} autoDestroyAtClosed>
    <Scene name="demonRealm" size={[996, 579]} />
    <text var="__labName" kind="title" fontSize={28} x={198} y={18} width={600} align="center" {...EDGED} />
    <image skin="panel" x={24} bottom={24} size={[948, 164]} alpha={0.85} />
    <text var="__labTime" x={52} bottom={138} width={520} fontSize={20} />
    <text kind="note" text="Hạng nhất nhận" x={52} bottom={112} width={300} />
    <Items name="__list" columns={7} x={52} y={470} />
    <button var="__btnRule" label="?" size={[40, 40]} x={916} y={20} />
    <button var="__btnEnter" look="gold" label="Khiêu Chiến" dot="__tisp" pale size={[200, 64]} x={744} bottom={66} />
    <Stamp name="__isover" kind="done" x={766} bottom={70} />
  </view>
);
