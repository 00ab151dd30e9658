/*
 * Carries mail requests to the server and hands the answers to the module. Reading, deleting and
 * awarding are answered under the same act with the mail's id, while whole mails arrive under
 * `MSG_EMAILINFO`.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { int64 } from '#game/net/record';
import { EmailInfo } from './EmailInfo';
import type { EmailModule } from './EmailModule';
import { EmailAct } from './EmailRecords';

export class EmailProxy extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_EMAIL]: byAct({
      [EmailAct.read]: gives(int64, (id) => this.module.onEmailReaded(id)),
      [EmailAct.delete]: gives(int64, (id) => this.module.onEmailDeleted(id)),
      [EmailAct.award]: gives(int64, (id) => this.module.onEmailAwarded(id)),
    }),
    [Commands.MSG_EMAILINFO]: (body) => this.module.onEmailAccepted(EmailInfo.creat(body)),
  };

  /**
   * The module passes itself while its own fields are still being set, so its state must not be
   * read here.
   */
  constructor(private readonly module: EmailModule) {
    super();
  }

  queryEmail(): void { this.ask(Commands.MSG_EMAIL, EmailAct.query); }
  readEmail(id: number): void { this.ask(Commands.MSG_EMAIL, EmailAct.read, id); }
  deleteEmail(id: number): void { this.ask(Commands.MSG_EMAIL, EmailAct.delete, id); }
  awardEmailPrize(id: number): void { this.ask(Commands.MSG_EMAIL, EmailAct.award, id); }
}
