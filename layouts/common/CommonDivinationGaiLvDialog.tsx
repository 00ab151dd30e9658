/*
 * Lists names with their rates in a single column of a shared list window.
 */
import { ListDialog } from '../parts';

/** The chances of a draw. */
export default <ListDialog size={[520, 560]} title="Xác Suất" cell={[450, 34]} shows="common.CommonGaiLvRender" columns={1} gap={2} autoDestroyAtClosed />;

/**
 * Must keep the size of the dialog's cell; long names shrink before reaching the rate at 324.
 */
export const CommonGaiLvRender = (
  <cell size={[450, 34]}>
    <image var="__stripe" skin="stripe" size={[450, 34]} />
    <text var="__name" x={12} y={6} width={300} overflow="shrink" />
    <text var="__rate" kind="value" x={324} y={6} width={114} align="right" />
  </cell>
);
