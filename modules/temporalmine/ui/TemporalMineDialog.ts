/*
 * Shows the mine as a list of places, the player's own ore with its countdown, and the tries left
 * today. The dialog keeps no copy of the data: it reads the shared logic, asks for news when it
 * opens, and redraws on `refreshUI`. Between answers a timer renews the countdown alone. Each
 * place is drawn by `TemporalMineRender`, which also keeps its miner swinging.
 */
import { listOf } from '#engine/counts';
import { Ease } from '#engine/Ease';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import type { ScreenOf } from '#game/module/ScreenName';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { TemporalMineDialogUI } from '#layouts/temporalmine/TemporalMineDialogUI';
import { TemporalMineRenderUI } from '#layouts/temporalmine/TemporalMineRenderUI';
import { MineCount, SLOTS, type TemporalMineSlotInfo } from '../rules';
import { TemporalMineEName, temporalMineLogic as logic } from '../TemporalMineLogic';
import { counted, oreColor, oreName, orePicture, TemporalMineStringTable as T } from '../TemporalMineStringTable';

const open = (name: ScreenOf<'temporalmine'>): void => void Common.dlgMgr.openByName('temporalmine', name);

/** The mine: who digs there, one's own ore, and the ways to rob and to help. */
export class TemporalMineDialog extends TemporalMineDialogUI {
  private readonly slots = this.__list.of<Slot>(TemporalMineRender);

  protected override onEnable(): void {
    super.onEnable();
    this.listen(TemporalMineEName.refreshUI, this.fill);
    this.onClick(this.__btnDig, () => open(logic.myOre ? 'TemporalMineResultDialog' : 'TemporalMineQualityDialog'));
    this.onClick(this.__btnLoot, () => open('TemporalMineLootDialog'));
    this.onClick(this.__btnLog, () => open('TemporalMineLogDialog'));
    // The answer arrives later as `refreshUI`; until then `fill` shows what the logic already
    // knows.
    logic.toQueryOreSlotInfo();
    this.fill();
    this.every(1000, this.updateDiggingInfo);
  }

  private fill(): void {
    this.updateOreList();
    this.updateDiggingInfo();
    this.updateTimesInfo();
  }

  updateOreList(): void {
    // Like the own one, a place without an ore has no quality.
    this.slots.array = listOf(SLOTS, (i) => (logic.oreSlots[i]?.quality ? { info: logic.oreSlots[i] } : {}));
  }

  updateDiggingInfo(): void {
    const { myOre, isDigging, isReady } = logic;
    this.__imgMine.skin = orePicture(logic.oreQuality);
    // The amount is shown only above 1, so an ore with `times` 1 has its name alone.
    this.__lblMine.text = myOre ? StringUtils.format(myOre.times > 1 ? T.own : '%1', oreName(myOre.quality), myOre.times) : T.idle;
    // Both times are in ms: a stamp 90,000 ahead gives 90 seconds. Without an ore the value is
    // negative, but then it is not shown.
    const left = ((myOre?.completeTimeStamp ?? 0) - Common.timMgr.serverTime) / 1000;
    // The stamp can pass before the server's next answer; the countdown then stays at 0.
    this.__lblTime.text = isDigging ? StringUtils.format(T.digging, TimeUtils.formatTimeSec2(Math.max(0, left))) : isReady ? T.ready : '';
    this.__btnDig.label = myOre ? T.take : T.dig;
    this.__btnDig.disabled = isDigging;
    this.__dotDig.visible = logic.dots.any;
  }

  updateTimesInfo(): void {
    const { lootTimes, digTimes, helpTimes } = logic;
    // The order has to match `T.left`, which is joined by index.
    const lines = [counted(lootTimes, MineCount.loots), counted(digTimes, MineCount.digs), counted(helpTimes, MineCount.helps)];
    this.__lblTimes.innerHTML = lines.map((line, i) => T.left[i] + line).join('<br/>');
  }
}

interface Slot {
  info?: TemporalMineSlotInfo;
}

/** The miner leans back before each stroke. */
const STROKE = { degrees: -14, ms: 500 };

/** A place in the mine, and who digs there. */
export class TemporalMineRender extends TemporalMineRenderUI<Slot> {
  /**
   * True while a stroke runs. Both `draw` and `onEnable` call `swing`, and without this a redraw
   * would start a second tween on the same picture.
   */
  private isSwinging = false;

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => {
      // Flag and angle are reset together: a stroke cut off midway would leave the flag set, and
      // `swing` would then return at once.
      this.isSwinging = false;
      this.__imgDig.rotation = 0;
    });
    this.swing();
  }

  override draw(): void {
    super.draw();
    const { info } = this.dataSource;
    this.__imgMy.visible = info?.playerID === Game.player.id;
    this.__imgMine.skin = orePicture(info?.quality ?? 0);
    this.__lblName.text = info?.playerName ?? T.free;
    this.__lblName.color = oreColor(info?.quality ?? 0);
    // Has to be set before `swing`, which reads this visibility to decide whether to start.
    this.__imgDig.visible = info?.isDigging === 1;
    this.swing();
  }

  private swing(): void {
    if (this.isSwinging || !this.__imgDig.visible || !this.onStage) return;
    this.isSwinging = true;
    // From 0 the pick goes to -14 degrees, from any other angle back to 0, so a full stroke takes
    // 1000 ms. Each end starts the next half, until the miner is hidden or off the stage.
    this.tween(this.__imgDig, { rotation: this.__imgDig.rotation ? 0 : STROKE.degrees }, STROKE.ms, Ease.elasticIn, () => {
      this.isSwinging = false;
      this.swing();
    });
  }
}
