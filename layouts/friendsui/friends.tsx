/*
 * Shows friends as a tree of groups and people, and asks for a name when one is to be added. The
 * tree takes two kinds of rows, 52 high for a group and 48 for a person, both 372 wide inside its
 * 390.
 */
import { SceneIn } from '#layout/parts';

export const FriendsDialog = (
  <dialog size={[440, 622]}>
    <frame title="Bạn Bè" />
    <image skin="panel" x={16} y={48} size={[408, 494]} />
    <SceneIn name="teaHouse" feet={[220, 440]} room={[19, 51, 402, 488]} />
    <tree var="__tree" x={26} y={60} size={[390, 470]} scroll />
    <text var="__note" text="Bạn chưa có bạn bè. Nhấn vào tên ai đó trong khung chat để kết bạn." x={50} y={468} width={340} align="center" wordWrap mark />
    <button var="__btnAdd" look="gold" label="Thêm bạn" center="x" bottom={18} size={[180, 50]} />
  </dialog>
);

/** A group, closed or open. */
export const FriendsRender = (
  <cell size={[372, 52]}>
    <image var="__imgHide" skin="row" size={[372, 52]} />
    <image var="__imgShow" skin="rowChosen" size={[372, 52]} mark />
    <text var="__txtName" kind="heading" x={24} y={14} width={220} />
    <text var="__txtLevel" kind="dim" right={20} y={15} width={110} align="right" />
  </cell>
);

/**
 * The name starts 12 further in than a group's, which shows the nesting. It ends at 256 and the
 * level begins at 262, so a wider name would run into it.
 */
export const FriendsChildRender = (
  <cell size={[372, 48]}>
    <image skin="stripe" size={[372, 48]} />
    <image var="__imgSelected" name="selectBox" skin="rowChosen" size={[372, 48]} mark />
    <text var="__txtName" x={36} y={12} width={220} overflow="shrink" />
    <text var="__txtLevel" right={20} y={12} width={90} align="right" />
  </cell>
);

/**
 * The name is limited to 20 characters. Both buttons with their gap take 344, about the width of
 * the input above.
 */
export const FriendsAddDialog = (
  <dialog size={[460, 250]}>
    <frame title="Thêm Bạn" />
    <text kind="dim" text="Tên người chơi" x={50} y={64} width={360} align="center" />
    <input var="__name" center="x" y={98} size={[340, 44]} align="center" maxChars={20} />
    <row gap={24} center="x" bottom={24}>
      <button var="__cancelBtn" label="Hủy" size={[160, 48]} />
      <button var="__createBtn" look="gold" label="Kết bạn" size={[160, 48]} />
    </row>
  </dialog>
);
