import { BossHallBase } from '#game/boss/ui/BossHallBase';
import { artifactBossModule } from '../ArtifactBossModule';

export class ArtifactBossDialog extends BossHallBase { protected readonly family = artifactBossModule; }
