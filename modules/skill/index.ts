/*
 * Creates the one skill module that the program shares.
 */
import { SkillModule } from './SkillModule';

export const module = new SkillModule();
