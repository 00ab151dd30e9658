/*
 * Binds the shared ticket and exit dialogs to this module through `family`; everything else they
 * do is inherited.
 */
import { BossExitDialogBase } from '#game/boss/ui/BossExitDialogBase';
import { BossTicketDialogBase } from '#game/boss/ui/BossTicketDialogBase';
import { uplevBossModule } from '../UplevBossModule';

export class UplevBossBuyItemDialog extends BossTicketDialogBase { protected readonly family = uplevBossModule; }
export class UplevbossExitDialog extends BossExitDialogBase { protected readonly family = uplevBossModule; }
