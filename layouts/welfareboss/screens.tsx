/*
 * Lays out a row of boss cards, with the list in one part and its cell in the other, joined by the
 * name in shows. Three cells fill the width exactly, as 3 * 322 + 2 * 12 = 990.
 */
import { Dot, Items } from '../parts';

/** Three bosses that sit on what was recharged. */
export const RechargeBossView = (
  <content size={[990, 446]}>
    <list var="__list" x={0} y={0} size={[990, 446]} cell={[322, 440]} shows="welfareboss.RechargeBossRender" columns={3} gap={12} />
  </content>
);

/**
 * The challenge button and __imgDone share the bottom centre, so a card should show one of them at
 * a time. The dot is placed by hand at the button's right end.
 */
export const RechargeBossRender = (
  <cell size={[322, 440]}>
    <image skin="panel" size={[322, 440]} />
    <image skin="caption" x={12} y={12} size={[298, 34]} />
    <text var="__labName" kind="heading" x={16} y={17} width={290} align="center" />
    <image skin="drum" center="x" y={54} size={[176, 176]} alpha={0.3} />
    <image var="__imgHead" skin="gui/monsterhead/1.png" center="x" y={82} size={[120, 120]} />
    <text var="__labNeed" kind="value" x={16} y={236} width={290} align="center" />
    <text var="__labToday" x={16} y={262} width={290} align="center" />
    <Items name="__listAward" columns={3} center="x" y={294} />
    <button var="__btn" look="gold" label="Khiêu Chiến" center="x" y={376} size={[180, 52]} mark />
    <Dot name="__tisp" x={236} y={366} />
    <image var="__imgDone" skin="done" center="x" y={374} size={[150, 55]} mark />
  </cell>
);
