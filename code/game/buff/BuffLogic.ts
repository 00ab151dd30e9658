import { LogicBase } from '#game/LogicBase';
import type { TipKind } from '#game/managers/TipsManager';

/** How features tell of their statuses. */
export class BuffLogic extends LogicBase {
  private readonly tips = new Map<number, { tip: TipKind; content: unknown }>();

  /** Lets a feature tell of its status in a way of its own: a text, or what gives one. */
  registerTips(type: number, tip: TipKind, content: unknown): void {
    this.tips.set(type, { tip, content });
  }

  tipOf(type: number): { tip: TipKind; content: unknown } | undefined {
    return this.tips.get(type);
  }
}
