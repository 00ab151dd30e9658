/*
 * Keeps the umbrella's step and the pellets it has eaten, and supplies the page that shows them.
 * Requests leave through the proxy; its answers come back to onAction, which stores them in
 * umbrella and pellets. The page reads its figure, text and skills from there by callbacks, so
 * they follow the stored step.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import type { LookLine } from '#game/looks/LookLine';
import { Pellets } from '#game/looks/Pellets';
import { starSkills } from '#game/looks/starSkills';
import { hub } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import type { skinAnswer } from '#game/net/FeatureRecords';
import type { ValueOf } from '#game/net/record';
import { LuosanAct, LuosanProxy } from './LuosanProxy';
import { UMBRELLA, umbrellaPellets, umbrellas, umbrellaSkills, umbrellaSteps } from './umbrella';

const { LUOSAN } = GameFunNumber;

/** The umbrella that floats beside the role: its steps and what it eats. */
export class HuaXingModule extends ModuleBase {
  protected override readonly icon = LUOSAN;
  readonly proxy = new LuosanProxy(this);
  /**
   * The raise callback only sends the request; the new step is stored when the answer reaches
   * onAction.
   */
  readonly umbrella = new Collected(umbrellas, { raise: () => this.proxy.toUpStep() }, { joins: 'role', id: LUOSAN });
  readonly pellets = new Pellets(umbrellaPellets, { joins: 'role', id: LUOSAN, part: 1 });

  /**
   * Fields are set in the order they are written, so this must stay below umbrella and pellets,
   * which it takes at once, and above hub, which takes the page.
   */
  private readonly page: LookLine = {
    name: 'La Tán', scene: 'rainBridge', stars: { growing: 'Tăng Bậc', lights: 5 }, collected: this.umbrella, pellets: this.pellets,
    // Steps start at 1, so at step 0 the model of the first step is shown instead.
    figureOf: () => ({ code: 10, id: (umbrellaSteps.row(this.step) ?? umbrellaSteps.row(1))?.ubid ?? 0 }),
    aboutOf: (id) => `Bậc ${this.step}/${this.umbrella.top(id)}`,
    skillsOf: () => starSkills(umbrellaSkills, this.step, 'Bậc'),
  };
  readonly hub = hub(LUOSAN, [{ name: 'La Tán', page: 'common.LineView', data: this.page, dot: () => this.pellets.ready || this.umbrella.ready().length > 0 }]);

  protected override registerUI(): void {
    this.hub.register('huaxing.HuaXingDialog');
  }

  protected override registerEvent(): void {
    this.askAfterUse(umbrellaPellets, () => this.proxy.toQueryInfo());
  }

  /**
   * Puts the umbrella in at star 0 before asking, so that it is owned while the answer is still on
   * its way. One that is already there keeps its star.
   */
  override loginOk(): void {
    // Everybody has it, also who has not taken a step yet.
    if (!this.umbrella.own(UMBRELLA)) this.umbrella.put(UMBRELLA, { star: 0 });
    this.proxy.toQueryInfo();
  }

  private get step(): number {
    return this.umbrella.own(UMBRELLA)?.star ?? 0;
  }

  /**
   * The meaning of the data goes by act: for pellets they are three counts, for a step or a query
   * data1 is the step reached. Other acts change nothing.
   */
  onAction({ act, data1, data2, data3 }: ValueOf<typeof skinAnswer>): void {
    if (act === LuosanAct.pellets) this.pellets.put([data1, data2, data3]);
    else if (act === LuosanAct.step || act === LuosanAct.query) {
      this.umbrella.put(UMBRELLA, { star: data1 });
      const model = umbrellaSteps.row(data1)?.ubid;
      // A step without a row, such as 0, has no model, and undefined is passed in its place.
      Logics.skinLogic.wear('look', 'umbrella', model ? { model, skin: 0 } : undefined);
    }
  }
}

export const huaXingModule = new HuaXingModule();
