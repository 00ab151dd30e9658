import { Ease } from '#engine/Ease';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import { Tween } from '#engine/Tween';
import { Effect } from '#game/actors/Effect';
import { Common } from '#game/Common';
import { EEfectFontType } from '#game/floats/EEfectFontType';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';

const STRIKES = 6;
/** What the six strikes take together, of the life on display. */
const SHARE = 0.9;
/** How far above the head a caption rises. */
const CAPTION_HEIGHT = 100;

/** By strike: the lightning, and what is written over the role afterwards. */
const strikes = [
  { effect: 'c_jj_dujie_1', caption: 'battlechars/img_sjcg_pjcd.png' },
  { effect: 'c_jj_dujie_2', caption: 'battlechars/img_sjcg_tjfc.png' },
  { effect: 'c_jj_dujie_2', caption: 'battlechars/img_sjcg_tjfc.png' },
  { effect: 'c_jj_dujie_3', caption: 'battlechars/img_sjcg_hzfxsjt.png' },
  { effect: 'c_jj_dujie_3', caption: 'battlechars/img_sjcg_hzfxsjt.png' },
  { effect: 'c_jj_dujie_3', caption: 'battlechars/img_sjcg_hzfxsjt.png' },
];

/**
 * Six strikes of lightning on the role, which a breakthrough of the realm must stand. A show: the role's life is only
 * displayed lower.
 */
export class Tribulation {
  private step = 0;
  private running = false;
  private caption: Image | undefined;
  /** Who leaves the map where it began is struck no more. */
  private mapId = 0;

  /** Begins, or goes on where it was broken off. */
  start(): void {
    if (this.running) return;
    this.mapId = Logics.mapLogic.mapId;
    this.strike();
  }

  private strike(): void {
    this.running = true;
    this.caption?.destroy();
    this.caption = undefined;
    if (this.hasLeft()) return;
    this.step += 1;
    const { player } = Logics.storyLogic;
    if (this.step > STRIKES || !player) {
      if (player) this.step = 0;
      else this.step -= 1;
      this.running = false;
      return;
    }
    const life = Logics.commonLogic.playerMaxLife;
    const hurt = Math.round((SHARE * life) / STRIKES);
    const { x, y } = Common.mapCamera.projectToScreen(player.position);
    Logics.effectFont.show(hurt, x, y, EEfectFontType.SELF_BE_ATT, 1);
    Logics.mainScreenLogic.updateShowLife(life - hurt * this.step);

    const effect = new Effect();
    effect.once(Events.complete, this, this.showCaption);
    Common.scene3D.addChild(effect.mesh);
    effect.position = Common.mapCamera.unprojectXZFromMap(player.mapX, player.mapY);
    effect.reload(strikes[this.step - 1].effect, '', null, true);
  }

  private hasLeft(): boolean {
    if (Logics.mapLogic.mapId === this.mapId) return false;
    this.step = 0;
    this.running = false;
    return true;
  }

  private showCaption(): void {
    if (this.hasLeft()) return;
    const { player } = Logics.storyLogic;
    if (!player) {
      this.running = false;
      return;
    }
    const scale = Common.GLOBAL_UI_SCALE;
    const head = Common.mapCamera.projectToScreen((player.awardJointPose('head') ?? player.mesh).worldPosition());
    const caption = new Image();
    this.caption = caption;
    caption.skin = strikes[this.step - 1].caption;
    caption.anchorX = 0.5;
    caption.anchorY = 0.5;
    caption.pos(head.x / scale, head.y / scale - CAPTION_HEIGHT);
    caption.alpha = 0.1;
    Game.uiSprite.addChild(caption);
    Tween.to(caption, { scaleX: 2, scaleY: 2, alpha: 1 }, 1000, Ease.strongOut, () => this.strike(), 100);
  }
}
