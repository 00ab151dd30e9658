/*
 * Shows the trial: a page with the day's first three, the player's best and his tries left, and a
 * dialog with the prizes by place. The page asks for the ranking through its own RankList and
 * redraws the rows when an answer is taken; a change of the player's own data refills the texts
 * and asks for the ranking again.
 */
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Common } from '#game/Common';
import { Item } from '#game/items/Item';
import { Showcase } from '#game/looks/Showcase';
import { ModuleEvent } from '#game/ModuleEvent';
import type { RankRecord } from '#game/net/FeatureRecords';
import { RankList } from '#game/rank/RankList';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { PuTiTrailRankRenderUI } from '#layouts/putitrail/PuTiTrailRankRenderUI';
import { PuTiTrailViewUI } from '#layouts/putitrail/PuTiTrailViewUI';
import { PuTiTrailEName, scoreText, trailModule as module } from '../PuTiTrailModule';
import { PuTiTrailStringTable as T } from '../PuTiTrailStringTable';
import { TRAIL_TRIES } from '../trail';

/** Where the one under the tree stands. */
const FIGURE = { x: 330, y: 410 };
/**
 * Also the page size of the ranking on this screen, so its page 1 is just the first three.
 */
const BEST = 3;
/** A name alone stands lower than one with a score below it. */
const NAME_Y = { taken: 34, free: 42 };

/** Places 1 to 20 with what each brings, four at a time. */
export class PuTiTrailAwardDialog extends HubDialogBase {
  override _need3D = true;
  override _closeOther = false;
  override readonly hub = module.awards;
}

/** The page of the trial: who has struck hardest today, and the player's own tries. */
export class PuTiTrailView extends PuTiTrailViewUI {
  private readonly best = this.__list.of(PuTiTrailRankRender);
  private readonly ranked = new RankList({ ...module.ranking, size: BEST });
  private showcase: Showcase | undefined;

  constructor(private readonly scene?: UIScene3D) {
    super();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.showcase = Showcase.on(this, this.scene, FIGURE);
    this.showcase.show({ code: 6, id: module.trail.row(1)?.monstertype1 ?? 0 });
    this.onClick(this.__btn, () => module.toFight());
    this.onClick(this.__btnaward, () => Common.dlgMgr.openByName('putitrail', 'PuTiTrailAwardDialog'));
    Common.tipsManager.register(this.__btntips, CommonTips, T.TIP);
    // What onEnable has taken is given back here, else the tip would stay registered and the
    // figure would remain when the page is gone.
    this.whileShown(() => {
      Common.tipsManager.unregister(this.__btntips);
      this.showcase?.clear();
      this.best.release();
    });
    // The rows are redrawn only if take accepts the answer; one that it turns down leaves them as
    // they are.
    this.listen(ModuleEvent.rank_info, (type, records, total) => void (this.ranked.take(type, records, total) && this.showBest()));
    this.listen(PuTiTrailEName.duplicatechange, () => {
      this.fill();
      // With a new day the ranking begins anew too.
      this.ranked.turn(1);
    });
    // The ranking is asked for first; the two calls after it draw what is already known, so the
    // page does not wait for the answer.
    this.ranked.turn(1);
    this.showBest();
    this.fill();
  }

  private showBest(): void {
    this.best.array = this.ranked.places;
  }

  /**
   * After one of the two tries the first text shows 1/2 and the button still works; at 0 left it
   * is disabled.
   */
  private fill(): void {
    this.__labtimes.text = StringUtils.format(T.left, module.left, TRAIL_TRIES);
    this.__labbest.text = StringUtils.format(T.best, scoreText(module.best));
    this.__btn.disabled = !module.left;
    this.__tisp.visible = module.left > 0;
  }
}

interface Place {
  /**
   * Counted from 1; it also picks the medal picture and the prize.
   */
  place: number;
  /**
   * Missing while nobody holds the place: the row then shows T.nobody, lower down, and no score.
   */
  record?: RankRecord;
}

/** One of the first three, and his prize. */
export class PuTiTrailRankRender extends PuTiTrailRankRenderUI<Place> {
  override draw(): void {
    super.draw();
    const { place, record } = this.dataSource;
    this.__imgrank.skin = `common/img_kfdfs_sjpm_xtb${place}.png`;
    this.__labname.text = record?.name ?? T.nobody;
    this.__labname.y = record ? NAME_Y.taken : NAME_Y.free;
    this.__labscore.text = record ? scoreText(record.dwData1) : '';
    // A place may have several prizes, but the row has one cell and takes the first. Without a
    // prize the cell is hidden, so none from an earlier draw stays visible.
    const [prize] = module.prizeOf(place);
    this.__item.visible = prize !== undefined;
    if (prize) this.__item.showItem(Item.fromTypeId(prize.item, prize.num));
  }
}
