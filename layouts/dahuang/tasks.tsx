import { ListDialog } from '../parts';

/** Bosses and guards to fell in the wilderness, each task with its prize. */
export const DaHuangTaskDialog = (
  <ListDialog title="Nhiệm Vụ Đại Hoang" size={[830, 560]} cell={[760, 72]} shows="fightboss.PrizeLineRender" columns={1} gap={4} autoDestroyAtClosed />
);
