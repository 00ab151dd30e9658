import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Question } from '#game/net/Question';

/** Texts that the server keeps for the player, by kind (`ClientControlActionEnum`). */
export class SysClientControlLogic extends LogicBase {
  private readonly questions = new Map<number, Question>();

  /** What the client holds itself from the answer on: call it at each login. Until it has come, nothing is saved over it. */
  load(kind: number): void {
    let question = this.questions.get(kind);
    if (!question) this.questions.set(kind, (question = new Question(() => this.query(kind))));
    question.ask();
  }

  loaded(kind: number): void {
    this.questions.get(kind)?.answered();
  }

  save(kind: number, text: string): void {
    if (this.questions.get(kind)?.isAnswered !== false) Game.commander.utilCommon.saveClientText(kind, text);
  }

  query(kind: number): void {
    Game.commander.utilCommon.queryClientText(kind);
  }
}
