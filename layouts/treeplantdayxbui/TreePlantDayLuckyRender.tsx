/*
 * Lays out an inline text row whose label mixes coloured markup into its wrapped sentence.
 */
import { TextRow } from '#layout/parts';

export default (
  <TextRow
    inline binding="treeplantdayxb.TreePlantDayXbLuckyRender" size={[200, 40]} wraps
    members={{ __lblDesc: { text: 'Lạc Vân Hàn nhận <font color="#fc9010">Linh Thú Đan</font>', leading: 5, overflow: 'hidden' } }}
  />
);
