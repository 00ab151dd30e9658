/*
 * Draws three cards from parallel arrays, one pass for each index, with field names numbered from
 * 1. The activate button shares the bottom strip with the __get text and the renew and permanent
 * buttons, which start invisible. Showing both sets at once would overlap them.
 */
import { EDGED, OVER_SCENE, PlacePanel } from '#layout/parts';

/**
 * Index i picks the same card in all five arrays, so their order and length must agree.
 */
const names = ['Thẻ Bạc', 'Thẻ Vàng', 'Thẻ Chí Tôn'];
/**
 * Passed as the emblem of each card's picture.
 */
const emblems = ['laurel-crown', 'queen-crown', 'imperial-crown'];
/**
 * The const assertion keeps the literal names instead of widening them to string.
 */
const places = ['moonPalace', 'treasury', 'fireworks'] as const;
/** Where the screen puts the counts and the two places of the red dot. */
const days = [297, 606, 918];
/**
 * Left edge of each red dot, from which the activate button is placed too.
 */
const dots = [231, 545, 855];

/** The three privilege cards side by side. What a card shows below its description depends on its state. */
export default (
  <view size={[948, 579]}>
    {names.map((name, i) => {
      // Fields count from 1, except that the first card's free mark is plain __imgfree.
      const n = i + 1;
      // Left edge of the card, giving 12, 321 and 633.
      const x = days[i] - 285;
      // Puts the dot near the button's right end: for card 1 the button spans 81 to 243 and the
      // dot starts at 231.
      const main = dots[i] - 150;
      return (
        <area size={[948, 579]}>
          <PlacePanel name={places[i]} x={x} y={24} size={[304, 552]} feet={[0.5, 0.46]} />
          <image var={`__picture${n}`} skin={`vipcard/icon_tqk_${n}.png`} x={x + 57} y={78} size={[190, 190]} emblem={emblems[i]} />
          <text kind="name" text={name} x={x + 20} y={39} width={170} {...EDGED} />
          <image skin="panel" x={x + 6} y={280} size={[292, 90]} alpha={OVER_SCENE} />
          <text var={`__desc${n}`} x={x + 20} y={288} size={[264, 78]} align="center" wordWrap {...EDGED} />
          <item var={`__awardrender${n}`} x={x + 120} y={372} />
          <image var={`__imgget${n}`} skin="claimed" x={x + 77} y={430} size={[150, 72]} />
          <text var={`__get${n}`} visible={false} kind="dim" x={x + 14} y={512} width={160} align="center" fontSize={15} />
          <button var={`__btn${n}`} visible={false} look="gold" label="Gia hạn" labelSize={15} x={x + 10} y={533} size={[166, 38]} />
          <button var={`__yongjiu${n}`} visible={false} label="Vĩnh viễn" labelSize={15} x={x + 182} y={533} size={[112, 38]} />
          <button var={`__activebt${n}`} look="gold" label="Kích Hoạt" x={main} y={514} size={[162, 50]} />
          <image var={`__imgfree${n === 1 ? '' : n}`} skin="vipcard/img_tqk_zz10.png" x={main - 10} y={440} size={[184, 48]} />
          <image var={`__card${n}`} skin="vipcard/img_ggjb_ss6.png" x={days[i] - 112} y={38} size={[90, 28]} />
          <digits var={`__tian${n}`} look="level" value={14} scaleX={0.7} scaleY={0.7} pivotX={27} x={days[i]} y={42} />
          <image var={`__imgWarn${n}`} skin="dot" x={dots[i]} y={508} />
        </area>
      );
    })}
    <text var="__imgtips" kind="note" text="Kích hoạt lần đầu?" underline x={26} y={2} mouseEnabled />
  </view>
);
