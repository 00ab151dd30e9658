/*
 * Lays out three windows around red packets: the main one with the packets held, their worth and
 * the card that can be used; a popup showing one gain as two numbers; and a ranking with the
 * server's total. The packet grid fills its list exactly, 5 x 84 + 4 x 5 = 440, and two rows take
 * 2 x 124 + 36 = 284 of 330. `__noPackets` starts hidden because it lies in the same space as the
 * digits of `__fontWorth`, so the two should not show together. The digits in the popup use a
 * sheet that includes the point, which a value such as 1.5 needs.
 */
import { Caption, PlacePanel, TextRow } from '#layout/parts';

/** Red packets at the left, what they bring at the right. */
export const YbRedPacketDialog = (
  <dialog size={[860, 540]} autoDestroyAtClosed>
    <frame title="Lì Xì KNB" />
    <PlacePanel name="fireworks" x={20} y={52} size={[460, 468]} isDark />
    <Caption text="Trong ba lô" x={32} y={64} width={240} />
    <list var="__list" x={30} y={120} size={[440, 330]} cell={[84, 124]} shows="ybredpacketui.YbRedPacketRender" columns={5} gap={[5, 36]} />
    <button var="__btnSponsor" look="gold" label="Quà Kim Chủ" dot="__sponsorWarning" x={166} y={458} size={[176, 46]} />
    <image skin="panel" x={492} y={52} size={[348, 240]} />
    <text var="__worthWords" kind="dim" text="Đổi được" x={492} y={70} width={348} align="center" />
    <digits var="__fontWorth" look="power" value={1280} x={560} y={98} size={[212, 44]} />
    <text var="__noPackets" visible={false} text="Chưa có lì xì nào" x={492} y={110} width={348} align="center" />
    <text var="__txtToday" x={520} y={158} width={292} align="center" />
    <text var="__txtAll" kind="note" x={520} y={184} width={292} align="center" />
    <button var="__btnRecycle" look="gold" label="Đổi KNB" dot="__warning" pale x={586} y={222} size={[160, 50]} />
    <image skin="panel" x={492} y={304} size={[348, 148]} />
    <item var="__itemCard" x={510} y={322} />
    <text var="__txtCards" x={590} y={326} width={240} />
    <text var="__txtBonus" kind="note" x={590} y={354} width={240} wordWrap />
    <button var="__btnCard" label="Dùng thẻ" x={596} y={402} size={[140, 42]} />
    <button var="__btnRank" label="Người may mắn" x={566} y={466} size={[200, 46]} />
  </dialog>
);

/**
 * The item leaves 2 free at each side (2 + 80 + 2 = 84) and ends at 84, which keeps the worth at
 * 92 clear of it. The list repeats this size in its `cell`, so a change here has to be made there
 * as well.
 */
export const YbRedPacketRender = (
  <cell size={[84, 124]}>
    <item var="__item" x={2} y={4} size={[80, 80]} />
    <text var="__txtWorth" kind="value" x={0} y={92} width={84} align="center" />
  </cell>
);

/** A gain, in money and in KNB. It stands above the middle, where the coins fly. */
export const YbRedPacketPopDialog = (
  <dialog size={[520, 500]} autoDestroyAtClosed mouseThrough>
    <image skin="tipPlain" size={[520, 210]} />
    <image skin="title" center="x" y={-16} size={[440, 64]} />
    <label text="Lì Xì KNB" kind="title" fontSize={28} center="x" y={-4} width={300} align="center" stroke={2} strokeColor="#03201c" />
    <text kind="dim" text="Trị giá (K Xu)" x={40} y={64} width={200} align="center" />
    <text kind="dim" text="KNB" x={280} y={64} width={200} align="center" />
    <digits var="__font1" skin="common/img_ggsz_lx.png" sheet="0123456789." value="1.5" x={40} y={96} size={[200, 50]} spaceX={-8} />
    <digits var="__font2" skin="common/img_ggsz_lx.png" sheet="0123456789." value="150" x={280} y={96} size={[200, 50]} spaceX={-8} />
    <text var="__txtTime" kind="note" x={40} y={172} width={440} align="center" />
  </dialog>
);

/** Beside the red packets: what the whole server has gained, and who was lucky. */
export const YbRedPacketRankDialog = (
  <dialog size={[400, 540]} autoDestroyAtClosed>
    <frame title="Người May Mắn" />
    <text kind="dim" text="Cả máy chủ đã nhận" x={20} y={58} width={360} align="center" />
    <digits var="__clip" look="power" value={128000} x={94} y={84} size={[212, 44]} />
    <image skin="panel" x={16} y={138} size={[368, 386]} />
    <list var="__list" x={28} y={150} size={[344, 362]} cell={[344, 40]} shows="ybredpacketui.YbRedPacketRankRender" columns={1} gap={4} scroll="hidden" />
  </dialog>
);

/**
 * A row is one text, reached as `__line`. At 40 high with a gap of 4, eight rows take 8 x 40 + 7 x
 * 4 = 348 of the list's 362; further ones are reached by scrolling, with the bar hidden.
 */
export const YbRedPacketRankRender = <TextRow size={[344, 40]} line="__line" />;
