import { AskDialog } from '#layout/parts';

/** No tries are left: the player is taken out of the boss's map, or goes at once. */
export default (
  <AskDialog
    title="Rời Bản Đồ"
    size={[480, 260]}
    text="__remindstr"
    okLabel="Rời ngay"
    cancel="__btnAdd"
    cancelLabel="Thêm lượt"
    time="__labTime"
    members={{ __remindstr: { text: 'Đã hết lượt khiêu chiến, sắp rời bản đồ.' } }}
  />
);
