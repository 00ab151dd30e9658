/*
 * Draws the prize boxes of the ring content and the dialog for a single box. Both get their boxes
 * from `boxesOf`, which turns the rows of the activity into plain chests. The view hands its cells
 * these chests and lets a glow play over those that can be opened; a pressed cell opens the dialog
 * with the number of its box only, and the dialog looks up the current state itself.
 */
import type { Effect } from '#game/actors/Effect';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { playOver } from '#game/looks/Showcase';
import { heldColor } from '#game/shop/costs';
import { type Chest, chestAhead, chestDialog, opensNow } from '#game/ui/chestDialog';
import { showAhead } from '#game/ui/showAhead';
import { ifThere } from '#game/ui/showInstead';
import { StringUtils } from '#game/utils/StringUtils';
import { RingSpiritActRHBoxDialogUI } from '#layouts/ringspiritact/RingSpiritActRHBoxDialogUI';
import { RingSpiritActRHRenderUI } from '#layouts/ringspiritact/RingSpiritActRHRenderUI';
import { RingSpiritActRHViewUI } from '#layouts/ringspiritact/RingSpiritActRHViewUI';
import { RingSpiritActStringTable as T, RingSpiritContent } from '../contents';
import { RingSpiritActEName } from '../RingSpiritActEName';

const BOX = 'ringspiritact/img_zslj_box%1.png';
const GLOW = { name: 'ui_huoyuexianhu_baoxiang', size: 1.5 };

/**
 * A chest holds the values of the moment it is made, so the list must be built again after each
 * change. A target of 5 with 6 done gives the words "5 lần", `have` 6 and `need` 5. Without a
 * record there are no boxes.
 */
const boxesOf = (record: CommonActivityMainData | undefined): Chest[] =>
  (record?.rewards() ?? []).map((row) => ({
    id: row.index, words: StringUtils.format(T.box, row.openvalue), have: row.maindata.myvalue, need: Number(row.openvalue),
    prize: row.getItems(), isTaken: row.checkHasGain(), take: () => row.offer().send(1),
  }));

/** The boxes of the god ring: what can be opened glows. */
export class RingSpiritActRHView extends RingSpiritActRHViewUI {
  private readonly boxes = this.__list.of(RingSpiritActRHRender);
  private glows: Effect[] = [];

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => {
      this.boxes.release();
      this.endGlows();
    });
  }

  override updateAll(): void {
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { boxes, scene3D } = this;
    this.endGlows();
    boxes.array = boxesOf(this.data);
    // The list is filled even without a 3D scene; only the glows need one.
    if (!scene3D) return;
    // The window finds its place first.
    this.callLater(() => {
      // The view can be filled again before this delayed step runs. Clearing once more keeps a box
      // from getting two glows.
      this.endGlows();
      boxes.array.forEach((box, i) => {
        const cell = boxes.getCell(i) as RingSpiritActRHRender | null;
        // A box may have no cell in the list, and then it gets no glow.
        if (cell && opensNow(box)) this.glows.push(playOver(scene3D, GLOW.name, cell.__box, GLOW.size));
      });
    });
  }

  private endGlows(): void {
    // `splice(0)` empties the list while handing out its effects, so calling this again destroys
    // nothing twice.
    for (const glow of this.glows.splice(0)) glow.destroy();
  }
}

export class RingSpiritActRHRender extends RingSpiritActRHRenderUI<Chest> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this, () => void Common.dlgMgr.openByName('ringspiritact', 'RingSpiritActRHBoxDialog', { id: this.dataSource.id }));
  }

  override draw(): void {
    super.draw();
    const { id, words, isTaken } = this.dataSource;
    // A box without a picture of its own number takes the picture of box 1.
    this.__box.skin = ifThere(StringUtils.format(BOX, id)) || StringUtils.format(BOX, 1);
    // Picture 0 is for a box not yet taken, 1 for a taken one.
    this.__box.index = Number(isTaken);
    showAhead(this, chestAhead(this));
    this.__labNeed.text = words;
    // Uses the same test as the glow, so the mark and the glow agree.
    this.__tisp.visible = opensNow(this.dataSource);
  }
}

export class RingSpiritActRHBoxDialog extends chestDialog(RingSpiritActRHBoxDialogUI, {
  // Searches the running contents anew each time. If the ring content is not among them, the list
  // is empty.
  all: () => boxesOf(Logics.funnyActLogic.running(GameFunNumber.RingSpiritAct).find(({ contenttype }) => contenttype === RingSpiritContent.rings)),
  changed: RingSpiritActEName.refreshViewUI,
  title: ({ words }) => words,
  // With 3 done of 5 the text shows "3/5", with the colour chosen by the same two numbers.
  desc: ({ have, need }) => StringUtils.format(T.ring, heldColor(have, need), have, need),
}) {}
