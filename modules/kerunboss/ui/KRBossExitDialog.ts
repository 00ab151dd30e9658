/*
 * The shared exit dialog, bound to the Kerun boss module.
 */
import { BossExitDialogBase } from '#game/boss/ui/BossExitDialogBase';
import { krBossModule } from '../KRBossModule';

export class KRBossExitDialog extends BossExitDialogBase { protected readonly family = krBossModule; }
