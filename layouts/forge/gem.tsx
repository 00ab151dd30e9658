/*
 * Draws the page for the gems of one worn piece, with twelve numbered slots, one large gem and
 * five small ones below it, and also the tab cell of its list. The list names that cell by the
 * text "forge.GemTabRender", so the export name and the text must change together. The places in
 * small are walked twice, for items and then for texts, both counted from 1, so __gem3 and __lev3
 * share a place.
 */
import { EDGED, SceneIn, SlotColumns, TabCell } from '#layout/parts';

/** The five small slots stand in a bow below the page's own gem. */
const small = [[340, 238], [438, 342], [580, 376], [722, 342], [820, 238]] as const;
/**
 * Side of a small gem. Its text is 112 wide and starts 18 to the left, half of 112 - 76, which
 * keeps it centred; change one and the others must follow.
 */
const SMALL = 76;

/** The gems of a worn piece: small ones, and that of the page. */
export const ForgeGemView = (
  <view size={[996, 579]}>
    <SlotColumns slots="__item1..12" texts="__place1..12" />
    <image var="__imgbg" skin="panel" x={248} y={8} size={[740, 563]} />
    <SceneIn name="cloudSea" feet={[618, 398]} room={[251, 11, 734, 557]} />
    <list var="__tabList" x={268} y={20} size={[520, 44]} cell={[168, 44]} shows="forge.GemTabRender" columns={3} gap={4} />
    <button var="__btnPackage" label="Kho Bảo Thạch" look="quiet" size={[150, 40]} x={822} y={22} />
    <item var="__gemIcon" x={562} y={144} size={[112, 112]} />
    <image var="__imgSuo" skin="lock" x={602} y={184} size={[32, 32]} mark />
    <image var="__imgBtn" skin="up" x={656} y={228} size={[24, 27]} mark />
    <text var="__txtPage" kind="heading" x={468} y={264} width={300} align="center" {...EDGED} />
    {small.map(([x, y], i) => <item var={`__gem${i + 1}`} x={x} y={y} size={[SMALL, SMALL]} />)}
    {small.map(([x, y], i) => <text var={`__lev${i + 1}`} kind="note" x={x - 18} y={y + SMALL + 4} width={112} align="center" {...EDGED} />)}
    <row gap={6} x={264} y={510}>
      <button var="__btnGemSuit __btnGemSuit2 __btnGemSuit3" label="Bộ" look="quiet" size={[76, 40]} />
    </row>
    <button var="__btnStartOnce" label="Khảm nhanh" look="gold" dot="__warning" pale size={[200, 54]} x={516} y={500} />
    <image var="__imgMax" skin="common/img_tip_top.png" words="Đã đạt cấp cao nhất" x={516} y={502} size={[260, 48]} mark />
  </view>
);

/**
 * Keep this size equal to the list's cell: three of 168 with two gaps of 4 take 512 of its 520.
 */
export const GemTabRender = <TabCell size={[168, 44]} button="__btn" dot="__tisp" look="tab" label="Thái Dương Ngọc" />;

/** Loose gems: all, or those that fit a slot. */
export const GemPackDialog = (
  <dialog size={[520, 470]}>
    <frame title="Kho Bảo Thạch" />
    <text var="__txtDesc" kind="dim" x={30} y={56} width={460} align="center" wordWrap />
    <list var="__list" items x={36} y={98} size={[448, 280]} columns={6} gap={8} scroll />
    <row gap={20} x={0} width={520} justify="center" bottom={24}>
      <button var="__btnTake" label="Tháo" size={[150, 48]} />
      <button var="__btnUp" label="Nâng Cấp" look="gold" size={[150, 48]} />
    </row>
  </dialog>
);
