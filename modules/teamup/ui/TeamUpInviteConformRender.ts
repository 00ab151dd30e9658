/*
 * Draws one row of the invite list and sends what its button stands for. A row carries little more
 * than a type and an id; shownOf looks up the rest in the current lists, both for drawing and for
 * a press, so somebody who has dropped out of a list gives a blank row and not an error. After a
 * press that has sent something the button hides until its time is up or the row is drawn anew.
 */
import { Logics } from '#game/Logics';
import { mapTable } from '#game/map/mapTables';
import { type HeadOf, showHead } from '#game/ui/head/showHead';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { realmPicture } from '#game/ui/realmPicture';
import { TeamUpInviteConformRenderUI } from '#layouts/teamupui/TeamUpInviteConformRenderUI';
import { teamUpModule } from '../TeampUpModule';
import { TeampUpStringTable } from '../TeampUpStringTable';
import type { Inviter } from './TeamUpInviteConformDialog';

/**
 * The numbers are also the tab indexes of TeamUpInviteConformDialog and the places in its texts.
 * troop has to stay last, because the dialog cuts the tabs off there when another team invites.
 */
export const Kind = { friend: 0, guild: 1, near: 2, troop: 3 } as const;

/** Whom a row speaks of, or which troop. */
export interface Offer {
  type: number;
  id: number;
  inviter?: Inviter;
  /** He has joined meanwhile. */
  isIn?: boolean;
}

interface Shown {
  name: string;
  head: HeadOf;
  realm?: number;
  /** Beside his realm, or in its place. */
  note?: string;
  /** Whom or what a press names; 0 not known. */
  target: number;
}

const AGAIN_MS = 10_000;

/** Somebody to invite, or a troop to join. */
export class TeamUpInviteConformRender extends TeamUpInviteConformRenderUI<Offer> {
  /**
   * Ends the running wait for the button, if there is one.
   */
  private endWait: (() => void) | undefined;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => {
      const { target } = shownOf(this.dataSource);
      const { inviter } = this.dataSource;
      // Another team's inviter goes before the troop's own ways. A player who has a troop already
      // gets just the tip: that branch returns, and the button stays visible.
      if (inviter) inviter.invite(target);
      else if (this.dataSource.type !== Kind.troop) teamUpModule.proxy.inviteJoinTroop(target);
      else if (teamUpModule.myTroopCreated) return Logics.messageLogic.showSystemTips(TeampUpStringTable.IN_TROOP);
      else teamUpModule.proxy.requestJoinTroop(target);
      this.__btn.visible = false;
      this.endWait = this.after(AGAIN_MS, () => void (this.__btn.visible = true));
    });
  }

  override draw(): void {
    super.draw();
    // The row may have been given somebody else while its button waited. A timer left running
    // would show the button later, even where this draw hides it.
    this.endWait?.();
    const { name, head, realm = 0, note = '' } = shownOf(this.dataSource);
    const isTroop = this.dataSource.type === Kind.troop;
    const { myTroopCreated, IamLeader } = teamUpModule;
    this.__txtName.text = name;
    this.__txtMap.text = note;
    // With a picture 40 wide at x 100 the note starts at 150; with realm 0 it starts at 100.
    this.__txtMap.x = this.__imgRealm.x + (realm ? this.__imgRealm.width + 10 : 0);
    this.__imgRealm.skin = realmPicture(realm);
    this.__btn.label = isTroop ? TeampUpStringTable.APPLY : TeampUpStringTable.INVITE;
    // A troop can be applied to only by a player without one. A person can be invited if he has
    // not joined and the player leads the troop or another team invites.
    this.__btn.visible = isTroop ? !myTroopCreated : !this.dataSource.isIn && (IamLeader || this.dataSource.inviter !== undefined);
    showHead(this.__imgHead, head);
  }
}

/**
 * Stands in for a row whose entry is not found. Friends and guild members keep their id as target,
 * since it is known without the entry; the other kinds keep 0.
 */
const nobody: Shown = { name: '', head: { profession: 1 }, target: 0 };

function shownOf({ type, id }: Offer): Shown {
  const { friendsInfo, xianmengMember } = Logics.commonLogic;
  if (type === Kind.friend) {
    const friend = friendsInfo[id];
    // The spread stands first, so the profession after it wins; a sex of 0 or none becomes 1.
    return friend
      ? {
          name: friend.name ?? '',
          head: { ...friend, profession: friend.sex || 1 },
          note: friend.online ? StringUtils.format(TeampUpStringTable.LEVEL, friend.level) : TeampUpStringTable.AWAY,
          target: id,
        }
      : { ...nobody, target: id };
  }
  if (type === Kind.guild) {
    const member = xianmengMember[id];
    // Being away goes before all else in the note; a member online shows his realm, or his level
    // if he has none.
    return member
      ? {
          name: member.name,
          head: { ...member, profession: member.profession || 1 },
          realm: member.realm,
          note: !member.online ? TeampUpStringTable.AWAY : member.realm ? '' : StringUtils.format(TeampUpStringTable.LEVEL, member.level),
          target: id,
        }
      : { ...nobody, target: id };
  }
  if (type === Kind.near) {
    const user = teamUpModule.nearUserListInfo.userListInfoArr.find(({ userId }) => userId === id);
    return user
      ? {
          name: user.name,
          head: { ...user, profession: user.profAndSex },
          realm: user.jingjieTitleLev,
          note: user.jingjieTitleLev ? '' : StringUtils.format(TeampUpStringTable.POWER, digits(user.power)),
          target: user.userId,
        }
      : nobody;
  }
  const troop = teamUpModule.troopListInfo.troopListInfoArr.find(({ troopId }) => troopId === id);
  if (!troop) return nobody;
  // A mapId without a row leaves the note undefined, which draw turns into empty text.
  const { leaderName, memberNum, leaderProf: profession, mapId, troopId } = troop;
  return {
    name: StringUtils.format(TeampUpStringTable.LEADER, leaderName, memberNum),
    head: { ...troop, profession },
    note: mapTable.row(mapId)?.name,
    target: troopId,
  };
}
