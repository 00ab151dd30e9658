/** What a piece becomes, what that takes, and the way there. */
export default (
  <view size={[378, 200]}>
    <image skin="tipPlain" size={[378, 200]} />
    <image skin="caption" x={10} y={8} size={[356, 28]} />
    <text kind="heading" fontSize={16} text="Có thể nâng thành" x={38} y={11} />
    <item var="__item" x={18} y={40} />
    <list var="__list" items columns={5} gap={5} x={18} y={116} size={[344, 64]} />
    <button var="__btn" look="gold" label="Đến Ngay" right={16} y={48} size={[130, 44]} />
  </view>
);
