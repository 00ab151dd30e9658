import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { ScreenOf } from '#game/module/ScreenName';
import { askPlayer, confirm } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { XianmengInfoPanelUI } from '#layouts/xianmengui/XianmengInfoPanelUI';
import { memberCap, needExp } from '../rules';
import { XianmengEName } from '../XianmengEName';
import { xianMengModule as guild } from '../XianMengModule';
import { Post } from '../XianmengRecords';
import { XianmengStringTable as T } from '../XianmengStringTable';
import { XianmengEntryRender } from './XianmengEntryRender';

const EXP_WIDTH = 218;
const HOUR_MS = 3_600_000;
/** What he may do stands in pairs, without gaps. */
const RIGHTS = { x: 28, y: 370, across: 140, down: 44 } as const;

/** The guild itself: who leads it, what it says, and what its members do together. */
export class XianmengInfoPanel extends XianmengInfoPanelUI {
  private readonly entries = this.__list.of(XianmengEntryRender);
  /** The notice is being written. */
  private isWriting = false;

  protected override onAwake(): void {
    super.onAwake();
    this.__txtNotice.multiline = true;
    this.__txtTips.text = T.protected;
    Common.tipsManager.register(this.__btnTips, CommonTips, T.levelHint);
    Common.tipsManager.register(this.__txtTips, CommonTips, T.protectionHint);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.write(false);
    guild.proxy.toQueryGangInfo(guild.myXianmengId);
    guild.queryMember();
    // Which guild is the strongest is told by itself, and a new day opens the merging.
    for (const name of [XianmengEName.refresh, ModuleEvent.XianmengMergePrizeChange]) this.listen(name, this.update);
    this.listen(XianmengEName.bubblerefresh, () => this.entries.refresh());
    this.listen(XianmengEName.noticeRefused, (notice) => {
      this.write(true);
      this.__txtNotice.text = notice;
    });
    this.onClick(this.__btnUpdate, this._onUpdateNotice);
    this.onClick(this.__changeNameBtn, () => open('XianmengChangeNameDialog'));
    this.onClick(this.__btnSet, () => open('XianMengSetDialog'));
    this.onClick(this.__btnAdd, () => open('XianMengAddDialog'));
    this.onClick(this.__impeach, () => guild.impeachBoss());
    this.onClick(this.__btnClean, this._onClean);
    this.onClick(this.__btnMerge, () => {
      if (guild.merging.highestFight > 0) open('XianmengMergeGangDialog');
      else Logics.messageLogic.showSystemTips(T.nobodyToMerge);
    });
    this.onClick(this.__btnExit, this.leave);
    const endCountdown = this.every(1000, this.showProtection);
    this.onClick(this.__tipsClose, () => {
      endCountdown();
      this.__openTips.visible = false;
    });
    this.keepDrawn(this.showEntries);
    this.update();
  }

  private update(): void {
    const { myMemberInfo: info, getMyMembersInfo: own } = guild;
    // He has lost his post over it.
    if (this.isWriting && !guild.may('notice')) this.write(false);
    if (info) {
      const need = needExp(info);
      this.__txtName.text = info.name;
      this.__txtLevel.text = `Cấp ${info.level}`;
      this.__txtExp.text = `${info.exp}/${need}`;
      this.__imgExp.width = EXP_WIDTH * Math.min(1, info.exp / need);
      this.__txtBoss.text = info.bossname;
      this.__txtMember.text = `${info.member}/${memberCap(info)}`;
      this.__txtPower.text = StringUtils.formatScore(info.fightPower);
      if (!this.isWriting) this.__txtNotice.text = Game.wordFilter.filter(info.notice);
    }
    this.__txtPost.innerHTML = own ? T.XIANMENG_POST[own.post - 1] : '';
    this.__txtCon.text = own?.currCon ?? '';
    this.__changeNameBtn.visible = guild.may('rename');
    this.__btnUpdate.visible = guild.may('notice');
    this.__btnSet.visible = guild.may('settings');
    this.__btnAdd.visible = guild.may('recruit');
    this.__impeach.visible = guild.myPost > 1;
    this.__btnClean.visible = guild.may('clean') && mayMerge();
    this.__btnMerge.visible = guild.may('merge') && mayMerge() && guild.merging.highestFight !== info?.id;
    this.__warning.visible = guild.merging.isMergeDue;
    const rights = [this.__changeNameBtn, this.__btnSet, this.__btnAdd, this.__btnClean, this.__impeach, this.__btnExit].filter(({ visible }) => visible);
    rights.forEach((button, i) => button.pos(RIGHTS.x + (i % 2) * RIGHTS.across, RIGHTS.y + Math.floor(i / 2) * RIGHTS.down));
  }

  private showEntries(): void {
    this.entries.array = T.INFO_TAB_NAMES.filter(({ funid }) => Logics.distributeLogic.isFunctionOpen(funid));
  }

  private leave(): void {
    const { myMemberInfo: info, myPost } = guild;
    const hasHeirs = myPost === Post.leader && info!.member > 1;
    confirm(StringUtils.format(hasHeirs ? T.LEADER_LEAVES : T.LEAVE, info?.name), () => guild.toExitGang());
  }

  /** A press begins the writing, the next one sends it. What is refused stays in the field. */
  private _onUpdateNotice(): void {
    if (!this.isWriting) this.write(true);
    else if (guild.toXiuGai(this.__txtNotice.text)) this.write(false);
  }

  private write(isWriting: boolean): void {
    this.isWriting = isWriting;
    if (isWriting) this.__txtNotice.text = guild.myMemberInfo?.notice ?? '';
    this.__btnUpdate.label = isWriting ? T.SAVE : T.EDIT;
    this.__txtNotice.mouseEnabled = this.__txtNotice.focus = isWriting;
    this.__txtNotice.alpha = isWriting ? 1 : 0.9;
  }

  private showProtection(end: () => void): void {
    const left = guild.protectedForMs;
    this.__openTips.visible = left > 0;
    // The guild may still be on its way.
    if (left <= 0) return void (guild.myMemberInfo && end());
    this.__txtTime.text = StringUtils.format(T.protectionTime, Math.floor(left / HOUR_MS), Math.floor(left / 60_000) % 60, Math.floor(left / 1000) % 60);
  }

  private _onClean(): void {
    const { cleanQuestion: text, later: cancelLabel, dismissThem: okLabel } = T;
    askPlayer(text, (yes) => void (yes && guild.proxy.toCleanOfflineuser()), { okLabel, cancelLabel });
  }
}

const open = (dialog: ScreenOf<'xianmeng'>): void => void Common.dlgMgr.openByName('xianmeng', dialog);

/** From the server's fourth day on, and after each merging of servers. */
const mayMerge = (): boolean => Common.timMgr.openServerDay >= 4 || Common.timMgr.mixServerDay >= 1;
