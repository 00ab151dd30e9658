import { Caption, Items, SceneIn, Stamp } from '#layout/parts';

/** A title for the channel's members: how it looks, what it gives, and what the member must be. The effect goes round its name. */
export default (
  <content size={[990, 446]}>
    <image skin="panel" size={[560, 440]} />
    <SceneIn name="harbour" feet={[280, 348]} room={[3, 3, 554, 434]} />
    <text var="__name" kind="name" text="Khách Quý Munra" x={80} y={206} width={400} align="center" fontSize={24} />
    <image skin="panel" x={572} size={[412, 440]} />
    <Caption text="Thuộc tính" x={592} y={18} width={372} />
    <text var="__lblinfo" text="Công+ 25<br/>Thủ+ 25<br/>HP+ 250" x={620} y={62} size={[330, 90]} wordWrap leading={6} />
    <Caption text="Nhận danh hiệu" x={592} y={168} width={372} />
    <text var="__opencondition" kind="dim" text="Hội viên Lv2" x={620} y={214} width={330} />
    <Items name="__listAward" columns={4} x={620} y={250} />
    <button var="__btngain" look="gold" label="Nhận quà" dot="__imgwarning" x={788} y={360} size={[176, 52]} />
    <Stamp name="__hasget" x={816} y={358} />
    <button var="__btn" label="Trang hội viên" x={596} y={360} size={[176, 52]} mark />
  </content>
);
