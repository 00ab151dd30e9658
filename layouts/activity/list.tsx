import { EDGED, Items, RewardCell, SceneIn, TabCell } from '#layout/parts';

/**
 * The page of activities without one of their own: what can be had, line by line. Where lines hold several things, their
 * columns have heads; what can be done besides stands below.
 */
export const ActivityListView = (
  <content size={[990, 446]}>
    <list var="__list" size={[990, 446]} cell={[960, 88]} shows="activity.ActivityRowRender" columns={1} gap={0} scroll hasHeads />
    <list var="__tabs" size={[990, 44]} cell={[236, 44]} shows="activity.ActivityPartTabRender" gap={8} mark />
    <text var="__head1..3" kind="heading" text="Miễn phí" fontSize={15} x={285} y={2} width={160} mark {...EDGED} />
    {[1, 2, 3].map((n) => (
      <button var={`__step${n}`} dot={`__stepDot${n}`} look="gold" label="Mua Chiến Lệnh" labelSize={16} x={240 * n - 220} y={396} size={[230, 44]} mark />
    ))}
    <button var="__btnAll" label="Nhận hết" x={806} y={396} size={[140, 44]} mark />
  </content>
);

/** A tab within such a page. */
export const ActivityPartTabRender = <TabCell size={[236, 44]} look="tab" button="__btn" dot="__tisp" label="Toàn Server Tìm Kho Báu" />;

export const ActivityRowRender = (
  <RewardCell
    size={[960, 88]}
    bg="__bg"
    text="__labDesc"
    progress="__progress"
    items="__listAward"
    columns={2}
    get="__btn"
    dot="__imgwarning"
    done="__imgHasGain"
  >
    <image var="__imgTitle" mark />
    <image var="__imgTag" size={[52, 22]} />
    <Items name="__list2" columns={2} x={453} y={12} />
    <Items name="__list3" columns={2} x={621} y={12} />
    <text var="__name1..2" y={12} size={[90, 64]} valign="middle" wordWrap leading={2} overflow="shrink" mouseEnabled={false} mark />
    <text var="__labProgress" text="8 / 10" fontSize={14} x={20} y={55} width={239} align="center" stroke={2} strokeColor="#0b0e14" />
  </RewardCell>
);

/** The same as a page of another feature's window: above it what it is about, and how long it stands; beside it who gives it, and the best of it at his feet. */
export const OccasionView = (
  <view size={[996, 579]}>
    <text var="__desc" kind="dim" x={28} y={14} size={[620, 44]} valign="middle" wordWrap />
    <text var="__time" kind="time" x={660} y={26} width={308} align="right" />
    <group var="__boxFigure" x={12} y={66} size={[270, 501]} mark>
      <image skin="panel" size={[270, 501]} />
      <SceneIn name="heavenGate" feet={[135, 338]} room={[3, 3, 264, 495]} />
      <item var="__best" x={75} y={352} size={[120, 120]} />
    </group>
  </view>
);
