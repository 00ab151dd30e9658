/*
 * Lays out the sign-in window and the chest cell that its list repeats. The list refers to the
 * cell by the string in `shows`, so a renamed export must be renamed there too.
 */
import { ChestDialog, Dot, Guildless } from '#layout/parts';

/**
 * List and cell share this size. Five chests with four gaps take 5 x 132 + 4 x 8 = 692 of the
 * list's 694, so a wider chest no longer fits.
 */
const CHEST = [132, 170] as const;

/** Who signs in opens chests for all. */
export const XianmengSignDialog = (
  <dialog size={[760, 440]} autoDestroyAtClosed>
    <frame title="Điểm Danh" />
    <image skin="drum" center="x" y={20} size={[300, 300]} alpha={0.14} />
    <text var="__txtCount" kind="title" x={20} y={64} width={720} align="center" />
    <text var="__txtNext" kind="dim" x={20} y={104} width={720} align="center" />
    <image skin="panel" x={20} y={142} size={[720, 196]} />
    <list var="__list" x={34} y={154} size={[694, 174]} cell={CHEST} shows="xianmengui.XianmengSignRender" columns={5} rows={1} gap={8} />
    <button var="__btnSign" look="gold" label="Điểm danh" center="x" bottom={24} size={[200, 56]} />
    <Guildless place="guildHall" size={[728, 376]} note="Càng nhiều người điểm danh, cả Tiên Minh càng có nhiều rương." />
  </dialog>
);

/**
 * Both chest pictures fill the same box, so with both visible one covers the other.
 */
export const XianmengSignRender = (
  <cell size={CHEST}>
    <image skin="slot" x={16} y={8} size={[100, 100]} alpha={0.6} />
    <image var="__imgShut" skin="xianmengsign/img_bx_1.png" emblem="locked-chest" x={28} y={20} size={[76, 76]} />
    <image var="__imgOpen" skin="xianmengsign/img_bx_2.png" emblem="open-treasure-chest" x={28} y={20} size={[76, 76]} mark />
    <text var="__txtNeed" kind="value" y={120} width={132} align="center" />
    <Dot name="__tisp" x={98} y={4} />
  </cell>
);

export const XianmengSginAwardDialog = <ChestDialog title="Rương Điểm Danh" />;
