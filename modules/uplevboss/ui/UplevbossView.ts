import { BossHallBase } from '#game/boss/ui/BossHallBase';
import { uplevBossModule } from '../UplevBossModule';

export class UplevbossView extends BossHallBase { protected readonly family = uplevBossModule; }
