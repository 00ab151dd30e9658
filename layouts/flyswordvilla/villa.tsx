import { courts } from './courts';
import { EDGED, Items } from '../parts';

const WAY = [900, 440] as const;
const PLACE = [170, 176] as const;
/** Where the villa's picture begins on the page, and the way over it. */
const [PICTURE, LIST] = [[2, 0], [48, 10]] as const;
/** From the top left corner of a place to the middle of its court. */
const FOOT = [85, 118] as const;
const places = courts.map(([x, y]) => [x + PICTURE[0] - LIST[0], y + PICTURE[1] - LIST[1]] as const);

/** The villa: seven maps at a time with the roads between them. */
export const FlySwordVillaPannel = (
  <view size={[996, 579]}>
    <image skin="flyswordvilla/img_villa.jpg" x={PICTURE[0]} y={PICTURE[1]} size={[992, 462]} />
    <list var="__list" x={LIST[0]} y={LIST[1]} size={WAY} cell={WAY} shows="flyswordvilla.FlySwordVillaRender" columns={1} rows={1} />
    <button var="__btnL" look="arrow" x={6} y={244} size={[40, 40]} scaleX={-1} pivotX={40} />
    <button var="__btnR" look="arrow" right={6} y={244} size={[40, 40]} />
    <image skin="panel" x={8} y={464} size={[980, 106]} />
    <text var="__labName" kind="name" x={28} y={482} width={320} />
    <text var="__labpower" x={28} y={512} width={320} />
    <text var="__labKills" kind="dim" x={28} y={538} width={320} />
    <Items name="__awardList" columns={5} x={370} y={486} />
    <button var="__btnTZ" look="gold" label="Khiêu Chiến" size={[200, 56]} right={28} y={490} />
  </view>
);

const ROAD = 84;

/** All ways are painted; on those that have been gone there lies light. */
export const FlySwordVillaRender = (
  <cell size={WAY}>
    {places.slice(1).map(([x, y], i) => {
      const [fromX, fromY] = places[i];
      const turn = Math.atan2(y - fromY, x - fromX);
      return (
        <image
          var={`__road${i + 1}`}
          skin="line"
          size={[ROAD, 6]}
          rotation={Math.round((turn * 180) / Math.PI)}
          x={Math.round((x + fromX) / 2 + 6 - (ROAD / 2) * Math.cos(turn))}
          y={Math.round((y + fromY) / 2 + 10 - (ROAD / 2) * Math.sin(turn))}
        />
      );
    })}
    {places.map(([x, y], i) => <group var={`__item${i}`} x={x - FOOT[0]} y={y - FOOT[1]} size={PLACE} />)}
  </cell>
);

export const FlySwordVillaItem = (
  <view size={PLACE}>
    <image var="__imgHead" skin="gui/monsterhead/1.png" center="x" y={6} size={[120, 120]} />
    <image var="__select" skin="chosenSlot" center="x" y={0} size={[132, 132]} mark />
    <image var="__imglock" skin="lock" x={116} y={92} />
    <image var="__imgfight" skin="flyswordvilla/img_fight.png" emblem="sword-clash" center="x" y={-10} size={[40, 40]} />
    <image skin="plateCenter" y={134} size={[170, 34]} />
    <text var="__labName" kind="value" y={140} width={170} align="center" {...EDGED} />
  </view>
);
