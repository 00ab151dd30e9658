/*
 * Keeps the player's trainings as the answers tell them and sends out the tries at them. Login
 * sends a query. Each answer under `tell` goes through the handler to the module, which stores it
 * in the collection and then dispatches `trained`. A raise asked of the collection goes out
 * through the proxy and changes nothing here by itself; the stored state moves only with an
 * answer.
 */
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Collected } from '#game/looks/Collected';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { realmTrainings, trained, type Training, TrainingAction } from './trainings';

const { REALMXIULIAN } = GameFunNumber;

class TrainingProxy extends FeatureHandler {
  protected readonly answers = {};
  override readonly actions = {
    [TrainingAction.tell]: ({ param1, param2, param3 }: Record<'param1' | 'param2' | 'param3', number>) =>
      realmXiulianModule.onTraining(param1, { star: param2, process: param3 }),
  };

  query(): void { this.act(TrainingAction.tell); }
  raise(id: number): void { this.act(TrainingAction.raise, id); }
}

/** Trainings on the way through the realms: each is paid for try by try, until it is perfect. */
class RealmXiulianModule extends ModuleBase {
  readonly proxy = new TrainingProxy();
  readonly trainings = new Collected(realmTrainings, { raise: (id) => this.proxy.raise(id) }, { joins: 'role', id: REALMXIULIAN });
  override readonly dots = new Dots(REALMXIULIAN, { train: () => this.trainings.ready() });

  override loginOk(): void {
    this.proxy.query();
  }

  onTraining(id: number, training: Training): void {
    // An id without a row in the table is dropped: nothing is stored and no listener hears of it.
    if (!realmTrainings.rows.row(id)) return;
    // Must be read before `put`, which replaces the stage. A training not held yet gives
    // undefined, so its first answer counts as a new stage even at star 0.
    const before = this.trainings.own(id)?.star;
    this.trainings.put(id, training);
    Common.evtMgr.dispatch(trained, id, training.star !== before);
  }
}

export const realmXiulianModule = new RealmXiulianModule();
export const module: ModuleBase = realmXiulianModule;
export const { proxy } = realmXiulianModule;
