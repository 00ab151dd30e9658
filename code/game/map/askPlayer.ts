import { openShared } from '#game/module/screens';

/**
 * Asks the player, who has to choose; the handler learns whether he agreed. When the next question takes the place of this
 * one, nobody has answered. Labels may be left empty for the usual ones.
 */
export function askPlayer(text: string, yes: string, no: string, answered: (yes: boolean) => void): void {
  const handler = (result: number): void => {
    if (result) answered(result === 1);
  };
  openShared('MessageBoxDialog', { text, buttons: 16, okLabel: yes, cancelLabel: no, handler, mustChoose: true });
}
