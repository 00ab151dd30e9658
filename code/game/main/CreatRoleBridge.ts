import { named } from '#core/EName';
import { Common } from '../Common';
import { LogicBase } from '../LogicBase';

/** The launcher's side of role creation, as the page knows it. */
interface Page {
  lander?: { CreatRoleLogic?: { Inst(): { isInCreating: boolean; createRoleToServer(): void } } };
}

const creationRefused = named<[sentence: string]>('CREATROLE_REFUSED');

/** Role creation lives in the launcher; answers of the game connection reach it through here. */
export class CreatRoleBridge extends LogicBase {
  private get launcher() {
    return (globalThis as Page).lander?.CreatRoleLogic?.Inst();
  }

  /** The creation screen is open. */
  get isInCreating(): boolean {
    return this.launcher?.isInCreating ?? false;
  }

  /** The server knows no role of this account: a creation that waits for the connection goes out. */
  createRoleToServer(): void {
    this.launcher?.createRoleToServer();
  }

  onCreateRefused(code: number, reason: string): void {
    console.warn(`the role was not created: code ${code}, ${reason}`);
    Common.evtMgr.dispatch(creationRefused, reason);
  }
}
