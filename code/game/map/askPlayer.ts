import { notBuilt } from '#core/notBuilt';

/** Asks the player; the handler learns whether he agreed. Labels may be left empty for the usual ones. */
export function askPlayer(_text: string, _yes: string, _no: string, answered: (yes: boolean) => void): void {
  notBuilt('MessageBoxDialog');
  answered(false);
}
