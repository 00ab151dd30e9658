/*
 * Binds the shared wilderness page to the bosses of the dragon mountains.
 */
import { WildernessPageBase } from '#game/boss/ui/WildernessPageBase';
import { daHuangLoongModule } from '../DaHuangLoongModule';

export class DaHuangLoongView extends WildernessPageBase { protected readonly family = daHuangLoongModule; }
