import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { TaskState } from './taskTables';

/** So many falls in a row at one task are enough; before a boss one is. */
const ENOUGH = 3;
/** The player has grown stronger when he is so many times as strong as then. */
const STRONGER = 1.1;
/** So much stronger is worth a try, however strong a foe is said to be. */
const FAR_STRONGER = 2;

interface Defeat { falls: number; enough: number }

/** The tasks at which the player has fallen. They wait until he is stronger, or wants to try again. */
export class Defeats {
  private readonly byTask = new Map<number, Defeat>();

  /** As the server has kept them: who comes back, on whatever device, is not led to where he fell before he left. */
  load(text: string): void {
    this.byTask.clear();
    for (const entry of text.split(',')) {
      const [task = 0, falls = 0, enough = 0] = entry.split(':').map(Number);
      if (falls > 0 && enough > 0) this.byTask.set(task, { falls, enough });
    }
  }

  /** `asks`: the combat power that the foe is said to take. */
  count(task: number, isBoss: boolean, asks = 0): void {
    const { fightPower: power } = Game.player;
    const falls = isBoss ? ENOUGH : (this.since(task)?.falls ?? 0) + 1;
    this.byTask.set(task, { falls, enough: Math.ceil(Math.max(STRONGER * power, Math.min(asks, FAR_STRONGER * power))) });
    this.keep();
  }

  isWaiting(task: number): boolean { return this.waitsFor(task) > 0; }

  /** The combat power with which the player is led there again; 0: he is now. */
  waitsFor(task: number): number {
    // Whom he has beaten all the same holds nothing up.
    if (Logics.taskLogic.progressOf(task)?.state === TaskState.finishable) return 0;
    const defeat = this.since(task);
    return defeat && defeat.falls >= ENOUGH ? defeat.enough : 0;
  }

  forget(task: number): void { if (this.byTask.delete(task)) this.keep(); }

  private keep(): void {
    const defeats = [...this.byTask].filter(([task]) => this.since(task)).map(([task, { falls, enough }]) => [task, falls, enough].join(':'));
    Logics.sysClientControlLogic.save(ClientControlActionEnum.TYPE_DEFEATS, defeats.join());
  }

  /** What still counts. */
  private since(task: number): Defeat | undefined {
    const defeat = this.byTask.get(task);
    return defeat && Game.player.fightPower < defeat.enough ? defeat : undefined;
  }
}
