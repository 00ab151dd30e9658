/*
 * Binds the shared wilderness page to this module's bosses and passes on the task dialog.
 */
import { daHuangModule } from '../DaHuangModule';
import { WildernessPageBase } from '#game/boss/ui/WildernessPageBase';

export class DaHuangView extends WildernessPageBase { protected readonly family = daHuangModule; }
export { DaHuangTaskDialog, DaHuangTaskRender } from './DaHuangTaskDialog';
