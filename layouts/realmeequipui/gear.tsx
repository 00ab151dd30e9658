/*
 * Lays out the gear and raising pages for twelve slots before the `cliff` scene, and the window
 * that greets a new spirit beast.
 */
import { GearPage, RaisePage, ResultDialog } from '#layout/parts';

/**
 * The page's slots take `__item1..12`, so the two beasts go on with 13 and 14; a lower number
 * would name two items alike.
 */
export const RealmEquipView = (
  <GearPage scene="cliff" slots="__item1..12" skills="__skill1" pages buttons={{ __upBtn: 'Nâng Cấp' }}>
    <text var="__txtBeasts" text="Linh Thú" kind="note" x={32} y={398} width={140} align="center" />
    <row gap={12} x={38} y={419}><item var="__item13..14" /></row>
    <text var="__txtSkill" kind="value" x={392} y={440} width={100} align="right" />
    <button var="__btnPlay" label="Xem thử" size={[112, 40]} x={246} y={440} />
  </GearPage>
);
export const RealmEquipUpView = <RaisePage scene="cliff" slots="__item1..12" texts="__lev1..12" />;

/** A spirit beast has come to stay. */
export const LingShouTipsDialog = (
  <ResultDialog mood="rise" size={[460, 340]} words="Kích Hoạt Linh Thú" item="__icon" ok="__btnok" time="__labeltime" autoDestroyAtClosed>
    <text var="__desc" x={30} y={146} width={400} align="center" wordWrap />
    <text var="__desc1" kind="note" x={30} y={190} width={400} align="center" wordWrap />
  </ResultDialog>
);
