import { Stamp } from '#layout/parts';

/** A gift for sale; the screen leaves the button at this height. */
export default (
  <cell size={[244, 433]} inline binding="shengshouxianshiact6.ShengShouXianShiRender6">
    <image skin="panel" size={[244, 433]} />
    <image skin="drum" center="x" y={244} size={[176, 176]} alpha={0.14} />
    <list var="__list" items columns={3} rows={2} gap={10} x={16} y={46} />
    <button var="__btn" look="gold" label="Mua" dot="__btnWarning" center="x" y={220} size={[160, 50]} />
    <Stamp name="__imgHasGet" kind="soldOut" center="x" y={220} />
    <text var="__lblDesc" text="Hạn mua: 1/3" x={16} y={290} width={212} align="center" />
    <text var="__labCard" text="18K Xu mua" kind="price" x={16} y={322} width={212} align="center" />
    <image var="__imgTag" skin="common/img_tag_x.png" words="HOT" size={[52, 22]} />
  </cell>
);
