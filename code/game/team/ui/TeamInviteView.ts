/*
 * Asks the player whether he joins a team for a dungeon. The card supplies the question, the time
 * left and what an answer does, while AskCard handles the buttons and closes it. The time is
 * checked each second, and also when the invitations change.
 */
import { Common } from '#game/Common';
import { duplicates, stageOfTeam, stepId, typeOfTeam } from '#game/dungeon/dungeonTables';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { INVITE_MS } from '#game/net/commands/teamActs';
import { StringUtils } from '#game/utils/StringUtils';
import { DungeonTeamStringTable as T } from '../DungeonTeamStringTable';
import type { TeamInvitation } from '../TeamUpLogic';
import { AskCard } from './AskCard';

/** Somebody wants the player in his team for a dungeon. */
export class TeamInviteView extends AskCard {
  /** Set before it is shown. */
  invitation: TeamInvitation | undefined;
  accept = (id: number): void => Game.commander.team.acceptJoinTeam(id);
  /**
   * Runs by the server's clock from the making of the card, not from its showing.
   */
  private readonly endsAtMs = Common.timMgr.serverTime + INVITE_MS;

  protected override onEnable(): void {
    // Set up before the base class opens the card, because its first check may already destroy it.
    this.listen(ModuleEvent.onInviteMemberTeam, this.follow);
    this.every(1000, this.follow);
    super.onEnable();
  }

  protected get question(): string {
    const { name = '', teamType = 0 } = this.invitation ?? {};
    return StringUtils.format(T.INVITES, name, stageName(teamType));
  }

  protected get msLeft(): number { return this.endsAtMs - Common.timMgr.serverTime; }
  /**
   * Compares the object and not just the captain: if another invitation stands under the same id,
   * this card closes without an answer.
   */
  protected get isOpen(): boolean { return !this.invitation || Logics.teamUpLogic.memberInfo.get(this.invitation.userId) === this.invitation; }

  protected answer(agrees: boolean): void {
    const id = this.invitation?.userId ?? 0;
    // Taken away for a yes, a no and a time that ran out alike.
    Logics.teamUpLogic.deletInviteMember(id);
    // Who says no says nothing.
    if (agrees) this.accept(id);
  }
}

/**
 * A team type without a row in the table gives an empty name.
 */
export const stageName = (teamType: number): string => duplicates.row(stepId(typeOfTeam(teamType), stageOfTeam(teamType)))?.name ?? '';
