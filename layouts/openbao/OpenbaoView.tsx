import { Caption, Scene } from '../parts';

/** The boss of the first days at the left, who has done most at the right. */
export default (
  <content size={[990, 580]}>
    <Scene name="dragonCave" size={[990, 580]} />
    <image skin="panel" x={24} y={320} size={[560, 236]} alpha={0.85} />
    <image var="__imgHead" x={48} y={340} size={[72, 72]} />
    <text var="__labBoss" kind="name" x={136} y={342} width={420} fontSize={22} />
    <bar var="__barLife" fill="red" x={134} y={380} size={[424, 26]} />
    <text var="__labLife" kind="value" x={134} y={383} width={424} align="center" stroke={1} />
    <text var="__labState" x={48} y={430} width={330} wordWrap leading={6} />
    <button var="__btnEnter" look="gold" label="Đến Nơi" size={[170, 56]} x={388} y={476} />
    <image skin="panel" x={620} y={24} size={[346, 532]} alpha={0.85} />
    <Caption text="Bảng Sát Thương" x={636} y={40} width={260} />
    <button var="__btnRule" label="?" size={[36, 36]} x={914} y={38} />
    <list var="__list" x={643} y={96} size={[300, 440]} cell={[300, 30]} shows="openbao.OpenrankRender" columns={1} gap={12} />
  </content>
);
