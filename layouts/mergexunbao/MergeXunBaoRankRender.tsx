/*
 * Shows one line that may wrap, with its prize in colour.
 */
import { TextRow } from '#layout/parts';

export default (
  <TextRow
    inline binding="mergexunbao.MergeXunBaoRankRender" size={[280, 40]} text="__desc" wraps
    members={{ __desc: { text: 'Lạc Vân Hàn nhận <font color="#fc9010">Thất Tinh Kiếm*1</font>' } }}
  />
);
