/*
 * Draws the question before guilds merge, the prize for having merged, and a page for members who
 * bear their leader's name. The prize exists as a dialog and as a full page; both place the same
 * Prize, so its names are alike in either. Only the surroundings and the width differ.
 */
import { AskDialog, Dot, PlacePanel } from '#layout/parts';

/**
 * The text set through members is the one place in this dialog that says a merger can't be undone,
 * so keep that warning if the words are replaced.
 */
export const XianmengMergeGangDialog = (
  <AskDialog
    title="Sáp Nhập"
    size={[560, 360]}
    text="__txtDesc"
    okLabel="Sáp nhập"
    autoDestroyAtClosed
    members={{ __txtDesc: { y: 188, height: 60, text: 'Cả Tiên Minh sẽ về chung một nhà với Tiên Minh mạnh nhất. Không thể tách ra lại.' } }}
  >
    <image skin="panel" x={28} y={62} size={[504, 110]} />
    <text var="__txtBest" kind="title" x={40} y={80} width={480} align="center" />
    <text var="__txtOwn" kind="heading" x={40} y={124} width={480} align="center" />
  </AskDialog>
);

/**
 * Width must be that of the parent, since centred parts follow the parent while the others are
 * reckoned from the number. At 560 the dot stands at 280 + 44 = 324, on the right end of __imgGet,
 * which spans 224 to 336. __imgGet and __imgHasGet overlap and stand for different states.
 */
const Prize = ({ width }: { width: number }) => (
  <>
    <image skin="drum" center="x" y={30} size={[300, 300]} alpha={0.14} />
    <text var="__txtTime" kind="time" x={20} y={58} width={width - 110} align="center" />
    <button var="__btnTips" label="?" right={28} y={54} size={[32, 32]} />
    <text kind="dim" text="Về chung một nhà" x={20} y={96} width={width - 40} align="center" />
    <text var="__txtBest" kind="title" x={20} y={122} width={width - 40} align="center" />
    <list var="__list" x={120} y={182} columns={4} rows={1} gap={12} items />
    <image var="__imgGet" skin="claim" center="x" y={266} size={[112, 38]} mark />
    <Dot name="__tisp" x={width / 2 + 44} y={256} />
    <image var="__imgHasGet" skin="claimed" center="x" y={256} size={[120, 58]} mark />
    <button var="__btn" look="gold" label="Đến Tiên Minh" center="x" bottom={26} size={[200, 54]} />
  </>
);

export const XianmengMergePrizeDialog = (
  <dialog size={[560, 420]} autoDestroyAtClosed>
    <frame title="Quà Sáp Nhập" />
    <Prize width={560} />
  </dialog>
);

/** The same as a page. */
export const XianmengMergePrizeView = (
  <view size={[996, 579]}>
    <PlacePanel name="guildHall" x={12} y={12} size={[972, 555]} isDark />
    <Prize width={996} />
  </view>
);

/** Members with their leader's name: what so many of them bring, and the way to it. */
export const XianmengSameNameActView = (
  <content size={[990, 580]}>
    <image skin="panel" y={482} size={[988, 92]} />
    <text var="__rule" kind="dim" x={24} y={494} size={[680, 44]} wordWrap />
    <text var="__has" kind="good" x={24} y={542} width={500} />
    <button var="__btn" look="gold" label="Đổi tên" x={772} y={502} size={[180, 52]} />
  </content>
);
