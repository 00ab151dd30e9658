/*
 * Draws the windows of the little beasts' gear: the dialog around them, the page for raising, and
 * the main page with a beast, moving pieces and pills. The shared gear pages do most of the work;
 * what is added here is drawn by `play` and `showPills`, both handed to `keepDrawn`. A click on a
 * pill goes to `module.eat`. With an `owner` the page shows somebody else's gear, so it neither
 * eats pills nor marks them.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Item } from '#game/items/Item';
import { miniBeastPills } from '#game/items/lines/isMiniKerunEquip';
import { HOVER_ONLY } from '#game/managers/TipsManager';
import { DialogUtils } from '#game/module/DialogUtils';
import { can } from '#game/shop/costs';
import { gearPage } from '#game/ui/gear/gearPage';
import { playOn } from '#game/ui/gear/playOn';
import { raisePage } from '#game/ui/gear/raisePage';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import type { MovieAnimation } from '#game/ui/MovieAnimation';
import { numbered } from '#game/ui/numbered';
import { miniBeastLevel } from '#game/ui/tips/item/miniBeastLevel';
import { MiniKerunPowerTips } from '#game/ui/tips/item/powerTips';
import { MiniKerunEquipUpLevViewUI } from '#layouts/minikerunequipui/MiniKerunEquipUpLevViewUI';
import { MiniKerunEquipViewUI } from '#layouts/minikerunequipui/MiniKerunEquipViewUI';
import { littleBeasts, movingPieces } from '../beasts';
import { module } from '../index';

export class MiniKerunDialog extends HubDialogBase {
  override _need3D = true;
  override _closeOther = false;
  override _staying = true;
  override readonly hub = module.hub;
}

/**
 * `keepsPlace` holds the chosen place when the page turns: the third place of one page leads to
 * the third of the next.
 */
export class MiniKerunEquipUpLevView extends raisePage(MiniKerunEquipUpLevViewUI, module, 'up', { keepsPlace: true }) {}

/** The little beasts' page: six special places of its own, six plain ones that all pages share, and three pills. */
export class MiniKerunEquipView extends gearPage(MiniKerunEquipViewUI, module, {
  ways: {
    __btnchuzhan: { press: () => void DialogUtils.show(F.KRZZZACT), sub: F.KRZZZACT, when: () => DialogUtils.xunHunActIsOpen(F.KRZZZACT) },
    __btnUp: { page: MiniKerunEquipUpLevView, step: 'up' },
  },
  stands: 'page', stages: (['bambooMoon', 'waterfall', 'beastGrove'] as const).map((scene) => ({ scene, effect: 'u_hongmengkerun_bg' })),
  // Above the pills.
  feet: 366, round: { y: 283, size: 0.85 },
}) {
  /**
   * The movies that run now. They belong to this view: `play` fills the list, `endMovies` destroys
   * what is in it.
   */
  private movies: MovieAnimation[] = [];

  protected override onEnable(): void {
    super.onEnable();
    this.keepDrawn(this.play);
    this.whileShown(() => this.endMovies());
    const cells = [this.__pellet1, this.__pellet2, this.__pellet3];
    // `owner` is looked at on the click itself, so on another player's page a click does nothing.
    cells.forEach((cell, kind) => this.onClick(cell, () => { if (!this.owner) module.eat(kind); }));
    this.keepDrawn(this.showPills);
    // It tells of the player's own.
    if (!this.owner) Common.tipsManager.register(this.__clipKRZL, MiniKerunPowerTips, module.name, HOVER_ONLY);
    this.whileShown(() => Common.tipsManager.unregister(this.__clipKRZL));
  }

  /**
   * Ends the old movies first; otherwise each redraw would put one more on the same cell.
   */
  private play(): void {
    this.endMovies();
    this.movies = numbered<ItemIconRender>(this, '__item').flatMap((cell, i) => {
      // Cells follow the order of the positions on the open page; a cell without a piece gets no
      // movie.
      const position = this.slots.positions[i];
      // The movie is picked by the place counted from the module's first position, which itself
      // gives 0.
      return this.gear.piece(position) ? playOn(this, cell, movingPieces, position - module.positions[0]) : [];
    });
  }

  private endMovies(): void {
    // `splice(0)` empties the list while handing out its movies, so a second call finds none and
    // destroys nothing twice.
    for (const movie of this.movies.splice(0)) movie.destroy();
  }

  /** One of the little beasts for each page. */
  protected override turned(): void {
    // The cells now stand for the positions of another page, so their movies have to be chosen
    // again.
    this.keepDrawn(this.play);
    this.stand({ code: 6, id: littleBeasts[this.page] });
  }

  private showPills(): void {
    const eaten = this.gear.miniBeastPills ?? [];
    [this.__pellet1, this.__pellet2, this.__pellet3].forEach((cell, kind) => {
      // The mark appears on the player's own page alone, and only for a kind he can eat now.
      const waits = !this.owner && can(module.eatRefusal(kind));
      cell.showItem(assign(Item.fromTypeId(miniBeastPills[kind]), { param1: F.MINIKERUN }), { notClickTips: true, isShowUpTag: waits });
    });
    // A count of 0 or a missing one leaves the text empty rather than showing "0".
    [this.__txtPellet1, this.__txtPellet2, this.__txtPellet3].forEach((text, kind) => { text.text = String(eaten[kind] || ''); });
    // Each eaten pill of the third kind adds one level: counts of [7, 4, 2] add 2 to what the gear
    // gives. At level 0 the line stays empty.
    const level = miniBeastLevel(this.gear) + (eaten[2] ?? 0);
    this.__clipKRZL.text = level ? `Trấn áp: cấp ${level}` : '';
  }
}
