import { Game } from '#game/Game';

/** So many falls in a row at one task are enough; before a boss one is. */
const ENOUGH = 3;
/** He has grown stronger when he is so many times as strong as then. */
const STRONGER = 1.1;

/** The tasks at which the player has fallen. They wait until he is stronger, or wants to try again. */
export class Defeats {
  private readonly byTask = new Map<number, { falls: number; power: number }>();

  count(task: number, isBoss: boolean): void {
    const { fightPower: power } = Game.player;
    const falls = isBoss ? ENOUGH : (this.since(task)?.falls ?? 0) + 1;
    this.byTask.set(task, { falls, power });
  }

  isWaiting(task: number): boolean { return (this.since(task)?.falls ?? 0) >= ENOUGH; }

  forget(task: number): void { this.byTask.delete(task); }

  /** What still counts. */
  private since(task: number): { falls: number; power: number } | undefined {
    const defeat = this.byTask.get(task);
    return defeat && Game.player.fightPower < STRONGER * defeat.power ? defeat : undefined;
  }
}
