import { Common } from '#game/Common';
import { Logics } from '#game/Logics';

/** Binds skills to the keys of their slots. */
export class HotKeyBinder {
  /** Key codes by slot: Q W E T, space, D F, then 1 to 7, where the skills of the profession stand. */
  readonly SKILL_TYPE_KEYBOARD: readonly number[] = [81, 87, 69, 84, 32, 68, 70, 49, 50, 51, 52, 53, 54, 55];

  private readonly skills = new Map<number, number>();

  /** A slot without a skill leaves its key to others. */
  bind(slot: number, skillId: number): void {
    const key = this.SKILL_TYPE_KEYBOARD[slot];
    const isBound = this.skills.has(key);
    if (skillId) this.skills.set(key, skillId);
    else this.skills.delete(key);
    if (skillId && !isBound) Common.hotKeyMgr.register(key, this, this.cast);
    if (!skillId && isBound) Common.hotKeyMgr.unregister(key, this, this.cast);
  }

  private cast(key: number): void {
    Logics.battleLogic.playSkill(this.skills.get(key)!);
  }
}
