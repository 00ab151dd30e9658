import { Dot } from './Dot';
import { GrowthPage } from './GrowthPage';
import type { Role, Whole } from './roles';
import type { Scenic } from './Scene';

/** The middle of the figure on such a page. */
const MIDDLE = 467;

/**
 * The page of a collection: its members in a tree, the figure of the chosen one between them and what it costs and brings.
 * Its members are those that `lookPage` (`#game/looks/ui/lookPage`) fills; `children` stand beside them.
 */
export const LookPage = ({ children, ...rest }: Whole & Scenic & { stars?: Role }) => (
  <GrowthPage
    tree choices="__tree" name="__name" power="__fightnum" stars="__star1..9"
    values="__labAtk __labDef __labLife" gains="__labAtkAdd __labDefAdd __labLifeAdd" arrows="__imgUp1..3"
    buttons={{ __ural: 'Ảo Hóa', __upstarbtn: 'Kích Hoạt' }} dots={{ __upstarbtn: '__btnwarn' }} {...rest}
  >
    <button var="__liftbtn" look="arrow" x={MIDDLE - 140} y={446} size={[36, 36]} scaleX={-1} />
    <button var="__rightbtn" look="arrow" x={MIDDLE + 140} y={446} size={[36, 36]} />
    <text var="__actdesc" kind="dim" x={690} y={140} width={284} wordWrap />
    <button var="__goact" label="Đi nhận" size={[112, 36]} x={862} y={186} />
    <group var="__upstar" x={668} y={356} size={[320, 140]}>
      <item var="__item1" x={20} y={0} />
      <text var="__upstardesc" x={98} y={-10} size={[210, 60]} valign="bottom" wordWrap />
      <image skin="bar" x={90} y={52} size={[214, 24]} />
      <bar var="__bar" x={98} y={56} size={[198, 16]} />
      <group var="__upstar2" mark y={68} size={[320, 70]}>
        <item var="__item2" x={20} y={2} size={[64, 64]} />
        <text var="__upstardesc2" x={98} y={10} width={210} wordWrap />
      </group>
    </group>
    <text var="__maxstar" kind="good" text="Đã đạt Max Sao" x={668} y={390} width={320} align="center" mark />
    <text var="__desc" kind="dim" text="Hóa Hình này không kích hoạt bằng vật phẩm" x={688} y={380} width={280} align="center" wordWrap mark />
    {children}
  </GrowthPage>
);

/** With skills beside it, and below the figure what it eats and wears: `linePage` (`#game/looks/ui/LineView`) fills them. */
export const LinePage = ({ children, ...rest }: Whole & Scenic & { stars?: Role }) => (
  <LookPage {...rest}>
    <list var="__skills" x={676} y={252} size={[304, 84]} cell={[60, 82]} shows="common.LineSkillRender" columns={5} rows={1} gap={1} />
    <list var="__items" x={279} y={488} size={[376, 82]} cell={[52, 82]} shows="common.LineItemRender" columns={7} rows={1} gap={2} />
    {children}
  </LookPage>
);

/** An entry of such a tree. */
export const LookCell = () => (
  <cell size={[222, 52]}>
    <image skin="row" size={[222, 52]} />
    <image var="__imgSelect" name="selectBox" skin="rowChosen" size={[222, 52]} mark />
    <image var="__head" x={8} y={4} size={[44, 44]} mark />
    <text var="__txt" kind="value" x={20} y={14} width={150} overflow="shrink" />
    <text var="__note" kind="note" x={20} y={28} width={150} />
    <image var="__tagnames" x={172} center="y" size={[44, 22]} mark />
    <image var="__using" skin="common/img_ggqp_syz.png" words="Đang dùng" size={[62, 20]} right={8} bottom={4} mark />
    <Dot name="__btnwarn" right={-2} y={-4} />
  </cell>
);
