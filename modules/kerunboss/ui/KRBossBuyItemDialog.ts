/*
 * The shared ticket dialog, bound to the Kerun boss module.
 */
import { BossTicketDialogBase } from '#game/boss/ui/BossTicketDialogBase';
import { krBossModule } from '../KRBossModule';

export class KRBossBuyItemDialog extends BossTicketDialogBase { protected readonly family = krBossModule; }
