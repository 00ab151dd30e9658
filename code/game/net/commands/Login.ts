/*
 * Answers the login command by its act and sends the request for a new role. An arriving role
 * becomes Game.player, and only then are the item and status logics told to expect their data. The
 * accepted answer starts the main logic's login, while the two acts about a missing or refused
 * role go to creatRoleLogic.
 */
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { playHere } from '#game/main/otherWindows';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { LoginAct, createRefused, createRoleRequest, loginAccepted } from '#game/net/LoginRecords';
import { Player } from '#game/player/Player';

/** The way in: the role arrives, the login stands, or there is no role yet. */
export class Login extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_LOGIN]: byAct({
      [LoginAct.role]: (body) => {
        Game.player = Player.fromBytes(body);
        playHere();
        Logics.itemLogic.expectAll();
        Logics.statusLogic.expectAll();
      },
      [LoginAct.accepted]: gives(loginAccepted, ({ firstLogin }) => {
        // Stored before initLogin runs, so that the flag is already current there.
        Game.firstLogin = firstLogin;
        Logics.mainLogic.initLogin();
      }),
      [LoginAct.noRole]: () => Logics.creatRoleLogic.createRoleToServer(),
      [LoginAct.refused]: gives(createRefused, ({ code, reason }) => Logics.creatRoleLogic.onCreateRefused(code, reason)),
    }),
  };

  createRole(name: string, sex: number, inviteCode: string): void {
    this.send(Commands.MSG_LOGIN, (packet) => {
      // The act byte has to come before the record.
      packet.writeByte(LoginAct.create);
      createRoleRequest.write(packet, { name, sex, inviteCode });
    });
  }
}
