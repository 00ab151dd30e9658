/*
 * Lays out the carriage escort: the road page, the choice of a carriage, the list of carriages to
 * rob, and the two results of a fight. The road page shows others' carriages above, the own one
 * below left and robbing below right. Its list and the robbing list name their cells by string and
 * repeat the cell sizes, so a cell must be resized in both places; five road cells fill the width
 * as 5 * 180 + 4 * 9 = 936. The victory panel takes its leave button from ResultDialog as
 * __btnClose, while the defeat panel brings its own row with __btnLeave, and their time fields are
 * named differently too.
 */
import { Caption, Dot, EDGED, Items, NOTCH, ResultDialog } from '../parts';

/** Where the frame stands on each quality. */
const slots = [11, 202, 391, 587, 777];
/**
 * Runs parallel to slots: index i gives the place, the name, the picture img_cart with i + 1 and
 * the field __awardList with i + 1, so a further quality needs all of them. The slots are unevenly
 * spaced, with steps of 191, 189, 196 and 190, so the frame's place must be looked up and not
 * computed from a fixed step. A panel starts 6 to the right of its slot, and the frame is 12 wider
 * and higher, which leaves a rim of 6 all round: for the third quality the frame starts at 391 and
 * the panel at 397. The dragon carriage's name is also written out in the bonus note.
 */
const names = ['Xe Tre', 'Xe Gỗ', 'Xe Đồng', 'Xe Bạc', 'Xe Rồng'];

/** The road: who is on it, the own carriage, and what can be done. */
export const WesternHeavenView = (
  <view size={[996, 579]}>
    <image skin="panel" x={12} y={12} size={[972, 300]} />
    <image skin="westernheaven/img_road.jpg" x={15} y={15} size={[966, 294]} clipRect={{ x: 0, y: 0, width: 966, height: 294, notch: NOTCH }} />
    <Caption text="Trên Đường" x={28} y={24} />
    <text var="__labHours" kind="note" right={30} y={30} width={560} align="right" {...EDGED} />
    <list var="__list" x={30} y={76} size={[936, 228]} cell={[180, 228]} shows="westernheaven.WesternHeavenRender" columns={5} gap={9} />
    <text var="__labNone" mark kind="dim" x={30} y={250} width={936} align="center" {...EDGED} text="Đường vắng. Xe hàng của ai đó sẽ sớm đi qua." />
    <image skin="panel" x={12} y={324} size={[636, 243]} />
    <Caption text="Xe Của Tôi" x={28} y={336} />
    <image var="__imgCart" skin="westernheaven/img_cart1.png" x={26} y={376} size={[172, 172]} />
    <text var="__labCart" kind="heading" fontSize={18} x={206} y={392} width={420} />
    <image skin="bar" x={200} y={426} size={[424, 24]} />
    <bar var="__progress" fill="gold" x={210} y={431} size={[404, 14]} />
    <text var="__labTime" kind="dim" x={206} y={458} width={420} />
    <Items name="__listAward" columns={3} x={206} y={490} />
    <button var="__btnEscort" look="gold" label="Áp Tiêu" dot="__dotEscort" size={[190, 56]} x={440} y={494} />
    <image skin="panel" x={660} y={324} size={[324, 243]} />
    <Caption text="Cướp Tiêu" x={676} y={336} />
    <text var="__labLeft" x={684} y={386} width={280} />
    <text var="__labRule" kind="note" x={684} y={414} width={280} wordWrap leading={4} />
    <button var="__btnLoot" look="red" label="Xem xe hàng" size={[190, 56]} x={727} y={494} />
  </view>
);

/** A carriage on its way. */
export const WesternHeavenRender = (
  <cell size={[180, 228]}>
    <image var="__imgCart" skin="westernheaven/img_cart1.png" center="x" y={-4} size={[160, 160]} />
    <text var="__labName" x={4} y={154} width={172} align="center" {...EDGED} />
    <text var="__labCart" kind="note" x={4} y={178} width={172} align="center" {...EDGED} />
    <image skin="bar" x={14} y={202} size={[152, 22]} />
    <bar var="__progress" fill="jade" x={22} y={206} size={[136, 14]} />
  </cell>
);

/** A quality is rolled, and the carriage sent off. */
export const WesternHeavenQualityDialog = (
  <dialog size={[980, 560]} autoDestroyAtClosed>
    <frame title="Chọn Xe Hàng" />
    {slots.map((x, i) => (
      <area x={x + 6} y={62} size={[186, 290]}>
        <image skin="panel" size={[186, 290]} />
        <text kind="heading" fontSize={18} text={names[i]} x={8} y={14} width={170} align="center" />
        <image skin={`westernheaven/img_cart${i + 1}.png`} center="x" y={48} size={[140, 140]} />
        <Items name={`__awardList${i + 1}`} columns={2} center="x" y={208} />
      </area>
    ))}
    <image var="__imgSelect" skin="chosenSlot" x={slots[0]} y={56} size={[198, 302]} />
    <text kind="note" text="Thưởng thêm của Xe Rồng" x={34} y={386} width={200} />
    <item var="__icon" x={100} y={412} />
    <check var="__checkBox1" label="Bỏ qua hoạt cảnh" x={274} y={386} />
    <check var="__checkBox2" label="" x={274} y={426} />
    <item var="__tempItem" x={314} y={420} size={[44, 44]} />
    <text var="__lblUse" x={368} y={432} width={180} />
    <text var="__desc" kind="good" x={560} y={390} width={390} align="right" text="Chuyến đầu trong ngày không cần Tiêu Kỳ" />
    <cost var="__imgItem" x={590} y={424} />
    <cost var="__imgItem1" x={790} y={424} />
    <button var="__btnRefresh" label="Đổi xe" size={[180, 54]} x={566} y={478} />
    <button var="__btnDig" look="gold" label="Khởi hành" size={[180, 54]} x={766} y={478} />
    <Dot name="__imgwarning" x={936} y={472} />
  </dialog>
);

/** Whose carriage can be robbed. */
export const WesternHeavenLootDialog = (
  <dialog size={[860, 560]} autoDestroyAtClosed>
    <frame title="Cướp Tiêu" />
    <text var="__labLeft" x={30} y={54} width={360} />
    <text var="__labHours" kind="good" right={30} y={54} width={400} align="right" />
    <image skin="panel" x={18} y={84} size={[824, 456]} />
    <list var="__list" x={30} y={96} size={[800, 432]} cell={[776, 96]} shows="westernheaven.WesternHeavenLootRender" columns={1} gap={8} scroll />
    <group var="__imgTips" x={30} y={240} size={[800, 80]}>
      <text kind="dim" text="Đường vắng, không có xe nào để cướp." x={0} y={30} width={800} align="center" />
    </group>
  </dialog>
);

/**
 * Matches the 776 by 96 cell of the robbing dialog's list. Four rows take 4 * 96 + 3 * 8 = 408 of
 * its 432 height, so a fifth has to be scrolled to. The columns are set by hand and leave little
 * slack: the level ends at 194 and the power picture starts at 196, ending at 316 before the
 * carriage name at 330. The awards start at 440 and the button at 776 - 18 - 120 = 638, which
 * leaves 198 for the two award columns; a third would have to fit in that same room.
 */
export const WesternHeavenLootRender = (
  <cell size={[776, 96]}>
    <image skin="row" size={[776, 96]} />
    <image var="__imgHead" skin="westernheavenloot/img_kfdfs_dzxx_tx1.png" x={18} center="y" size={[68, 68]} />
    <text var="__labName" kind="value" x={104} y={20} width={210} />
    <text var="__labLevel" kind="note" x={104} y={50} width={90} />
    <image var="__imgPower" skin="westernheavenloot/img_sdhd_text3.png" x={196} y={46} size={[120, 28]} />
    <text var="__labCart" kind="note" x={330} y={38} width={100} align="center" />
    <Items name="__listAward" columns={2} x={440} center="y" />
    <button var="__btn" look="red" label="Cướp" size={[120, 44]} right={18} center="y" />
  </cell>
);

/** Who has robbed somebody, taken back what was his or helped a member of his guild has won. */
export const WesternDupoverSuccessPanel = (
  <ResultDialog mood="victory" size={[520, 300]} words="Chiến Thắng" time="__txtTime" ok="__btnClose" okLabel="Rời khỏi" autoDestroyAtClosed>
    <Items name="__list" columns={6} center="x" y={92} />
  </ResultDialog>
);

/** He has not. */
export const WesternDupoverFailPanel = (
  <ResultDialog
    mood="defeat"
    size={[560, 300]}
    words="Thất Bại"
    text="__desc"
    time="__labTime"
    autoDestroyAtClosed
    members={{ __desc: { text: 'Đối thủ không phải tay vừa. Mạnh thêm rồi hãy quay lại.' } }}
  >
    <row gap={14} center="x" bottom={56}>
      <button var="__btnRecharge" label="Nạp KNB" size={[150, 46]} />
      <button var="__btnProfile" label="Nhân vật" size={[150, 46]} />
      <button var="__btnLeave" look="gold" label="Rời khỏi" size={[150, 46]} />
    </row>
  </ResultDialog>
);
