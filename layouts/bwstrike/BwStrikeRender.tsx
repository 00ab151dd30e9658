import { EDGED } from '#layout/parts';

/** One target of the server's first days: its reward shows from that day on, a lock before. */
export default (
  <cell size={[410, 200]} inline binding="bwstrike.BwStrikeRender">
    <image var="__bg" skin="bwstrike/img_bwlx_zz0.png" size={[410, 200]} />
    <sprite var="__award" x={18} y={18} size={[204, 170]}>
      <text var="__need" text="Lực Chiến Pháp Bảo đạt 250K sẽ mở khoá" fontSize={15} size={[199, 46]} align="center" valign="middle" wordWrap />
      <row gap={16} y={52} width={199} justify="center"><item var="__item1..2" /></row>
    </sprite>
    <image var="__noopen" skin="lock" x={94} y={80} size={[48, 48]} />
    <text name="opens" kind="note" x={18} y={138} width={200} align="center" />
    <image var="__tisp" skin="dot" x={384} y={2}><image skin="claim" x={-322} y={142} mouseEnabled={false} /></image>
  </cell>
);
