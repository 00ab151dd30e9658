/*
 * Carries skill actions and skill effects in both directions, and receives skill infos. Incoming
 * effects go straight to magicLogic, while actions and infos go out as events. Outgoing objects
 * come from pools: a caller fills one, passes it to a send method and must not touch it
 * afterwards.
 */
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { CommandHandler } from '#game/net/CommandHandler';
import { Commands } from '#game/net/Commands';
import { MagicAction } from '#game/net/MagicAction';
import { MagicEffect } from '#game/net/MagicEffect';
import { MagicInfo } from '#game/net/MagicInfo';
import { MagicAct } from '#game/net/MagicRecords';
import type { XByteArray } from '#game/net/XByteArray';

export class Magic extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_MAGIC, Commands.MSG_MAGICINFO, Commands.MSG_MAGICEFFECT];
  /** What the server said last of a skill; listeners copy what they keep. */
  private readonly answer = new MagicAction();

  execute(command: number, body: XByteArray): void {
    switch (command) {
      case Commands.MSG_MAGICEFFECT:
        Logics.magicLogic.onSplitMagicEffect(MagicEffect.fromBytes(body));
        break;
      case Commands.MSG_MAGIC:
        // The same `answer` object is filled again by the next MSG_MAGIC, so a reference kept by a
        // listener would change under it.
        Common.evtMgr.dispatch(ModuleEvent.magic_action, this.answer.read(body));
        break;
      case Commands.MSG_MAGICINFO:
        Common.evtMgr.dispatch(ModuleEvent.magic_info, MagicInfo.fromBytes(body));
        break;
    }
  }

  /** Sends the request and gives it back to its pool. */
  sendAction(action: MagicAction): void {
    this.send(Commands.MSG_MAGIC, (packet) => MagicAction.toBytes(action, packet));
    // Released only after the send, because toBytes takes the values from this object.
    MagicAction.release(action);
  }

  /** Sends the effect and gives it back to its pool. */
  sendMagicEffectAction(effect: MagicEffect): void {
    this.send(Commands.MSG_MAGICEFFECT, (packet) => MagicEffect.toBytes(effect, packet));
    MagicEffect.release(effect);
  }

  queryMagicSet(): void {
    this.sendAction(request(MagicAct.query, Game.player.id, 0));
  }

  /**
   * The parameters are in a different order than in `request`, which takes the role before the
   * type.
   */
  learnSkill(type: number, roleId = 0): void {
    this.sendAction(request(MagicAct.learn, roleId, type));
  }
}

/**
 * Takes an action from the pool and resets it first, so that no field left from an earlier use is
 * sent along. The caller owns it until sendAction releases it.
 */
function request(action: number, roleId: number, type: number): MagicAction {
  const made = MagicAction.request();
  made.reset();
  made.action = action;
  made.roleId = roleId;
  made.type = type;
  return made;
}
