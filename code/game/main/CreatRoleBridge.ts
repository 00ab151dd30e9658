import { page } from '#core/page';
import { StartEvent } from '#core/StartEvent';
import { Common } from '#game/Common';
import { LogicBase } from '#game/LogicBase';

/** Role creation lives in the launcher; answers of the game connection reach it through here. */
export class CreatRoleBridge extends LogicBase {
  private get launcher() {
    return page.lander?.CreatRoleLogic?.Inst();
  }

  /** The creation screen is open. */
  get isInCreating(): boolean {
    return this.launcher?.isInCreating ?? false;
  }

  /** The creation screen is open, and the server has nothing to answer. */
  get isIdle(): boolean {
    return this.isInCreating && !this.launcher?.isWaiting;
  }

  /** The server knows no role of this account: a creation that waits for the connection goes out. */
  createRoleToServer(): void {
    this.launcher?.createRoleToServer();
  }

  onCreateRefused(code: number, reason: string): void {
    console.warn(`the role was not created: code ${code}, ${reason}`);
    Common.evtMgr.dispatch(StartEvent.CREAT_REFUSED, reason);
  }
}
