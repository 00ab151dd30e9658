import { MessageBoxButtons, MessageBoxData, MessageBoxResult } from './MessageBoxData';
import { MessageBoxDialog } from './MessageBoxDialog';

/**
 * Asks the player, who has to choose. The handler learns whether he agreed, or nothing when another question took the place
 * of this one. Labels may be left empty for the usual ones.
 */
export function askPlayer(text: string, yes: string, no: string, answered: (yes: boolean | null) => void): void {
  const { first, second } = MessageBoxResult;
  const told = (result: number) => answered(result === first ? true : result === second ? false : null);
  const question = MessageBoxData.create(-1, text, told, null, yes || no ? MessageBoxButtons.own : MessageBoxButtons.usual, yes, no);
  question.mustChoose = true;
  MessageBoxDialog.show(question);
}
