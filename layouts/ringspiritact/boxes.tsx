/*
 * Lays out a page with a row of four boxes over a treasury scene, the cell for one box, and a
 * chest window titled for the rings.
 */
import { ChestDialog, Dot, EDGED, PlacePanel } from '#layout/parts';

/**
 * Shared by the list and its cell so that they cannot drift apart. Four boxes and three gaps, 4 *
 * 210 + 3 * 30, fill the list's 930 exactly.
 */
const BOX = [210, 260] as const;

/** Boxes side by side, each of which opens after so many fusions. */
export const RingSpiritActRHView = (
  <content size={[990, 446]}>
    <PlacePanel name="treasury" size={[990, 446]} feet={[0.5, 0.76]} />
    <list var="__list" x={30} y={110} size={[930, 260]} cell={BOX} shows="ringspiritact.RingSpiritActRHRender" columns={4} rows={1} gap={30} />
  </content>
);

export const RingSpiritActRHRender = (
  <cell size={BOX}>
    <clip var="__box" skin="ringspiritact/img_zslj_box1.png" clipY={2} x={25} size={[160, 160]} />
    <image skin="bar" x={35} y={180} size={[140, 36]} />
    <text var="__labNeed" kind="value" text="15 lần" y={186} width={210} align="center" {...EDGED} />
    <Dot name="__tisp" x={160} y={10} />
  </cell>
);

export const RingSpiritActRHBoxDialog = <ChestDialog title="Rương Nhẫn Thần" dot="__waits" />;
