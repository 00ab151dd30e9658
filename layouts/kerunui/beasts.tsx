import { Dot, EDGED, LinePage } from '../parts';

/** Rare beasts: two in each row of the tree, the gear of all beside the chosen one. */
export const KerunView = (
  <LinePage scene="beastGrove" stars="__star1..10" members={{ __liftbtn: { x: 288 }, __rightbtn: { x: 628 } }}>
    <column gap={10} x={284} y={112}><item var="__item11..13" size={[58, 58]} /></column>
    <column gap={10} x={594} y={112}><item var="__item14..16" size={[58, 58]} /></column>
    <button var="__btnchuzhan" label="Xuất Chiến" x={546} y={402} size={[108, 34]} />
    <button var="__btnBuyOut" label="Mua Đứt" x={284} y={402} size={[108, 34]} visible={false} />
    <text var="__clipKRZL" kind="note" x={284} y={96} width={368} align="center" />
    <button var="__btnBuyShop" label="Mua" x={679} y={503} size={[130, 50]} look="quiet" visible={false} />
    <group var="__boxMax" mark x={668} y={350} size={[320, 150]}>
      <text kind="good" text="Đã đạt Max Sao" y={6} width={320} align="center" />
      <item var="__maxItem" x={128} y={34} />
      <button var="__imgKlq" look="gold" label="Nhận thưởng" x={90} y={106} size={[140, 42]} />
      <text var="__imgHasGain" kind="good" text="Đã nhận thưởng" y={114} width={320} align="center" mark />
    </group>
  </LinePage>
);

/** A heading of the tree, grey while its group is closed. */
export const KerunGroupRender = (
  <cell size={[222, 46]}>
    <image var="__bg" skin="caption" size={[222, 46]} />
    <image var="__imgShow" skin="rowChosen" size={[222, 46]} mark />
    <text var="__txt" kind="name" x={32} y={12} width={158} align="center" overflow="shrink" />
    <image var="__imgLock" skin="lock" x={188} y={10} size={[24, 24]} mark />
    <Dot name="__btnwarn" right={-2} y={-4} />
  </cell>
);

/** Two beasts side by side. */
export const KerunChildRender = (
  <cell size={[222, 106]}>
    <row gap={4}><group var="__head1..2" size={[109, 106]} /></row>
  </cell>
);

/** One of them: its head, its level or a lock. */
export const KerunChildHeadRender = (
  <cell size={[109, 106]}>
    <image skin="row" size={[109, 106]} />
    <image var="__imgSelect" name="selectBox" skin="rowChosen" size={[109, 106]} mark />
    <image var="__imgColor" skin="" x={22} y={6} size={[64, 64]} />
    <image var="__imgHead" skin="" x={26} y={10} size={[56, 56]} />
    <image var="__title" skin="" x={2} y={4} size={[36, 20]} mark />
    <image var="__imgLock" skin="lock" x={66} y={46} size={[22, 22]} mark />
    <text var="__labLv" x={4} y={56} width={100} align="center" fontSize={14} {...EDGED} mark />
    <text var="__labName" x={4} y={76} width={101} align="center" overflow="shrink" />
    <Dot name="__warning" right={0} y={-2} />
  </cell>
);
