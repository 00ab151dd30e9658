import { Caption, EDGED, SceneIn } from '../parts';

/** The boss of the first days before his cave, who has done most at the right. */
export default (
  <content size={[990, 580]}>
    <SceneIn name="dragonCave" feet={[306, 404]} room={[3, 3, 606, 574]} />
    <text var="__labBoss" kind="title" fontSize={26} x={16} y={16} width={580} align="center" {...EDGED} />
    <group var="__boxLife" x={126} y={58} size={[360, 26]}>
      <bar var="__barLife" fill="red" size={[360, 26]} />
      <text var="__labLife" kind="value" y={3} width={360} align="center" stroke={1} />
    </group>
    <image skin="panel" x={16} y={456} size={[580, 108]} alpha={0.85} />
    <text var="__labState" x={40} y={468} size={[330, 84]} valign="middle" wordWrap leading={6} />
    <button var="__btnEnter" look="gold" label="Đến Nơi" size={[180, 60]} x={392} y={480} />
    <image skin="panel" x={611} y={0} size={[379, 580]} />
    <Caption text="Bảng Sát Thương" x={634} y={20} width={270} />
    <button var="__btnRule" label="?" size={[36, 36]} x={934} y={18} />
    <list var="__list" x={652} y={76} size={[300, 490]} cell={[300, 30]} shows="openbao.OpenrankRender" columns={1} gap={19} />
    <group var="__boxNone" x={626} y={72} size={[350, 500]} mark>
      <text kind="dim" text="Chưa có ai gây sát thương" width={350} align="center" />
      <list
        var="__listPrizes"
        y={40}
        size={[450, 580]}
        scaleX={0.78}
        scaleY={0.78}
        cell={[450, 92]}
        shows="crossserver3v3ui.Crossserver3v3RankAwardRender"
        columns={1}
        gap={8}
      />
    </group>
  </content>
);
