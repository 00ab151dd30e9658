import { Notice } from '../parts';

/** Stands in the corner while a trial runs: its skill and the time that is left. */
export const TiyanView = (
  <view size={[236, 84]} mouseThrough>
    <image skin="plate" size={[236, 84]} />
    <image var="__img" skin="vipcard/icon_tiyan_skill.png" emblem="wind-slap" x={21} y={11} size={[60, 60]} mouseEnabled />
    <text kind="name" fontSize={15} text="Buff Nhanh Nhẹn" x={90} y={9} size={[138, 22]} overflow="shrink" />
    <text var="__time" kind="value" fontSize={15} x={90} y={30} size={[138, 46]} valign="middle" wordWrap text="Còn: 9 phút 58 giây" mouseEnabled />
  </view>
);

/** What a trial lends, told once at its start. */
export const TiyanSkillView = (
  <view size={[520, 320]}>
    <image skin="window" size={[520, 320]} mouseEnabled />
    <image skin="title" center="x" y={-12} size={[440, 58]} />
    <label text="Dùng Thử Đặc Quyền" kind="title" center="x" y={-2} width={400} align="center" />
    <image skin="vipcard/icon_tiyan_skill.png" emblem="wind-slap" x={48} y={84} size={[112, 112]} />
    <text kind="name" text="Buff Nhanh Nhẹn" x={184} y={88} />
    <text text="Vật phẩm rơi khắp màn hình được tự động nhặt về ba lô." x={184} y={122} width={290} wordWrap />
    <text var="__time" kind="good" x={184} y={178} width={290} />
    <button var="__btn" look="gold" label="Dùng ngay" center="x" bottom={32} size={[190, 52]} />
  </view>
);

/** The player has just got what activates a card. */
export const ActiveRemindView = <Notice caption="Thẻ Đặc Quyền" item="__item" text="__txt" go="__btn" label="Kích Hoạt" close="__btnClose" />;
