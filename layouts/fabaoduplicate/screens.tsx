/*
 * Lays out a two-part page: a scrolling grid of stages at the left and the details of one stage at
 * the right. The list has no import of its cell; it names it by the string
 * "fabaoduplicate.FaBaoDuplicateRender" and repeats its size. Five cells of 118 with four gaps of
 * 8 take 622 of the 626 width, and two rows of 196 with a gap of 16 take 408 of the 412 height. In
 * the details __imgOver and __btn stand on the same spot, so only one of them can be read at a
 * time.
 */
import { Caption, Dot, Items, SceneIn } from '../parts';

/** The stages, ten of them in view, and beside them the chosen one. */
export const FaBaoDuplicatePanel = (
  <content size={[990, 446]}>
    <image skin="panel" size={[650, 446]} />
    <list
      var="__list"
      x={14}
      y={18}
      size={[626, 412]}
      cell={[118, 196]}
      shows="fabaoduplicate.FaBaoDuplicateRender"
      columns={5}
      gap={[8, 16]}
      scroll="hidden"
    />
    <image skin="panel" x={660} size={[330, 446]} />
    <SceneIn name="trialTower" feet={[825, 183]} room={[663, 3, 324, 440]} />
    <Caption name="__labName" x={672} y={12} width={306} />
    <image var="__imgHead" skin="gui/monsterhead/1.png" x={773} y={80} size={[104, 104]} />
    <text var="__labCondition" x={672} y={214} width={306} align="center" wordWrap leading={6} />
    <Items name="__listAward" columns={2} x={757} y={276} />
    <image var="__imgOver" skin="done" x={745} y={366} size={[160, 59]} mark />
    <button var="__btn" look="gold" label="Khiêu Chiến" dot="__tisp" x={735} y={370} size={[180, 54]} mark />
  </content>
);

/**
 * The size must stay equal to the list's cell, or the columns overlap or drift. __lock and
 * __imgFinish share the place under the level, both centred near y 170, so they are alternatives.
 */
export const FaBaoDuplicateRender = (
  <cell size={[118, 196]}>
    <image skin="panel" size={[118, 196]} />
    <image name="selectBox" skin="chosenSlot" size={[118, 196]} mark />
    <image var="__imgHead" skin="gui/monsterhead/1.png" center="x" y={24} size={[88, 88]} />
    <text var="__labLevel" kind="value" x={6} y={124} width={106} align="center" />
    <image var="__lock" skin="lock" center="x" y={156} size={[28, 28]} mark />
    <image var="__imgFinish" skin="done" center="x" y={152} size={[100, 37]} mark />
    <Dot name="__tisp" right={-4} />
  </cell>
);
