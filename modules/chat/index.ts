/*
 * Creates the one instance of the chat module.
 */
import { ChatModule } from './ChatModule';

export const module = new ChatModule();
