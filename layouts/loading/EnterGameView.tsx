/** Covers the way into the game, from the first table to the first map. */
export default (
  <plain size={[1920, 1080]} loads={['loading/jz1_img_lh.png', 'loading/jz1_img_gd.png']}>
    <image var="bg" width={1920} height={1080} />
    <group var="bottomSprite" x={492} y={980} width={936} height={64}>
      <label var="tips" width={936} height={28} kind="value" fontSize={20} align="center" stroke={2} />
      <image var="__imgBarBg" y={36} width={936} height={28} />
      <image var="__imgBar" x={18} y={43} width={900} height={14} />
      <image var="__imgLight" y={36} width={28} height={28} />
      <image var="__imgFlower" y={18} width={64} height={64} />
    </group>
  </plain>
);
