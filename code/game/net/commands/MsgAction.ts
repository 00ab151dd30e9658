/*
 * Sends and receives the generic action message: an action id followed by 64-bit numbers. An
 * incoming answer is read into one shared object and goes first to the handlers in the switch,
 * then to a feature that joined, then to the table actionAnswers, and last to the activity event.
 * Requests end in `queue`, which fills a shared buffer, or, for another server, in a packet of
 * their own. The named request methods are put on the prototype from actionRequests when the class
 * is set up.
 */
import { PlayerBase } from '#game/actors/PlayerBase';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { mapTable } from '#game/map/mapTables';
import { ModuleEvent } from '#game/ModuleEvent';
import { ActionAnswer } from '#game/net/ActionAnswer';
import { ActionId } from '#game/net/ActionId';
import { type ActionRequest, actionRequests } from '#game/net/actionRequests';
import { CommandHandler } from '#game/net/CommandHandler';
import { Commands } from '#game/net/Commands';
import { MagicDamage } from '#game/net/MagicDamage';
import { MagicEffect } from '#game/net/MagicEffect';
import { DamageBit } from '#game/net/MagicRecords';
import { onAnswer, onSign } from '#game/net/once';
import { HEADER_LENGTH } from '#game/net/protocol';
import { Readers } from '#game/net/Readers';
import { TcpClient } from '#game/net/TcpClient';
import { tellUnusable } from '#game/net/unusable';
import { XByteArray } from '#game/net/XByteArray';
import { VipCardStringTable } from '#game/player/VipCardStringTable';
import { actionAnswers } from './actionAnswers';
import { specialHurts } from './specialHurts';

/** What an answer about privilege cards tells. */
const CardAnswer = { bought: 1, taken: 3, recharged: 6, payments: 7 } as const;

/**
 * Gives each entry of the table a method type with the entry's own arguments, so that calls to the
 * generated methods are type-checked.
 */
type Senders = {
  [K in keyof typeof actionRequests]: (typeof actionRequests)[K] extends ActionRequest<infer Args> ? (...args: Args) => void : never;
};

/** Each named request is a method; they are made from the table below the class. */
const NamedRequests = CommandHandler as abstract new () => CommandHandler & Senders;

/** The generic request and answer: an action id and some numbers, for all that needs no command of its own. */
export class MsgAction extends NamedRequests {
  /** Action ids of activities; the activity logic adds those of its records. Their answers go out as "actinfoaction". */
  static readonly actionHandlerbyActionID: number[] = [];

  readonly INTERESTING = [Commands.MSG_ACTION];
  /**
   * Rewritten by each queued request; nothing may hold on to it.
   */
  private readonly sendDataMsgAction = new XByteArray();
  /**
   * Overwritten by the next answer. Handlers called directly must take what they need before they
   * return.
   */
  private readonly answer = new ActionAnswer();
  private readonly ofFeatures = new Readers<(answer: ActionAnswer) => void>('action');

  execute(_command: number, body: XByteArray): void {
    const answer = this.answer.read(body);
    onAnswer(Commands.MSG_ACTION, answer.action);
    switch (answer.action) {
      case ActionId.enterMap:
        onSign();
        this._onEnterMap(answer);
        return;
      case ActionId.killed:
        this.onKilledInfo(answer);
        return;
      case ActionId.specialHurt:
        this._onSpecialHurtShow(answer);
        return;
      case ActionId.monsterAttack:
        this._onMonsterAttack(answer);
        return;
      case ActionId.toSendVipCardActions:
        this._onVipCardRewards(answer);
        return;
    }
    // A joined feature takes precedence over the table, so joining an action that is also listed
    // there silences the table's entry.
    const target = this.ofFeatures.get(answer.action) ?? actionAnswers.get(answer.action);
    if (typeof target === 'function') target(answer);
    // Listeners may keep what they get.
    else if (target) Common.evtMgr.dispatch(target, answer.copy());
    else if (MsgAction.actionHandlerbyActionID.includes(answer.action)) Common.evtMgr.dispatch(ModuleEvent.actinfoaction, answer.copy());
  }

  /** A feature reads the answers to its own actions. */
  join(actions: Readonly<Record<number, (answer: ActionAnswer) => void>>, who: string): void {
    this.ofFeatures.join(actions, who);
  }

  /** As many values travel as are given, at least three. */
  sendNumbers(action: number, values: readonly number[]): void {
    // One value 5 is sent as 5, 0, 0; five values are sent as five.
    this.queue(Math.max(3, values.length), action, ...values);
  }

  _sendAction3(action: number, p1 = 0, p2 = 0, p3 = 0): void {
    this.queue(3, action, p1, p2, p3);
  }

  _sendAction4(action: number, p1 = 0, p2 = 0, p3 = 0, p4 = 0): void {
    this.queue(4, action, p1, p2, p3, p4);
  }

  _sendAction5(action: number, p1 = 0, p2 = 0, p3 = 0, p4 = 0, p5 = 0): void {
    this.queue(5, action, p1, p2, p3, p4, p5);
  }

  _sendAction6(action: number, p1 = 0, p2 = 0, p3 = 0, p4 = 0, p5 = 0, p6 = 0): void {
    this.queue(6, action, p1, p2, p3, p4, p5, p6);
  }

  /** With a cross-server act type the request goes to the server that hosts it. */
  _sendAction7(action: number, p1 = 0, p2 = 0, p3 = 0, p4 = 0, p5 = 0, p6 = 0, p7 = 0, crossServerActType = 0): void {
    if (crossServerActType === 0) {
      this.queue(7, action, p1, p2, p3, p4, p5, p6, p7);
      return;
    }
    // It may wait for its host, so it needs a buffer of its own.
    const packet = this.build(TcpClient.createPack(), 7, action, p1, p2, p3, p4, p5, p6, p7);
    Common.crossServerActionMgr.sendActTypeForSever(packet, crossServerActType);
  }

  /** The own place in a ranking, of this server or across servers. */
  requestMyRank(type: number, crossServerActType = 0): void {
    this._sendAction7(ActionId.myRank, type, 0, 0, 0, 0, 0, 0, crossServerActType);
  }

  _onEnterMap({ userID, param1, param2, param3, param4, param5, param6 }: ActionAnswer): void {
    Game.enterMapOk = true;
    Game.trace('enterMapOk:', userID, param1, param2, param3, param4, param5, param6);
    Common.trackMgr.trackEvent(
      100027, '进入地图成功',
      `userid = ${userID}mapId = ${param1}resId = ${param2}nodex = ${param3}nodey = ${param4}direction = ${param5}pMapId = ${param6}`,
    );
    // param6 names the row when it is not 0, otherwise param1 does: 0 and 1000 give row 1000, 2000
    // and 1000 give row 2000.
    const row = param6 || param1;
    // A missing row is only reported; entering the map goes on.
    if (!mapTable.row(row)) tellUnusable(`map ${row} has no row in the table map`);
    Logics.mapLogic.onPreEnterMap(userID, param1, param2, param3, param4, param5, param6);
    Common.evtMgr.dispatch(ModuleEvent.toqueryrealmboss);
  }

  onKilledInfo(answer: ActionAnswer | null): void {
    // Without both of the first two numbers there is nothing to show.
    if (!answer || (answer.param1 === 0 && answer.param2 === 0)) return;
    const { mapId } = Logics.mapLogic;
    // In the 3v3 arena nobody comes back without lives.
    if (mapId === MapIdConst.CROSSSERVER3V3 && Logics.storyLogic.player?.actor2dName?.crossServer3v3Life === 0) return;
    const row = mapTable.row(mapId);
    // Comes before the check of the row, so the death time is passed on even for a map that the
    // table lacks.
    Logics.commonLogic.onlianxuDeathTime(answer.param2);
    if (!row) return;
    Logics.commonLogic.fuhuo({
      punishtime: answer.param1,
      autoreborntime: answer.param3 || (answer.param1 === 0 ? undefined : row.autorevive),
    });
  }

  _onSpecialHurtShow({ userID, param1: kind, param2: value }: ActionAnswer): void {
    const actor = Logics.storyLogic.getActorById(userID);
    if (!actor) return;
    const hurt = specialHurts.get(kind);
    if (!hurt) {
      // A kind without an entry in specialHurts still shows its value, but only over actors that
      // are a PlayerBase.
      if (actor instanceof PlayerBase) actor.fighter?.showPopText(DamageBit.special, value, 2);
      return;
    }
    // Some kinds are shown only to the player they hit.
    if (hurt.ownOnly && (!Logics.storyLogic.player || userID !== Game.player.id)) return;
    const { x, y } = Common.mapCamera.projectToScreen(actor.position);
    hurt.show(x + 20, y + 20, value);
  }

  /** A monster's plain hit is played like any skill. */
  _onMonsterAttack({ userID, param1, param2, param3 }: ActionAnswer): void {
    const damage = MagicDamage.request();
    damage.roleId = param1;
    damage.type = param2;
    damage.data1 = param3;
    const effect = MagicEffect.request();
    effect.roleId = userID;
    effect.targetId = param1;
    effect.isFirstDamage = true;
    effect.effects.push(damage);
    // Called once the damage is in the list and all fields are set.
    effect.init();
    Logics.magicLogic.onSplitMagicEffect(effect);
  }

  _onVipCardRewards({ param1, param2, param3, param4, param5 }: ActionAnswer): void {
    const { commonLogic, vipCardLogic } = Logics;
    switch (param1) {
      case CardAnswer.bought:
        Logics.messageLogic.showSystemTips(VipCardStringTable.BUY_VIP_CARD_STRING);
        this.toQueryVipCardInfo();
        break;
      case CardAnswer.taken:
        vipCardLogic.onQueryVipCardRewardState(param2);
        break;
      case CardAnswer.recharged:
        // Stored before the event, so that listeners who look at commonLogic find the new total.
        commonLogic.totalrecharge = param3;
        Common.evtMgr.dispatch(ModuleEvent.totalRechargeChange);
        break;
      case CardAnswer.payments:
        commonLogic.totalrecharge_only = param3;
        Common.evtMgr.dispatch(ModuleEvent.supervip, param2, param3, param4, param5);
        Common.evtMgr.dispatch(ModuleEvent.totalRechargeChange_only);
        break;
    }
  }

  /** All requests share one buffer: queuing copies it. */
  private queue(count: number, action: number, ...values: number[]): void {
    const packet = this.build(this.sendDataMsgAction, count, action, ...values);
    // The length is given by hand and must match what `build` writes: three values make
    // HEADER_LENGTH + 26, two bytes for the action id and eight for each number.
    Game.server?.sendQueue(packet, false, HEADER_LENGTH + 2 + 8 * count);
  }

  /**
   * Writes exactly `count` numbers: missing ones become 0 and surplus ones are left out. The
   * receiver tells the fields apart by place alone, so the order of the writes is fixed.
   */
  private build(packet: XByteArray, count: number, action: number, ...values: number[]): XByteArray {
    TcpClient.buildProto(packet);
    packet.writeInt16(Commands.MSG_ACTION);
    packet.writeInt16(action);
    for (let i = 0; i < count; i++) packet.writeInt64(values[i] ?? 0);
    return packet;
  }

  /**
   * Runs once, when the class is defined, so the methods exist before the first instance does.
   */
  static {
    for (const [name, request] of Object.entries<ActionRequest<unknown[]>>(actionRequests)) {
      Object.defineProperty(this.prototype, name, {
        value(this: MsgAction, ...args: number[]) {
          // An entry without an id takes the action from the first argument; shift removes it, so
          // the remaining arguments move up to become the values.
          const action = request.id || args.shift()!;
          // The act belongs in the seventh value. With the single argument 4 and act 9 the numbers
          // become 4, 0, 0, 0, 0, 0, 9, as `build` fills the gaps with 0. An entry whose `values`
          // is below 7 would not send it.
          if (request.act) args[6] = request.act;
          this.queue(request.values, action, ...args);
        },
      });
    }
  }
}
