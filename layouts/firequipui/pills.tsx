/*
 * Puts a large picture and an exit button on a line page.
 */
import { LinePage } from '#layout/parts';

/**
 * The tree is made shorter than its sheet, 478 against 563, which leaves room below for __btnExit
 * at y 510.
 */
export const LegendPillView = (
  <LinePage scene="alchemy" members={{ __treeSheet: { size: [144, 563] }, __tree: { size: [120, 478] } }}>
    <image var="__imgPill" skin="legendpill/img_cqjx_wp1.png" x={364} y={170} size={[220, 220]} />
    <button var="__btnExit" label="Quay lại" size={[112, 44]} x={24} y={510} />
  </LinePage>
);
