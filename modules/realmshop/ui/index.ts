/*
 * Binds the shared hub dialog to the realm shop's hub and passes on the hint classes.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { realmShopHub } from '../shopHub';

export class RealmshopDialog extends HubDialogBase { override readonly hub = realmShopHub; }
export { RealmHintDialog, RealmHintRender } from './RealmHintDialog';
