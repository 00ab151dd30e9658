/*
 * Lays out small reminder cards and two dialogs, one that explains a skill and one that splits a
 * stack. The reminders share Card and give it either a title in words or a painted Title as a
 * child, not both. Most follow one pattern: a picture or item at the left, a name at the upper
 * right and a button in the gold look below it. Nothing here reacts to a press: the var and close
 * names are the handles for the code that fills and drives a screen, so renaming one breaks that
 * link. Positions are fixed, so longer words need their room checked by hand.
 */
import { Card } from '#layout/parts';

/** The title in painted words. */
const Title = ({ name = '__imgTitle', skin }: { name?: string; skin: string }) => (
  <image var={name} skin={skin} x={38} y={11} size={[196, 28]} mouseEnabled={false} />
);

/**
 * __imghead has no skin here, so the picture must be set before the card has anything to show at
 * its left. It ends at x 96, and the name begins at 112. The button runs from 108 to 284; the
 * variant with a time cuts it to 104 pixels, ending at 212, because its time begins at 214. This
 * card passes no close name, unlike those that hand __close or __cancel to Card.
 */
export const RemindBossView = (
  <Card title="BOSS xuất hiện">
    <image var="__imghead" x={20} y={52} size={[76, 76]} mouseEnabled={false} />
    <text var="__lab" kind="name" fontSize={18} x={112} y={52} size={[176, 26]} />
    <button var="__btn" look="gold" label="Đến" x={108} y={88} size={[176, 46]} />
  </Card>
);

/** The same for a place of its own, with the time beside the button. */
export const RemindABCenterBossView = (
  <Card title="BOSS xuất hiện">
    <image var="__imghead" x={20} y={52} size={[76, 76]} mouseEnabled={false} />
    <text var="__lab" kind="name" fontSize={18} x={112} y={52} size={[176, 26]} />
    <text var="__lbltime" kind="note" x={214} y={102} size={[76, 22]} align="center" />
    <button var="__btn" look="gold" label="Đến" x={108} y={88} size={[104, 46]} />
  </Card>
);

/** Pressed anywhere it is put on. */
export const RemindItemUseView = (
  <Card close="__close">
    <Title skin="remind/img_tcbt_pdzb.png" />
    <item var="__equip" x={22} y={56} />
    <text var="__lblName" kind="value" x={100} y={52} size={[188, 26]} />
    <button var="__btnWear" label="Mặc vào" look="gold" x={98} y={88} size={[120, 46]} />
    <text var="__labelAutoCallbackLeftTime" kind="note" x={220} y={102} size={[76, 22]} align="center" />
  </Card>
);

/**
 * Go by the labels when wiring the buttons: __btnOpen carries the words for topping up KNB, while
 * __btnConfirm, the gold one, carries those for opening the pack. Both are 126 wide with 12 pixels
 * between them (18 + 126 = 144, then 156). The message has a width but no height, so it grows
 * downwards as it wraps; from y 50 it has 48 pixels before it would run into the buttons at 98.
 */
export const RemindPackageView = (
  <Card title="Ba lô sắp đầy" close="__cancel">
    <text var="__txt" text="Chỗ trống sắp hết, hãy dọn bớt để nhặt được đồ mới." x={20} y={50} width={264} wordWrap fontSize={15} />
    <button var="__btnOpen" label="Nạp KNB" x={18} y={98} size={[126, 42]} />
    <button var="__btnConfirm" look="gold" label="Mở ba lô" x={156} y={98} size={[126, 42]} />
  </Card>
);

/** A demon soul waits. */
export const RemindRideView = (
  <Card close="__cancel">
    <image var="__bg" skin="remind/img_jhmh_1.png" x={18} y={50} size={[84, 84]} />
    <Title skin="remind/img_tcbt_kjhdmh.png" />
    <text var="__lblName" kind="value" x={114} y={54} size={[174, 26]} />
    <button var="__btnConfirm" look="gold" label="Kích Hoạt" x={112} y={88} size={[172, 46]} />
  </Card>
);

/** Pressed anywhere but on its cross it leads on. */
export const RemindSkillView = (
  <Card close="__close">
    <Title skin="remind/img_tcbt_kxxjn.png" />
    <skill var="__skill" x={20} y={60} size={[64, 64]} />
    <text var="__lblName" kind="value" x={100} y={52} size={[188, 26]} />
    <button label="Xem" look="gold" x={98} y={88} size={[120, 46]} />
    <text var="__labelAutoCallbackLeftTime" kind="note" x={220} y={102} size={[76, 22]} align="center" />
  </Card>
);

/** A privilege card has run out. */
export const RemindTimeOutView = (
  <Card>
    <Title name="__titile" skin="remind/img_tcbt_tqk1.png" />
    <text var="__lblName" x={20} y={50} width={264} wordWrap fontSize={15} />
    <text var="__txtTime" kind="note" x={20} y={110} size={[110, 22]} />
    <button var="__btnConfirm" look="gold" label="Gia hạn" x={146} y={98} size={[136, 42]} />
  </Card>
);

/** Red packets with KNB wait. */
export const RemindYuanbaoMoneyView = (
  <Card title="Lì xì KNB">
    <item var="__item" x={22} y={56} />
    <text var="__lblName" x={100} y={48} size={[188, 40]} wordWrap fontSize={15} />
    <text var="__txtTime" kind="note" x={220} y={102} size={[76, 22]} align="center" />
    <button var="__btnConfirm" look="gold" label="Nhận ngay" x={98} y={92} size={[120, 44]} />
  </Card>
);

/** What a skill does and needs. */
export const SkillTipDialog = (
  <dialog size={[360, 290]}>
    <frame title="" />
    <image var="__imgTitle" x={40} y={-6} size={[280, 52]} mouseEnabled={false} />
    <text var="__txtTitle" kind="title" fontSize={20} x={40} y={8} width={280} align="center" mouseEnabled={false} />
    <text var="__divDesc" x={40} y={72} size={[281, 70]} wordWrap leading={10} />
    <text var="__divNeed" x={40} y={166} size={[281, 23]} valign="middle" wordWrap />
    <button var="_btn" look="gold" center="x" bottom={28} size={[160, 50]} />
  </dialog>
);

/** Takes some of a stack into a cell of its own. */
export const SplitBoxDialog = (
  <dialog size={[400, 250]} autoDestroyAtClosed>
    <frame title="Tách Vật Phẩm" />
    <text var="__txtDesc" kind="dim" x={36} y={66} size={[328, 44]} align="center" valign="middle" wordWrap />
    <button var="__btnReduce" label="−" x={92} y={120} size={[44, 42]} />
    <input var="__textInput" x={146} y={120} size={[108, 42]} align="center" restrict="0-9" maxChars={6} fontSize={18} />
    <button var="__btnAdd" label="+" x={264} y={120} size={[44, 42]} />
    <button var="__btnCancel" label="Hủy" x={48} bottom={26} size={[140, 46]} />
    <button var="__btnOK" look="gold" label="Tách" x={212} bottom={26} size={[140, 46]} />
  </dialog>
);
