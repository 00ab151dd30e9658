/*
 * Joins the mall's pages to its dialog and queries the points each new day.
 */
import { HubModule } from '#game/module/HubModule';
import { mall } from './mall';
import { PointProxy } from './points';

export const proxy = new PointProxy();

class ShopModule extends HubModule {
  protected override newDay(): void { proxy.query(); }
}

export const module = new ShopModule(mall, 'shop.ShopDialog');
