/*
 * Makes the hub module of the HEFUACT activities and names its dialog.
 */
import { ActHubModule } from '#game/activity/actHub';

export const module = new ActHubModule('HEFUACT', 'hefuact.HeFuActDialog');
