/*
 * Lays out the gear, its making and its enchanting, each over twelve places. The gear and making
 * pages only adjust shared pages, while the enchanting view is drawn in full: places at the left,
 * the enchants of the chosen one at the right, and cost and button beneath them. Its list is 430
 * high because nine rows of 46 and eight gaps of 2 fill it exactly, so a tenth row or a taller
 * cell would no longer fit without scrolling.
 */
import { GearPage, PlacePanel, RecipePage } from '#layout/parts';

export const ShenQiEquipmentView = <GearPage scene="heavenGate" slots="__item1..12" buttons={{ __btnPack: 'Kho Thần Khởi' }} />;

/** Both kinds of making. Twelve places take two rows. */
export const ShenQiEquipSynView = (
  <RecipePage
    top={222}
    members={{
      __kinds: { size: [690, 200], rows: 2 },
      __btnSyn: { x: 510, size: [250, 54] }, __amount: { y: 414 },
    }}
  >
    <image var="__imgDesc" skin="shenqiequipment/img_sjsq_gg2.png" words="Tăng Sao" x={290} y={334} size={[104, 40]} />
    <check var="__checkBox" label="" x={440} y={456} />
    <text var="__txtcb" x={478} y={460} width={440} />
  </RecipePage>
);

/** Nine enchants of a place. */
export const ShenQiEnchantingView = (
  <view size={[996, 579]}>
    <PlacePanel name="heavenGate" x={8} y={8} size={[330, 563]} isDark />
    <image skin="panel" x={346} y={8} size={[642, 563]} />
    <grid columns={3} gap={36} x={38} y={44}><item var="__item1..12" /></grid>
    <image var="__selectBox" skin="chosenSlot" size={[76, 76]} />
    <text var="__rule" kind="dim" x={28} y={448} width={290} wordWrap fontSize={14} />
    <list var="__list" x={360} y={20} size={[614, 430]} cell={[614, 46]} shows="shenqiequipmentui.ShenQiEnchantingRender" columns={1} gap={2} />
    <text var="__none" kind="dim" text="Chưa đeo Trang Bị Thần Khởi" x={346} y={270} width={642} align="center" mark />
    <cost var="__cost" x={622} y={462} />
    <button var="__btn" label="Phụ Linh" look="gold" dot="__warning" pale size={[200, 54]} x={567} y={496} />
  </view>
);
/**
 * The bar sits inside its gauge, 7 in from the sides and 5 from top and bottom, so move the two
 * together. `__max` is drawn last and laps over the gauge's left end.
 */
export const ShenQiEnchantingRender = (
  <cell size={[614, 46]} inline>
    <image skin="row" size={[614, 46]} />
    <text var="__name" kind="note" x={12} y={13} width={190} />
    <image var="__gauge" skin="bar" x={200} y={12} size={[132, 22]} />
    <bar var="__progress" x={207} y={17} size={[118, 12]} />
    <text var="__desc" kind="value" x={338} y={12} width={130} overflow="shrink" />
    <text var="__end" kind="good" x={474} y={12} width={130} align="right" overflow="shrink" />
    <image var="__max" skin="star" x={180} y={10} size={[26, 26]} mark />
  </cell>
);
