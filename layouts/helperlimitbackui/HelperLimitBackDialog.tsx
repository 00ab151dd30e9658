import { Stamp } from '#layout/parts';

/** A rebate for who has bought the assistant. */
export default (
  <dialog size={[520, 350]}>
    <frame title="Hoàn Trả Trợ Thủ" />
    <text text="Kích hoạt Trợ Thủ trong những ngày đầu, nhận lại một túi cát ru ngủ." x={50} y={68} width={420} align="center" wordWrap />
    <row center="x" y={120}><item var="__item" size={[96, 96]} /></row>
    <text var="__labTime" kind="time" x={30} y={228} width={460} align="center" />
    <button var="__btnGet" look="gold" label="Nhận" dot="__imgWarn" center="x" bottom={28} size={[180, 52]} />
    <button var="__btnGo" look="gold" label="Đến kích hoạt" center="x" bottom={28} size={[180, 52]} mark />
    <Stamp name="__imgGet" center="x" bottom={24} />
  </dialog>
);
