/*
 * Holds the guild's pages and the small dialogs they need: its own hall, members, events, the list
 * of guilds to join, and the questions for a name or for the terms of entry. The tables keep
 * headings outside the list and cells inside it, and both read their x from one shared set of
 * columns. Elements on the same spot stand for different states, as __title10 and __titleAll do on
 * the join page. The name dialogs are one component with other words, so a change in NameDialog
 * reaches creating, renaming and inviting alike.
 */
import { AskDialog, Caption, Dot, PlacePanel, Scene, TextRow } from '#layout/parts';

const PAGE = [996, 579] as const;
/**
 * Narrower than the member list's 960, which leaves 14 at the right. With the gap of 4 a row takes
 * 48, so nine rows need 428 of the 446 and a tenth is cut off until the list scrolls.
 */
const ROW = [946, 44] as const;

/** The guild itself: who leads it, what it says, what its members do together. */
export const XianmengInfoPanel = (
  <view size={PAGE}>
    <Scene name="guildHall" size={PAGE} />
    <image skin="panel" x={10} y={10} size={[306, 560]} alpha={0.8} />
    <text var="__txtName" kind="title" x={58} y={30} width={210} align="center" overflow="shrink" />
    <text var="__txtLevel" kind="heading" x={22} y={72} width={282} align="center" />
    <image skin="bar" x={46} y={106} size={[234, 22]} />
    <image var="__imgExp" skin="fillJade" x={54} y={110} size={[218, 14]} />
    <text var="__txtExp" kind="note" x={46} y={132} width={234} align="center" />
    <button var="__btnTips" label="?" right={692} y={20} size={[32, 32]} />
    {(['Bang Chủ', 'Thành viên', 'Lực chiến', 'Chức của bạn', 'Cống hiến tuần'] as const).map((label, i) => (
      <area x={28} y={170 + i * 36} size={[270, 36]}>
        <text kind="dim" text={label} y={7} />
        <image skin="line" y={33} size={[270, 3]} alpha={0.6} />
      </area>
    ))}
    <text var="__txtBoss" kind="value" x={142} y={177} width={156} align="right" overflow="shrink" />
    <text var="__txtMember" kind="value" x={142} y={213} width={156} align="right" />
    <text var="__txtPower" kind="value" x={142} y={249} width={156} align="right" />
    <text var="__txtPost" kind="value" x={142} y={285} width={156} align="right" />
    <text var="__txtCon" kind="value" x={142} y={321} width={156} align="right" />
    <button var="__changeNameBtn" label="Đổi tên" x={28} y={370} size={[130, 38]} />
    <button var="__btnSet" label="Thiết lập" x={168} y={370} size={[130, 38]} />
    <button var="__btnAdd" label="Chiêu mộ" x={28} y={414} size={[130, 38]} />
    <button var="__btnClean" label="Lọc người vắng" x={168} y={414} size={[130, 38]} labelSize={14} />
    <button var="__btnExit" label="Rời Tiên Minh" x={28} y={458} size={[130, 38]} labelSize={14} />
    <button var="__impeach" label="Thay Bang Chủ" x={168} y={458} size={[130, 38]} labelSize={14} />
    <button var="__btnMerge" look="gold" label="Sáp nhập" x={28} y={506} size={[270, 48]}>
      <Dot name="__warning" x={252} y={-6} />
    </button>

    <image skin="panel" x={328} y={10} size={[658, 172]} alpha={0.7} />
    <Caption text="Thông báo" x={344} y={20} width={220} />
    <button var="__btnUpdate" label="Sửa" right={26} y={18} size={[100, 36]} />
    <input var="__txtNotice" x={352} y={62} size={[610, 106]} skin="" maxChars={260} valign="top" />
    <group var="__openTips" x={540} y={18} size={[324, 36]} mark>
      <image skin="clock" size={[324, 36]} />
      <text var="__txtTips" kind="note" x={44} y={9} width={96} text="" overflow="shrink" />
      <text var="__txtTime" kind="time" x={142} y={7} width={148} align="right" />
      <button var="__tipsClose" look="close" size={[26, 26]} x={296} y={5} />
    </group>

    <Caption text="Cùng nhau" x={328} y={194} width={220} />
    <list var="__list" x={346} y={236} size={[622, 328]} cell={[116, 124]} shows="xianmengui.XianmengEntryRender" columns={4} gap={[52, 36]} scroll="hidden" />
  </view>
);

/** One of the guild's features. */
export const XianmengEntryRender = (
  <cell size={[116, 124]}>
    <button var="__btn" skin="activityicon/icon-150000.png" states={3} x={10} y={8} size={[96, 108]} />
    <Dot name="__tisp" x={84} y={4} />
  </cell>
);

/**
 * Measured from the left edge of a row, not of the page. The list starts at x 22, so a heading
 * adds 22: the post stands at 210 + 22 = 232 in both. Each text must end before the next column
 * starts, and the last one, 800 + 146 = 946, reaches the row's very edge.
 */
const columns = { name: 28, post: 210, level: 366, realm: 452, con: 686, online: 800 } as const;

/**
 * The name heading adds 12 instead of 22 because the cell draws the name 10 further left: 28 + 12
 * = 22 + 18 = 40. The test compares x values, so no other column may be given 28. The last two
 * headings stand outside the map since they carry a var and can be reached by name, for instance
 * to change their text.
 */
export const XianmengMemberPanel = (
  <view size={PAGE}>
    <PlacePanel name="guildHall" x={10} y={10} size={[976, 560]} isDark />
    {(
      [
        ['Tên', columns.name],
        ['Chức', columns.post],
        ['Cấp', columns.level],
        ['Cảnh giới', columns.realm],
      ] as const
    ).map(([text, x]) => (
      <text kind="heading" text={text} x={x + (x === columns.name ? 12 : 22)} y={22} />
    ))}
    <text var="__txtCon" kind="heading" text="Cống hiến" x={columns.con + 22} y={22} width={110} />
    <text var="__txtOnline" kind="heading" text="Lần cuối" x={columns.online + 22} y={22} width={150} />
    <image skin="lineCenter" x={24} y={50} size={[948, 3]} />
    <list var="__list" x={22} y={58} size={[960, 446]} cell={ROW} shows="xianmengui.XianmengMemberRender" columns={1} gap={4} scroll hasHeads />
    <text var="__txtCount" kind="dim" x={34} bottom={26} width={400} />
    <text kind="note" text="Chọn một người để trò chuyện, kết bạn hay đổi chức" right={34} bottom={26} width={420} align="right" />
  </view>
);

/**
 * The highlight comes after the stripe and before the texts, so it colours the row without hiding
 * the words. It has a second name, selectBox, beside its var, as in RedPackResultRender; keep
 * both.
 */
export const XianmengMemberRender = (
  <cell size={ROW}>
    <image skin="stripe" size={ROW} />
    <image var="__imgSelect" name="selectBox" skin="rowChosen" size={ROW} mark />
    <text var="__txtName" kind="value" x={columns.name - 10} y={11} width={170} overflow="shrink" />
    <text var="__txtPost" x={columns.post} y={11} width={150} />
    <text var="__txtLevel" x={columns.level} y={11} width={70} />
    <text var="__txtRealm" x={columns.realm} y={11} width={200} overflow="shrink" />
    <text var="__txtCon" x={columns.con} y={11} width={90} />
    <text var="__txtOnline" x={columns.online} y={11} width={146} />
  </cell>
);

/**
 * Pages take the place of scrolling, so a page has to fit: 13 × 36 + 12 × 1 = 480 of 484. With a
 * fourteenth row it would need 517. The text for an empty list lies in the middle of the same
 * panel.
 */
export const XianmengResultView = (
  <view size={PAGE}>
    <PlacePanel name="guildHall" x={10} y={10} size={[976, 508]} isDark />
    <list var="__list" x={28} y={22} size={[940, 484]} cell={[940, 36]} shows="xianmengui.XianmengResultRender" columns={1} rows={13} gap={1} />
    <text var="__txtNone" kind="dim" text="Chưa có sự kiện nào" center="x" y={250} width={400} align="center" mark />
    <pages var="__page" center="x" bottom={14} size={[220, 36]} />
  </view>
);

/**
 * The size repeats the cell given in XianmengResultView; change both together, or rows will
 * overlap or leave gaps.
 */
export const XianmengResultRender = <TextRow size={[940, 36]} text="__txt" ruled />;

/**
 * As wide as the join list itself. Eight rows take 8 × 50 + 7 = 407 of its 408, so there is no
 * room for a higher row unless fewer are shown on a page.
 */
const guild = [964, 50] as const;
/**
 * Counted from the row's left edge; headings add 16, the x of the list, so the boss stands at 352
 * + 16 = 368 in both. The number's heading is empty but keeps its entry.
 */
const place = { no: 20, name: 84, level: 268, boss: 352, member: 556, power: 668 } as const;

/** All guilds, to join one of them. */
export const XianmengJoinPanel = (
  <view size={PAGE}>
    <text var="__title10" kind="title" text="Chọn Tiên Minh của bạn" x={22} y={14} width={420} />
    <text var="__titleAll" kind="title" text="Các Tiên Minh" x={22} y={14} width={420} mark />
    <check var="__onlyCanJoin" label="Chỉ nơi nhận bạn" right={26} y={18} />
    <PlacePanel name="guildHall" x={10} y={54} size={[976, 452]} isDark />
    {(
      [
        ['', place.no],
        ['Tên', place.name],
        ['Cấp', place.level],
        ['Bang Chủ', place.boss],
        ['Thành viên', place.member],
        ['Lực chiến', place.power],
      ] as const
    ).map(([text, x]) => (
      <text kind="heading" text={text} x={x + 16} y={64} />
    ))}
    <list var="__list" x={16} y={92} size={[964, 408]} cell={guild} shows="xianmengui.XianmengJoinRender" columns={1} rows={8} gap={1} />
    <text var="__txtNone" kind="dim" center="x" y={270} width={500} align="center" mark />
    <button var="__btnCreate" label="Lập Tiên Minh" x={22} bottom={10} size={[180, 50]} />
    <pages var="__page" center="x" bottom={16} size={[220, 36]} />
    <button var="__btnAuto" look="gold" label="Vào nhanh" right={22} bottom={10} size={[200, 50]} />
  </view>
);

/**
 * The power text ends at 668 + 130 = 798 and the button begins at 964 − 14 − 112 = 838. Only these
 * 40 are free if a column has to grow. Names of guild and leader shrink to stay inside theirs.
 */
export const XianmengJoinRender = (
  <cell size={guild}>
    <image skin="stripe" size={guild} />
    <image var="__imgMine" skin="rowChosen" size={guild} mark />
    <text var="__txtNo" kind="heading" x={place.no} y={13} width={44} align="center" />
    <text var="__txtName" kind="value" x={place.name} y={14} width={176} overflow="shrink" />
    <text var="__txtLevel" x={place.level} y={14} width={70} />
    <text var="__txtBoss" x={place.boss} y={14} width={190} overflow="shrink" />
    <text var="__txtMember" x={place.member} y={14} width={90} />
    <text var="__txtPower" x={place.power} y={14} width={130} />
    <button var="__btnJoin" look="jade" label="Xin vào" right={14} center="y" size={[112, 38]} />
  </cell>
);

/** Asks for a name; below it what that costs. */
const NameDialog = ({ title, ok, hint, most = 12 }: { title: string; ok: string; hint: string; most?: number }) => (
  <AskDialog
    title={title}
    size={[480, 290]}
    text="__txtDesc"
    okLabel={ok}
    cancel="__cancelBtn"
    autoDestroyAtClosed
    members={{ __txtDesc: { y: 150, height: 40 } }}
  >
    <text kind="dim" text={hint} x={30} y={62} width={420} align="center" />
    <input var="__name" center="x" y={96} size={[340, 44]} align="center" maxChars={most} />
  </AskDialog>
);

/**
 * Leaves most at its default, so the field takes 12 characters. The lower bound of 4 and the
 * double count of accented letters stand here only as words in the hint; by that count six
 * accented letters already make 12.
 */
export const XianmengCreateDialog = <NameDialog title="Lập Tiên Minh" ok="Lập" hint="4 đến 12 chữ cái viết liền, chữ có dấu tính là 2" />;
/**
 * Keeps the hint and limit of XianmengCreateDialog, as both ask for a guild's name; a new rule for
 * names has to be written in both.
 */
export const XianmengChangeNameDialog = <NameDialog title="Đổi Tên Tiên Minh" ok="Đổi tên" hint="4 đến 12 chữ cái viết liền, chữ có dấu tính là 2" />;
/** Joined servers have put their sign before names. */
export const XianMengAddDialog = <NameDialog title="Chiêu Mộ" ok="Mời" hint="Tên người chơi muốn mời" most={20} />;

/**
 * The members entry places AskDialog's own __txtDesc above the fields and gives it the question as
 * its text. Both number fields accept digits alone, so no sign or decimal point can be typed, but
 * they can be left empty and whoever reads them has to allow for that. Power may have 12 digits,
 * up to 999999999999, far beyond a 32-bit integer, while a JavaScript number still holds it
 * exactly.
 */
export const XianMengSetDialog = (
  <AskDialog
    title="Thiết Lập"
    size={[500, 350]}
    text="__txtDesc"
    ok="__okBtn"
    okLabel="Lưu"
    autoDestroyAtClosed
    members={{ __txtDesc: { y: 56, height: 30, text: 'Ai có thể vào Tiên Minh?' } }}
  >
    <check var="__only1" label="Mở cửa cho người đủ điều kiện" x={60} y={100} />
    <text kind="dim" text="Từ cấp" x={60} y={150} width={130} />
    <input var="__level" x={200} y={140} size={[200, 42]} align="center" restrict="0-9" maxChars={4} />
    <text kind="dim" text="Từ lực chiến" x={60} y={200} width={130} />
    <input var="__power" x={200} y={190} size={[200, 42]} align="center" restrict="0-9" maxChars={12} />
    <check var="__setMerge" label="Cho phép Tiên Minh khác sáp nhập vào" x={60} y={242} />
  </AskDialog>
);
