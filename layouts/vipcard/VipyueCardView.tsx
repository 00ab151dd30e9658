/*
 * Draws two month cards from one table, each with its picture, days, daily gifts and claim button,
 * and below them one button for buying both. The claim button and the __got stamp occupy the same
 * place on a card.
 */
import { EDGED, PlacePanel, Stamp } from '../parts';

/**
 * The order decides the numbered skins and field names, so swapping entries swaps those too.
 */
const cards = [
  { name: 'Thẻ Tháng', emblem: 'calendar', place: 'lotusPond' },
  { name: 'Thẻ Tháng Vinh Diệu', emblem: 'laurel-crown', place: 'summit' },
] as const;
/**
 * The fixed offsets below centre parts for this width only, as in 134 + 190 + 134 = 458.
 */
const width = 458;

/** The two cards for a month, with what each of their days brings, and the way to both at once. */
export default (
  <view size={[948, 579]}>
    {cards.map(({ name, emblem, place }, i) => {
      // Numbers fields and skins from 1.
      const n = i + 1;
      // Gives 12 and 478, so the second card ends at 936 and leaves 12 of the 948.
      const x = 12 + i * (width + 8);
      return (
        <area size={[948, 579]}>
          <PlacePanel name={place} x={x} y={14} size={[width, 474]} feet={[0.5, 0.5]} />
          <image skin={`vipcard/icon_yk_${n}.png`} x={x + 134} y={66} size={[190, 190]} emblem={emblem} />
          <text kind="name" fontSize={20} text={name} x={x + 20} y={30} width={width - 40} align="center" {...EDGED} />
          <text var={`__days${n}`} kind="value" text="Còn 30 ngày" x={x + 20} y={262} width={width - 40} align="center" {...EDGED} />
          <text var={`__each${n}`} kind="dim" text="Mỗi ngày được nhận" x={x + 20} y={296} width={width - 40} align="center" {...EDGED} />
          <list var={`__gifts${n}`} items columns={3} gap={18} x={x + 115} y={324} size={[228, 64]} scaleX={1.2} scaleY={1.2} />
          <button var={`__btn${n}`} look="gold" label="Nhận" dot={`__dot${n}`} x={x + 129} y={414} size={[200, 54]} />
          <Stamp name={`__got${n}`} x={x + 169} y={412} />
        </area>
      );
    })}
    <button var="__btnBoth" label="Mua cùng lúc hai Thẻ Tháng" center="x" y={506} size={[320, 54]} />
  </view>
);
