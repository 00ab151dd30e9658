/*
 * Lays out the gear page over the dragon cave, the page that fuses pieces, and a card whose button
 * leads there. The two pages differ in how many slots they hold, sixteen against twelve.
 */
import { Card, EDGED, GearPage, OVER_SCENE, RaisePage } from '#layout/parts';

/**
 * The star row and the level text share x 130 and width 344, so both centre on x 302. The two
 * __soon texts start hidden and have no position here.
 */
export const JinShenEquipView = (
  <GearPage
    scene="dragonCave"
    slots="__item1..16"
    skills="__skill1"
    buttons={{ __btnUp: 'Dung Hợp', __btnBuy: 'Mua', __btnUpLev: 'Nâng Cấp' }}
    members={{ __txtMore: { size: [333, 262] } }}
  >
    <item var="__pellet" x={38} y={419} />
    <text var="__eaten" kind="note" x={14} y={486} size={[112, 42]} align="center" wordWrap leading={-2} {...EDGED} />
    <row gap={2} x={130} width={344} justify="center" y={500}><clip var="__imgStar1..10" skin="star" /></row>
    <text var="__level" kind="value" x={130} y={532} width={344} align="center" />
    {[1, 2].map((n) => <text var={`__soon${n}`} kind="note" width={60} align="center" fontSize={14} visible={false} {...EDGED} />)}
    <cost var="__imgItem" x={836} y={470} />
    <text var="__txtCost" text="Cần" kind="dim" x={736} y={474} width={90} align="right" {...EDGED} />
  </GearPage>
);
/**
 * The panel and both texts share x 128 and width 288, which centres them on x 272.
 */
export const JinShenEquipUpView = (
  <RaisePage scene="dragonCave" slots="__item1..12" texts="__lev1..12" runLabel="Dung Hợp" stars pages>
    <image skin="panel" x={128} y={324} size={[288, 134]} alpha={OVER_SCENE} />
    <text var="__power" kind="value" x={128} y={331} width={288} align="center" />
    <text var="__grades" kind="note" x={128} y={353} width={288} align="center" wordWrap />
  </RaisePage>
);

/** Some golden body's gear can be fused. */
export const JinShenTipsView = (
  <Card title="Kim Thân có thể Dung Hợp">
    <text text="Trang bị trên Kim Thân đã đủ nguyên liệu để Dung Hợp." x={24} y={50} width={252} align="center" wordWrap />
    <button var="__btn" label="Đến Ngay" look="gold" center="x" y={96} size={[140, 42]} />
  </Card>
);
