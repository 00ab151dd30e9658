/*
 * Shows one line of text with coloured words through the shared TextRow.
 */
import { TextRow } from '#layout/parts';

export default (
  <TextRow
    inline binding="maydayactturn.MayDayActTurnRender" size={[255, 40]} text="__lab" line="__imgLine"
    members={{ __lab: { text: 'Lạc Vân Hàn nhận <font color="#fc9010">880 KNB</font>' } }}
  />
);
