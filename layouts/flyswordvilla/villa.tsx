import { Items } from '../parts';

/** The villa: seven maps at a time with the roads between them. */
export const FlySwordVillaPannel = (
  <view size={[996, 579]}>
    <image skin="drum" center="x" y={10} size={[430, 430]} alpha={0.1} />
    <image skin="waves" center="x" y={330} size={[960, 120]} alpha={0.3} />
    <list var="__list" x={48} y={14} size={[900, 440]} cell={[900, 440]} shows="flyswordvilla.FlySwordVillaRender" columns={1} rows={1} />
    <button var="__btnL" look="arrow" x={6} y={206} size={[40, 40]} scaleX={-1} pivotX={40} />
    <button var="__btnR" look="arrow" right={6} y={206} size={[40, 40]} />
    <image skin="panel" x={8} y={464} size={[980, 106]} />
    <text var="__labName" kind="name" x={28} y={482} width={320} />
    <text var="__labpower" x={28} y={512} width={320} />
    <text var="__labKills" kind="dim" x={28} y={538} width={320} />
    <Items name="__awardList" columns={5} x={370} y={486} />
    <button var="__btnTZ" look="gold" label="Khiêu chiến" size={[200, 56]} right={28} y={490} />
  </view>
);

const places = [[0, 30], [128, 220], [256, 50], [384, 236], [512, 50], [640, 220], [768, 30]] as const;
const ROAD = 66;

export const FlySwordVillaRender = (
  <cell size={[900, 440]}>
    {places.slice(1).map(([x, y], i) => {
      const [fromX, fromY] = places[i];
      const turn = Math.atan2(y - fromY, x - fromX);
      const [middleX, middleY] = [(x + fromX) / 2 + 66, (y + fromY) / 2 + 66];
      return <image var={`__road${i + 1}`} skin="line" size={[ROAD, 6]} rotation={Math.round((turn * 180) / Math.PI)} x={Math.round(middleX - (ROAD / 2) * Math.cos(turn))} y={Math.round(middleY - (ROAD / 2) * Math.sin(turn))} />;
    })}
    {places.map(([x, y], i) => <group var={`__item${i}`} x={x} y={y} size={[132, 180]} />)}
  </cell>
);

export const FlySwordVillaItem = (
  <view size={[132, 180]}>
    <image skin="slot" x={18} y={18} size={[96, 96]} />
    <image var="__imgHead" skin="gui/monsterhead/1.png" x={26} y={26} size={[80, 80]} />
    <image var="__select" skin="chosenSlot" x={8} y={8} size={[116, 116]} mark />
    <image var="__imglock" skin="lock" x={50} y={50} />
    <image var="__imgfight" skin="flyswordvilla/img_fight.png" emblem="sword-clash" x={46} y={-10} size={[40, 40]} />
    <image skin="plateCenter" x={-14} y={122} size={[160, 30]} />
    <text var="__labName" kind="value" y={127} width={132} align="center" />
  </view>
);
