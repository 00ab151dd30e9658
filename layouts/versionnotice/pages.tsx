import { EDGED, Items, PlacePanel, SceneIn, Stamp } from '#layout/parts';

/** A gift for a vote in the app's store. */
export const VipfeedbackView = (
  <view size={[996, 579]}>
    <PlacePanel name="peachGarden" x={12} y={12} size={[972, 548]} isDark />
    <image skin="channels/vote.png" center="x" y={44} size={[180, 180]} />
    <text kind="title" text="Đánh Giá Trò Chơi" x={198} y={240} width={600} align="center" {...EDGED} />
    <text kind="dim" text="Vài ngôi sao và một lời nhắn của bạn giúp trò chơi có thêm bạn đồng hành." x={198} y={288} width={600} align="center" />
    <Items name="__listAward" columns={5} gap={12} x={314} y={336} />
    <button var="__btnAward" look="gold" label="Đánh giá và nhận" dot="__tisp" center="x" y={436} size={[240, 64]} />
    <Stamp name="__imgIsGet" x={438} y={436} />
  </view>
);

/** A letter to all players when the game has a new version. */
export const VersionNoticeView = (
  <view size={[996, 579]}>
    <image skin="panel" x={12} y={12} size={[972, 548]} />
    <SceneIn name="harbour" feet={[498, 401]} room={[15, 15, 966, 542]} />
    <text kind="title" text="Thư Gửi Bạn" x={198} y={36} width={600} align="center" {...EDGED} />
    <text var="__desc" x={138} y={92} size={[720, 270]} fontSize={19} align="center" wordWrap leading={10} {...EDGED} />
    <Items name="__listAward" columns={5} gap={12} x={314} y={372} />
    <button var="__btnNext" look="gold" label="Trang sau>" dot="__tispNext" x={388} y={456} size={[220, 60]} />
    <button var="__btnAward" look="gold" label="Nhận" dot="__tisp" x={388} y={456} size={[220, 60]} mark />
    <Stamp name="__imgIsGet" x={438} y={456} />
    <text var="__labPage" kind="note" text="1/2" x={448} y={524} width={100} align="center" {...EDGED} />
  </view>
);
