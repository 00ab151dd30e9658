import { Game } from '#game/Game';

/** So many falls in a row at one task are enough; before a boss one is. */
const ENOUGH = 3;
/** The player has grown stronger when he is so many times as strong as then. */
const STRONGER = 1.1;
/** Who tells how strong one should be falls to a little less. So much stronger is worth a try whatever he tells. */
const [READY, FAR_STRONGER] = [0.9, 2];

/** The tasks at which the player has fallen. They wait until he is stronger, or wants to try again. */
export class Defeats {
  private readonly byTask = new Map<number, { falls: number; enough: number }>();

  /** `asks`: the combat power that the foe is said to take. */
  count(task: number, isBoss: boolean, asks = 0): void {
    const { fightPower: power } = Game.player;
    const falls = isBoss ? ENOUGH : (this.since(task)?.falls ?? 0) + 1;
    this.byTask.set(task, { falls, enough: Math.max(STRONGER * power, Math.min(READY * asks, FAR_STRONGER * power)) });
  }

  isWaiting(task: number): boolean { return this.waitsFor(task) > 0; }

  /** The combat power with which the player is led there again; 0: he is now. */
  waitsFor(task: number): number {
    const defeat = this.since(task);
    return defeat && defeat.falls >= ENOUGH ? Math.ceil(defeat.enough) : 0;
  }

  forget(task: number): void { this.byTask.delete(task); }

  /** What still counts. */
  private since(task: number): { falls: number; enough: number } | undefined {
    const defeat = this.byTask.get(task);
    return defeat && Game.player.fightPower < defeat.enough ? defeat : undefined;
  }
}
