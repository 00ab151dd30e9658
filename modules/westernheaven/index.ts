import { HubModule } from '#game/module/HubModule';
import { timeHub } from './timeHub';

export const module = new HubModule(timeHub, 'westernheaven.WesternHeavenDialog');
