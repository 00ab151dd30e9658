/*
 * Creates the `ProfileModule` on import and shares it as `module`.
 */
import { ProfileModule } from './ProfileModule';

export const module = new ProfileModule();
