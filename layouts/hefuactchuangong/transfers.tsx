/*
 * Lays out a transfer of experience from start to end: the page with two kinds, the list of people
 * to invite, the question before going alone, the progress bar and the request that another player
 * sees. The two kinds are built by one loop and differ in their place and in the number at the end
 * of their names. The list names its row by text, so that text and the row's export must stay the
 * same.
 */
import { Caption, Card, Items, PersonRow } from '#layout/parts';

/** Both kinds of transfers side by side, and what helpers are thanked with. */
export const HeFuActChuanGongView = (
  <content size={[990, 580]}>
    {[1, 2].map((n) => {
      // The first panel starts at 0 and the second at 498; with panels 490 wide that leaves a gap
      // of 8 and ends at 988.
      const x = 498 * (n - 1);
      // Each name carries n, which keeps __btn1 apart from __btn2. The awards for one and for two
      // people stand 220 apart, just as their captions do, so move them in pairs.
      return [
        <image skin="panel" x={x} size={[490, 440]} />,
        <image skin="drum" x={x + 95} y={60} size={[300, 300]} alpha={0.14} />,
        <Caption name={`__name${n}`} text="Truyền EXP" x={x + 16} y={14} width={458} />,
        <text var={`__left${n}`} fontSize={18} x={x + 20} y={70} width={450} align="center" />,
        <text kind="dim" text="Một mình" x={x + 50} y={130} width={170} align="center" />,
        <Items name={`__alone${n}`} columns={1} x={x + 103} y={164} />,
        <text kind="good" text="Hai người +50%" x={x + 270} y={130} width={170} align="center" />,
        <Items name={`__together${n}`} columns={1} x={x + 323} y={164} />,
        <text kind="note" text="Đứng bên nhau nửa phút giữa quảng trường" x={x + 20} y={272} width={450} align="center" />,
        <button var={`__btn${n}`} look="gold" label="Tìm Người" dot={`__dot${n}`} x={x + 135} y={344} size={[220, 60]} />,
      ];
    })}
    <image skin="panel" y={450} size={[988, 120]} />
    <text var="__help" kind="heading" x={114} y={498} width={600} />
    <Items name="__listAward" columns={1} x={32} y={478} />
  </content>
);

/**
 * A row takes 88 and a gap of 8, so four fit whole into 460 and the fifth is cut, which is why the
 * list scrolls.
 */
export const HeFuActChuanGongListDialog = (
  <dialog size={[560, 560]} autoDestroyAtClosed>
    <frame var="__bg" title="Tìm Người Truyền Công" />
    <image skin="panel" x={20} y={54} size={[520, 486]} />
    <list var="__list" x={34} y={68} size={[500, 460]} cell={[470, 88]} shows="hefuactchuangong.HeFuActChuanGongListRender" columns={1} gap={8} scroll />
  </dialog>
);

/**
 * Name and bonus end at 258 and 264, just short of the award at 268.
 */
export const HeFuActChuanGongListRender = (
  <PersonRow size={[470, 88]} head="__imgHead" button="__btn" label="Mời" dot="__imgwarning">
    <text var="__labName" kind="value" text="Mộc Thanh Y" x={88} y={18} width={170} />
    <Items name="__listAward" columns={1} x={268} y={12} />
    <image var="__imgBonus" skin="hefuactchuangong/img_bonus.png" words="+50%" x={204} y={50} size={[60, 24]} />
  </PersonRow>
);

/**
 * The buttons leave 70 free at either side of the 520.
 */
export const HeFuChuanGongActMyDialog = (
  <dialog size={[520, 320]} autoDestroyAtClosed>
    <frame title="Truyền Công Một Mình" />
    <text
      text="Có người truyền cùng sẽ nhận thêm một nửa. Bạn muốn tìm người trước không?"
      x={50}
      y={80}
      size={[420, 80]}
      align="center"
      valign="middle"
      fontSize={18}
      wordWrap
    />
    <check var="__nomoreCheckBox" label="Không hỏi lại" center="x" size={[180, 32]} y={184} />
    <button var="__cancelBtn" label="Truyền luôn" x={70} bottom={26} size={[170, 48]} />
    <button var="__okBtn" look="gold" label="Tìm người" x={280} bottom={26} size={[170, 48]} />
  </dialog>
);

/**
 * The fill lies 10 inside the bar at the sides and 7 above and below. Its width of 446 is the full
 * state.
 */
export const HeFuChuanGongProcessView = (
  <dialog size={[500, 90]} autoDestroyAtClosed>
    <image skin="tipPlain" size={[500, 90]} />
    <text text="Đang truyền công, hãy đứng yên..." kind="heading" x={20} y={14} width={460} align="center" />
    <image skin="bar" x={17} y={48} size={[466, 28]} />
    <image var="__processBar" skin="fillGold" x={27} y={55} size={[446, 14]} />
  </dialog>
);

/** Somebody asks for a transfer. */
export const HeFuChuanGongRemindView = (
  <Card title="Mời truyền công" height={176}>
    <text var="__txt" x={20} y={50} size={[262, 66]} wordWrap fontSize={15} />
    <button var="__cancelBtn" label="Từ chối" x={18} y={122} size={[126, 42]} />
    <button var="__okBtn" look="gold" label="Đồng ý" x={156} y={122} size={[126, 42]} />
  </Card>
);
