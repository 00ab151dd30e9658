/*
 * Carries the arena's traffic with the server, all under one command, with an act number to say
 * what a message is about. An answer is picked by its act, read with the record for it and handed
 * to the module. Requests go out through tell, and one that changes something is followed at once
 * by a query, so that the answer brings the new state back.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import type { Crossserver3v3Module } from './Crossserver3v3Module';
import { arenaInfo, battleResult, battleState, campInfo, campScores, dayInfo, matchingInfo, TeamArenaAct as Act } from './Crossserver3v3Records';

export class Crossserver3v3Proxy extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_CROSSSERVER3V3]: byAct({
      [Act.info]: gives(arenaInfo, (info) => this.module.onInfo(info)),
      [Act.day]: gives(dayInfo, (day) => this.module.onDay(day)),
      [Act.matching]: gives(matchingInfo, ({ next, start }) => this.module.onMatching(next, start)),
      [Act.state]: gives(battleState, ({ phase, endsAt }) => this.module._onSynchroState(phase, endsAt)),
      [Act.camps]: gives(campInfo, ({ text }) => this.module.onCamps(text)),
      [Act.result]: gives(battleResult, ({ camp, mvp, text }) => this.module.onResult(camp, mvp, text)),
      // This act has no record to read: that it comes is the whole message.
      [Act.won]: () => this.module._onWin(),
      [Act.scores]: gives(campScores, ({ one, two }) => this.module.onScores(one, two)),
    }),
  };

  constructor(private readonly module: Crossserver3v3Module) {
    super();
  }

  query(): void { this.tell(Act.info); }
  queryDayInfo(): void { this.tell(Act.day); }
  queryMatching(): void { this.tell(Act.matching); }

  // What these have changed is told to who asks.
  awardDayPrize(index: number): void {
    this.tell(Act.takeDaily, index);
    this.queryDayInfo();
  }

  awardLevPrize(index: number): void {
    this.tell(Act.takeGrade, index);
    this.query();
  }

  sendMatching(): void {
    this.tell(Act.match);
    this.queryMatching();
  }

  cancelMatching(): void {
    this.tell(Act.cancel);
    this.queryMatching();
  }

  /** Who leaves before the end waits a while for the next one. */
  onExit(): void {
    this.tell(Act.exit);
    this.queryMatching();
  }

  /**
   * Zeros among the values are dropped: tell(Act.takeDaily, 2) asks with 3 and 2,
   * tell(Act.takeDaily, 0) with 3 alone.
   */
  private tell(act: number, ...values: number[]): void { this.ask(Commands.MSG_CROSSSERVER3V3, act, ...values.filter(Boolean)); }
}
