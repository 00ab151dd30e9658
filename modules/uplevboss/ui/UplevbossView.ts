/*
 * Shows the holy lands in the common boss hall, giving it their module and three scenes.
 */
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import type { SceneName } from '#game/ui/scenery';
import { uplevBossModule } from '../UplevBossModule';

export class UplevbossView extends BossHallBase {
  protected readonly family = uplevBossModule;

  protected override placesOf(): readonly SceneName[] { return ['goldenCave', 'runeHall', 'lotusPond']; }
}
