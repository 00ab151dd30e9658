/*
 * Shows the villa's maps in pages of seven, with the details of the chosen one, and sends the
 * player into its fight. The panel holds the choice and hands it down through a list of a single
 * page; a press on a map comes back up through the page's `choose`. Kill counts arrive in the
 * shared `villa`, whose readers are drawn again, and a newly opened map moves the choice. Places
 * count from 0 throughout, while the rows of the tables count from 1. The trace view shows reward
 * and kills during the fight.
 */
import { listOf } from '#engine/counts';
import { Events } from '#engine/Events';
import { turnBySwipe } from '#engine/swipe';
import { monstertype } from '#game/actors/actorTables';
import { StringTable } from '#game/data/StringTable';
import { type DuplicateRow, stageOf } from '#game/dungeon/dungeonTables';
import { DungeonTraceView } from '#game/dungeon/ui/onMap';
import { Game } from '#game/Game';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { villaMaps } from '#game/map/mapTables';
import { can, heldColor } from '#game/shop/costs';
import { showRewards } from '#game/ui/cell/showRewards';
import { showIcon } from '#game/ui/showIcon';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { FlySwordVillaItemUI } from '#layouts/flyswordvilla/FlySwordVillaItemUI';
import { FlySwordVillaPannelUI } from '#layouts/flyswordvilla/FlySwordVillaPannelUI';
import { FlySwordVillaRenderUI } from '#layouts/flyswordvilla/FlySwordVillaRenderUI';
import { flySwordModule } from '../FlySwordModule';

const { villa } = flySwordModule;
const ON_PAGE = 7;
const places = listOf(ON_PAGE, (i) => i);
const KILLS = 'Đã hạ %1/%2 BOSS';
/** The chosen map's mark goes up and down. */
const BOB = { from: -16, to: 0, ms: 500 };

/**
 * What the panel gives to its one page: which page it is, the chosen place, and the way back for a
 * press.
 */
interface VillaPage {
  page: number;
  chosen: number;
  choose(place: number): void;
}

/** The villa's maps. Shows the highest open one first. */
export class FlySwordVillaPannel extends FlySwordVillaPannelUI {
  private readonly list = this.__list.of(FlySwordVillaRender);
  private chosen = 0;
  /** Maps that were open when one was chosen for the player. */
  private open = 0;

  protected override onEnable(): void {
    super.onEnable();
    // The list always holds one entry, so its first one tells the page that is now shown.
    this.onClick(this.__btnL, () => this.turnTo(this.list.array[0].page - 1));
    this.onClick(this.__btnR, () => this.turnTo(this.list.array[0].page + 1));
    this.whileShown(turnBySwipe(this, this.__btnL, this.__btnR));
    this.onClick(this.__btnTZ, () => villa.enterMap(this.chosen));
    // Forgets the maps seen the last time, so that follow chooses the highest open one again
    // whenever the panel is enabled.
    this.open = 0;
    this.keepDrawn(this.follow);
    villa.toQueryKillNum();
  }

  /**
   * Runs again when the kills change, but acts only when the number of open maps differs from the
   * last one seen.
   */
  private follow(): void {
    // An answer without a new map leaves his own choice.
    if (villa.open === this.open) return;
    this.open = villa.open;
    // With three open maps the highest has place 2.
    this.choose(this.open - 1);
  }

  /**
   * Replaces the page and carries the choice along, so turning the page leaves the chosen map and
   * its details as they are.
   */
  private turnTo(page: number): void {
    this.list.array = [{ page, chosen: this.chosen, choose: (place) => this.choose(place, true) }];
    this.__btnL.disabled = page <= 0;
    // With 12 maps, page 0 can be turned because 7 is below 12, and page 1 cannot, as 14 is not.
    this.__btnR.disabled = ON_PAGE * (page + 1) >= villaMaps.rows().length;
  }

  private choose(place: number, isPress = false): void {
    // A place without a map changes nothing, which also lets show rely on finding its row.
    if (!villaMaps.row(place + 1)) return;
    // Must be set before turnTo, which passes it on to the page that marks the map.
    this.chosen = place;
    // Place 9 lies on page 1, as 9 / 7 is rounded down.
    this.turnTo(Math.floor(place / ON_PAGE));
    // What opens the next map is told there; those behind it have their turn.
    if (isPress && place === villa.open) can(villa.lockOf(place), 'tell');
    // The choice is a plain field whose change nobody hears of, so show is handed over again after
    // each one.
    this.keepDrawn(this.show);
  }

  /** What is told of the chosen map. It changes with the player's strength, his choice does not. */
  private show(): void {
    const { chosen: place } = this;
    const row = villaMaps.row(place + 1)!;
    // The same check that enterMap makes, so the button is off for every map that would be refused
    // as closed.
    this.__btnTZ.disabled = villa.lockOf(place) !== undefined;
    this.__labName.text = villa.fights.row(place + 1)?.name ?? '';
    const power = villa.landPower(place);
    this.__labpower.text = StringUtils.format(StringTable.powerAdvised, digits(power));
    this.__labpower.color = heldColor(Game.player.fightPower, power);
    this.__labKills.text = StringUtils.format(KILLS, villa.BossKillNum[place] ?? 0, row.killnum);
    showRewards(this.__awardList, rewardsOf(row.award));
  }
}

/**
 * One page of seven items, made once and filled anew for each page.
 */
export class FlySwordVillaRender extends FlySwordVillaRenderUI<VillaPage> {
  private readonly maps = places.map((place) => this[`__item${place as 0}`].addChild(new FlySwordVillaItem()));

  override draw(): void {
    super.draw();
    const { page, chosen, choose } = this.dataSource;
    this.maps.forEach((map, i) => {
      // The third item of page 1 stands for place 7 x 1 + 2 = 9.
      const place = ON_PAGE * page + i;
      const isThere = villaMaps.row(place + 1) !== undefined;
      map.visible = isThere;
      // A road leads to each item but the first, and is seen only when the map at its end is open.
      if (i) this[`__road${i as 1}`].visible = isThere && place < villa.open;
      if (isThere) map.show(place, place === chosen, choose);
    });
  }
}

/**
 * One map on a page: its name, its boss's head, a lock or a fight mark, and a mark when it is
 * chosen.
 */
export class FlySwordVillaItem extends FlySwordVillaItemUI {
  private place = 0;
  private choose: ((place: number) => void) | undefined;
  private endBobbing: (() => void) | undefined;

  protected override onEnable(): void {
    super.onEnable();
    this.hear(this, Events.click, () => this.choose?.(this.place));
    // The page may have called show before the item was enabled, when bobbing could not start.
    // Showing the same values again starts it now.
    if (this.choose) this.show(this.place, this.__select.visible, this.choose);
  }

  show(place: number, isChosen: boolean, choose: (place: number) => void): void {
    this.place = place;
    this.choose = choose;
    const row = villa.fights.row(place + 1);
    const isLocked = place >= villa.open;
    this.__labName.text = row?.name ?? '';
    showIcon(this.__imgHead, 'monsterhead', monstertype.row(row?.monstertype1 ?? 0)?.rid ?? 0);
    this.__imgHead.gray = this.__imglock.visible = isLocked;
    this.__imgfight.visible = !isLocked;
    this.__select.visible = isChosen;
    // The former movement is ended first, or two of them would pull at the same image after a
    // redraw.
    this.endBobbing?.();
    this.endBobbing = undefined;
    if (isChosen && this.isPopup) this.bob(BOB.from);
  }

  private bob(y: number): void {
    // Each half, 500 ms long, starts the opposite one when it ends: up to -16, down to 0, and so
    // on.
    const tween = this.tween(this.__imgfight, { y }, BOB.ms, null, () => this.bob(y === BOB.from ? BOB.to : BOB.from));
    // Set anew for every half, so that it clears the tween now running and not one that has ended.
    this.endBobbing = () => tween.clear();
  }
}

/** The panel on the villa's maps. */
export class VillaTraceView extends DungeonTraceView {
  private place = 0;

  protected override rewardsOf({ id }: DuplicateRow): readonly Reward[] {
    // Kept for more, which is not given the fight's row. Stage 3 becomes place 2.
    this.place = stageOf(id) - 1;
    return rewardsOf(villaMaps.row(stageOf(id))?.award ?? '');
  }

  protected override more(): string {
    // The place goes into the kills as it is, and into the table with 1 added.
    return StringUtils.format(KILLS, villa.BossKillNum[this.place] ?? 0, villaMaps.row(this.place + 1)?.killnum ?? 0);
  }
}
