/*
 * Hands out the bounty module together with its request proxy.
 */
import { bountyTaskModule } from './BountyTaskModule';

export const module = bountyTaskModule;
export const { proxy } = bountyTaskModule;
