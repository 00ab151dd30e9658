/*
 * Draws the red packet dialog, with the guild's packets on the left and the kinds one can send on
 * the right, then the dialog for sending one and the list of who got how much. The cells are told
 * apart by names that are easily confused: RedPackResultRender draws a kind to send, while
 * RedPackResultDialog fills its rows with ResultRender. In RedPackRender everything but the slot
 * lies inside __box, so hiding that one group leaves an empty place.
 */
import { AskDialog, Caption, Dot, EDGED, Guildless, ListDialog, SceneIn } from '#layout/parts';

/**
 * Three across take 3 × 204 + 2 × 8 = 628 of 650, and three rows 3 × 172 + 2 × 8 = 532 of 536, so
 * nine packets are seen whole and a tenth needs scrolling.
 */
const PACKET = [204, 172] as const;
/**
 * With the gap of 6 a kind takes 102, so four are seen whole in the list's 496 and the fifth loses
 * its last 8 until one scrolls.
 */
const KIND = [300, 96] as const;

/** What others have sent, and what one could send. */
export const XianMengRedPackDialog = (
  <dialog size={[1010, 622]} autoDestroyAtClosed>
    <frame title="Lì Xì" />
    <image skin="panel" x={16} y={48} size={[662, 556]} />
    <SceneIn name="fireworks" feet={[347, 430]} room={[19, 51, 656, 550]} />
    <list var="__list1" x={26} y={58} size={[650, 536]} cell={PACKET} shows="xianmengui.redpack.RedPackRender" columns={3} gap={[8, 8]} scroll />
    <text var="__labNone" text="Chưa có lì xì nào. Gửi một gói, cả Tiên Minh cùng nhận." x={36} y={470} width={622} align="center" mark {...EDGED} />
    <image skin="panel" x={688} y={48} size={[306, 556]} />
    <Caption text="Gửi lì xì" x={696} y={56} width={220} />
    <button var="__btnTips" label="?" right={26} y={56} size={[32, 32]} />
    <list var="__list2" x={692} y={98} size={[302, 496]} cell={KIND} shows="xianmengui.redpack.RedPackResultRender" columns={1} gap={6} scroll="hidden" />
    <Guildless place="fireworks" size={[978, 556]} note="Một người gửi lì xì, cả Tiên Minh cùng mở." />
  </dialog>
);

/** A packet, or an empty place. */
export const RedPackRender = (
  <cell size={PACKET}>
    <image skin="slot" size={PACKET} alpha={0.35} />
    <group var="__box" size={PACKET}>
      <button look="red" size={PACKET} mouseEnabled={false} />
      <image skin="drum" center="x" y={-20} size={[180, 180]} alpha={0.2} />
      <image var="__icon" skin="xianmengredpack/img_hb_1.png" emblem="present" center="x" y={10} size={[60, 60]} />
      <text var="__txtName" kind="value" x={8} y={74} width={188} align="center" overflow="shrink" />
      <text var="__txtDesc" kind="note" x={18} y={98} width={168} align="center" overflow="shrink" />
      <button var="__btn" look="gold" label="Mở" center="x" bottom={8} size={[112, 36]}>
        <Dot name="__tisp" x={94} y={-6} />
      </button>
    </group>
  </cell>
);

/** A kind that the player can send. */
export const RedPackResultRender = (
  <cell size={KIND}>
    <image skin="row" size={KIND} />
    <image var="__imgSelect" name="selectBox" skin="rowChosen" size={KIND} mark />
    <item var="__item" x={14} y={16} />
    <text var="__txtName" kind="value" x={90} y={22} width={150} />
    <text var="__txtHas" kind="note" x={90} y={50} width={120} />
    <image var="__imgTag" skin="xianmengredpack/img_hb_tag.png" words="Quý" x={238} y={8} size={[52, 26]} mark />
    <Dot name="__tisp" x={270} y={52} />
  </cell>
);

/**
 * The number of shares is a text between two buttons and can't be typed; the layout sets no bounds
 * for it, so the code behind the buttons has to. The input called __name holds the greeting here,
 * up to 30 characters, and no name. AskDialog's text goes by __lbldesc instead of __txtDesc, and
 * the key in members must match it, or the text loses its place at the lower right.
 */
export const RedPackTipsDialog = (
  <AskDialog
    title="Gửi Lì Xì"
    size={[480, 370]}
    text="__lbldesc"
    okLabel="Gửi"
    autoDestroyAtClosed
    members={{ __lbldesc: { x: 300, y: 262, width: 140, height: 26, align: 'right', fontSize: 14 } }}
  >
    <item var="__item" center="x" y={58} />
    <text kind="dim" text="Chia thành" x={60} y={146} width={110} />
    <button var="__btnLess" label="-" x={180} y={138} size={[44, 40]} />
    <text var="__txtNumber" kind="heading" x={228} y={146} width={60} align="center" />
    <button var="__btnAdd" label="+" x={292} y={138} size={[44, 40]} />
    <text kind="dim" text="phần" x={350} y={146} width={80} />
    <text kind="dim" text="Lời chúc" x={60} y={198} width={110} />
    <input var="__name" x={60} y={222} size={[360, 40]} maxChars={30} />
  </AskDialog>
);

/** Who got how much. */
export const RedPackResultDialog = (
  <ListDialog
    title="Lì Xì"
    size={[440, 560]}
    cell={[392, 44]}
    shows="xianmengui.redpack.ResultRender"
    columns={1}
    autoDestroyAtClosed
    members={{ __list: { y: 94, height: 400 } }}
  >
    <text var="__txtDesc" kind="heading" x={24} y={58} width={392} align="center" overflow="shrink" />
    <text var="__txtCount" kind="dim" x={24} y={92} width={392} align="center" />
  </ListDialog>
);

/**
 * Its size repeats the cell in RedPackResultDialog, so both change together. The name ends at 16 +
 * 200 = 216, just where the amount begins; a long name shrinks rather than running into it, and
 * the amount ends 16 before the right edge.
 */
export const ResultRender = (
  <cell size={[392, 44]}>
    <image skin="stripe" size={[392, 44]} />
    <text var="__txtName" kind="value" x={16} y={11} width={200} overflow="shrink" />
    <text var="__txtAmount" x={216} y={11} width={160} align="right" />
  </cell>
);
