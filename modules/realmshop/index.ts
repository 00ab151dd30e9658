/*
 * Makes the realm shop's module from its hub and the dialog's name.
 */
import { HubModule } from '#game/module/HubModule';
import { realmShopHub } from './shopHub';

export const module = new HubModule(realmShopHub, 'realmshop.RealmshopDialog');
