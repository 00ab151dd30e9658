/*
 * Gives out the one ride module and its proxy.
 */
import { rideModule } from './RideModule';

export const module = rideModule;
export const { proxy } = rideModule;
