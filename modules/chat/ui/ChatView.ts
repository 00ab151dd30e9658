/*
 * Shows the talk with one partner at a time, his name and strength, and the buttons that act on
 * him. ChatDialog sets info; a new partner goes through turnTo, which changes the typed text and
 * asks for news of him, and each setting ends in chatUpdate, which draws everything and marks his
 * lines as read. Buttons that need a partner go through about, which drops presses that come too
 * soon after a turn. The field messChangeTemp in chatLogic tells the dialog whom to follow when
 * the friends change.
 */
import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Channel } from '#game/chat/channels';
import { ChatStringTable } from '#game/chat/ChatStringTable';
import { type ChatPartner, partnerOf } from '#game/chat/partners';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { apart } from '#game/net/once';
import { showHead } from '#game/ui/head/showHead';
import { realmPicture } from '#game/ui/realmPicture';
import { ChatViewUI } from '#layouts/chat/ChatViewUI';
import { Talk } from './Talk';

/** The second of two quick presses was not meant for whom the talk has turned to. */
const QUICK_MS = 400;

/** A talk with another player. With friends it also leads to a troop. */
export class ChatView extends ChatViewUI {
  private partner: ChatPartner | null = null;
  private readonly drafts = new Map<number, string>();
  /**
   * Before the first turn no press counts as quick.
   */
  private turnedAtMs = -Infinity;
  private readonly talk = new Talk(this, () => this.partner && { channel: Channel.whisper, receiverId: this.partner.id });

  get info(): ChatPartner | null {
    return this.partner;
  }
  /**
   * Compared by object, so setting the same partner again leaves the typed text alone and only
   * redraws.
   */
  set info(partner: ChatPartner | null) {
    if (partner !== this.partner) this.turnTo(partner);
    this.chatUpdate();
  }

  protected override onEnable(): void {
    super.onEnable();
    const { systemSetLogic } = Logics;
    this.__checkAll.selected = systemSetLogic.showFriendsMess;
    this.__showLev.text = systemSetLogic.showFriendsLev;
    this.hear(this.__checkAll, Events.change, (isOn: boolean) => systemSetLogic.setFriendsMess(isOn));
    // Enter just gives up the focus; the level is saved in one place, on blur.
    this.hear(this.__showLev, Events.enter, () => { this.__showLev.focus = false; });
    this.hear(this.__showLev, Events.blur, () => {
      systemSetLogic.setFriendsLev(parseInt(this.__showLev.text, 10));
      // Read back from the setting, so the field shows what was kept and not what was typed. An
      // empty field hands NaN to setFriendsLev.
      this.__showLev.text = systemSetLogic.showFriendsLev;
    });
    this.onClick(this.__btn1, () => this.about(({ id }) => {
      if (!Logics.distributeLogic.isFunctionOpen(GameFunNumber.TEAMUP, 'tell')) return;
      DialogUtils.show(GameFunNumber.TEAMUP);
      Common.evtMgr.dispatch(ModuleEvent.friendsTeam, id);
    }));
    this.onClick(this.__btn2, () => this.about(({ id }) => Logics.chatLogic.requestOtherPlayerDialog(id)));
    // The id is taken out first, because removing the talk can turn this page to another partner
    // before the handler ends.
    this.onClick(this.__btn3, () => this.about(({ id }) => {
      Common.evtMgr.dispatch(ModuleEvent.friendsAddheimingdan, id);
      Logics.chatLogic.removeMess(id);
    }));
    this.onClick(this.__btn4, () => this.about((partner) => {
      // The talk moves to the other group with the partner.
      Logics.chatLogic.messChangeTemp = partner;
      if (isFriend(partner)) Common.evtMgr.dispatch(ModuleEvent.friendsRemove, partner.id);
      else Common.evtMgr.dispatch(ModuleEvent.friendsAdd, partner.id, partner.name);
    }));
    this.onClick(this.__btnFind, () => DialogUtils.show(GameFunNumber.FRIENDS));
    this.listen(ModuleEvent.privateLine, this.chatUpdate);
    this.listen(ModuleEvent.otherPlayerInfo, (info) => {
      // An answer about somebody whom the player has left meanwhile is dropped.
      if (this.partner?.id !== info.playerId) return;
      // His looks come with his lines: older servers tell none here.
      const { name, bangName, level, moXiuTitleLev, fightPower } = partnerOf(info);
      // The partner's own object is changed and not replaced, so the setter of info still knows
      // him as the same one and what is being typed stays.
      assign(this.partner, { name, bangName, level, moXiuTitleLev, fightPower });
      this.chatUpdate();
    });
    this.chatUpdate();
  }

  /** What was begun for one partner never reaches another. */
  private turnTo(partner: ChatPartner | null): void {
    // Must come before the partner changes, or the text for id 9 would be kept under the next id.
    if (this.partner) this.drafts.set(this.partner.id, this.__input.text);
    this.partner = partner;
    this.turnedAtMs = performance.now();
    this.__input.text = (partner && this.drafts.get(partner.id)) ?? '';
    this.talk.turnTo();
    // He may have grown since he wrote.
    if (partner) apart(() => Logics.profileLogic.requestOtherPlayerInfo(partner.id));
    // Who writes at once would press the keys of his skills. On a phone the keyboard would cover what was said.
    if (partner && !stage.onMobile) this.talk.typing.focus();
    // A mark left from the partner before would make the dialog go back to him at the next change
    // of friends.
    Logics.chatLogic.messChangeTemp = null;
  }

  /** Who sees the lines has read them. */
  private chatUpdate(): void {
    // While the page is not shown, new lines must stay unread.
    if (!this.isPopup) return;
    const { partner } = this;
    const { __imgHesd, __name, __fontFight, __imgFIght, __btn2, __btn3, __btn4, __line, __context, __answer } = this;
    for (const part of [__imgHesd, __name, __fontFight, __imgFIght, __btn2, __btn3, __btn4, __line, __context, __answer]) part.visible = partner !== null;
    this.__nobody.visible = partner === null;
    this.__btnFind.visible = Logics.distributeLogic.isFunctionOpen(GameFunNumber.FRIENDS);
    this.__btn1.visible = partner !== null && isFriend(partner);
    this.__moXiuLev.skin = realmPicture(partner?.moXiuTitleLev ?? 0);
    // Without a partner the parts above are already hidden, and nothing below could be filled.
    if (!partner) return;
    const { chatLogic } = Logics;
    showHead(this.__imgHesd, partner);
    this.__name.text = partner.name;
    this.__fontFight.value = partner.fightPower;
    this.__btn4.label = isFriend(partner) ? 'Xóa bạn' : 'Thêm bạn';
    this.talk.show(chatLogic.chatMess[partner.id]);
    chatLogic.read(partner.id);
  }

  private about(act: (partner: ChatPartner) => void): void {
    // After a turn at 1000 ms a press at 1300 is dropped, and one at 1400 counts.
    if (performance.now() - this.turnedAtMs < QUICK_MS) return;
    if (this.partner) act(this.partner);
    else Logics.messageLogic.showSystemTips(ChatStringTable.choosePartner);
  }
}

/**
 * The keys are texts, and the operator turns the number 9 into '9' by itself.
 */
const isFriend = ({ id }: ChatPartner): boolean => id in Logics.commonLogic.friendsInfo;
