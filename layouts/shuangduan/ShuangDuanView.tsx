import { Caption } from '#layout/parts';

/** Gifts for playing on both clients; the list stands at the left. */
export default (
  <content size={[990, 446]}>
    <image skin="panel" x={752} size={[238, 440]} />
    <Caption text="Chơi trên điện thoại" x={762} y={14} width={218} />
    <image var="__code2" skin="channels/code.png" x={781} y={70} size={[180, 180]} />
    <text
      kind="dim"
      text="Quét mã bằng điện thoại để đăng nhập cùng tài khoản, rồi quay lại đây nhận quà."
      x={772}
      y={272}
      size={[198, 110]}
      align="center"
      wordWrap
      leading={4}
    />
  </content>
);
