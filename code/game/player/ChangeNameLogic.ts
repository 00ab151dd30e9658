import { LanderInfoCheakAPI } from '#core/LanderInfoCheakAPI';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { confirm, openShared } from '#game/module/screens';
import { changeNameAnswer } from '#game/net/UtilRecords';
import type { XByteArray } from '#game/net/XByteArray';

const RENAME = 1;
const NAME_TAKEN = 2;
const MOST_LETTERS = 12;
const FORBIDDEN = /[;$\-_.+!*(),/?:@=&<>"#%{}|\\^~[\]'\s]/;
/** The publisher's name check is waited for no longer. */
const PATIENCE_MS = 1000;

/** Gives the role another name. */
export class ChangeNameLogic extends LogicBase {
  /** The task that ends the wait for the present attempt; -1 when it is decided. */
  private waiting = -1;

  /** Opens the dialog for a rename item. */
  UsechangeName(itemType: number): void {
    openShared('ChangeNameDialog', itemType);
  }

  /** Checks the name, here and at the publisher, and asks for it. */
  changeName(name: string, itemType: number): void {
    const refusal = nameRefusal(name);
    if (refusal !== null) {
      confirm(StringTable.SYS_ROLE_CREATE[refusal]);
      return;
    }
    // A new attempt takes the place of one that is not decided yet.
    Common.timMgr.clearTask(this.waiting);
    // Whichever comes first decides: the service's answer, its failure, or the end of patience.
    const decide = (accepted: boolean) => {
      if (this.waiting !== task) return;
      Common.timMgr.clearTask(task);
      this.waiting = -1;
      if (accepted) Game.commander.utilCommon.changeName(RENAME, itemType, 0, name);
      else confirm(StringTable.SYS_ROLE_CREATE[3]);
    };
    const task = Common.timMgr.setTimeout(this, decide, PATIENCE_MS, true);
    this.waiting = task;
    LanderInfoCheakAPI.checkName(name, (text) => decide(LanderInfoCheakAPI.accepts(text)), () => decide(false), Game.player.id);
  }

  onAction(body: XByteArray): void {
    const { act, result, name } = changeNameAnswer.read(body);
    if (act !== RENAME) return;
    if (result === NAME_TAKEN) {
      Logics.messageLogic.showSystemTips(StringTable.SYS_ROLE_CREATE[1]);
      return;
    }
    Game.player.playerName = name;
    Logics.storyLogic.updateName(name);
    LanderInfoCheakAPI.postName(name, Game.player.id);
    Logics.messageLogic.showSystemTips(StringTable.SYS_ROLE_CREATE[7]);
    Common.dlgMgr.getDialogByName('common', 'ChangeNameDialog')?.close();
  }
}

/** Which entry of `SYS_ROLE_CREATE` speaks against a name; null when none does. */
export function nameRefusal(name: string): number | null {
  if (!name) return 10;
  if (FORBIDDEN.test(name)) return 6;
  if (name.length > MOST_LETTERS) return 5;
  return Game.wordFilter.checkDirtyWord(name) ? 3 : null;
}
