import { daHuangModule } from '../DaHuangModule';
import { WildernessPage } from './WildernessPage';

export class DaHuangView extends WildernessPage { protected readonly family = daHuangModule; }
export { DaHuangTaskDialog, DaHuangTaskRender } from './DaHuangTaskDialog';
