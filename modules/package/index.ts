/*
 * Hands the package module on under the general name `module`.
 */
import { packageModule } from './PackageModule';

export const module = packageModule;
