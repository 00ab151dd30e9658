import { HubDialog, LinePage } from '#layout/parts';

/** Another player's companions, his little beasts and his looks: each a window beside the one that it was opened from. */
export const RankMiFaDialog = (
  <HubDialog title="Bạn Đồng Hành" shows="common.HubTabRender" autoDestroyAtClosed>
    <text var="__none" kind="dim" text="Đạo hữu này đang đi một mình" y={300} width={1010} align="center" visible={false} />
  </HubDialog>
);
export const RankMiniKerunEquipDialog = <HubDialog title="Tiểu Dị Thú" shows="common.HubTabRender" autoDestroyAtClosed />;
export const RankWaiGuanDialog = <HubDialog title="Ngoại Hình" shows="common.HubTabRender" autoDestroyAtClosed />;

const arrows = { __liftbtn: { x: 288 }, __rightbtn: { x: 628 } };
const CollectionButton = () => <button var="__btnAll" label="Bộ Sưu Tập" x={546} y={402} size={[108, 34]} />;

/** What he wears for them stands beside the chosen one. */
export const RankKerunView = (
  <LinePage scene="beastGrove" stars="__star1..10" members={arrows}>
    <column gap={10} x={284} y={112}><item var="__gear1..3" size={[58, 58]} /></column>
    <column gap={10} x={594} y={112}><item var="__gear4..6" size={[58, 58]} /></column>
    <CollectionButton />
  </LinePage>
);

/** Of one kind: its gear stands where others choose. */
export const RankWaiGuanUpView = (
  <LinePage scene="temple" stars="__star1..10" members={{ ...arrows, __tree: { visible: false } }}>
    <text kind="note" text="Trang bị" x={20} y={40} width={234} align="center" />
    <grid columns={3} gaps={[14, 8]} x={27} y={66}><item var="__gear1..6" size={[64, 64]} /></grid>
    <text kind="note" text="Trang bị vàng" x={20} y={226} width={234} align="center" />
    <row gap={6} x={20} y={252}><item var="__gear7..10" size={[54, 54]} /></row>
    <CollectionButton />
  </LinePage>
);

/** How much of a collection he has. The groups are put in one below the other. */
export const RankCollectionTips = (
  <tips size={[350, 200]}>
    <image var="__bg" skin="tipPlain" size={[350, 200]} />
    <text var="__name" kind="heading" x={12} y={12} width={326} align="center" />
  </tips>
);

/** What somebody wears for his mount, weapon, wings or clothes, round the figure beside a ranking. */
export const RankWaiGuanGear = (
  <view size={[276, 230]}>
    <column gap={6} x={0} y={0}><item var="__item1..5" size={[40, 40]} /></column>
    <column gap={6} x={236} y={0}><item var="__item6..10" size={[40, 40]} /></column>
  </view>
);

export const RankCollectionGroup = (
  <view size={[334, 56]}>
    <text var="__name" kind="value" x={6} y={6} width={322} />
    <image var="__line" skin="line" x={0} y={52} size={[334, 3]} />
  </view>
);
