/*
 * Holds the windows and notices about titles: the dialog with its kinds, the dialog after a win,
 * the reminder of an item that wins one, and the notice of a title shot down. The main dialog
 * switches between its front, with the kinds, the player's figure and lights, and a
 * ProfileTittleView that is made anew for each kind opened. Opening a kind clears the front, and
 * hiding that view brings it back. Numbers and state are read from the module whenever something
 * is drawn, and presses go back to it.
 */
import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import type { Effect } from '#game/actors/Effect';
import { title } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { broughtBy } from '#game/looks/collection';
import { ownRole, playOver, Showcase } from '#game/looks/Showcase';
import { placeReminder, Urgency } from '#game/mainscreen/placeReminder';
import { ProfileConst } from '#game/player/ProfileConst';
import { showIcon } from '#game/ui/showIcon';
import { StringUtils } from '#game/utils/StringUtils';
import { ProfileTittleActiveViewUI } from '#layouts/profiletittleui/ProfileTittleActiveViewUI';
import { ProfileTittleDialogUI } from '#layouts/profiletittleui/ProfileTittleDialogUI';
import { ProfileTittleRemindDialogUI } from '#layouts/profiletittleui/ProfileTittleRemindDialogUI';
import { ProfileTittleRenderUI } from '#layouts/profiletittleui/ProfileTittleRenderUI';
import { TouXianEquipFallStarViewUI } from '#layouts/touxianui/TouXianEquipFallStarViewUI';
import { profileTittleModule as module } from '../ProfileTittleModule';
import { ProfileTittleStringTable as T, tittleTypes } from '../ProfileTittleStringTable';
import { titles } from '../titles';
import { ProfileTittleView } from './ProfileTittleView';

export { ProfileTittleView };

/** How wide the bar of a kind is that is complete. */
const WHOLE = 132;
const COMPLETE = 'u_chenghaoqizhi';
/** The player stands below his title. */
const ROLE = { x: 206, y: 330, size: 0.9 };

class ProfileTittleRender extends ProfileTittleRenderUI<{ type: number }> {
  /**
   * The place the layout gives the words, kept before count() first moves them.
   */
  private readonly belowBar = this.__labcurr.y;

  override draw(): void {
    super.draw();
    const { type } = this.dataSource;
    const [, picture] = tittleTypes[type - 1];
    this.__imgtittletype.skin = `profiletitle/img_ch_name${picture}.png`;
    this.__imgprofile.skin = `profiletitle/img_ch_tt${picture}.png`;
    this.keepDrawn(this.count);
  }

  private count(): void {
    const { owned, of } = module.countOf(this.dataSource.type);
    this.__labcurr.visible = of > 0;
    // An empty bar tells no more than the words, which take its place.
    this.__progress.visible = this.__progressbg.visible = owned > 0;
    // With nothing owned the words move up to where the bar would be; otherwise they return to
    // their own place.
    this.__labcurr.y = owned ? this.belowBar : this.__progressbg.y;
    this.__labcurr.text = `${owned}/${of}`;
    // With 3 of 5 owned the width is 132 * 3 / 5 = 79.2, cut to 79. The lower bound of 1 keeps an
    // empty kind from dividing by zero.
    this.__progress.width = Math.floor((WHOLE * owned) / Math.max(1, of));
    this.__progress.value = 1;
    this.__bubble.visible = module.listedOf(this.dataSource.type).some((id) => module.titles.canRaise(id));
  }
}

/** The kinds of titles; a press opens one. Opened with a kind, it begins there. */
export class ProfileTittleDialog extends ProfileTittleDialogUI<number | string | null | undefined> {
  override _need3D = true;
  /**
   * Still set after the view has been hidden by its return button, so whether one is in sight is
   * told by its parent.
   */
  private view: ProfileTittleView | undefined;
  /** On each kind of which he has all, while the kinds are in view. */
  private readonly lights: Effect[] = [];
  /**
   * Its places count from 0 while kinds count from 1, hence the steps of one wherever the two
   * meet.
   */
  private readonly kinds = this.__list.of(ProfileTittleRender, 'selectable');
  private role: Showcase | undefined;

  protected override onEnable(): void {
    super.onEnable();
    this.role = new Showcase(this._scene3D, ROLE.x, ROLE.y, ROLE.size);
    this.keepDrawn(this.showWorn);
    this.kinds.array = tittleTypes.map((_, i) => ({ type: i + 1 }));
    this.kinds.pressHandler = (index: number) => this.open(index + 1);
    this.keepDrawn(this.sum);
    this.whileShown(() => {
      // The field is emptied before the view is destroyed, so that the hidden handler set in
      // open() finds none and does not bring the front back in a closing dialog.
      const { view } = this;
      this.view = undefined;
      view?.destroy();
      this.leaveFront();
    });
    // The front comes first, so that something stands there if the kind asked for has no titles
    // and open() refuses.
    this.showFront();
    if (this.asked) this.open(this.asked);
  }

  /** Links hand it over as text, and "0" when they mean none. */
  private get asked(): number {
    // "2" gives 2, while "0", null, undefined and text that is no number all give 0, which opens
    // no kind.
    return Number(this.data) || 0;
  }

  /** A reminder can be pressed while the window stands. */
  reOpen(): void {
    // Without a kind the view that is open stays as it is.
    if (this.asked) this.open(this.asked);
  }

  private showWorn(): void {
    const worn = module.titles.worn();
    this.__imgWorn.visible = worn > 0;
    this.__labNone.visible = !worn;
    if (worn) showIcon(this.__imgWorn, 'title', worn);
  }

  private sum(): void {
    const listed = module.titles.listed().map(({ id }) => id);
    // Titles not won add 0 here, yet their highest star counts in the total beside it, so the line
    // reads as stars reached out of all that can be.
    const stars = listed.reduce((sum, id) => sum + (module.titles.own(id)?.star ?? 0), 0);
    this.__labStars.text = StringUtils.format(T.totalStars, stars, listed.reduce((sum, id) => sum + module.titles.top(id), 0));
    this.__labPoint.text = StringUtils.format(T.pointStr, module.point);
  }

  private open(type: number): void {
    // Checked before anything is taken down, so a refusal leaves the present view or front
    // untouched.
    if (!module.listedOf(type).length) return Logics.messageLogic.showSystemTips(T.typeTittleError);
    // Destroying the old view may bring the front back through its hidden handler, so leaveFront
    // has to follow and not precede it.
    this.view?.destroy();
    this.leaveFront();
    // The kind is set before the view is added, because its onEnable already lists the titles of
    // that kind.
    this.view = assign(new ProfileTittleView(this._scene3D ?? undefined), { type });
    this.view.once(Events.hidden, this, () => { if (this.view) this.showFront(); });
    this.addChildAt(this.view.pos(7, 36), 1);
  }

  private showFront(): void {
    this.__front.visible = true;
    this.role?.show(ownRole);
    this.showComplete();
  }

  private leaveFront(): void {
    this.__front.visible = false;
    this.role?.clear();
    this.endLights();
  }

  /** A light on each kind of which he has all. */
  private showComplete(): void {
    // A kind may be opened or the scene be gone before the 300 ms are over, so both are checked
    // when the time comes and not when it is set.
    this.after(300, () => {
      const { _scene3D: scene } = this;
      if (!scene || this.view?.parent) return;
      // Ends the lights of an earlier call, or two would burn on one cell.
      this.endLights();
      tittleTypes.forEach((_, i) => {
        const { owned, of } = module.countOf(i + 1);
        const cell = this.__list.getCell(i);
        // A kind without titles has 0 of 0 and would pass as complete, so `of` is checked as well.
        if (cell && of && owned >= of) this.lights.push(playOver(scene, COMPLETE, cell));
      });
    });
  }

  private endLights(): void {
    // splice(0) empties the list while handing its lights over, so none is destroyed a second time
    // by a later call.
    for (const light of this.lights.splice(0)) light.destroy();
  }
}

/** A title that was won; opened with the worn one, 0 for none, and the new one. */
export class ProfileTittleRemindDialog extends ProfileTittleRemindDialogUI<readonly [worn: number, won: number]> {
  override _closeOther = false;
  override _isInTurn = true;

  protected override onEnable(): void {
    super.onEnable();
    const [worn, won] = this.data;
    this.__old.visible = worn > 0;
    // With no old title beside it the new one stands in the middle.
    this.__new.x = worn > 0 ? 450 : (this.width - this.__new.width) / 2;
    showIcon(this.__imgOld, 'title', worn);
    showIcon(this.__imgNew, 'title', won);
    // Star 0 is what a title has when it is just won, so these are the gains of the win itself.
    this.__labGain.text = broughtBy(titles, won, 0).map(ProfileConst.gainText).join('  ');
    this.onClick(this.__btnLater, () => this.close());
    this.onClick(this.__btnWear, () => {
      // It may have been put on by itself: another press would take it off.
      if (!module.titles.isWorn(won)) module.titles.wear(won);
      // Closes at once, without waiting for the answer to the wish.
      this.close();
    });
  }
}

/** An item has come that wins a title. */
export class ProfileTittleActiveView extends ProfileTittleActiveViewUI {
  /**
   * Has to be set before the view is shown, since the icon is drawn once on enabling.
   */
  title = 0;

  constructor() {
    super();
    placeReminder(this, 0, () => this.removeSelf());
  }

  protected override onEnable(): void {
    super.onEnable();
    // An id without a row, such as the initial 0, gets no icon.
    if (title.row(this.title)) showIcon(this.__imgHead, 'title', this.title);
    this.onClick(this.__closeBtn, () => this.removeSelf());
    this.onClick(this.__btn, () => {
      // Leads to the title itself, not just to the window.
      module.open(this.title);
      this.removeSelf();
    });
  }
}

/** The worn title was shot down: the notice tells when it comes back. */
export class ProfileTittleFallStarView extends TouXianEquipFallStarViewUI {
  constructor() {
    super();
    placeReminder(this, Urgency.now);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.__lblName.innerHTML = T.FALLVIEWSTR;
    this.onClick(this.__closeBtn, () => this.removeSelf());
    this.every(1000, () => {
      // The end is read again each second, so a changed one takes effect at the next tick.
      // Rounding up shows 2400 ms as 3 and the last moment as 1; at 0 the notice goes.
      const left = Math.ceil((module.fallStarEndTime - Common.timMgr.serverTime) / 1000);
      if (left > 0) this.__desc.text = StringUtils.format(T.FALLVIEWTIMESTR, left);
      else this.removeSelf();
    });
  }
}
