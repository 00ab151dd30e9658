/*
 * Sends the guild's requests to the server and hands its answers to the module. The table of
 * answers is keyed by command and, under `MSG_GANG`, by act; an entry decodes the body before it
 * calls the module. Requests made of numbers go through `gang`, those that carry a text through
 * `tell`. No method here waits for an outcome: it comes later through the table, so some requests
 * are followed by a question that shows what has come of them.
 */
import { Game } from '#game/Game';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { flag8, int64, restText } from '#game/net/record';
import { XianmengMemberListInfo } from '#game/net/XianmengMemberListInfo';
import { GangAct, gangEvents, gangInfo, invitation, joinSettings, memberLeft, newNotice, renamed } from './XianmengRecords';
import type { XianMengModule } from './XianMengModule';

export class XianmengProxy extends FeatureHandler {
  /**
   * The arrows read `this.module` only when an answer comes, so the table may be built before the
   * constructor has set that field.
   */
  protected readonly answers: Answers = {
    [Commands.MSG_GANGINFO]: gives(gangInfo, (guild) => this.module.onXianmengInfo(guild)),
    [Commands.MSG_GANGMEMBERLIST]: (body) => this.module.onMemberList(XianmengMemberListInfo.fromBytes(body)),
    [Commands.MSG_GANGEVENT]: gives(gangEvents, (page) => this.module.onResultInfo(page)),
    [Commands.MSG_GANG]: byAct({
      [GangAct.own]: gives(int64, (id) => this.module._onMyXianmengId(id)),
      [GangAct.create]: gives(restText, (name) => this.module.onNameRefused(name)),
      [GangAct.recruit]: gives(invitation, (invited) => this.module.onInvited(invited)),
      [GangAct.rename]: gives(renamed, ({ roleId, result }) => this.module.changeNameSuccess(roleId, result)),
      [GangAct.settings]: gives(joinSettings, ({ join, needFightPower }) => this.module.setXianmengSuccess(join, needFightPower)),
      [GangAct.notice]: gives(newNotice, ({ authorId, isEdited, notice }) => this.module.xianmengNoticeChangeSuccess(authorId, isEdited, notice)),
      [GangAct.exit]: gives(memberLeft, ({ members, memberId }) => this.module.onExitXianmeng(members, memberId)),
    }),
  };

  constructor(private readonly module: XianMengModule) {
    super();
  }

  toQueryPlayerGangInfo(): void { this.gang(GangAct.own); }
  toQueryGangInfo(guildId: number): void { this.gang(GangAct.info, guildId); }
  toQueryAllGang(): void { this.gang(GangAct.all, 0); }
  toQueryMember(): void { this.gang(GangAct.members); }
  toQueryGangEvent(first: number, last: number): void { this.gang(GangAct.events, first, last); }
  /** Whether the player is taken in, the answer to the second question tells. */
  toJoinGang(guildId: number): void {
    Game.commander.msgAction.sendXianmengJoin();
    this.gang(GangAct.join, guildId);
    this.toQueryPlayerGangInfo();
  }
  toChangPost(memberId: number, post: number): void { this.gang(GangAct.post, memberId, post); }
  toOutGang(memberId: number): void { this.gang(GangAct.expel, memberId); }
  toExitGang(): void { this.gang(GangAct.exit); }
  toCleanOfflineuser(): void { this.gang(GangAct.cleanOffline); }
  _confirmImpeachBoss(): void { this.gang(GangAct.impeach); }

  toCreateGang(name: string): void {
    this.tell(GangAct.create, name);
    // Under `create` the table knows only a name that comes back refused. A founding that went
    // well shows in the id asked for here, so this question has to follow the request.
    this.toQueryPlayerGangInfo();
  }
  toChangeName(name: string): void { this.tell(GangAct.rename, name); }
  toXiuGai(notice: string): void { this.tell(GangAct.notice, notice); }
  toRecruitMember(roleName: string): void { this.tell(GangAct.recruit, roleName); }

  /**
   * `join` holds mode and level in one number: open from level 30 on is 1 x 10000 + 30 = 10030,
   * closed is 20000 or more.
   */
  onSetXianmeng(join: number, needFightPower: number): void { this.request(Commands.MSG_GANG, joinSettings, { join, needFightPower }, GangAct.settings); }
  onSetMergeGangFlag(flag: boolean): void {
    this.request(Commands.MSG_GANG, flag8, flag, GangAct.allowMerge);
    // The table has no entry for `allowMerge`. The flag comes back as `isAllowMerge` in the
    // guild's record, which is therefore asked for after the change.
    this.toQueryGangInfo(this.module.myXianmengId);
  }

  private gang(act: number, ...values: number[]): void { this.ask(Commands.MSG_GANG, act, ...values); }
  private tell(act: number, text: string): void { this.request(Commands.MSG_GANG, restText, text, act); }
}
