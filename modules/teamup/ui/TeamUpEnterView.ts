/*
 * Puts one player's request to join before the leader and hands the answer to teamUpModule. It
 * gives AskCard the question, the time left and whether the question still stands; an answer runs
 * through choose, which TeamUpInviteView overrides to use the same card for invitations.
 */
import type { EName } from '#core/EName';
import { Common } from '#game/Common';
import { AskCard } from '#game/team/ui/AskCard';
import { StringUtils } from '#game/utils/StringUtils';
import { TeamUpEName } from '../TeamUpEName';
import { Choice, type UserListInfo } from '../TeamUpRecords';
import { teamUpModule } from '../TeampUpModule';
import { TeampUpStringTable } from '../TeampUpStringTable';

/** Somebody asks to join the player's troop. It speaks of this one player however many ask. */
export class TeamUpEnterView extends AskCard {
  /** Whose question it is; set before it is shown. */
  person: UserListInfo | undefined;
  protected readonly text: string = TeampUpStringTable.ASKS;
  protected readonly follows: readonly EName[] = [TeamUpEName.joinRequestLeftTimeChange, TeamUpEName.joinRequestMapDelete, TeamUpEName.requestListBack];

  protected override onEnable(): void {
    for (const name of this.follows) this.listen(name, this.follow);
    // The one added here is taken back in onDisable; if either call were missing, joinRequestNum
    // would drift with each card shown.
    this.count(1);
    super.onEnable();
  }

  protected override onDisable(): void {
    this.count(-1);
    super.onDisable();
  }

  protected get question(): string { return StringUtils.format(this.text, this.person?.name ?? ''); }
  /**
   * Without a person there is no deadline.
   */
  protected get msLeft(): number { return this.person?.autoRefuseLeftTime ?? Infinity; }

  protected get isOpen(): boolean {
    // The record itself is compared, not its id alone: once another record of the same player is
    // in the map, a card with the old one no longer counts as open.
    return !this.person || teamUpModule.requestJoinUserInfoMap.get(this.person.userId) === this.person;
  }

  protected answer(agrees: boolean): void {
    if (this.person) this.choose(this.person.userId, agrees ? Choice.agree : Choice.refuse);
  }

  protected choose(userId: number, choice: number): void {
    teamUpModule.answerRequest(userId, choice);
  }

  protected count(difference: number): void {
    teamUpModule.joinRequestNum += difference;
    Common.evtMgr.dispatch(TeamUpEName.joinRequestNumChange);
  }
}
