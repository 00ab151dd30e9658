import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { maybeText, num, table } from '#game/data/table';
import { Game } from '#game/Game';
import { rewardsOf } from '#game/items/rewards';
import { Dots } from '#game/module/Dots';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, gives } from '#game/net/FeatureHandler';
import { once } from '#game/net/once';
import { type Chest, opensNow } from '#game/ui/chestDialog';
import { SignAct, signCount } from './BoxRecords';
import { GuildPart } from './GuildPart';
import { XianmengEName } from './XianmengEName';
import { XianmengStringTable } from './XianmengStringTable';

/** Chests, and how many must have signed in for each. */
export const signChests = table('xianmengsgin', { id: num, param: num, award1: maybeText, award2: maybeText, award3: maybeText });

/** Members sign in each day, and open chests for all by it. */
export class GuildSign extends GuildPart {
  readonly fun = F.XIANMENG_SIGN;
  readonly screen = 'xianmeng.XianmengSignDialog';
  override readonly dots = new Dots(this.fun, { chest: () => this.checkSginIsAward() }, XianmengEName.bubblerefresh);

  /** 1: the player has signed in today. */
  currSgin = 0;
  /** Chests that the player has taken, a bit for each. */
  boxFlot = 0;
  /** How many of the guild have signed in. */
  gangSginNum = 0;

  protected readonly answers: Answers = {
    [Commands.MSG_GANG]: byAct({
      [SignAct.count]: gives(signCount, ({ gangSginNum }) => {
        this.gangSginNum = gangSginNum;
        this.changed();
      }),
    }),
  };

  override start(): void {
    super.start();
    Common.evtMgr.listen(ModuleEvent.XianMengSgin, this, this._onSgin);
  }

  override query(): void { this.toQueryDaysignnum(); }

  override left(): void {
    this.currSgin = this.boxFlot = this.gangSginNum = 0;
    this.changed();
  }

  toQueryDaysignnum(): void { this.ask(Commands.MSG_GANG, SignAct.count); }
  toSign(): void {
    once(() => {
      this.ask(Commands.MSG_GANG, SignAct.sign);
      this.toQueryDaysignnum();
      this.askOwn();
    });
  }

  toGetAwards(id: number): void {
    // The chests that he has taken are all that comes of it.
    once(() => {
      this.ask(Commands.MSG_GANG, SignAct.award, id);
      this.askOwn();
    }, Commands.MSG_ACTION);
  }

  /** What the player has signed and taken comes with his boxes. */
  private askOwn(): void { Game.commander.msgAction.toXianmengBoxQuery(); }

  get chests(): Chest[] {
    return signChests.rows().map(({ id, param, award1 = '', award2, award3 }) => ({
      id, words: '', have: this.gangSginNum, need: param, isTaken: this.checkAward(id), take: () => this.toGetAwards(id),
      // The first column may hold them all.
      prize: rewardsOf(award1.includes(',') ? award1 : [award1, award2, award3].filter(Boolean).join(',')),
      ...(this.gangSginNum < param && { refusal: XianmengStringTable.tooFewSigned }),
    }));
  }

  checkAward(id: number): boolean { return Math.floor(this.boxFlot / 2 ** id) % 2 === 1; }
  checkSginIndex(id: number, need: number): boolean { return this.gangSginNum >= need && !this.checkAward(id); }
  checkSginIsAward(): boolean { return this.chests.some(opensNow); }

  private _onSgin({ param1, param2, param3 }: ActionAnswer): void {
    if (param1 === 1) [this.currSgin, this.boxFlot] = [param2, param3];
    this.changed();
  }

  private changed(): void {
    this.dots.dataChanged();
    Common.evtMgr.dispatch(XianmengEName.signChange);
  }
}
