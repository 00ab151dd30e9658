import { HubDialogBase } from '#game/ui/HubDialogBase';
import { worldHub } from '../worldHub';

export class DaHuangWorldDialog extends HubDialogBase { override readonly hub = worldHub; }
