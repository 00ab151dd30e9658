/*
 * Draws the dragon ring's dialog and its two pages, one for stars and one for casting. Both come
 * from ringPage, which floats the ring, lights the chosen part and works out its fight power. The
 * pages read their line from the player's own module, or from linesOf when an owner is given. The
 * star page also remembers what it showed last, so that only a newly gained star shines.
 */
import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import type { Image } from '#engine/Image';
import { Tween } from '#engine/Tween';
import type { Effect } from '#game/actors/Effect';
import type { GearOpening } from '#game/items/GearModule';
import { Logics } from '#game/Logics';
import { Sum } from '#game/looks/Collected';
import type { LookLine } from '#game/looks/LookLine';
import { playAt } from '#game/looks/Showcase';
import { nameOf, rowOf } from '#game/looks/ui/LookRender';
import type { LookLayout } from '#game/looks/ui/lookParts';
import { broughtBy, stepOf } from '#game/looks/collection';
import { linePage } from '#game/looks/ui/LineView';
import type { ItemList } from '#game/ui/ItemList';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { DragonRingShenZhuViewUI } from '#layouts/dragonringui/DragonRingShenZhuViewUI';
import { DragonRingUpStarViewUI } from '#layouts/dragonringui/DragonRingUpStarViewUI';
import { dragonRingModule } from '../DragonRingModule';

export class DragonRingDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = dragonRingModule.hub;
}

/** The middle of its way. */
const RING = { x: 467, y: 247 };
const LIGHT = 0.74;
const [IN_COLOUR, TOP] = [5, 15];
const NEW_STAR = 'u_txxq_lj';
/** Of the name: violet, gold, red. */
const FIRST_COLOUR = 4;

/**
 * Stars 0 to 4 give colour 1, 5 to 9 give 2, and 10 to 15 give 3; the cap keeps star 15 from
 * reaching 4.
 */
const colourOf = (star: number): number => Math.min(3, 1 + Math.floor(star / IN_COLOUR));
/** So many of its five shine. */
const litOf = (star: number): number => (star === TOP ? IN_COLOUR : star % IN_COLOUR);

/** The ring goes up and down between these. */
const [FLOAT, FLOAT_MS] = [30, 3000];

/** A page of the ring: the chosen part floats in its middle, and shines. */
function ringPage<Layout extends LookLayout & { __imgRing: Image } & Record<'__skills' | '__items', ItemList>>(
  Layout: abstract new () => Layout,
  lights: readonly string[],
) {
  abstract class RingPage extends linePage(Layout as abstract new () => LookLayout & { __imgRing: Image } & Record<'__skills' | '__items', ItemList>) {
    /** Another player's ring is shown without its buttons. */
    data?: GearOpening;
    protected lines: Pick<typeof dragonRingModule, 'starLine' | 'castLine'> = dragonRingModule;
    private glow: Effect[] = [];
    /**
     * The part whose light is burning, 0 for none.
     */
    private lit = 0;

    protected override onEnable(): void {
      const { owner } = this.data ?? {};
      if (owner) {
        // Chosen before super.onEnable, so that the line getter already reads the other player's
        // parts when the page sets itself up.
        this.lines = dragonRingModule.linesOf(owner);
        Logics.profileLogic.requestOtherDragonRing(owner);
      }
      super.onEnable();
      const { __imgRing: ring } = this;
      // Kept because the tween changes ring.y, and both ends of the float are measured from the
      // resting place.
      const home = ring.y;
      // Each finished tween starts the next one towards the other end, so the ring moves until its
      // tweens are cleared.
      const float = (y: number): void => void Tween.to(ring, { y }, FLOAT_MS, null, () => float(y === home ? home - FLOAT : home));
      float(home - FLOAT);
      // On hiding, the ring goes back to its resting place; otherwise the next opening would take
      // a height in mid-float as home. light(0) stops the effects.
      this.whileShown(() => {
        Tween.clearAll(ring);
        ring.y = home;
        this.light(0);
      });
    }

    protected override show(): void {
      super.show();
      if (this.chosen) this.__imgRing.skin = `dragonring/img_sj_sj${this.chosen}.png`;
      this.light(this.chosen);
    }

    /** That of its level, without the skill. */
    protected override get power(): number {
      const { chosen, collected: { form } } = this;
      const level = this.collected.own(chosen)?.star ?? 0;
      return new Sum((total) => { for (const [type, value] of broughtBy(form, chosen, level)) total.addValue(type, value); }).fightPower;
    }

    /** Each part has its own light. */
    private light(part: number): void {
      const { scene } = this;
      // Without a scene nothing is noted as lit, so a later call for the same part still lights
      // it.
      if (part === this.lit || !scene) return;
      this.lit = part;
      for (const effect of this.glow) effect.stop();
      this.glow = part ? lights.map((light) => assign(playAt(scene, light + part, RING), { scale: LIGHT })) : [];
    }
  }
  return RingPage;
}

export class DragonRingUpStarView extends ringPage(DragonRingUpStarViewUI, ['u_shenjie_kuosan_']) {
  /**
   * What the last show displayed, to be compared with the next.
   */
  private known = { part: 0, star: 0 };

  protected get line(): LookLine { return this.lines.starLine; }

  protected override show(): void {
    super.show();
    const star = this.collected.own(this.chosen)?.star ?? 0;
    // A star shines only if the same part has grown since the last show, not when another part is
    // chosen. At 5 or 10 stars litOf is 0, as a new colour begins with none lit, so nothing
    // shines; at 15 it is the fifth star, index 4.
    if (this.known.part === this.chosen && star > this.known.star && litOf(star)) this.shine(litOf(star) - 1, NEW_STAR);
    this.known = { part: this.chosen, star };
    // With 7 stars the colour is 2, so the name is drawn with type 5.
    this.__name.innerHTML = nameOf({ ...rowOf(this.collected, this.chosen), type: FIRST_COLOUR + colourOf(star) - 1 }, star > 0);
    // The first star wakes the part.
    if (!stepOf(this.collected.form, this.chosen, star)) this.__upstarbtn.label = 'Kích Hoạt';
  }

  /** Each five stars have a colour of their own; with the last all shine. */
  protected override starsOf(_top: number, star: number): number[] {
    // With 7 stars this gives 2, 2, 0, 0, 0, and with 15 it gives five times 3.
    const [lit, colour] = [litOf(star), colourOf(star)];
    return listOf(IN_COLOUR, (i) => (i < lit ? colour : 0));
  }
}

/**
 * Casting burns two lights for each part where the star page has one.
 */
export class DragonRingShenZhuView extends ringPage(DragonRingShenZhuViewUI, ['u_shenjie_kuosan_', 'u_shenjie_long_']) {
  protected get line(): LookLine { return this.lines.castLine; }
}
