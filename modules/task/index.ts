import { TaskModule } from './TaskModule';

export const module = new TaskModule();
