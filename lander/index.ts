import { Page } from '#engine/dom/Page';
import { stage } from '#engine/Stage';
import { CreatRoleLogic } from './create/CreatRoleLogic';
import { lander, page } from './lander';
import { LanderManager } from './LanderManager';
import { showScene } from './showScene';

// The launcher's script. The boot loader loads it after the shared services.
Page.open();
const manager = new LanderManager();

// The main script, consoles and tests find the launcher under this name.
Object.assign(page, {
  lander: Object.assign(lander, {
    manager, stage, CreatRoleLogic, showScene,
  }),
});
