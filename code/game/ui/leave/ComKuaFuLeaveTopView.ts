import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { arrangeSoon, standAs } from '#game/mainscreen/screenPlan';
import { restsAt } from '#game/map/nightRest';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import { ComKuaFuLeaveTopViewUI } from '#layouts/common/ComKuaFuLeaveTopViewUI';

const HOUR_MS = 3_600_000;
/** The bar shows in the last minute only. */
const SHOWN_SECONDS = 60;

/** What closes, by map; the last row that fits counts. */
const titles: readonly (readonly [when: () => boolean, picture: string])[] = [
  [() => Logics.commonLogic.isFourSeasonIsLandMap(), 'common/img_zjmzmd_sfd.png'],
  [() => Logics.mapLogic.isVolcanoBossMap(), 'common/img_zjmzmd_hys.png'],
  [() => Logics.mapLogic.isLongShenTempleMap(), 'common/img_zjmzmd_lsm.png'],
  [() => Logics.mapLogic.isAbilitiesBossMap(), 'common/img_zjmzmd_kfwf.png'],
];

/** Counts the last minute before maps shared between servers close for the night, then sends the player out. */
export class ComKuaFuLeaveTopView extends ComKuaFuLeaveTopViewUI {
  private closesAtMs = 0;
  private isDue = false;

  constructor() {
    super();
    this.autoDestroyAtClosed = true;
  }

  protected override onEnable(): void {
    super.onEnable();
    standAs(this, 'clock', { when: () => this.isDue });
    const title = titles.findLast(([when]) => when());
    if (title) this.__imgTitle.skin = title[1];
    this.closesAtMs = nextClosing(Common.timMgr.serverTime, Logics.commonLogic.isFourSeasonIsLandMap());
    this.every(1000, this.tick);
  }

  private tick(end: () => void): void {
    const left = Math.floor((this.closesAtMs - Common.timMgr.serverTime) / 1000);
    const isDue = left >= 0 && left <= SHOWN_SECONDS;
    if (isDue !== this.isDue) arrangeSoon();
    this.isDue = isDue;
    if (left >= 0) {
      this.__time.value = left < 10 ? `0${left}` : left;
      return;
    }
    end();
    Game.commander.fightboss.toLeave(true);
  }
}

/** The next closing in server time: the four seasons close at midnight, the other maps an hour later. While these rest it is the last one: whoever comes back to one is led out at once. */
export function nextClosing(now: number, isFourSeasons: boolean): number {
  const { year, month, day, hour } = TimeUtils.timesToZone(now);
  const midnight = TimeUtils.millSecondByTimeString(year * 10_000 + month * 100 + day, 'YYYYMMDD');
  const today = midnight + (isFourSeasons ? DAY_MS : HOUR_MS);
  return today < now && (isFourSeasons || !restsAt(hour)) ? today + DAY_MS : today;
}
