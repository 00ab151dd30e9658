import { LinePage } from '#layout/parts';

const ringPage = (
  <LinePage scene="cloudSea">
    <image var="__imgRing" skin="dragonring/img_sj_sj1.png" x={357} y={150} size={[220, 220]} />
  </LinePage>
);

export const DragonRingUpStarView = ringPage;
export const DragonRingShenZhuView = ringPage;
