/*
 * Lays out a view with the playing field at the left and its rules, countdown, cost and button at
 * the right, together with the cell for its field. `PyramidView1` holds no cells itself, only the
 * frame that marks a chosen one.
 */
import { Countdown, SceneIn } from '#layout/parts';

/**
 * The 84 wide `__imgSelect` goes 10 beyond this cell on each side.
 */
export const PyramidRender1 = (
  <cell size={[64, 64]}>
    <item var="__item" />
    <image var="__lock" skin="lock" x={-4} y={-4} size={[24, 24]} mark />
    <image var="__open" skin="tick" x={16} y={16} size={[32, 32]} mark />
  </cell>
);

/** Seven layers; the screen puts the cells there. */
export const PyramidView1 = (
  <content size={[996, 579]}>
    <image skin="panel" x={8} y={8} size={[668, 563]} />
    <SceneIn name="desertGate" feet={[342, 418]} room={[11, 11, 662, 557]} />
    <image skin="panel" x={684} y={8} size={[304, 563]} />
    <text var="__lev" kind="title" x={700} y={40} width={272} align="center" />
    <Countdown name="__time" x={698} y={92} width={276} />
    <text var="__txtRule" kind="dim" x={712} y={156} width={248} align="center" wordWrap />
    <cost var="__item" x={776} y={442} />
    <button var="__btn" look="gold" pale label="Mở ô" dot="__imgWarning" x={746} y={476} size={[180, 54]} />
    <image var="__imgSelect" skin="chosenSlot" size={[84, 84]} mark />
  </content>
);
