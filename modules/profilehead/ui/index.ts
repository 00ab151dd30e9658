/*
 * Draws the looks and the dialog round them. One page class serves all three kinds, told apart by
 * `data`, which the hub sets to the tab's number. Levels come from `module.heads` and the looks in
 * use from `Logics.commonLogic`; the page lists ids through `module.listedOf`, and each cell draws
 * one of them with its lights.
 */
import { attributeName } from '#game/data/attributeNames';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { type LookGroup, lookPage } from '#game/looks/ui/lookPage';
import type { LookEntry } from '#game/looks/ui/LookRender';
import { headLight, headPicture } from '#game/ui/head/headPictures';
import { headLooks } from '#game/ui/head/headLooks';
import { showHead } from '#game/ui/head/showHead';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { LineGroupRender } from '#game/ui/LineGroupRender';
import type { MovieAnimation } from '#game/ui/MovieAnimation';
import { StringUtils } from '#game/utils/StringUtils';
import { ProfileHeadRenderUI } from '#layouts/profileheadui/ProfileHeadRenderUI';
import { ProfileHeadViewUI } from '#layouts/profileheadui/ProfileHeadViewUI';
import { heads } from '../heads';
import { headKinds, profileHeadModule as module } from '../ProfileHeadModule';
import { ProfileHeadStringTable as T } from '../ProfileHeadStringTable';

const [AVATARS, FRAMES, BUBBLES] = [1, 2, 3];
const LIGHT = 0.6;
const INACTIVE = `<font size='15' color='#9a917e'>${T.inactive}</font>`;
/** A chat frame has a light at either end. */
const ENDS = [[14, 19], [102, 19]] as const;

class ProfileHeadRender extends ProfileHeadRenderUI {
  private lights: MovieAnimation[] = [];

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.light([]));
  }

  override draw(): void {
    super.draw();
    const { id: place, param0, data } = this.dataSource;
    const { id, collected, waits } = data as LookEntry;
    const own = collected.own(id);
    this.__imghead.skin = headPicture(id, Game.player.profession);
    this.__imghead.gray = !own;
    this.__name.innerHTML = (headLooks.row(id)?.name ?? '') + (own ? StringUtils.format(T.level, own.star) : `<br/>${INACTIVE}`);
    this.__imgSelect.visible = place === param0;
    this.__isUse.visible = collected.isWorn(id);
    this.__warning.visible = waits;
    const { x, y } = this.__imghead;
    // A look that is not owned has no light, a chat frame has two, and the others have one at the
    // picture's own position.
    this.light(!own ? [] : heads.place!(id) === BUBBLES ? ENDS : [[x, y]], id);
  }

  /**
   * Replaces the lights of the cell. The old ones are destroyed first, since a cell is drawn again
   * and they would pile up; an empty list of places therefore just clears. A look for which
   * `headLight` gives nothing stays without.
   */
  private light(places: readonly (readonly [x: number, y: number])[], look = 0): void {
    for (const light of this.lights) light.destroy();
    this.lights = places.flatMap(([x, y]) => {
      const light = headLight(look, LIGHT);
      if (!light) return [];
      // Right above the picture, and below whatever lay over it before.
      this.addChildAt(light.pos(x, y), this.getChildIndex(this.__imghead) + 1);
      light.play(0, true);
      return [light];
    });
  }
}

/** The looks of one kind: raised, and put in use. */
export class ProfileHeadView extends lookPage(ProfileHeadViewUI) {
  /** The kind. */
  data = AVATARS;
  protected readonly collected = module.heads;
  protected readonly groupRender = LineGroupRender;
  protected override readonly itemRender = ProfileHeadRender;

  protected override get growing(): string {
    return T.raise;
  }

  protected groups(): LookGroup[] {
    // Kinds count from 1, the list from 0. All looks of the kind form a single group.
    return [{ data: { name: headKinds[this.data - 1][0], waits: false }, ids: module.listedOf(this.data) }];
  }

  protected figureOf(): undefined {
    return undefined;
  }

  /** Its level stands behind its name. */
  protected override starsOf(): number[] {
    return [];
  }

  protected override show(): void {
    // Must come first: the level is appended to the name below, and would be added again and again
    // if the name were not set anew before.
    super.show();
    const { chosen, data: kind } = this;
    const own = module.heads.own(chosen);
    const { headUnreal, headFrameUnreal } = Logics.commonLogic;
    const { profession } = Game.player;
    this.__goact.visible = false;
    this.__name.innerHTML += own ? StringUtils.format(T.level, own.star) : ` ${INACTIVE}`;
    this.__imgHead.visible = kind !== BUBBLES;
    this.__bubble.visible = this.__words.visible = kind === BUBBLES;
    if (kind === BUBBLES) {
      this.__bubble.skin = headPicture(chosen, profession);
      // The chosen look takes the place of the one in use, and the other part stays as worn: with
      // frame 2002 chosen, the player's own avatar is shown inside it.
      this.__words.text = T.sample;
    } else
      showHead(this.__imgHead, { profession, headunreal: kind === AVATARS ? chosen : headUnreal, headframeunreal: kind === FRAMES ? chosen : headFrameUnreal });
  }

  /** What it gives besides attack, defence and life. */
  protected override wayTo(id: number): string {
    const { attr1 = 0, attrnum1 = 0 } = headLooks.row(id) ?? {};
    // A look not owned yet counts as level 1, so the text tells what activating it gives. An
    // `attrnum1` of 250 at level 2 reads as 250 * 2 / 100 = 5 percent.
    const level = Math.max(1, module.heads.own(id)?.star ?? 0);
    return attr1 && attrnum1 ? StringUtils.format(T.more, attributeName(attr1), (attrnum1 * level) / 100) : '';
  }
}

export class ProfileHeadDialog extends HubDialogBase {
  override _need3D = true;
  override _closeOther = false;
  override readonly hub = module.hub;
}
