/*
 * Two name views that differ in layout hand their parts to a CreatRoleNaming on waking and end it
 * when destroyed.
 */
import { REG } from '#engine/ClassRegistry';
import { stage } from '#engine/Stage';
import { CreatRoleName1UI } from '#layouts/rolecreat/CreatRoleName1UI';
import { CreatRoleNameUI } from '#layouts/rolecreat/CreatRoleNameUI';
import { CreatRoleNaming, type Owner } from './CreatRoleNaming';

/** Name view of the older creation page. */
export class CreatRoleName extends CreatRoleNameUI {
  /**
   * While this is null, names are drawn for sex 1.
   */
  owner: Owner | null = null;
  private naming: CreatRoleNaming | null = null;

  protected override onAwake(): void {
    super.onAwake();
    this.naming = new CreatRoleNaming(this, false);
  }

  protected override onDestroy(): void {
    // Stops the countdown and the stage and bus listeners, and voids a name check still under way,
    // which could otherwise create a role later.
    this.naming?.destroy();
    super.onDestroy();
  }
}

/** Name view of the one-page creation. */
export class CreatRoleNameone extends CreatRoleName1UI {
  owner: Owner | null = null;
  private naming: CreatRoleNaming | null = null;

  protected override onAwake(): void {
    super.onAwake();
    // A thumb wants the whole width of the field.
    if (stage.onMobile) {
      this.creat.size(418, this.creat.height).x = 61;
      this.lblDesc.x = 111;
      this.lblDesc.width = 318;
    }
    // Comes after the resizing, since the countdown copies lblDesc's place and size just once: on
    // mobile x 111, width 318.
    this.naming = new CreatRoleNaming(this, true);
  }

  protected override onDestroy(): void {
    this.naming?.destroy();
    super.onDestroy();
  }
}

REG('lander.CreatRoleName', CreatRoleName);
REG('lander.CreatRoleNameone', CreatRoleNameone);
