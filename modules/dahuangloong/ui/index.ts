import { WildernessPage } from '#modules/dahuang/ui/WildernessPage';
import { daHuangLoongModule } from '../DaHuangLoongModule';

export class DaHuangLoongView extends WildernessPage { protected readonly family = daHuangLoongModule; }
