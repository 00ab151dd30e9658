/*
 * Sends the title's requests and decodes their answers, keyed by message id and then by act. No
 * method returns a result: an answer reaches the module through the table, and the module keeps
 * the state. A claim and the notice of a task that moved on have the same form and end in the same
 * call.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { int32, int64 } from '#game/net/record';
import type { TouXianModule } from './TouXianModule';
import { TaskAct, TitleAct, titleChapters, titleClaim, titleProgress } from './TouXianRecords';

const { MSG_TOUXIAN, MSG_TOUXIANTASKS } = Commands;

export class TouXianProxy extends FeatureHandler {
  protected readonly answers: Answers = {
    [MSG_TOUXIAN]: byAct({
      [TitleAct.query]: gives(int32, (star) => this.module.onStar(star)),
      [TitleAct.star]: gives(int32, (star) => this.module.onStar(star, true)),
      [TitleAct.fall]: gives(int64, (end) => this.module.onFall(end)),
    }),
    [MSG_TOUXIANTASKS]: byAct({
      [TaskAct.chapters]: gives(titleChapters, ({ current, masks }) => this.module.onChapters(current, masks)),
      [TaskAct.take]: gives(titleClaim, ({ chapter, value }) => this.module.onTaken(chapter, value)),
      [TaskAct.progress]: gives(titleProgress, ({ tasks }) => this.module.onProgress(tasks)),
      [TaskAct.told]: gives(titleClaim, ({ chapter, value }) => this.module.onTaken(chapter, value)),
      [TaskAct.open]: gives(int32, (chapter) => this.module.onOpenChapter(chapter)),
    }),
  };

  constructor(private readonly module: TouXianModule) {
    super();
  }

  toQueryInfo(): void { this.ask(MSG_TOUXIAN, TitleAct.query); }
  toUpStar(): void { this.ask(MSG_TOUXIAN, TitleAct.star); }
  toQueryDownTime(): void { this.ask(MSG_TOUXIAN, TitleAct.fall); }
  /**
   * Three acts, three separate answers: they reach the module one by one, not as a single update.
   */
  toQueryTaskInfo(): void { for (const act of [TaskAct.chapters, TaskAct.progress, TaskAct.open]) this.ask(MSG_TOUXIANTASKS, act); }
  /** A chapter's prize begins the next one: how far the player is the server tells when asked. */
  toGetAward(chapter: number, place: number): void {
    // The place of the row travels as `value`. The claim goes out before the queries, because
    // asked earlier they would describe the chapter as it stood without it.
    this.request(MSG_TOUXIANTASKS, titleClaim, { chapter, value: place }, TaskAct.take);
    this.toQueryTaskInfo();
  }
}
