/*
 * Draws the day's bounty tasks as a row of cards with a 3D figure for each boss. The window reads
 * everything from the shared module: `fill` turns its tasks into entries for the cards and runs
 * again when the refresh event comes. Clicks go back to the module with the task's place, and the
 * cards keep no task state of their own. Figures belong to the scene and not to the cards, so the
 * window places and clears them itself.
 */
import type { UIScene3D } from '#engine/world/UIScene3D';
import { configboss, monstertype } from '#game/actors/actorTables';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { ItemResource } from '#game/items/ItemResource';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { Showcase } from '#game/looks/Showcase';
import { DialogUtils } from '#game/module/DialogUtils';
import { heldAmount } from '#game/shop/costs';
import { showLook } from '#game/ui/buttonLooks';
import { StringUtils } from '#game/utils/StringUtils';
import type { SceneName } from '#game/ui/scenery';
import { BountyBossRenderUI } from '#layouts/bountybossui/BountyBossRenderUI';
import { BountyBossViewUI } from '#layouts/bountybossui/BountyBossViewUI';
import { BountyTaskEName, bountyTaskModule as module } from '../BountyTaskModule';
import { ALL_CARD, type BountyBossInfo, BountyTaskConst as C, Status } from '../tasks';
import { BountyTaskStringTable as T } from '../BountyTaskStringTable';

const [HELD, MISSING] = ['#ffef94', '#626262'];
const [DONE, OPEN] = ['#6bff1b', '#ff3d3d'];
/** The cells in the window, and where figures stand in them. */
const [LEFT, PITCH, FEET, SIZE] = [23 + 94, 194, 330, 0.62];
/** From star to star. */
const STAR = 26;

/** The more stars, the wilder the place. */
const places: readonly SceneName[] = ['terraces', 'bambooMoon', 'cliff', 'volcano', 'bloodThrone'];

/** `isNext`: it is the one to turn to. */
interface Entry { place: number; task: BountyBossInfo; isNext: boolean }

/** Bosses with a prize on their heads: one of them can be hunted at a time. */
export class BountyBossView extends BountyBossViewUI {
  private readonly tasks = this.__list.of(BountyBossRender);
  private figures: readonly Showcase[] = [];
  private shown = '';

  constructor(private readonly scene?: UIScene3D) {
    super();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => {
      this.tasks.release();
      for (const figure of this.figures) figure.clear();
      // Must be emptied along with the figures. Otherwise the next fill with the same bosses would
      // return early in `showFigures` and leave the cards without them.
      this.shown = '';
    });
    this.onClick(this.__btnRefresh, () => module.refreshTask());
    this.onClick(this.__btnAll, () => module.toGetAllAward());
    for (const card of [this.__card1, this.__card2]) this.onClick(card, () => DialogUtils.show(GameFunNumber.VIP_CARD));
    this.listen(BountyTaskEName.bountybossrefresh, this.fill);
    this.keepDrawn(this.fill);
    // The boss may have fallen out of sight.
    module.query();
  }

  private fill(): void {
    const { bossInfo, todayCompleteTimes, todayHasTimes } = module;
    const { vipCardLogic } = Logics;
    // A prize to take comes before a hunt in hand, and that before an offer. With offered,
    // accepted and done in the list, the third is next; if none of these is there, no card is
    // highlighted.
    const next = [Status.done, Status.accepted, Status.offered].map((status) => bossInfo.find((task) => task.status === status)).find(Boolean);
    // Places count from 1, as the module's `press` and `giveUp` expect.
    this.tasks.array = bossInfo.map((task, i) => ({ task, place: i + 1, isNext: task === next }));
    this.__labToday.text = StringUtils.format(T.today, todayCompleteTimes, todayHasTimes);
    [this.__card1, this.__card2].forEach((line, i) => {
      line.text = T.vipCardNames[i];
      // The two lines stand for cards 2 and 3. The second is `ALL_CARD`, so it lights up together
      // with the button that finishes all.
      line.color = vipCardLogic.hasCard(i + 2) ? HELD : MISSING;
    });
    this.__btnAll.visible = vipCardLogic.hasCard(ALL_CARD);
    // Shows the price of a refresh: one ticket if any is held, otherwise 100 KNB.
    this.__imgCost.showCost(heldAmount(C.RefreshItemTypeID) ? { item: C.RefreshItemTypeID, num: 1 } : { item: ItemResource.SPECIAL_EMONEY, num: C.YBCount });
    this.showFigures(bossInfo.map(({ bossType }) => bossType));
  }

  /**
   * Rebuilds the figures only when the row of bosses changes, so a new kill count or status leaves
   * them standing. They are set at x = 117, 311, 505 and so on, which has to match the spacing of
   * the cards.
   */
  private showFigures(types: readonly number[]): void {
    if (this.shown === types.join()) return;
    this.shown = types.join();
    for (const figure of this.figures) figure.clear();
    this.figures = types.map((id, i) => {
      const figure = new Showcase(this.scene, LEFT + PITCH * i, FEET, SIZE);
      figure.show({ code: 6, id });
      return figure;
    });
  }
}

export class BountyBossRender extends BountyBossRenderUI<Entry> {
  private readonly stars = [this.__star1, this.__star2, this.__star3, this.__star4, this.__star5];

  protected override onEnable(): void {
    super.onEnable();
    // The place is read at the click, so a card that was given another entry acts on the one it
    // shows now.
    this.onClick(this.__btn, () => module.press(this.dataSource.place));
    this.onClick(this.__btnDrop, () => module.giveUp(this.dataSource.place));
  }

  override draw(): void {
    super.draw();
    const { bossNum, bossType, killNum, star, status } = this.dataSource.task;
    // A boss without a row, or with a grade of 0, simply gets no grade before his name.
    const { bomb } = configboss.row(bossType) ?? {};
    const name = `${bomb ? StringUtils.format(T.grade, bomb) : ''}${monstertype.row(bossType)?.name ?? ''}`;
    this.__labDesc.innerHTML = StringUtils.format(T.kills, name, killNum >= bossNum ? DONE : OPEN, killNum, bossNum);
    // Stars are held within 1 to 5 before indexing: 0 takes the first place and 9 the last.
    this.__place.skin = `scene/${places[Math.min(places.length, Math.max(1, star)) - 1]}.jpg`;
    this.stars.forEach((cell, i) => {
      cell.visible = i < star;
      // Centres the visible stars. In a card 200 wide, 3 stars start at (200 - 78) / 2 = 61 and go
      // on at 87 and 113.
      cell.x = (this.width - STAR * star) / 2 + STAR * i;
    });
    [this.__item1, this.__item2].forEach((cell, i) => {
      const prize = module.prizesOf(star)[i];
      cell.visible = prize !== undefined;
      if (prize) cell.showItem(Item.fromTypeId(prize.item, prize.num));
    });
    // Dropped and claimed tasks have no entry, so the label is undefined and the button
    // disappears.
    const label = { [Status.offered]: T.accept, [Status.accepted]: T.goNow, [Status.done]: T.takeReward }[status];
    this.__btn.visible = label !== undefined;
    this.__btn.label = label ?? '';
    // Just the next task's button stands out, gold for a prize and jade for a hunt; the rest stay
    // quiet.
    showLook(this.__btn, !this.dataSource.isNext ? 'quiet' : status === Status.done ? 'gold' : 'jade');
    this.__bubble.visible = status === Status.done;
    this.__btnDrop.visible = status === Status.accepted;
    this.__imgOver.visible = status === Status.claimed;
    this.__labDropped.visible = status === Status.dropped;
  }
}
