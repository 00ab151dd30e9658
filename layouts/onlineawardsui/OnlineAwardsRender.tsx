import { Stamp } from '#layout/parts';

/** A reward for time online, within its hours. */
export default (
  <cell size={[760, 107]} inline binding="onlineawards.OnlineAwardsRender">
    <image skin="row" size={[760, 107]} />
    <digits var="__fontZJ" skin="onlineawards/img_ggsz_sj.png" sheet="0123456789.%+第层级—：" glyph={[22, 28]} spaceX={-7} value="14：00—14：30" x={24} y={24} />
    <text var="__onlinetime" text="Online 30 phút" kind="dim" x={28} y={60} width={230} />
    <list var="__listaward" items columns={4} gap={18} x={276} y={21} size={[299, 58]} />
    <button var="__btn" look="gold" label="Nhận" right={20} center="y" size={[134, 46]} />
    <image var="__warning" skin="dot" right={14} y={24} />
    <Stamp name="__imgGet" right={27} center="y" />
  </cell>
);
