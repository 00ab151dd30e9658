import { Dot, Items } from '#layout/parts';

/** A gift with a window of its own. Its screen places the buttons. */
export default (
  <dialog size={[664, 404]} autoDestroyAtClosed>
    <frame var="__frame" title="Quà Điện Thoại" />
    <image skin="panel" x={20} y={54} size={[200, 326]} />
    <image var="__img" skin="channels/gift.png" x={30} y={64} size={[180, 306]} />
    <text var="__desc" text="Liên kết điện thoại với tài khoản để nhận quà." x={236} y={62} size={[404, 92]} wordWrap leading={4} />
    <Items name="__listAward" columns={6} gap={4} x={236} y={162} />
    <group var="__boxCode" x={236} y={248} size={[404, 44]} mark>
      <input var="__input" prompt="Nhập Giftcode" size={[404, 44]} maxChars={32} fontSize={18} />
    </group>
    <button var="__btn1" look="gold" label="Nhận quà" x={236} y={318} size={[190, 50]} />
    <button var="__btn2..3" label="Liên kết" x={438} y={318} size={[190, 50]} mark />
    <Dot name="__dot" x={412} y={312} />
  </dialog>
);
