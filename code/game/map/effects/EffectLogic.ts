import { Events } from '#engine/Events';
import type { Effect } from '#game/actors/Effect';
import { Common } from '#game/Common';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { AutoMarkerView } from '#game/map/ui/AutoMarkerView';
import { SingleView } from '#game/module/screens';

interface Place {
  x: number;
  y: number;
  z: number;
}

/** Effects of the map that belong to nobody, and the sign on the screen of what the role does by itself. */
export class EffectLogic extends LogicBase {
  private readonly single = new Map<string, Effect>();
  private marker: AutoMarkerView | null = null;
  private readonly fight = new SingleView('common', 'AutoFightView', (view) => Logics.mainScreenLogic.addViewClean(view), 'keeps');
  private season = 0;

  /** Plays an effect once at a place of the map. */
  show3DEffectInMap(name: string, { x, y, z }: Place): Effect {
    const effect = Common.actorManager.requestEffect(name);
    effect.position = { x, y, z };
    Common.scene3D.addChild(effect.mesh);
    effect.reload(name, '', null, true, { x, y, z });
    return effect;
  }

  /** The same for an effect that shows at one place only: the former one ends. */
  show3DEffectInMapSame(name: string, place: Place): void {
    this.single.get(name)?.stop();
    const effect = this.show3DEffectInMap(name, place);
    this.single.set(name, effect);
    effect.once(Events.complete, this, () => { if (this.single.get(name) === effect) this.single.delete(name); });
  }

  /** The weather of a season, round the player. */
  fourseasonEffect(show: boolean, effectId: number, _type: number): void {
    const play = Logics.storyLogic.player?.effectPlay;
    if (this.season) play?.remove(this.season, '');
    this.season = show ? effectId : 0;
    if (show) play?.play(effectId, '');
  }

  autoRun(on: boolean): void { this.mark('run', on); }
  autoFight(on: boolean): void {
    if (!on) this.fight.close();
    else if (!this.fight.shown) this.fight.show();
  }
  autoHelp(on: boolean): void { this.mark('help', on); }

  private mark(work: 'run' | 'help', on: boolean): void {
    if (on) this.marker ??= new AutoMarkerView();
    this.marker?.set(work, on);
  }
}
