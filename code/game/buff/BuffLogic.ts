import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { Game } from '#game/Game';
import type { TipKind } from '#game/managers/TipsManager';
import type { StatusChangedInfo } from '#game/WorldEvent';
import { BuffIcons } from './BuffIcons';

const MOST_OWN = 10;
const MOST_OF_TARGET = 8;

/** The rows of status icons: the own role's, and those of the target. */
export class BuffLogic extends LogicBase {
  private own = new BuffIcons(MOST_OWN);
  private targets = new BuffIcons(MOST_OF_TARGET);
  private readonly tips = new Map<number, { tip: TipKind; content: unknown }>();

  // A row goes with the view that held it; the next view gets another.
  get ownContainer(): BuffIcons { return this.own.destroyed ? (this.own = new BuffIcons(MOST_OWN)) : this.own; }
  get targetContainer(): BuffIcons { return this.targets.destroyed ? (this.targets = new BuffIcons(MOST_OF_TARGET)) : this.targets; }

  override loginOk(): void {
    this.updateBuff(Game.player.id);
  }

  override onStatusChanged({ roleID }: StatusChangedInfo): void {
    this.updateBuff(roleID);
  }

  /** An actor's statuses have changed. */
  updateBuff(actorId: number, _status?: unknown, _act?: number): void {
    if (actorId === Game.player?.id) this.ownContainer.show(actorId);
    const { target } = Logics.targetLogic;
    if (target?.id !== actorId) return;
    this.updateTargetAll();
    Logics.targetLogic.updateShield();
  }

  updateTargetAll(): void {
    this.targetContainer.show(Logics.targetLogic.target?.id ?? 0);
  }

  /** Lets a feature tell of its status in a way of its own: a text, or what gives one. */
  registerTips(type: number, tip: TipKind, content: unknown): void {
    this.tips.set(type, { tip, content });
  }

  tipOf(type: number): { tip: TipKind; content: unknown } | undefined {
    return this.tips.get(type);
  }
}
