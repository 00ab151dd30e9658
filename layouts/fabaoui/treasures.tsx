/*
 * Builds three pages on the same LinePage and changes the parts it brings through members, while
 * children add what is special to a page. The first hides __tree and uses the left side for four
 * worn items and a skill grid of 4 by 3. The second leaves the tree as it is and adds a group with
 * a material, a text and a bar. These two name ten stars, __star1 to __star10; the third names
 * none, hides __items and sets six fragments around the middle instead.
 */
import { Dot, EDGED, LinePage } from '../parts';

/** The main treasure: ten lights make a step. What it wears and has learned stands where others choose. */
export const FabaoView1 = (
  <LinePage
    scene="treasury"
    stars="__star1..10"
    members={{
      __tree: { visible: false },
      __liftbtn: { x: 288 },
      __rightbtn: { x: 628 },
      __skills: { x: 15, y: 270, width: 242, height: 250, columns: 4, rows: 3, gap: 0 },
    }}
  >
    <text kind="note" text="Trang bị" x={14} y={28} width={246} align="center" />
    <grid columns={2} gaps={[20, 14]} x={62} y={56}><item var="__item11..14" size={[64, 64]} /></grid>
    <text kind="note" text="Kỹ năng" x={14} y={238} width={246} align="center" />
    <button var="__btnhh" label="Mang Theo" x={546} y={402} size={[108, 34]} />
  </LinePage>
);

/** Further treasures: their next star, and below it their next level. */
export const FabaoView2 = (
  <LinePage scene="starHall" stars="__star1..10" dot="__warnStep" members={{ __liftbtn: { x: 288 }, __rightbtn: { x: 628 } }}>
    <button var="__btnhh" label="Mang Theo" x={546} y={402} size={[108, 34]} />
    <group var="__box" mark x={668} y={424} size={[320, 68]}>
      <item var="__imgItem" x={20} y={0} />
      <text var="__labComsume" x={98} y={-8} size={[208, 50]} valign="bottom" wordWrap overflow="shrink" />
      <image skin="bar" x={90} y={44} size={[214, 24]} />
      <bar var="__slider" x={98} y={48} size={[198, 16]} />
      <text var="__labslider" kind="note" x={98} y={46} width={198} align="center" {...EDGED} />
    </group>
  </LinePage>
);

/**
 * Top left corners, the left column from top to bottom and then the right one. The order gives the
 * names: the fourth entry, [580, 112], has index 3 and becomes __clip4 with __item14,
 * __imgSelect4, __labClip4 and __warn4, so moving an entry renumbers the members. Rows are 102
 * apart and a group is 96 high, which leaves 6 between them.
 */
const fragments = [[284, 112], [284, 214], [284, 316], [580, 112], [580, 214], [580, 316]] as const;

/** Heirlooms: six fragments round each. */
export const FabaoView3 = (
  <LinePage scene="heavenGate" members={{ __items: { visible: false } }}>
    {fragments.map(([x, y], i) => (
      <group var={`__clip${i + 1}`} x={x} y={y} size={[92, 96]}>
        <item var={`__item1${i + 1}`} x={14} y={2} size={[64, 64]} />
        <image var={`__imgSelect${i + 1}`} skin="chosenSlot" x={8} y={-4} size={[76, 76]} mark />
        <text var={`__labClip${i + 1}`} kind="note" x={-8} y={69} width={108} align="center" overflow="shrink" {...EDGED} />
        <Dot name={`__warn${i + 1}`} x={70} y={-4} />
      </group>
    ))}
    <text var="__labGet" x={284} y={496} width={388} align="center" wordWrap />
  </LinePage>
);
