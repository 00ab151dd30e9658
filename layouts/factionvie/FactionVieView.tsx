import { EDGED, Scene } from '../parts';

/** Three of the guild that holds the lands on their pedestals, or the shades of who is still to come, and the way into the next contest. */
export default (
  <view size={[996, 579]} autoDestroyAtClosed>
    <Scene name="guildHall" size={[996, 579]} />
    <text var="__bestfactionvie" x={248} y={20} width={500} align="center" fontSize={22} {...EDGED} />
    <button var="__btnRule" label="?" size={[40, 40]} x={932} y={20} />
    <image skin="arena/img_podium.png" x={78} y={318} size={[840, 165]} />
    <image var="__shade1" skin="factionvie/img_shade1.png" x={353} y={66} size={[290, 290]} />
    <image var="__shade2" skin="factionvie/img_shade2.png" x={91} y={140} size={[260, 260]} />
    <image var="__shade3" skin="factionvie/img_shade3.png" x={645} y={140} size={[260, 260]} />
    <text var="__name1" kind="name" x={388} y={396} width={220} align="center" {...EDGED} />
    <text var="__name2" kind="name" x={110} y={430} width={220} align="center" {...EDGED} />
    <text var="__name3" kind="name" x={666} y={430} width={220} align="center" {...EDGED} />
    <image skin="panel" x={24} bottom={16} size={[948, 96]} />
    <text var="__time" x={52} bottom={54} width={600} fontSize={20} />
    <button var="__btnOpen" look="gold" label="Tham Chiến" dot="__tisp" pale size={[200, 64]} x={744} bottom={32} />
  </view>
);
