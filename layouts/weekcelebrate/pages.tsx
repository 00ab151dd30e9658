import { Caption, Items, Stamp } from '#layout/parts';

/** A picture that is lit piece by piece, and what the next piece asks for and brings. */
export const WeekcelebrateptView = (
  <content size={[990, 580]}>
    <image skin="panel" size={[666, 580]} />
    <text var="__desc" kind="heading" fontSize={20} x={24} y={22} size={[618, 30]} align="center" overflow="shrink" />
    <image var="__picture" skin="picture/peachGarden.jpg" x={18} y={74} size={[630, 420]} />
    <list var="__list" x={18} y={74} size={[630, 420]} cell={[210, 140]} columns={3} rows={3} gap={0} shows="weekcelebrate.WeekpintuRender" />
    <text var="__labLit" kind="value" text="Đã thắp 3/9 mảnh" x={18} y={524} width={630} align="center" />
    <image skin="panel" x={678} size={[312, 580]} />
    <Caption text="Mảnh tiếp theo" x={690} y={12} width={288} />
    <item var="__item1" x={790} y={62} size={[88, 88]} />
    <cost var="__imgItem" x={786} y={166} />
    <button var="__btnFight" look="gold" label="Thắp sáng" dot="__warning" pale x={744} y={204} size={[180, 50]} />
    <Stamp name="__imgOver" kind="done" x={756} y={120} />
    <Caption text="Cả bức tranh" x={690} y={290} width={288} />
    <Items name="__listAward" columns={3} rows={2} gap={14} x={726} y={344} />
  </content>
);

/** A piece that is still covered. */
export const WeekpintuRender = (
  <cell size={[210, 140]}>
    <image var="__imgdark" skin="weekcelebrate/img_pt_0.png" x={-28} y={-28} size={[266, 196]} />
  </cell>
);
