/*
 * Renames the player's role in two steps. changeName checks the name locally, then with the
 * publisher, and only then sends the request to the game server. Nothing changes on the client
 * until onAction reads the server's answer, which updates the name, reports it and closes the
 * dialog.
 */
import { LanderInfoCheakAPI } from '#core/LanderInfoCheakAPI';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { confirm, openShared } from '#game/module/screens';
import { changeNameAnswer, NAME_TAKEN } from '#game/net/UtilRecords';
import type { XByteArray } from '#game/net/XByteArray';
import { TextVerdict } from './TextVerdict';

const RENAME = 1;
const MOST_LETTERS = 12;
/**
 * Has no `g` flag, so `test` keeps no position between calls. Accented letters pass, whitespace
 * does not.
 */
const FORBIDDEN = /[;$\-_.+!*(),/?:@=&<>"#%{}|\\^~[\]'\s]/;
/** Stands for a check that failed: no answer of the publisher's reads like it. */
const UNCHECKED = '\0';
const NOT_CHECKED = 'Chưa kiểm tra được tên, hãy thử lại sau';

/** Gives the role another name. */
export class ChangeNameLogic extends LogicBase {
  private readonly verdict = new TextVerdict();

  /** Opens the dialog for a rename item. */
  UsechangeName(itemType: number): void {
    openShared('ChangeNameDialog', itemType);
  }

  /** Checks the name, here and at the publisher, and asks for it. */
  changeName(name: string, itemType: number): void {
    const refusal = nameRefusal(name);
    if (refusal) {
      confirm(refusal);
      return;
    }
    // The failure callback answers as well, with UNCHECKED, so a failed check still reaches the
    // code below and the player is told.
    this.verdict.ask((answered) => LanderInfoCheakAPI.checkName(name, answered, () => answered(UNCHECKED), Game.player.id), (answer) => {
      // Compared first, so that the marker is never judged as an answer of the publisher. An
      // undefined answer lets the name through.
      if (answer === UNCHECKED) confirm(NOT_CHECKED);
      else if (answer === undefined || LanderInfoCheakAPI.accepts(answer)) Game.commander.utilCommon.changeName(RENAME, itemType, 0, name);
      else confirm(StringTable.nameForbidden);
    });
  }

  onAction(body: XByteArray): void {
    const { act, result, name } = changeNameAnswer.read(body);
    if (act !== RENAME) return;
    // Any other result counts as a successful rename.
    if (result === NAME_TAKEN) {
      Logics.messageLogic.showSystemTips(StringTable.nameTaken);
      return;
    }
    Game.player.playerName = name;
    Logics.storyLogic.updateName(name);
    LanderInfoCheakAPI.postName(name, Game.player.id);
    Logics.messageLogic.showSystemTips(StringTable.nameChanged);
    // The player may have closed the dialog before the answer came.
    Common.dlgMgr.getDialogByName('common', 'ChangeNameDialog')?.close();
  }
}

/** What speaks against a name. */
export function nameRefusal(name: string): string | undefined {
  // The first objection wins, and the word filter runs last, on names that passed the rest. Twelve
  // letters are allowed, thirteen are too long; `length` counts UTF-16 units.
  if (!name) return StringTable.typeName;
  if (FORBIDDEN.test(name)) return StringTable.nameHasWrongLetters;
  if (name.length > MOST_LETTERS) return StringTable.nameTooLong;
  return Game.wordFilter.checkDirtyWord(name) ? StringTable.nameForbidden : undefined;
}
