/*
 * Turns a press on one of two figure buttons into the number 1 or 2, lights the matching button
 * and dispatches the number with CREATROLE_SELECTED. Both views share that logic and hand it a
 * callback that draws the highlight in their own layout. The `selected` field is read once, in
 * onAwake, so another first figure has to be set before the view awakes.
 */
import { EventManager } from '#core/EventManager';
import { TrackingManager } from '#core/TrackingManager';
import type { Button } from '#engine/Button';
import { REG } from '#engine/ClassRegistry';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { CreateRoleSelect1UI } from '#layouts/rolecreat/CreateRoleSelect1UI';
import { CreatRoleSelectUI } from '#layouts/rolecreat/CreatRoleSelectUI';
import { LanderEvent } from '../LanderEvent';

interface SelectParts extends Sprite {
  role1: Button;
  role2: Button;
}

/** Figure 1 is the male one, figure 2 the female one. */
class Choice {
  private told = false;

  constructor(private readonly view: SelectParts, chosen: number, private readonly show: (sex: number) => void) {
    view.role1.on(Events.mouseDown, this, () => this.onSelectRole(1));
    view.role2.on(Events.mouseDown, this, () => this.onSelectRole(2));
    // The first figure is marked without an event or a tracking call; those belong to presses.
    this.mark(chosen);
  }

  private onSelectRole(sex: number): void {
    this.mark(sex);
    EventManager.Inst().dispatch(LanderEvent.CREATROLE_SELECTED, sex);
    // Only the first press is tracked; later changes of mind still dispatch the event.
    if (!this.told) TrackingManager.Inst().trackPV('/creatRole/creatRoleName/selectProf');
    this.told = true;
  }

  private mark(sex: number): void {
    const { role1, role2 } = this.view;
    role1.selected = sex === 1;
    role2.selected = sex === 2;
    this.show(sex);
  }
}

/** Figure view of the older creation page: a frame marks the choice. */
export class CreatRoleSelect extends CreatRoleSelectUI {
  selected = 2;

  protected override onAwake(): void {
    super.onAwake();
    new Choice(this, this.selected, (sex) => {
      const { x, y } = sex === 1 ? this.role1 : this.role2;
      this.frame.pos(x, y - 4);
    });
  }
}

/** Figure view of the one-page creation: the other figure steps back. */
export class CreatRoleSelectOne extends CreateRoleSelect1UI {
  selected = 2;

  protected override onAwake(): void {
    super.onAwake();
    // Their names can be pressed as well.
    for (const [name, button] of [[this.name1, this.role1], [this.name2, this.role2]] as const) {
      name.mouseEnabled = true;
      name.cursor = 'pointer';
      // Passing the press on to the button runs the same handler as a press on the figure itself.
      name.on(Events.mouseDown, this, () => button.event(Events.mouseDown));
    }
    new Choice(this, this.selected, (sex) => {
      this.role1.alpha = this.name1.alpha = sex === 1 ? 1 : 0.55;
      this.role2.alpha = this.name2.alpha = sex === 2 ? 1 : 0.55;
    });
  }
}

REG('lander.CreatRoleSelect', CreatRoleSelect);
REG('lander.CreatRoleSelectOne', CreatRoleSelectOne);
