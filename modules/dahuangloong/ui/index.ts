import { WildernessPageBase } from '#modules/dahuang/ui/WildernessPageBase';
import { daHuangLoongModule } from '../DaHuangLoongModule';

export class DaHuangLoongView extends WildernessPageBase { protected readonly family = daHuangLoongModule; }
