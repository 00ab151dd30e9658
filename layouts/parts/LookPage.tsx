import { Attrs } from './Attrs';
import { Dot } from './Dot';
import { rootOf, type Role, type Whole } from './roles';
import { EDGED, OVER_SCENE, Scene, type Scenic } from './Scene';

const SIZE = [996, 579] as const;
/** The middle of the figure on such a page. */
const MIDDLE = 467;
/** The room of the figure, and the column beside it. */
const STAGE = { x: 274, width: 386 };
const COLUMN = { x: 668, width: 320 };

interface LookRoles extends Whole, Required<Scenic> {
  stars?: Role;
  /** The red dot on the quiet button. */
  dot?: Role;
}

/**
 * The page of a collection: its members in a tree, the figure of the chosen one between them and what it costs and brings.
 * Its members are those that `lookPage` (`#game/looks/ui/lookPage`) fills; `children` stand beside them. In the column at the right
 * what it brings stands at the top and what it costs at the foot, each on a sheet as high as that: between them the place shows.
 */
export const LookPage = ({ scene, stars = '__star1..9', dot, children, ...rest }: LookRoles) => (
  <view size={SIZE} {...rootOf(rest)}>
    <Scene name={scene} size={SIZE} />
    <image var="__treeSheet" skin="panel" x={8} y={8} size={[258, 563]} alpha={OVER_SCENE} />
    <tree var="__tree" x={20} y={20} size={[234, 539]} />
    <text var="__name" kind="name" x={STAGE.x} y={12} width={STAGE.width} align="center" {...EDGED} />
    <text var="__powerWords" kind="dim" text="Lực chiến" fontSize={14} x={STAGE.x} y={38} width={STAGE.width} align="center" {...EDGED} />
    <digits var="__fightnum" value="" x={MIDDLE - 110} y={53} size={[220, 46]} />
    <row gap={2} x={STAGE.x} width={STAGE.width} justify="center" bottom={96}><clip var={stars} /></row>
    <button var="__liftbtn" look="arrow" x={MIDDLE - 140} y={446} size={[36, 36]} scaleX={-1} />
    <button var="__rightbtn" look="arrow" x={MIDDLE + 140} y={446} size={[36, 36]} />
    <image var="__topSheet" skin="panel" x={COLUMN.x} y={8} size={[COLUMN.width, 300]} alpha={OVER_SCENE} />
    <image var="__footSheet" skin="panel" x={COLUMN.x} y={416} size={[COLUMN.width, 155]} alpha={OVER_SCENE} />
    <Attrs
      values="__labAtk __labDef __labLife" gains="__labAtkAdd __labDefAdd __labLifeAdd" arrows="__imgUp1..3"
      x={COLUMN.x + 14} y={20} width={COLUMN.width - 28}
    />
    <text var="__actdesc" kind="dim" x={690} y={134} width={280} wordWrap />
    <button var="__goact" label="Đi nhận" size={[112, 36]} x={862} y={160} />
    <text var="__skillName" kind="value" x={750} y={200} size={[224, 56]} valign="middle" wordWrap overflow="shrink" mark />
    <group var="__upstar" x={COLUMN.x} y={424} size={[COLUMN.width, 68]}>
      <item var="__item1" x={20} y={0} />
      <text var="__upstardesc" x={98} y={-8} size={[208, 50]} valign="bottom" wordWrap overflow="shrink" />
      <image skin="bar" x={90} y={44} size={[214, 24]} />
      <bar var="__bar" x={98} y={48} size={[198, 16]} />
      <text var="__labProcess" kind="note" x={98} y={46} width={198} align="center" {...EDGED} />
      <group var="__upstar2" mark y={72} size={[COLUMN.width, 64]}>
        <item var="__item2" x={20} y={0} />
        <text var="__upstardesc2" x={98} y={8} width={208} wordWrap />
      </group>
    </group>
    <text var="__maxstar" kind="good" text="Đã đạt Max Sao" x={COLUMN.x} y={468} size={[COLUMN.width, 24]} align="center" mark />
    <text var="__desc" kind="dim" text="Hóa Hình này không kích hoạt bằng vật phẩm" x={688} y={448} size={[280, 44]} align="center" wordWrap mark />
    <button var="__ural" label="Ảo Hóa" dot={dot} size={[142, 50]} x={679} y={503} />
    <button var="__upstarbtn" look="gold" label="Kích Hoạt" dot="__btnwarn" pale size={[158, 50]} x={822} y={503} />
    {children}
  </view>
);

/** With skills beside it, and below the figure what it eats and wears: `linePage` (`#game/looks/ui/LineView`) fills them. */
export const LinePage = ({ children, ...rest }: LookRoles) => (
  <LookPage {...rest}>
    <list var="__skills" x={676} y={200} size={[304, 84]} cell={[60, 82]} shows="common.LineSkillRender" columns={5} rows={1} gap={1} />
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
    <text var="__txt" kind="value" x={20} y={4} size={[150, 24]} valign="middle" wordWrap overflow="shrink" />
    <text var="__note" kind="note" x={20} y={28} width={150} {...EDGED} />
    <image var="__tagnames" x={172} center="y" size={[44, 22]} mark />
    <image var="__using" skin="common/img_ggqp_syz.png" words="Đang dùng" size={[62, 20]} right={8} bottom={4} mark />
    <Dot name="__btnwarn" right={-2} y={-4} />
  </cell>
);
