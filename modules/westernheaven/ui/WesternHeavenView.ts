/*
 * Draws the road from the module's data and keeps its times moving. `fill` redraws what depends on
 * that data, on opening and on each `refreshUI`; `tick` redraws what depends on the clock, every
 * second and at the end of each `fill`. Opening also asks for the carriages and shows those
 * already known meanwhile.
 */
import { Common } from '#game/Common';
import { SystemConst } from '#game/data/SystemConst';
import { showRewards } from '#game/ui/cell/showRewards';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { WesternHeavenRenderUI } from '#layouts/westernheaven/WesternHeavenRenderUI';
import { WesternHeavenViewUI } from '#layouts/westernheaven/WesternHeavenViewUI';
import { doubleHours, ESCORT_MS, ROBBERIES_A_DAY } from '../rules';
import { WesternHeavenEName } from '../WesternHeavenEName';
import { westernHeavenModule as module } from '../WesternHeavenModule';
import type { WesternHeavenLootInfo } from '../WesternHeavenRecords';
import { WesternHeavenStringTable as T } from '../WesternHeavenStringTable';

const ON_ROAD = 5;

/** "113000" as "11:30". */
const clockText = (packed: string): string => `${packed.slice(0, 2)}:${packed.slice(2, 4)}`;
/**
 * Quality 0, when nothing is rolled yet, borrows the picture of quality 1.
 */
const cartPicture = (quality: number): string => `westernheaven/img_cart${Math.max(1, quality)}.png`;
export const cartName = ({ quality, blessflag }: WesternHeavenLootInfo): string =>
  blessflag ? StringUtils.format(T.blessed, T.ESCORT_NAME[quality - 1]) : T.ESCORT_NAME[quality - 1];

/** The road: other players' carriages, the own one, and what is left of the day. */
export class WesternHeavenView extends WesternHeavenViewUI {
  private readonly carts = this.__list.of<WesternHeavenLootInfo>(WesternHeavenRender);

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnEscort, () => Common.dlgMgr.openByName('westernheaven', 'WesternHeavenQualityDialog'));
    this.onClick(this.__btnLoot, () => Common.dlgMgr.openByName('westernheaven', 'WesternHeavenLootDialog'));
    this.listen(WesternHeavenEName.refreshUI, this.fill);
    this.__labRule.text = StringUtils.format(T.rule, ...doubleHours.flat().map(clockText));
    module.askCarriages();
    this.fill();
    this.every(1000, this.tick);
  }

  private fill(): void {
    // The list comes sorted with the best carriages first, so the cut keeps the best five.
    const all = module.getSortInfo().slice(0, ON_ROAD);
    this.carts.array = all;
    this.__labNone.visible = !all.length;
    const { isOnTheWay, prepareQuality, robberiesLeft } = module;
    this.__imgCart.skin = cartPicture(prepareQuality);
    this.__imgCart.gray = !isOnTheWay;
    this.__labCart.text = isOnTheWay ? StringUtils.format(T.load, T.ESCORT_NAME[prepareQuality - 1]) : T.idle;
    showRewards(this.__listAward, isOnTheWay ? module.rewardsOf(prepareQuality) : []);
    this.__btnEscort.disabled = isOnTheWay;
    // The dot marks an escort that can still be sent without a token.
    this.__dotEscort.visible = !isOnTheWay && !module.needsToken;
    this.__labLeft.text = StringUtils.format(T.left, robberiesLeft, ROBBERIES_A_DAY);
    this.tick();
  }

  private tick(): void {
    const { isOnTheWay, endsAtMs } = module;
    const left = endsAtMs - Common.timMgr.serverTime;
    // With a quarter of the time left this gives 1 - 0.25 = 0.75. Once the arrival time has passed
    // `left` is negative, and the clamp keeps the bar at 1.
    this.__progress.value = isOnTheWay ? Math.min(1, Math.max(0, 1 - left / ESCORT_MS)) : 0;
    this.__labTime.text = isOnTheWay ? StringUtils.format(T.onTheWay, TimeUtils.formatTimeSec(Math.max(0, left / 1000))) : '';
    this.__labHours.text = module.isActivityTime() ? T.double : '';
    // The rows work out their progress while drawing, so they must be redrawn for their bars to
    // move.
    this.carts.refresh();
  }
}

/**
 * One carriage on the road, drawn anew from its record and the server clock at each refresh of the
 * list.
 */
export class WesternHeavenRender extends WesternHeavenRenderUI<WesternHeavenLootInfo> {
  override draw(): void {
    super.draw();
    const { quality, playerName, startTime } = this.dataSource;
    this.__imgCart.skin = cartPicture(quality);
    this.__labName.text = playerName;
    this.__labCart.text = cartName(this.dataSource);
    this.__labCart.color = SystemConst.SYSTEM_COLORS_STRING[quality];
    // The start is a packed date and time, turned into milliseconds first. Half of `ESCORT_MS`
    // after it the bar stands at 0.5; the clamp covers a start still ahead and a carriage past its
    // time.
    this.__progress.value = Math.max(0, Math.min(1, (Common.timMgr.serverTime - TimeUtils.millSecondByTimeString(startTime, 'YYYYMMDDhhmmss')) / ESCORT_MS));
  }
}
