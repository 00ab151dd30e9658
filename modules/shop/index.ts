import { HubModule } from '#game/module/HubModule';
import { mall } from './mall';

export const module = new HubModule(mall, 'shop.ShopDialog');
