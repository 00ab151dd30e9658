import { AskDialog } from '#layout/parts';

/** The player has too little KNB. */
export const ShortOfEMoneyDialog = (
  <AskDialog
    title="Không Đủ KNB"
    text="__desc"
    ok="__okBtn"
    okLabel="Nạp ngay"
    cancel="__cancelBtn"
    cancelLabel="Để sau"
    size={[480, 260]}
    autoDestroyAtClosed
  />
);

/** The player is about to be taken off the map: both buttons go at once. */
export const CommonLeaveMapTipsDialog = (
  <AskDialog title="Rời Bản Đồ" text="__labelLeave" ok="__okBtn" okLabel="Rời ngay" close="__closeBtn" time="__labeltime" size={[520, 280]} />
);
