import { HubDialogBase } from '#game/ui/HubDialogBase';
import { prayHub } from '../prayHub';

export class PrayDialog extends HubDialogBase { override readonly hub = prayHub; }
