/*
 * Shows the floors of the tower with the top first, the guard of the next floor as a figure, and
 * the tries left today. When the module announces a change, fill reads everything from it anew and
 * hands the list plain floor numbers. Each row then works out its own look from its number and the
 * module's state, and its button asks the module for the fight. The list turns to the next floor
 * only when that floor has changed.
 */
import { listOf } from '#engine/counts';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { showAhead } from '#game/ui/showAhead';
import { Logics } from '#game/Logics';
import { Showcase } from '#game/looks/Showcase';
import { showRewards } from '#game/ui/cell/showRewards';
import { showIcon } from '#game/ui/showIcon';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { TongTianTaiRenderUI } from '#layouts/tongtiantai/TongTianTaiRenderUI';
import { TongTianTaiViewUI } from '#layouts/tongtiantai/TongTianTaiViewUI';
import { TongTianTaiEName, tongTianTaiModule as module } from '../TongTianTaiModule';
import { TongTianTaiStringTable as T } from '../TongTianTaiStringTable';
import { TRIES } from '../tower';

/** Where the guard of the next floor stands. */
const FIGURE = { x: 790, y: 404 };
/** Lists know their height a moment after they were filled. */
const SCROLL_MS = 100;

export class TongTianTaiView extends TongTianTaiViewUI {
  /**
   * The row class is declared further down; this works because the field is set when a view is
   * constructed, after the whole file has run.
   */
  private readonly floors = this.__list.of(TongTianTaiRender);
  private showcase: Showcase | undefined;
  /** The floor that the list has turned to. */
  private inView = 0;

  constructor(private readonly scene?: UIScene3D) {
    super();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.showcase = new Showcase(this.scene, FIGURE.x, FIGURE.y);
    this.onClick(this.__btn, () => Common.dlgMgr.openByName('tongtiantai', 'TongTianTaiRankDialog'));
    this.onClick(this.__btnteam, () => module.toTeam());
    Common.tipsManager.register(this.__btntips, CommonTips, StringUtils.format(T.tips, module.floors.count));
    // Setting inView back to 0 makes the next opening turn the list again, even if the next floor
    // is still the same.
    this.whileShown(() => {
      Common.tipsManager.unregister(this.__btntips);
      this.floors.release();
      this.showcase?.clear();
      this.inView = 0;
    });
    this.listen(TongTianTaiEName.bossProChange, this.fill);
    this.fill();
  }

  private fill(): void {
    const { floors, left, myTeam } = module;
    // The top stands first.
    this.floors.array = listOf(floors.count, (i) => floors.count - i);
    // Where the table has no row for the next floor, the guard falls back to 0 and the name to an
    // empty text.
    const boss = floors.row(floors.next)?.monstertype1 ?? 0;
    this.__labName.text = floors.cleared < floors.count ? (floors.row(floors.next)?.name ?? '') : T.top;
    this.showcase?.show({ code: 6, id: boss });
    this.__labteam.text = StringUtils.format(T.left, left, TRIES);
    // Before that level nobody could be invited.
    this.__btnteam.visible = myTeam !== undefined || Logics.distributeLogic.isFunctionOpen(GameFunNumber.TONGTIANTAITEAM);
    // Who is in a team keeps the button even while the function is closed, and its label then
    // speaks of that team.
    this.__btnteam.label = myTeam ? T.myTeam : T.team;
    // A refill for another reason, such as a changed team, must not pull the list away from where
    // the player has scrolled it.
    if (this.inView === floors.next) return;
    this.inView = floors.next;
    this.after(SCROLL_MS, this.scroll);
  }

  /** The floor above the next one stands first in view. */
  private scroll(): void {
    // Floor n stands at index count - n. With 100 floors and floor 5 next, floor 5 is at index 95,
    // and 94 brings floor 6 to the front. With floor 100 next the sum would be -1, hence the lower
    // bound of 0.
    this.__list.scrollTo(Math.max(module.floors.count - module.floors.next - 1, 0));
  }
}

/** A floor: `dataSource` is its number. */
export class TongTianTaiRender extends TongTianTaiRenderUI<number> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => module.toFight(this.dataSource));
  }

  override draw(): void {
    super.draw();
    const floor = this.dataSource;
    const { floors } = module;
    const row = floors.row(floor);
    showIcon(this.__imgHead, 'monsterhead', monstertype.row(row?.monstertype1 ?? 0)?.rid ?? 0);
    // Everything here hangs on the floors cleared. With 3 cleared, floors 1 to 3 are marked as
    // done, floor 4 has the button, and 5 and above are gray.
    this.__imgHead.gray = floor > floors.cleared + 1;
    this.__labName.text = row?.name ?? '';
    showRewards(this.__listAward, floors.prizes(floor));
    this.__imgDone.visible = floor <= floors.cleared;
    this.__btn.visible = floor === floors.cleared + 1;
    // The distance to the next floor: with 3 cleared, floor 6 gives 2, floor 4 gives 0 and passed
    // floors give less than 0.
    showAhead(this, floor - floors.cleared - 1);
    this.__btn.disabled = !module.left;
    // Without tries the next floor keeps its button, but disabled, and loses this hint.
    this.__tisp.visible = this.__btn.visible && module.left > 0;
  }
}
