import { join } from 'node:path';
import { PlayerFile } from '../players/PlayerFile';
import { Answers } from './Answers';
import { Logins } from './Logins';
import { Orders } from './Orders';
import type { ServiceState } from './services';

/** What the services know, with all that a folder kept of an earlier run. */
export const openState = (folder: string, server = 1): ServiceState => ({
  players: new PlayerFile(join(folder, 'players.json'), server),
  logins: new Logins(join(folder, 'login.key')),
  answers: new Answers(),
  orders: new Orders(),
  server,
  platform: 1,
  version: () => '1',
  redeem: () => ({ errno: -1, error: 'Máy chủ chưa mở' }),
});
