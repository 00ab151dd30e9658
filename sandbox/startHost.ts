import { Host, type HostOptions } from './Host';

/** A host for tests that play on it: nobody asks for files, and their version would be worked out of all of them. */
export async function startHost(options: HostOptions): Promise<Host> {
  const host = await Host.start({ port: 0, ...options });
  host.state.version = () => 'test';
  return host;
}
