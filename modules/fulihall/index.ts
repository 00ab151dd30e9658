import { HubModule } from '#game/module/HubModule';
import { fuLiHall } from './fuLiHall';

export const module = new HubModule(fuLiHall, 'fulihall.FuLiHallDialog');
