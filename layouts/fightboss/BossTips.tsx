import { Tip } from '../parts';

/** A boss: how strong he is, how he fights and what he may drop. */
export default (
  <Tip size={[378, 330]} bg="__imgBg" head="__imgHead" name="__txtName" line="__labPower" text="__labKind">
    <text var="__labDrops" kind="heading" text="Vật phẩm rơi" x={20} y={140} />
  </Tip>
);
