/*
 * Draws the two pages of levels, GM and VIP: a tab for each level, its privileges, its awards and
 * the price of the next one. `TierView` does the drawing and asks its subclass for the numbers,
 * rows and price. An `updateInfo` event runs `fill`, which rebuilds the tabs and ends in `show`; a
 * chosen tab runs `show` alone. The award cells send `statuschange` when the mouse enters or
 * leaves, which stops and restarts their floating. Clicks go to `privilegeModule`, from which the
 * state is read afresh at each drawing.
 */
import { Events } from '#engine/Events';
import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';
import { gainsOf } from '#game/data/gains';
import { Item } from '#game/items/Item';
import { ItemResource } from '#game/items/ItemResource';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { vipLevels } from '#game/player/levels';
import { ProfileConst } from '#game/player/ProfileConst';
import { heldAmount } from '#game/shop/costs';
import { showReady } from '#game/ui/buttonLooks';
import { RunningLight } from '#game/ui/RunningLight';
import { MessageUtils } from '#game/utils/MessageUtils';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { GmprivilegeViewUI } from '#layouts/privilege/GmprivilegeViewUI';
import { PrivilegeContentRenderUI } from '#layouts/privilege/PrivilegeContentRenderUI';
import { PrivilegeItemRenderUI } from '#layouts/privilege/PrivilegeItemRenderUI';
import { PrivilegeTabRenderUI } from '#layouts/privilege/PrivilegeTabRenderUI';
import { gmLevels } from '#game/player/gmLevels';
import { PrivilegeEName } from '../PrivilegeEName';
import { privilegeModule } from '../PrivilegeModule';
import { PrivilegeStringTable as T } from '../PrivilegeStringTable';

const { VIP, skintagname } = T;
const { format } = StringUtils;
const CAPTION = '#f7cd91';
const [ENOUGH, SHORT] = ['#6bff1b', '#ff3d3d'];
/**
 * For one way, so a full swing between 0 and `FLOAT` takes 1600 ms.
 */
const FLOAT_MS = 800;
const FLOAT = 8;
/** Where the button for items stands: alone, and beside the one for KNB. */
const [ALONE, BESIDE] = [698, 787];

/** A level as its page shows it. */
interface Tier {
  /**
   * Without `isFirst`, which `show` adds by position.
   */
  lines: readonly Omit<Line, 'isFirst'>[];
  /**
   * The page has five places; a sixth award would not be drawn.
   */
  awards: readonly Reward[];
  /** The picture of its name and that of its awards, up to the number. */
  titles: readonly [name: string, awards: string];
}

/** Levels that are activated one by one: what each brings, and what the next one asks for. */
abstract class TierView extends GmprivilegeViewUI {
  /**
   * The tab at index i is taken for level i + 1, so `ids` has to run from 1 without gaps.
   */
  private readonly levels = this.__list.of<Tab>(PrivilegeTabRender, 'selectable');
  private readonly lines = this.__listtask.of<Line>(PrivilegeContentRender);
  /** The last active level as the page turned to the next one. */
  private begun = 0;
  /**
   * Each cell is a child of its place, so floating changes only the cell's own `y` and not where
   * the place stands.
   */
  private readonly awards = [this.__item1, this.__item2, this.__item3, this.__item4, this.__item5].map((place) => place.addChild(new PrivilegeItemRender()));

  private readonly lower = [this.__item3, this.__item4, this.__item5];
  /**
   * Read once, before `show` moves these places. With five awards the lower three stand at
   * `middle` - `step`, `middle` and `middle` + `step`; with four, two stand half a step to either
   * side; with three, the one left stands at `middle`.
   */
  private readonly middle = this.__item4.x;
  private readonly step = this.__item5.x - this.__item4.x;

  /** What stands before the number on each tab. */
  protected abstract readonly caption: string;
  protected abstract ids(): readonly number[];
  /** The last one that is active. */
  protected abstract reached(): number;
  /** Whether the next one can be had now. */
  protected abstract waits(): boolean;
  /**
   * Undefined for a number without a row; the page then stays as it was.
   */
  protected abstract tier(id: number): Tier | undefined;
  /**
   * Called only for the next level and after `tier` has found it, so its row can be relied on.
   */
  protected abstract showPrice(id: number): void;

  protected override onEnable(): void {
    super.onEnable();
    this.listen(PrivilegeEName.updateInfo, this.fill);
    this.listen(PrivilegeEName.statuschange, (floats) => (floats ? this.float() : this.rest()));
    // Index -1, set on closing, stands for no tab and draws nothing.
    this.levels.selectHandler = (index: number) => { if (index >= 0) this.keepDrawn(this.show); };
    // The floating has no end of its own, so it is stopped here. With no tab selected, the next
    // opening begins at the level to be raised.
    this.whileShown(() => {
      this.rest();
      this.levels.selectedIndex = -1;
    });
    this.fill();
    this.keepDrawn(this.show);
    this.float();
  }

  /** Begins with the level to be raised next, and goes on to it with each new one. */
  private fill(): void {
    const ids = this.ids();
    const reached = this.reached();
    const waits = this.waits();
    // With level 2 reached, tabs 1 and 2 are active, 3 may wait, and those from 4 on are ahead.
    this.levels.array = ids.map((id) => ({
      name: `${this.caption}${id}`,
      isActive: id <= reached,
      isAhead: id > reached + 1,
      waits: waits && id === reached + 1,
    }));
    // Turns the page only when no tab is selected or the level has changed, so that other updates
    // leave the player on the tab he chose.
    if (this.levels.selectedIndex < 0 || reached !== this.begun) {
      this.begun = reached;
      // `reached` is also the index of the next level, as indexes begin at 0: with level 2
      // reached, index 2 is level 3. At the last level the page stays on the last tab.
      this.levels.selectedIndex = Math.min(reached, ids.length - 1);
      this.levels.scrollTo(Math.max(0, this.levels.selectedIndex));
    }
    // Needed also when the tab stays, since the price or what the player holds may have changed.
    this.show();
  }

  private show(): void {
    const id = this.levels.selectedIndex + 1;
    const tier = this.tier(id);
    if (!tier) return;
    this.lines.array = tier.lines.map((line, i) => ({ ...line, isFirst: i === 0 }));
    // The level goes straight behind the title: GM level 3 gives
    // `gmprivilege/img_gmtq_title103.png`.
    this.__priname.skin = `${tier.titles[0]}${id}.png`;
    this.__priawardname.skin = `${tier.titles[1]}${id}.png`;
    // Cells beyond the last award get undefined and hide themselves.
    this.awards.forEach((cell, i) => cell.show(i, tier.awards[i]));
    // The lower row stands in its middle, however many there are.
    this.lower.forEach((cell, i) => { cell.x = this.middle + (i - (tier.awards.length - 3) / 2) * this.step; });
    const reached = this.reached();
    // Three cases: a level already reached and one further ahead each show a picture of their own,
    // and only the next one shows its price.
    const isNext = id === reached + 1;
    this.__price.visible = isNext;
    this.__hasactive.visible = !isNext;
    if (isNext) this.showPrice(id);
    else this.__hasactive.skin = `gmprivilege/img_ggmz_${id <= reached ? 'dqgm' : 'syjgm'}.png`;
  }

  private float(): void {
    for (const cell of this.awards) {
      // The end of each tween starts the way back, to 8, to 0, to 8 and so on, until the tween is
      // cleared.
      const move = (y: number): void => void Tween.to(cell, { y }, FLOAT_MS, null, () => move(y ? 0 : FLOAT));
      // An earlier tween would otherwise pull at the same `y`.
      Tween.clearAll(cell);
      // Goes on from where `rest` left the cell: one stopped at 5 moves on to 8, one at 8 turns
      // back to 0.
      move(cell.y < FLOAT ? FLOAT : 0);
    }
  }

  private rest(): void {
    for (const cell of this.awards) Tween.clearAll(cell);
  }
}

/** The GM levels, for items and some of them for KNB. */
export class GmprivilegeView extends TierView {
  protected override readonly caption = 'GM';

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnactive, () => privilegeModule.raise());
    this.onClick(this.__yuanbaoactive, () => privilegeModule.buy());
    this.onClick(this.__btnask, () => privilegeModule.askKnb());
  }

  protected ids(): readonly number[] { return gmLevels.ids(); }
  protected reached(): number { return privilegeModule.gmLev; }
  protected waits(): boolean { return privilegeModule.checkGm(); }

  protected tier(id: number): Tier | undefined {
    const row = gmLevels.row(id);
    if (!row) return undefined;
    // A `tag` of `1-0-2` gives its numbers to the first three lines in turn; a line without a
    // number gets 0 and so no picture.
    const tags = row.tag.split('-').map(Number);
    return {
      lines: row.des.split('~').map((text, i) => ({ text, tag: tags[i] || 0 })),
      awards: rewardsOf(row.awards),
      titles: ['gmprivilege/img_gmtq_title10', 'gmprivilege/img_gmtq_title20'],
    };
  }

  protected showPrice(id: number): void {
    const row = gmLevels.row(id)!;
    const hasKnb = privilegeModule.hasKnb(row);
    const isSold = privilegeModule.isSold(row);
    this.__imgItem.showItem(Item.fromTypeId(row.needitem, row.needitemnum));
    this.__yyy.innerHTML = format(T.activationItem, CAPTION);
    this.__btnactive.label = T.activateByItem;
    // The dot and the look of this button follow the items alone, whatever KNB he has.
    this.__canwarning.visible = privilegeModule.hasItems(row);
    showReady(this.__btnactive, this.__canwarning.visible);
    this.__yuanbaobox.visible = isSold;
    this.__yuanbaoactive.visible = this.__yuanbaowarning.visible = isSold && hasKnb;
    this.__btnask.visible = !hasKnb;
    // Makes room when the button for KNB is visible too, by the same condition as above.
    this.__btnactive.x = isSold && hasKnb ? BESIDE : ALONE;
    this.__descvalue.text = '';
    this.__th.innerHTML = format(T.orByGold, CAPTION);
    // The held amount is green when it suffices and red when not; a row without a price shows 0.
    this.__tehui.innerHTML = format(
      T.goldProgress,
      hasKnb ? ENOUGH : SHORT,
      StringUtils.formatScore(heldAmount(ItemResource.SPECIAL_EMONEY)),
      digits(row.originalprice ?? 0),
    );
  }
}

/** The VIP levels, which come with what is recharged; each has a gift. */
export class VipprivilegeView extends TierView {
  protected override readonly caption = 'VIP';

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnactive, () => privilegeModule.activateVip());
  }

  protected ids(): readonly number[] { return vipLevels.ids(); }
  /**
   * The last level whose gift was taken, which can lie behind the VIP level itself.
   */
  protected reached(): number { return privilegeModule.vipLev; }
  protected waits(): boolean { return privilegeModule.checkVip(); }

  protected tier(id: number): Tier | undefined {
    const row = vipLevels.row(id);
    return row && {
      lines: gainsOf(row).map((gain) => ({ text: ProfileConst.gainText(gain), tag: 0 })),
      awards: rewardsOf(row.prizeitem ?? ''), titles: ['gmprivilege/img_viptq_title10', 'gmprivilege/img_viptq_title20'],
    };
  }

  /**
   * Does not depend on the level, so it takes no `id`. One button serves both cases: only its
   * label tells taking a gift from recharging, and either click goes to `activateVip`.
   */
  protected showPrice(): void {
    const waits = privilegeModule.checkVip();
    this.__yuanbaobox.visible = this.__yuanbaoactive.visible = this.__yuanbaowarning.visible = this.__imgItem.visible = false;
    this.__yyy.innerHTML = format(VIP.reached, Logics.vipLogic.vipLevel);
    this.__btnactive.label = waits ? VIP.take : VIP.recharge;
    this.__btnactive.x = ALONE;
    this.__canwarning.visible = waits;
  }
}

interface Tab {
  name: string;
  isActive: boolean;
  isAhead: boolean;
  waits: boolean;
}

class PrivilegeTabRender extends PrivilegeTabRenderUI<Tab> {
  override draw(): void {
    super.draw();
    const { name, isActive, isAhead, waits } = this.dataSource;
    this.__btn.label = name;
    this.__btn.gray = isAhead;
    this.__imgtag.visible = isActive;
    this.__tisp.visible = waits;
  }
}

interface Line {
  text: string;
  /**
   * Index into `skintagname`; 0 means no picture.
   */
  tag: number;
  isFirst: boolean;
}

/** So far inside its line, as the list cuts off what stands out. */
const INSET = 2;

/** A privilege; a light runs round the first one. */
class PrivilegeContentRender extends PrivilegeContentRenderUI<Line> {
  private readonly light = new RunningLight(this.__imgbg, INSET);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.light.show(false));
  }

  override draw(): void {
    super.draw();
    const { text, tag, isFirst } = this.dataSource;
    this.__str1.innerHTML = MessageUtils.formatString(text);
    this.__tag.visible = tag > 0;
    // A number beyond the table gives an empty skin instead of undefined.
    if (tag) this.__tag.skin = skintagname[tag] ?? '';
    // Switches the light off as well, since a cell that drew the first line may draw another one
    // later.
    this.light.show(isFirst);
  }
}

class PrivilegeItemRender extends PrivilegeItemRenderUI {
  protected override onEnable(): void {
    super.onEnable();
    // Sent as an event, because all five cells stop together while one is pointed at.
    this.hear(this.__item, Events.mouseOver, () => Common.evtMgr.dispatch(PrivilegeEName.statuschange, false));
    this.hear(this.__item, Events.mouseOut, () => Common.evtMgr.dispatch(PrivilegeEName.statuschange, true));
  }

  /** The first two stand out. */
  show(place: number, award: Reward | undefined): void {
    this.visible = Boolean(award);
    if (!award) return;
    const item = Item.fromTypeId(award.item, award.num);
    this.__item.showItem(item, { isShowUpTag: Logics.itemLogic.checkEquip(item) });
    this.__imglight.visible = place < 2;
    this.__di.visible = place >= 2;
  }
}
