import { Player } from '#game/player/Player';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { LoginAct, createRefused, createRoleRequest, loginAccepted } from '../LoginRecords';
import type { XByteArray } from '../XByteArray';

/** The way in: the role arrives, the login stands, or there is no role yet. */
export class Login extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_LOGIN];

  execute(_command: number, body: XByteArray): void {
    switch (body.readUint8()) {
      case LoginAct.role:
        Game.player = Player.fromBytes(body);
        break;
      case LoginAct.accepted:
        Game.firstLogin = loginAccepted.read(body).firstLogin;
        Logics.mainLogic.initLogin();
        break;
      case LoginAct.noRole:
        Logics.creatRoleLogic.createRoleToServer();
        break;
      case LoginAct.refused: {
        const { code, reason } = createRefused.read(body);
        Logics.creatRoleLogic.onCreateRefused(code, reason);
        break;
      }
    }
  }

  createRole(name: string, sex: number, inviteCode: string): void {
    this.send(Commands.MSG_LOGIN, (packet) => {
      packet.writeByte(LoginAct.create);
      createRoleRequest.write(packet, { name, sex, inviteCode });
    });
  }
}
