/*
 * Holds the page of privilege levels, the cells its lists show, and three small windows that tell
 * of a gain or a chance. The page names its cells by string, `privilege.PrivilegeTabRender` and
 * `privilege.PrivilegeContentRender`, so renaming those exports must be matched there. Prices and
 * buttons sit in one group, `__price`, whose children count from its own corner at y 372. The
 * picture `__hasactive` covers part of the same area and comes before that group in the tree.
 */
import { Dot, ResultDialog, SceneIn, TabCell } from '#layout/parts';

/**
 * Top left corners of the award squares, each 84 wide, two above three. Neighbours are 116 apart,
 * which leaves 32 between them, and both rows centre on x 780, where the scene has its feet. The
 * position in this table gives the name: the third entry, [622, 222], becomes `__item3`.
 */
const awards = [[680, 112], [796, 112], [622, 222], [738, 222], [854, 222]] as const;

/** The levels at the left, what the chosen one gives, and below what it costs. */
export const GmprivilegeView = (
  <view size={[996, 579]}>
    <image skin="panel" x={12} y={12} size={[196, 555]} />
    <list var="__list" x={24} y={26} size={[172, 527]} cell={[172, 54]} shows="privilege.PrivilegeTabRender" columns={1} gap={6} scroll="hidden" />
    <image skin="panel" x={218} y={12} size={[766, 350]} />
    <SceneIn name="heavenGate" feet={[780, 294]} room={[221, 15, 760, 344]} />
    <image var="__priname" skin="gmprivilege/img_gmtq_title101.png" words="Đặc Quyền GM 1" x={246} y={28} size={[280, 40]} />
    <list var="__listtask" x={240} y={82} size={[340, 266]} cell={[336, 38]} shows="privilege.PrivilegeContentRender" columns={1} gap={6} scroll="hidden" />
    <image var="__priawardname" skin="gmprivilege/img_gmtq_title201.png" words="Quà GM 1" x={660} y={28} size={[240, 40]} />
    {awards.map(([x, y], i) => <group var={`__item${i + 1}`} x={x} y={y} size={[84, 84]} mouseThrough />)}
    <image skin="panel" x={218} y={372} size={[766, 195]} />
    <image var="__hasactive" skin="gmprivilege/img_ggmz_dqgm.png" words="Đã Kích Hoạt" x={461} y={424} size={[280, 90]} />
    <group var="__price" x={0} y={372} size={[996, 195]} mouseThrough>
      <text var="__yyy" x={246} y={20} width={190} />
      <item var="__imgItem" x={262} y={56} />
      <group var="__yuanbaobox" x={430} y={14} size={[180, 160]} mouseThrough>
        <text var="__th" width={180} y={6} />
        <image skin="gold" y={42} size={[32, 32]} />
        <text var="__tehui" x={38} y={46} width={142} />
        <text var="__descvalue" kind="note" y={76} width={180} />
        <button var="__btnask" label="Mua bằng KNB" y={102} size={[156, 44]} />
      </group>
      <button var="__yuanbaoactive" look="gold" label="Dùng KNB" dot="__yuanbaowarning" x={622} y={74} size={[156, 50]} />
      <button var="__btnactive" look="gold" label="Kích Hoạt" dot="__canwarning" x={787} y={74} size={[156, 50]} />
    </group>
  </view>
);

/**
 * Its size repeats the cell of `__list` on the page, 172 by 54, and the two must change together.
 * The dot starts 2 above the cell's top edge, so it needs the gap of 6 between cells.
 */
export const PrivilegeTabRender = (
  <TabCell size={[172, 54]} look="sideTab" label="GM1">
    <image var="__imgtag" skin="tick" x={130} y={13} size={[28, 28]} mark />
    <Dot name="__tisp" x={150} y={-2} />
  </TabCell>
);

/**
 * Fits the cell of `__listtask`, 336 by 38. The text runs from 16 to 278 and the tag begins at
 * 282, so a long text has to shrink rather than run under the tag.
 */
export const PrivilegeContentRender = (
  <cell size={[336, 38]}>
    <image var="__imgbg" skin="stripe" size={[336, 38]} />
    <text var="__str1" x={16} y={9} width={262} overflow="shrink" />
    <image var="__tag" skin="gmprivilege/img_tag_1.png" words="MỚI" x={282} y={8} size={[48, 22]} mark />
  </cell>
);

/**
 * As large as the award squares of the page, 84 by 84. The slot is inset by 6 on each side (6 + 72
 * + 6), which leaves a rim where the picture for the chosen state shows round it. The item comes
 * last so that it lies over both.
 */
export const PrivilegeItemRender = (
  <cell size={[84, 84]}>
    <image var="__di" skin="slot" x={6} y={6} size={[72, 72]} mark />
    <image var="__imglight" skin="chosenSlot" size={[84, 84]} mark />
    <item var="__item" x={10} y={10} />
  </cell>
);

/** A new GM level. */
export const GMsuccessDialog = (
  <ResultDialog mood="rise" size={[520, 310]} words="Thăng Cấp GM" ok="__btn" time="__txtTime" autoDestroyAtClosed>
    <digits
      var="__fontFight"
      skin="vipdialog/VIP0123456789.png"
      sheet="VIP0123456789"
      value="5"
      spaceX={-4}
      size={[240, 40]}
      scaleX={2}
      scaleY={2}
      x={20}
      y={82}
    />
    <text kind="name" text="Đặc quyền mới đã có hiệu lực" x={40} y={170} width={440} align="center" />
  </ResultDialog>
);

/** The gift of a VIP level was taken. */
export const VipSuccessDialog = (
  <ResultDialog mood="prize" size={[520, 270]} words="Đặc Quyền VIP" time="__desc" autoDestroyAtClosed>
    <image var="__imgtype" skin="vipsuccessdlg/vip1.png" words="VIP 1" x={140} y={78} size={[240, 64]} />
    <image var="__privitype" skin="vipsuccessdlg/type1.png" words="Đặc quyền VIP 1 đã có hiệu lực" x={70} y={160} size={[380, 40]} />
  </ResultDialog>
);

/** Stands below the icon: the next level can be had. */
export const PrivilegeTipsView = (
  <view size={[250, 76]}>
    <image var="__imgBg" skin="tipPlain" size={[250, 76]} />
    <text var="__text" x={16} y={14} size={[196, 52]} wordWrap leading={4} />
    <button var="__close" look="close" right={4} y={6} size={[28, 28]} />
  </view>
);
