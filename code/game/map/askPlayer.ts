import { openShared } from '#game/module/screens';

/** Asks the player; the handler learns whether he agreed. Labels may be left empty for the usual ones. */
export function askPlayer(text: string, yes: string, no: string, answered: (yes: boolean) => void): void {
  openShared('MessageBoxDialog', { text, buttons: 16, okLabel: yes, cancelLabel: no, handler: (result: number) => answered(result === 1) });
}
