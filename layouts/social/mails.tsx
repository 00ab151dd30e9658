/*
 * Lays out the mailbox: the dialog with its tabs, the page with the list on the left and the
 * chosen mail on the right, and the question before deleting. The list builds its rows from
 * EmailRender, and its `cell` repeats that layout's 380 by 84, so both must change together. A row
 * and its gap take 90, so four rows fit fully into the height of 434 and the rest is reached by
 * scrolling. `__imgempty1` and `__detail` cover the same side and both start visible, so the
 * screen has to hide one of them. `__imgGet` starts hidden because it shares its corner with
 * `__btnAward`.
 */
import { HubDialog, PlacePanel, TabCell } from '#layout/parts';

/**
 * Gives no size, unlike the dialogs for skills and settings, so HubDialog decides it. The tab's
 * layout is named as text, by folder and export, so renaming SocialTabRender means changing this
 * string too; the compiler does not connect them.
 */
export const SocialDialog = <HubDialog title="Hòm Thư" tabs="__tablist" shows="social.SocialTabRender" />;

/**
 * The button and the dot are passed as names, which the screen's code uses to reach them, so their
 * spelling has to stay the same on both sides.
 */
export const SocialTabRender = <TabCell look="edgeTab" button="__btn" dot="__tisp" label="Thư" />;

/** A mail in the list. */
export const EmailRender = (
  <cell size={[380, 84]}>
    <image skin="row" size={[380, 84]} />
    <image name="selectBox" skin="rowChosen" size={[380, 84]} visible={false} />
    <check var="__cbSelect" x={14} center="y" size={[32, 32]} />
    <clip var="__imgRead" skin="social/clip_yj_xf.png" emblem="envelope" clipY={2} x={56} center="y" size={[44, 44]} />
    <text var="__lblTitle" kind="value" fontSize={16} x={112} y={14} width={222} overflow="shrink" />
    <text var="__lblDate" kind="note" x={112} y={46} width={150} />
    <text var="__lblLeft" kind="note" right={14} y={46} width={110} align="right" />
    <clip var="__imgAward" skin="social/clip_yj_fj.png" emblem="present" clipY={2} right={14} y={12} size={[30, 30]} />
    <image var="__official" skin="social/img_tag_gf.png" words="Trang Chủ" x={0} y={0} size={[88, 22]} />
  </cell>
);

/** Left the mails, right the chosen one. */
export const EmailView = (
  <view size={[996, 579]}>
    <image skin="panel" x={12} y={12} size={[424, 555]} />
    <row x={28} y={26} gap={20}>
      <check var="__cbAll" label="Chọn hết" size={[150, 32]} />
      <check var="__cbUnread" label="Thư chưa đọc" size={[200, 32]} />
    </row>
    <list var="__listEmail" x={24} y={66} size={[402, 434]} cell={[380, 84]} shows="social.EmailRender" columns={1} gap={6} scroll />
    <row x={56} y={508} gap={16}>
      <button var="__btnDelete" label="Xóa" size={[140, 46]} />
      <button var="__btnAutoGain" label="Nhận tất cả" size={[180, 46]} />
    </row>
    <PlacePanel name="teaHouse" x={448} y={12} size={[536, 555]} isDark />
    <group var="__imgempty1" x={626} y={170} size={[180, 214]} mouseThrough>
      <image skin="social/img_yj_kong.png" emblem="envelope" size={[180, 180]} alpha={0.5} />
      <text text="Chưa có thư" kind="dim" y={190} width={180} align="center" />
    </group>
    <group var="__detail" x={468} y={28} size={[496, 523]} mouseThrough>
      <text var="__lblTitle" kind="heading" width={496} fontSize={20} overflow="shrink" />
      <text var="__lblFrom" kind="dim" y={36} width={206} overflow="shrink" />
      <text var="__lblDate" kind="dim" x={216} y={36} width={280} align="right" />
      <image skin="line" y={66} size={[496, 3]} />
      <panel var="__panel" y={80} size={[496, 260]} scroll>
        <text var="__lblDesc" width={470} wordWrap leading={6} />
      </panel>
      <group var="__boxAward" y={350} size={[496, 100]} mouseThrough>
        <image var="__awardbg" skin="thin" size={[496, 100]} />
        <list var="__listAward" x={18} y={18} columns={5} gap={8} items />
      </group>
      <text var="__lblNotice" kind="note" y={484} width={200} wordWrap />
      <image var="__imgGet" skin="claimed" right={15} y={462} size={[120, 58]} visible={false} />
      <button var="__btnAward" look="gold" label="Nhận" right={0} y={472} size={[150, 48]} />
    </group>
  </view>
);

/** Before mails are deleted. */
export const EmaulTipsDialog = (
  <dialog size={[480, 270]}>
    <frame title="Xóa Thư" />
    <text var="__lblAsk" x={40} y={70} width={400} align="center" fontSize={18} />
    <text kind="dim" text="Thư còn đính kèm được giữ lại." x={40} y={106} width={400} align="center" wordWrap leading={4} />
    <button var="__cancelBtn" label="Hủy" x={70} bottom={22} size={[150, 48]} />
    <button var="__gobuy" look="gold" label="Xóa" right={70} bottom={22} size={[150, 48]} />
  </dialog>
);
