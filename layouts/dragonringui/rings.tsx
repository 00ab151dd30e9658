/*
 * One ring page over a sea of clouds, exported under two view names.
 */
import { LinePage } from '#layout/parts';

/**
 * Both views are this same element, not copies: a change here shows in both.
 */
const ringPage = (
  <LinePage scene="cloudSea">
    <image var="__imgRing" skin="dragonring/img_sj_sj1.png" x={377} y={172} size={[180, 180]} />
  </LinePage>
);

export const DragonRingUpStarView = ringPage;
export const DragonRingShenZhuView = ringPage;
