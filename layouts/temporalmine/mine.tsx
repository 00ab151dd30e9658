/*
 * Lays out the mine: its places and the own ore, the choice of quality, the looting, the result
 * and the log. Lists find their rows by strings such as temporalmine.TemporalMineRender, and each
 * row repeats the cell size of its list. The main dialog draws the mine picture twice. The second
 * is shifted and clipped to serve as the ground of the right panel: 512 + 283 = 795 to 1057
 * across, 3 inside the panel's edges at 792 and 1060. Moving that panel means moving x and
 * clipRect together.
 */
import { Caption, EDGED, NOTCH } from '../parts';

/** Who digs what, the own ore, and what is left of the day. */
export const TemporalMineDialog = (
  <dialog size={[1080, 600]}>
    <frame title="Mỏ Lam Tinh" />
    <image skin="panel" x={20} y={52} size={[760, 528]} />
    <image skin="temporalmine/img_mine.jpg" x={23} y={55} size={[754, 522]} clipRect={{ x: 0, y: 0, width: 754, height: 522, notch: NOTCH }} />
    <list var="__list" x={36} y={66} size={[730, 500]} cell={[140, 244]} shows="temporalmine.TemporalMineRender" columns={5} gap={[7, 10]} />
    <image skin="panel" x={792} y={52} size={[268, 528]} />
    <image skin="temporalmine/img_mine.jpg" x={512} y={55} size={[829, 574]} clipRect={{ x: 283, y: 0, width: 262, height: 232, notch: NOTCH }} />
    <Caption text="Quặng Của Tôi" x={806} y={64} />
    <image var="__imgMine" skin="temporalmine/img_skkd_0.png" x={866} y={157} size={[120, 120]} />
    <text var="__lblMine" kind="heading" fontSize={18} x={804} y={290} width={244} align="center" />
    <text var="__lblTime" kind="dim" x={804} y={314} width={244} align="center" />
    <button var="__btnDig" look="gold" label="Đào quặng" dot="__dotDig" size={[200, 54]} x={826} y={336} />
    <text var="__lblTimes" x={830} y={398} width={210} wordWrap leading={4} />
    <button var="__btnLoot" look="red" label="Cướp quặng" size={[200, 46]} x={826} y={480} />
    <button var="__btnLog" label="Nhật ký" size={[200, 42]} x={826} y={530} />
  </dialog>
);

/** A place in the mine. */
export const TemporalMineRender = (
  <cell size={[140, 244]}>
    <image var="__imgMine" skin="temporalmine/img_skkd_0.png" x={46} y={106} size={[86, 86]} />
    <image var="__imgDig" skin="temporalmine/img_skkd_dig.png" x={40} y={192} size={[124, 124]} pivotX={60} pivotY={118} mark />
    <image var="__imgMy" skin="temporalmine/img_skkd_my.png" x={40} y={8} size={[64, 26]} mark />
    <text var="__lblName" x={2} y={211} width={136} align="center" {...EDGED} />
  </cell>
);

/** The quality of the next ore is rolled, and the digging begins. */
export const TemporalMineQualityDialog = (
  <dialog size={[760, 436]} autoDestroyAtClosed>
    <frame title="Chọn Mạch Quặng" />
    <list var="__list" x={30} y={64} size={[700, 252]} cell={[166, 252]} shows="temporalmine.TemporalMineQualityRender" columns={4} gap={12} />
    <image var="__imgSelect" skin="chosenSlot" x={26} y={60} size={[174, 260]} mark />
    <text var="__lblRefreshTimes" x={210} y={332} width={160} align="center" />
    <text var="__lblDigTimes" x={390} y={332} width={160} align="center" />
    <button var="__btnRefresh" label="Dò lại" size={[160, 50]} x={210} y={362} />
    <button var="__btnDig" look="gold" label="Đào" size={[160, 50]} x={390} y={362} />
  </dialog>
);

/**
 * Four cells and three gaps fill the list: 4 × 166 + 3 × 12 = 700. The selection frame is not part
 * of the cell but a single image of the dialog, 4 larger on every side and placed round the first
 * cell. Cells are 178 apart, so round the third it belongs at x = 26 + 2 × 178 = 382. A change of
 * cell size or gap changes that step as well.
 */
export const TemporalMineQualityRender = (
  <cell size={[166, 252]}>
    <image skin="panel" size={[166, 252]} />
    <image var="__imgMine" skin="temporalmine/img_skkd_1.png" center="x" y={16} size={[120, 120]} />
    <text var="__lblName" kind="heading" x={6} y={142} width={154} align="center" />
    <item var="__item" center="x" y={174} />
  </cell>
);

/** Whom one can rob, and who needs help. */
export const TemporalMineLootDialog = (
  <dialog size={[800, 540]} autoDestroyAtClosed>
    <frame title="Tranh Quặng" />
    <tabs var="__tab" labels="Cướp quặng,Trợ giúp" x={30} y={50} size={[310, 44]} />
    <text var="__lblAction" x={560} y={62} width={130} align="right" />
    <text var="__lblTimes" x={694} y={62} width={80} />
    <image skin="panel" x={18} y={96} size={[764, 364]} />
    <image skin="stripe" x={28} y={104} size={[744, 30]} />
    <text kind="dim" text="Người đào" x={50} y={108} width={180} />
    <text kind="dim" text="Quặng" x={240} y={108} width={140} />
    <text var="__lblSlot3" kind="dim" x={390} y={108} width={180} />
    <text var="__lblSlot4" kind="dim" x={580} y={108} width={180} />
    <list var="__list" x={28} y={140} size={[744, 312]} cell={[724, 48]} shows="temporalmine.TemporalMineLootRender" columns={1} gap={4} scroll hasHeads />
    <button var="__btnCall" label="Gọi trợ giúp" size={[170, 50]} x={390} y={472} mark />
    <button var="__btn" look="red" label="Cướp quặng" size={[170, 50]} x={590} y={472} />
  </dialog>
);

/**
 * The columns must stay under the heads that TemporalMineLootDialog draws itself. The list stands
 * at x = 28, so the texts at 22, 212, 362 and 552 land at 50, 240, 390 and 580, just where the
 * heads are. The last two heads have no fixed words and carry a var, so they can change with the
 * tab. The chosen mark is given by name and not by var like the texts of the cell, so keep
 * selectBox as it is.
 */
export const TemporalMineLootRender = (
  <cell size={[724, 48]}>
    <image skin="stripe" size={[724, 48]} />
    <image name="selectBox" skin="rowChosen" size={[724, 48]} mark />
    <text var="__lblName" x={22} y={14} width={180} />
    <text var="__lblMine" x={212} y={14} width={140} />
    <text var="__lblReward" x={362} y={14} width={180} />
    <text var="__lblFightPower" x={552} y={14} width={166} />
  </cell>
);

/**
 * Makes one line of caption, silver sign and value. The name becomes part of the value's var, so
 * 'Loot' gives __lblLoot1; each call in a dialog needs a different name, or two texts share one
 * handle. The y counts from the top of the enclosing group. In __boxRewards the lines stand at 14
 * and 54: the areas are 60 high and overlap, but the 32 high signs end at 46 and 86 and stay
 * apart.
 */
const amounts = (name: string, y: number, caption: string) => (
  <area x={24} y={y} size={[352, 60]}>
    <text kind="dim" text={caption} x={0} y={6} width={110} />
    <image skin="silver" x={120} y={0} size={[32, 32]} />
    <text var={`__lbl${name}1`} kind="value" x={158} y={6} width={180} />
  </area>
);

/** What the finished ore yields, and what a robber took of it. */
export const TemporalMineResultDialog = (
  <dialog size={[640, 400]} autoDestroyAtClosed>
    <frame title="Thành Quả" />
    <image skin="drum" x={30} y={84} size={[190, 190]} alpha={0.4} />
    <image var="__imgMine" skin="temporalmine/img_skkd_1.png" x={55} y={109} size={[140, 140]} />
    <text var="__lblMine" kind="heading" fontSize={18} x={20} y={270} width={210} align="center" />
    <group var="__boxLog" x={230} y={64} size={[390, 130]}>
      <image skin="panel" size={[390, 130]} />
      <text var="__lblTime" kind="note" x={24} y={14} width={340} />
      <text var="__lblDesc" x={24} y={40} width={340} wordWrap />
      {amounts('Loot', 82, 'Bị cướp')}
    </group>
    <group var="__boxRewards" x={230} y={204} size={[390, 100]}>
      <image skin="panel" size={[390, 100]} />
      {amounts('Reward', 14, 'Nhận được')}
      {amounts('Lost', 54, 'Đã mất')}
    </group>
    <row gap={16} right={24} bottom={24}>
      <button var="__btnLog" label="Nhật ký" size={[150, 50]} />
      <button var="__btnGain" look="gold" label="Nhận" size={[190, 50]} />
    </row>
  </dialog>
);

/**
 * The words for an empty log lie over the list, at its x and its width, so they must not be seen
 * while there are rows. Eight rows fit without scrolling: 8 × 44 + 7 × 4 = 380 of the 384.
 */
export const TemporalMineLogDialog = (
  <dialog size={[640, 480]} autoDestroyAtClosed>
    <frame title="Nhật Ký Mỏ" />
    <image skin="panel" x={18} y={52} size={[604, 408]} />
    <list var="__list" x={30} y={64} size={[580, 384]} cell={[560, 44]} shows="temporalmine.TemporalMineLogRender" columns={1} gap={4} scroll />
    <text var="__lblNone" kind="dim" x={30} y={240} width={580} align="center" text="Hôm nay mỏ yên ắng." mark />
  </dialog>
);

/**
 * The time ends at 122 and the description runs from 128 to 552 within the 560. The description
 * has no word wrap, so an entry is meant for one line.
 */
export const TemporalMineLogRender = (
  <cell size={[560, 44]}>
    <image skin="stripe" size={[560, 44]} />
    <text var="__lblTime" kind="note" x={12} y={12} width={110} />
    <text var="__lblDesc" x={128} y={12} width={424} />
  </cell>
);
