/*
 * Keeps the god beasts that the player owns and turns them into two pages of one hub. Requests
 * leave through the proxy, and its answers come back to onAction, which writes them into the
 * shared collection; pages, skills and dots are all read from there. Rules and prices come from
 * the beast tables, so this class mostly joins them with what is owned. After login the collection
 * is renewed before anything is asked.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import { growing } from '#game/looks/growing';
import type { LineSkill, LookLine } from '#game/looks/LookLine';
import { hub, type HubPage } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import type { skinAnswer } from '#game/net/FeatureRecords';
import { once } from '#game/net/once';
import type { ValueOf } from '#game/net/record';
import { can, heldColor, type Refusal, shortOf } from '#game/shop/costs';
import { percent, progressText } from '#game/utils/StringsCommonUtils';
import { type Beast, type BeastRow, beasts, FIRST, skillLevel, skillNeed, skillPlaces, skillPrice, starOf } from './beasts';
import { GodanmAct, GodanmProxy } from './GodanmProxy';

const { GOD_ANIMAL } = GameFunNumber;

/** Four-legged ones are seen from the side. */
const stance = { rotationy: -35, scaleui: 1.35 };

/** God beasts: the first with its seven skills, the others with one each. */
export class GodAnimalModule extends ModuleBase {
  protected override readonly icon = GOD_ANIMAL;
  readonly proxy = new GodanmProxy(this);
  readonly beasts: Collected<BeastRow, Beast> = new Collected(beasts, {
    // A beast that is not owned yet is activated; an owned one asks for a star and sends along the
    // star it has now.
    raise: (id) => (this.beasts.own(id) ? this.proxy.toUpStar(id, this.beasts.own(id)!.star) : this.proxy.toActive(id)),
    wear: (id) => this.proxy.toUnreal(id),
  }, { joins: 'role', id: GOD_ANIMAL });

  /**
   * The id alone decides the page: FIRST stands by itself, and higher ids share the second page.
   */
  readonly hub = hub(GOD_ANIMAL, [this.page('Thần Thú', (id) => id === FIRST), this.page('Phong Thần', (id) => id > FIRST)]);

  protected override registerUI(): void {
    this.hub.register('godanimal.GodAnimalDialog');
  }

  override loginOk(): void {
    // This comes before the query, so that the answers land in the renewed collection.
    this.beasts.renew();
    this.proxy.toQueryInfo();
  }

  /** Of a beast that no table has nothing is kept. */
  onAction({ act, data1: id, data2: star, data3: degree, data4: skills }: ValueOf<typeof skinAnswer>): void {
    const row = beasts.rows.row(id);
    if (act === GodanmAct.active) {
      // The level is capped by the table: 120 with a maxlev of 100 is kept as 100. A maxlev that
      // is empty or 0 sets no cap.
      if (row) this.beasts.put(id, { star, degree: Math.min(degree, row.maxlev || degree), skills });
    } else {
      // Answers other than active name the beast being worn. When its row or model is missing, the
      // look is set to undefined instead of a model.
      this.beasts.putWorn(id);
      Logics.skinLogic.wear('second', 'beast', row?.rid3d ? { model: row.rid3d, skin: 0 } : undefined);
    }
  }

  skillRefusal(id: number, place: number): Refusal | undefined {
    // skillPrice gives three kinds of result: an object is a cost, which still has to be compared
    // with what the player has; a text is already the refusal; undefined means that nothing stands
    // in the way.
    const price = skillPrice(id, place, this.beasts.own(id));
    return typeof price === 'object' ? shortOf([price]) : price;
  }

  learn(id: number, place: number): void {
    // The refusal is worked out again here, so a skill that has become unaffordable since the
    // drawing sends no request.
    if (can(this.skillRefusal(id, place), 'tell')) once(() => this.proxy.toUpSkill(id, place));
  }

  private page(name: string, has: (id: number) => boolean): HubPage {
    // A function rather than a list, so each use sees the beasts as they are listed at that
    // moment.
    const ids = (): number[] => this.beasts.listed().map(({ id }) => id).filter(has);
    const line: LookLine = {
      name,
      scene: 'beastGrove',
      collected: this.beasts,
      list: {
        groups: () => [{ name, ids: ids() }],
        // The highest one that the player has.
        first: () => ids().findLast((id) => this.beasts.own(id)),
        headOf: (id) => `godanimal/img_ss_tx_${id}.png`,
        noteOf: (id) => (this.beasts.own(id) ? `Cấp ${this.beasts.own(id)!.degree}` : ''),
      },
      figureOf: (id) => ({ code: 12, id, look: { id, rid3d: beasts.rows.row(id)?.rid3d ?? 0, ...stance } }),
      aboutOf: (id) => this.about(id),
      skillsOf: (id) => this.skillsOf(id),
    };
    return {
      name,
      page: 'common.LineView',
      data: line,
      // A dot stands for something to do on this page alone: a beast that can be raised, or a
      // skill that can be learned.
      dot: () => ids().some((id) => this.beasts.canRaise(id) || this.skillsOf(id).some(({ waits }) => waits)),
    };
  }

  private about(id: number): string {
    const own = this.beasts.own(id);
    if (!own) return '';
    // Beast 2 with star 4 reads rows 204 and 205. At the last star the second row is missing and
    // next is undefined, hence the optional reads below.
    const [now, next] = [starOf(id, own.star), starOf(id, own.star + 1)];
    return [
      `Cấp ${own.degree}`,
      ...growing('Sát thương', now?.statueatk, next?.statueatk),
      ...growing('Hóa Đá', now?.petrifaction, next?.petrifaction, percent),
    ].join('<br/>');
  }

  /** What the next level of a skill asks for, and how much of it there is. */
  private needOf(id: number, place: number): string | readonly string[] {
    const own = this.beasts.own(id);
    const need = skillNeed(id, place, own);
    if (!need) return '';
    // An item need is written as id and amount, so item 5000 and 3 of it give "5000*3".
    if ('item' in need) return [`${need.item}*${need.num}`];
    // A beast that is not owned counts as level 0, so the progress can be shown for it too.
    const { degree = 0 } = own ?? {};
    return `${beasts.rows.row(id)?.name} cần đạt cấp ${need.degree} (<font color='${heldColor(degree, need.degree)}'>${progressText(degree, need.degree)}</font>)`;
  }

  private skillsOf(id: number): LineSkill[] {
    const own = this.beasts.own(id);
    // Places count from 1, so place 1 reads ids[0]. An empty skill1 turns into [0] here, but
    // skillPlaces then gives no places and that 0 is never read.
    const ids = (beasts.rows.row(id)?.skill1 ?? '').split('|').map(Number);
    return skillPlaces(id, own).map((place) => {
      // For the first beast this is 0 or 1, read from one bit; for the others it is the level of
      // their single skill.
      const level = skillLevel(id, place, own);
      return {
        id: ids[place - 1], isActive: level > 0, level, waits: can(this.skillRefusal(id, place)),
        needDesc: this.needOf(id, place),
        learn: () => this.learn(id, place),
      };
    });
  }
}

export const godAnimalModule = new GodAnimalModule();
