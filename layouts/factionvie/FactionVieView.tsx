import { Scene } from '../parts';

/** Three of the guild that holds the lands, and the way into the next contest. */
export default (
  <view size={[996, 579]} autoDestroyAtClosed>
    <Scene name="guildHall" size={[996, 579]} />
    <text var="__bestfactionvie" x={248} y={24} width={500} align="center" fontSize={22} stroke={1} />
    <button var="__btnRule" label="?" size={[40, 40]} x={932} y={20} />
    <text var="__name1" kind="name" x={388} y={432} width={220} align="center" stroke={1} />
    <text var="__name2" kind="name" x={110} y={432} width={220} align="center" stroke={1} />
    <text var="__name3" kind="name" x={666} y={432} width={220} align="center" stroke={1} />
    <image skin="panel" x={24} bottom={16} size={[948, 96]} alpha={0.85} />
    <text var="__time" x={52} bottom={54} width={600} fontSize={20} />
    <button var="__btnOpen" look="gold" label="Tham Chiến" dot="__tisp" size={[200, 64]} x={744} bottom={32} />
  </view>
);
