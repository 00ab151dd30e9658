import type { Markup } from '../../tools/layouts/elements';
import { Invitation } from '../parts';

/** All talks of the player: at the left with whom, at the right what was said. */
export const ChatDialog = (
  <dialog size={[1010, 640]} autoDestroyAtClosed>
    <frame title="Trò Chuyện" />
    <image skin="panel" x={16} y={48} size={[252, 574]} />
    <tree var="__tree" x={26} y={60} size={[234, 550]} scroll="hidden" />
  </dialog>
);

/** A heading of the list. */
export const ChatGroupRender = (
  <cell size={[232, 48]}>
    <image var="__imgHide" skin="row" size={[232, 48]} />
    <image var="__imgShow" skin="rowChosen" size={[232, 48]} mark />
    <text var="__txtName" kind="heading" x={16} size={[156, 48]} fontSize={17} valign="middle" />
    <text var="__txtCount" kind="bad" right={14} size={[40, 48]} align="right" valign="middle" />
  </cell>
);

/** Somebody to talk to. */
export const ChatChildRender = (
  <cell size={[222, 60]}>
    <image skin="stripe" size={[222, 60]} />
    <image var="__imgLight" name="selectBox" skin="rowChosen" size={[222, 60]} mark />
    <image var="__imgHide" skin="" x={8} y={8} size={[44, 44]} />
    <text var="__txtName" x={62} y={8} width={126} overflow="shrink" />
    <text var="__txtDesc" kind="note" x={62} y={32} width={150} />
    <image var="__imgWarn" skin="dot" x={196} y={2} size={[22, 22]} mark />
  </cell>
);

/** What was said, and a line to answer; the top belongs to whom it is with, and so much at the side to who else is there. */
const Talk = ({ top = 82, foot = 0, side = 0, children }: { top?: number; foot?: number; side?: number; children?: Markup }) => (
  <view size={[980, 580]} mouseThrough>
    <image skin="panel" x={262} y={2} size={[718, 574]} />
    {children}
    <panel var="__context" x={278} y={top} size={[690 - side, 500 - top - foot]} scroll />
    <group var="__answer" x={278} y={519} size={[690 - side, 42]}>
      <button var="__btnEmotion" skin="emotion/bq_01.png" states={1} y={5} size={[32, 32]} />
      <input var="__input" prompt="Nhập lời nhắn…" x={42} size={[530 - side, 42]} overflow="hidden" />
      <button var="__send" look="gold" label="Gửi" x={582 - side} size={[108, 42]} />
    </group>
  </view>
);

/** A talk with another player. */
export const ChatView = (
  <Talk top={100} foot={40}>
    <image var="__imgHesd" skin="" x={280} y={20} size={[50, 50]} />
    <text var="__name" kind="name" x={342} y={10} width={192} overflow="shrink" />
    <text var="__imgFIght" kind="note" text="Lực chiến" x={342} y={42} width={70} />
    <digits var="__fontFight" look="power" x={408} y={40} size={[260, 40]} scaleX={0.48} scaleY={0.48} />
    <image var="__moXiuLev" skin="" x={342} y={65} size={[72, 22]} />
    <row x={546} y={24} gap={2}>
      <button var="__btn1" label="Tổ đội" size={[104, 40]} labelSize={16} />
      <button var="__btn2" label="Thông tin" size={[104, 40]} labelSize={16} />
      <button var="__btn3" label="Chặn" size={[104, 40]} labelSize={16} />
      <button var="__btn4" label="Thêm bạn" size={[104, 40]} labelSize={16} />
    </row>
    <image var="__line" skin="line" x={278} y={90} size={[690, 3]} />
    <check var="__checkAll" label="Không nhận tin của người lạ dưới cấp" x={280} y={474} size={[340, 32]} />
    <input var="__showLev" x={628} y={473} size={[70, 34]} restrict="0-9" maxChars={4} align="center" />
    <group var="__nobody" visible={false} size={[980, 470]} mouseThrough>
      <Invitation
        x={262}
        y={2}
        size={[718, 466]}
        words="Hãy chọn một người để trò chuyện"
        note="Nhấn vào tên ai đó trong khung chat hoặc trong danh sách bạn bè, rồi chọn “Trò chuyện”."
        button="__btnFind"
        label="Tìm bạn"
      />
    </group>
  </Talk>
);

/** What the guild says, and who is in it. */
export const ChatBangView = (
  <Talk side={240}>
    <text var="__name" kind="name" x={284} y={24} width={440} overflow="shrink" />
    <text var="__txtOnline" kind="note" x={740} y={28} width={222} align="right" />
    <image skin="line" x={278} y={62} size={[690, 3]} />
    <list var="__members" x={740} y={76} size={[232, 492]} cell={[222, 60]} shows="chat.ChatChildRender" columns={1} gap={6} scroll />
  </Talk>
);

/** Who has no guild is shown the way to one. */
export const ChatBangOpenView = (
  <view size={[980, 580]} mouseThrough>
    <Invitation
      x={262}
      y={2}
      size={[718, 574]}
      words="Bạn chưa gia nhập Tiên Minh nào"
      note="Vào Tiên Minh để trò chuyện, săn BOSS và nhận quà mỗi ngày."
      button="__btn"
      label="Tìm Tiên Minh"
    />
  </view>
);
