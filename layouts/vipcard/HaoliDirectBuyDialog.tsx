import { Countdown } from '../parts';

/** A gift for real money that is on offer for a while. */
export default (
  <dialog size={[640, 420]} autoDestroyAtClosed>
    <frame title="Quà Hời Giới Hạn" />
    <image skin="vipcard/img_haoli_bg.png" emblem="present" x={20} y={52} size={[600, 190]} />
    <label text="Dải Ruy Băng Vàng" kind="title" x={52} y={84} fontSize={28} stroke={2} strokeColor="#14100a" />
    <text kind="dim" text="Chỉ mua được một lần, hết hạn là hết cơ hội!" x={52} y={130} width={380} wordWrap />
    <Countdown name="__labTime" width={350} x={48} y={184} />
    <list var="__list" columns={2} gap={16} items x={248} y={262} />
    <button var="__btnbuy" look="gold" label="68K Xu mua" center="x" bottom={24} size={[200, 54]} />
    <image var="__hasbuy" skin="soldOut" center="x" bottom={22} size={[130, 58]} visible={false} />
  </dialog>
);
