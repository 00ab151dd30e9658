/** What the player is at, at the edge of the screen. Its list is put into the frame. */
export default (
  <view size={[360, 306]} mouseThrough>
    <group var="__content" y={44} size={[360, 262]} mouseThrough />
    <button var="__btnTask" look="tab" label="Nhiệm vụ" labelSize={17} x={56} y={0} size={[122, 40]} />
    <button var="__btnTeam" look="tab" label="Đội ngũ" labelSize={17} x={182} y={0} size={[122, 40]} />
    <button var="__btnhide" look="arrow" x={316} y={4} size={[34, 34]} />
    <button var="__btnshow" look="arrow" x={316} y={4} size={[34, 34]} visible={false} />
  </view>
);
