import { Dot, LookPage } from '#layout/parts';

/** The middle of such a page. */
const MIDDLE = 467;

/** The looks of one kind, and how the chosen one suits the player. */
export const ProfileHeadView = (
  <LookPage scene="lotusPond">
    <image var="__imgHead" skin="" x={MIDDLE - 104} y={140} size={[208, 208]} />
    <image var="__bubble" skin="message/img_lt_dk.png" sizeGrid="24,36,24,36" x={MIDDLE - 150} y={216} size={[300, 80]} mark />
    <text var="__words" x={MIDDLE - 126} y={216} size={[252, 80]} align="center" valign="middle" mark />
  </LookPage>
);

/** A look: its picture, grey until it is active, and its level. */
export const ProfileHeadRender = (
  <cell size={[222, 84]}>
    <image skin="row" size={[222, 84]} />
    <image var="__imgSelect" name="selectBox" skin="rowChosen" size={[222, 84]} mark />
    <image var="__imghead" skin="" x={10} y={10} size={[64, 64]} />
    <text var="__name" x={84} y={8} size={[130, 68]} valign="middle" wordWrap />
    <image var="__isUse" skin="common/img_ggqp_syz.png" words="Đang dùng" size={[62, 20]} right={8} bottom={4} mark />
    <Dot name="__warning" right={-2} y={-4} />
  </cell>
);
