/*
 * Draws the season's page: stars, stats and progress at the left, four task lists at the right.
 * The left half hangs on `LEFT`, and the lists start 18 beyond it, so widening one moves the
 * other. `__btn` and `__imgmax` share one spot, so only one of them should be visible at a time.
 */
import { Attrs, Caption, PlacePanel } from '#layout/parts';

/**
 * Order matters: the name at index i heads `__list1` for i = 0 up to `__list4` for i = 3.
 */
const GROUPS = ['Thần Tầng', 'Săn BOSS', 'Linh Giới', 'Theo Ngày'];
/**
 * `CELL` repeats the 252 width of `ShanHaiProcessRender`; change both together.
 */
const [LEFT, CELL] = [452, 252];

/** The season: at the left its stars, at the right four lists of tasks. */
export default (
  <view size={[996, 579]}>
    <PlacePanel name="waterfall" x={8} y={8} size={[LEFT, 563]} isDark />
    <text kind="heading" text="LC Sơn Hải" x={40} y={33} />
    <digits var="__fontFight" value="" x={160} y={20} size={[220, 50]} />
    <image var="__title" skin="common/img_shjd_text_1.png" words="Sơn Khách" x={32} y={84} size={[170, 52]} />
    <clip var="__arrow" skin="arrow" x={212} y={88} />
    <image var="__titleNext" skin="common/img_shjd_text_2.png" words="Hải Khách" x={266} y={84} size={[170, 52]} />
    <text var="__fontlev" kind="name" x={8} y={148} width={LEFT} align="center" />
    <row gap={8} x={8} width={LEFT} justify="center" y={178}><clip var="__clip1..10" skin="star" /></row>
    <Attrs
      values="__value1 __value2 __value3 __value4"
      gains="__gain1 __gain2 __gain3 __gain4"
      arrows="__up1 __up2 __up3 __up4"
      names={['Công:', 'Thủ:', 'HP:', 'LC Sơn Hải:']}
      x={34}
      y={224}
      width={400}
    />
    <image skin="bar" x={34} y={384} size={[400, 24]} />
    <bar var="__imgprocess" fill="jade" x={42} y={389} size={[384, 14]} />
    <text var="__labprocess" fontSize={14} x={42} y={387} width={384} align="center" stroke={2} strokeColor="#0b0e14" />
    <button var="__btn" label="Tăng Sao" look="gold" dot="__btnwarn" pale size={[200, 54]} x={134} y={420} />
    <image var="__imgmax" skin="common/img_tip_top.png" words="Đã đạt cấp cao nhất" x={104} y={422} size={[260, 48]} mark />
    <text var="__labtime" kind="time" x={18} y={486} width={432} align="center" />
    <text var="__labdesc" kind="note" x={34} y={514} size={[400, 44]} wordWrap align="center" leading={2} />
    {GROUPS.map((name, i) => {
      // Two by two, filled row by row: i = 3 gives x = 470 + 260 = 730 and y = 8 + 284 = 292.
      const [x, y] = [LEFT + 18 + (i % 2) * (CELL + 8), 8 + Math.floor(i / 2) * 284];
      // The list is 242 high because two tasks of 118 and one gap of 6 fill it exactly.
      return [
        <Caption text={name} x={x} y={y} width={CELL} />,
        <list
          var={`__list${i + 1}`}
          x={x}
          y={y + 36}
          size={[CELL, 242]}
          cell={[CELL, 118]}
          shows="shanhaiprocessui.ShanHaiProcessRender"
          columns={1}
          gap={6}
          scroll="hidden"
        />,
      ];
    })}
  </view>
);
