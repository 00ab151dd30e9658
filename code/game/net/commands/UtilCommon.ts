/*
 * Decodes packets about actors, role attributes, winners, names and stored texts, and writes the
 * requests for the last two. `execute` picks the handler by command; the results go to a logic,
 * out as an event, or both. Actor records and the list of attribute changes are reused from packet
 * to packet, so a receiver that keeps anything must copy it. Attribute changes of the own role are
 * applied to the player before the event goes out.
 */
import { EnumActor } from '#core/EnumActor';
import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { tellUnusable } from '#game/net/unusable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { CommandHandler } from '#game/net/CommandHandler';
import { Commands } from '#game/net/Commands';
import { LongTexts } from '#game/net/LongTexts';
import { LuckyListAction } from '#game/net/LuckyListAction';
import type { MsgInfoBase } from '#game/net/MsgInfoBase';
import { MsgItemInfo } from '#game/net/MsgItemInfo';
import { MsgMonsterInfo } from '#game/net/MsgMonsterInfo';
import { MsgPlayerInfo } from '#game/net/MsgPlayerInfo';
import { ReusedList } from '#game/net/ReusedList';
import { changeNameRequest, clientTextAnswer, clientTextRequest } from '#game/net/UtilRecords';
import { ActorKind } from '#game/net/WorldRecords';
import { longAt, type XByteArray } from '#game/net/XByteArray';
import type { AttributeChange } from '#game/player/Player';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { catchUpPercent } from '#game/player/worldLevel';
import { isSpoil } from '#game/story/MonsterSort';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { luckyLists } from './luckyLists';

/** Chat lines of what the player gains and spends. */
const GAINS_CHANNEL = 2012;

/**
 * Built once from the enum, so that each arriving actor's kind can be checked with one lookup.
 */
const kinds = new Set<number>(Object.values(ActorKind));

/** Actors that come into view, changes of roles, winners, names and the texts that the server keeps for the player. */
export class UtilCommon extends CommandHandler {
  readonly INTERESTING = [
    Commands.MSG_PLAYER, Commands.MSG_ROLEATTRIB, Commands.MSG_CLIENTCTRLBUF, Commands.MSG_LUCKYLIST, Commands.MSG_CHANGENAME,
  ];
  private readonly monster = new MsgMonsterInfo();
  /**
   * Collects the pieces of long texts by type until the last one is in.
   */
  private readonly texts = new LongTexts();
  /**
   * Lends out entries that the next attribute packet overwrites, which saves new objects for a
   * frequent message.
   */
  private readonly changes = new ReusedList<AttributeChange>(() => ({ key: 0, value: 0 }));

  execute(command: number, body: XByteArray): void {
    switch (command) {
      case Commands.MSG_PLAYER:
        this.onActorIn(body);
        break;
      case Commands.MSG_ROLEATTRIB:
        this.onRoleAttributes(body);
        break;
      case Commands.MSG_CLIENTCTRLBUF:
        this._onClientCtrlBuf(body);
        break;
      case Commands.MSG_LUCKYLIST:
        this._onLuckyList(body);
        break;
      case Commands.MSG_CHANGENAME:
        Logics.changeNameLogic.onAction(body);
        break;
    }
  }

  changeName(act: number, itemType: number, reserved: number, name: string): void {
    this.send(Commands.MSG_CHANGENAME, (packet) => changeNameRequest.write(packet, { act, itemType, reserved, name }));
  }

  /** The world level's bonus on experience, 0.1 for a tenth. */
  getwordexpNum(): number {
    return catchUpPercent(Game.player.level, Logics.commonLogic.wordexplev) / 100;
  }

  getwordexp(): string {
    // The leading space lets the text be appended directly to a chat line. A bonus of 0.1 gives "
    // (EXP Thế Giới +10%)", and no bonus gives an empty string. Rounding hides floating-point
    // remains: 0.07 * 100 is slightly more than 7.
    const bonus = this.getwordexpNum();
    return bonus > 0 ? ` (EXP Thế Giới +${Math.round(bonus * 100)}%)` : '';
  }

  // ---- texts kept by the server

  saveClientText(type: number, text: string): void {
    this.send(Commands.MSG_CLIENTCTRLBUF, (packet) => clientTextRequest.write(packet, { isSave: true, type, text }));
  }

  queryClientText(type: number): void {
    // Saving and asking share one record. `isSave` tells them apart, and the text stays empty when
    // asking.
    this.send(Commands.MSG_CLIENTCTRLBUF, (packet) => clientTextRequest.write(packet, { isSave: false, type, text: '' }));
  }

  saveSkipAnim(text: string): void {
    this.saveClientText(ClientControlActionEnum.TYPE_SKIPANIM, text);
  }

  SaveFengShenEquipActive(text: string): void {
    this.saveClientText(ClientControlActionEnum.TYPE_FENGSHENACTIVE, text);
  }

  SaveFengShenEquipModel(text: string): void {
    this.saveClientText(ClientControlActionEnum.TYPE_FENGSHENMODEL, text);
  }

  saveIsHistoryLingYu(text: string): void {
    this.saveClientText(ClientControlActionEnum.TYPE_HISTORYLINGYU, text);
  }

  saveSwordArmorBossFirstFight(text: string): void {
    this.saveClientText(ClientControlActionEnum.TYPE_SWORDARMORBOSS, text);
  }

  querySkillHotkey(): void {
    this.queryClientText(ClientControlActionEnum.TYPE_SKILLHOTKEY);
  }

  queryIsHistoryLingYu(): void {
    this.queryClientText(ClientControlActionEnum.TYPE_HISTORYLINGYU);
  }

  queryJinShenLock(): void {
    this.queryClientText(ClientControlActionEnum.TYPE_JINSHENLOCK);
  }

  _onClientCtrlBuf(body: XByteArray): void {
    const { type, more, text: part } = clientTextAnswer.read(body);
    const text = this.texts.take(type, part, more);
    // `undefined` means that more pieces are to come. An empty text is a valid result and is
    // passed on, hence the comparison instead of a test for truth.
    if (text !== undefined) Logics.sysClientControlLogic.onText(type, text);
  }

  _onLuckyList(body: XByteArray): void {
    const list = LuckyListAction.from(body);
    // Listeners to lucky lists in general hear of it first, then those of this type, if it has an
    // event of its own. Both get the same object.
    Common.evtMgr.dispatch(ModuleEvent.msgLuckyListAction, list);
    const name = luckyLists.get(list.type);
    if (name) Common.evtMgr.dispatch(name, list);
  }

  /** The record is filled again by the next packet; the story logic copies what it keeps. */
  private onActorIn(body: XByteArray): void {
    // The order of the reads is the packet's layout: kind, id, then four bytes of type for a
    // monster or a single byte for other kinds. `fromBytes` goes on from there, so each branch
    // must read exactly its own part.
    const kind = body.readUint32();
    const id = body.readInt64();
    let info: MsgInfoBase;
    if (kind === ActorKind.monster) {
      const type = body.readInt32();
      const row = monstertype.row(type);
      // A player's mirror image may lack a row without being reported. It then gets sort 0.
      if (!row && type !== EnumActor.MONSTER_PROF_USERMIRROR) tellUnusable(`monster type ${type} has no row in the table monstertype`);
      info = this.objectRecord(row?.sort ?? 0).init(id, kind, type);
    } else {
      if (!kinds.has(kind)) tellUnusable(`${kind} is no kind of actor`);
      info = MsgPlayerInfo.instance.init(id, kind, body.readUint8());
    }
    info.fromBytes(body);
    // Set after `fromBytes`, so that the kind holds whatever the record's own reading puts there.
    info.type = kind;
    Logics.storyLogic.onActorIn(info);
  }

  /** Monsters and what lies on the ground come under one kind. */
  private objectRecord(sort: number): MsgInfoBase {
    if (isSpoil(sort)) return MsgItemInfo.instance;
    // The one monster record still holds the previous monster, whose values must not show through
    // in the new one.
    this.monster.reset();
    return this.monster;
  }

  private onRoleAttributes(body: XByteArray): void {
    const roleId = body.readInt64();
    const count = body.readUint8();
    const { data } = body;
    let hasExp = false;
    for (let i = 0; i < count; i++) {
      // Each change takes twelve bytes: a little-endian 32-bit key, then the value from offset 4
      // on. `take` moves the position past all twelve, and the fields are read from the view at
      // fixed offsets.
      const at = body.take(12);
      const change = this.changes.item(i);
      change.key = data.getInt32(at, true);
      change.value = longAt(data, at + 4);
      if (change.key === PlayerAttrib.ATTRIB_EXP) hasExp = true;
    }
    const changes = this.changes.first(count);
    // Before the player exists the comparison fails and only the event goes out. The own role is
    // updated first, so listeners already find the new values on the player.
    if (roleId === Game.player?.id) this.applyOwn(changes, hasExp);
    // The list is filled again by the next packet.
    Common.evtMgr.dispatch(ModuleEvent.player_attribute_change_from_server, roleId, changes);
  }

  private applyOwn(changes: AttributeChange[], hasExp: boolean): void {
    const { player } = Game;
    // Has to be read before the update, or the gain would always be 0. `oldPlayer`, where there is
    // one, supplies the earlier total.
    const before = (player.oldPlayer?.totalExp ?? player.totalExp);
    player.updateFromArray(changes);
    const gain = player.totalExp - before;
    // From 1000 to 1500 gives a gain of 500. Without an experience entry in the packet nothing is
    // announced, even if the total has moved.
    if (gain === 0 || !hasExp) return;
    Logics.mainScreenLogic.onExpChanged(gain);
    // A new level may come in a packet of its own: beside it there seems to be less experience than before.
    if (gain > 0)
      Logics.messageLogic.vItemConsumeShow(GAINS_CHANNEL, 0, StringUtils.format(StringTable.gotExp, digits(gain)) + this.getwordexp());
    // Sent for a negative difference too; the chat line above is the one step that needs a real
    // gain.
    Common.evtMgr.dispatch(ModuleEvent.player_exp_change, gain);
  }
}
