import { Tip } from '../parts';

/** A boss: how strong he is, how he fights and what he may drop. */
export default (
  <Tip size={[378, 330]} head="__imgHead" name="__txtName" line="__labPower" text="__labKind">
    <text kind="heading" text="Vật phẩm rơi" x={20} y={140} />
  </Tip>
);
