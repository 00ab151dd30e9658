/*
 * Posts the mobile login's requests and turns their outcomes into events, so callers listen
 * instead of awaiting. The public methods pick a path and a record, and the shared ask() sends it
 * and raises either the request's own event or "refused". Account fields are read at the moment of
 * the call, so a name or server must be set before the request that carries it.
 */
import { EventDispatcher } from '#engine/EventDispatcher';
import { postJson } from '#engine/Http';
import { MobileStringTable } from './MobileStringTable';

export interface MobileAnswer {
  code: number;
  message?: string;
  data?: unknown;
}

/** What the requests are made with; the controller keeps it. */
export interface MobileAccount {
  readonly usename: string;
  readonly platform: number;
  readonly selectServerID: number | undefined;
  /** The application's name at the service. */
  readonly packageName: string;
  address(path: string): string;
}

/** The requests of the mobile login service. Each raises an event of its name with the answer, or "refused" with that name. */
export class LoginBase extends EventDispatcher {
  constructor(private readonly account: MobileAccount) {
    super();
  }

  init(): void {
    this.ask('init', '/common/init', { package_name: this.account.packageName, version: '1.0.0' }, 1);
  }

  login(): void {
    const { usename, platform, selectServerID } = this.account;
    this.ask('login', '/game/login', { user_name: usename, platform_id: platform, server_id: selectServerID }, 2);
  }

  /**
   * Mobile counts off a refused list by the prefix "server", which this name shares with
   * serverhistory.
   */
  serverselect(): void {
    this.ask('serverselect', '/game/select', { platform_id: this.account.platform, is_test: 1 }, 4);
  }

  serverhistory(): void {
    const { usename, platform } = this.account;
    this.ask('serverhistory', '/game/history', { platform_id: platform, is_test: 1, user_name: usename }, 3);
  }

  version(): void {
    const { platform, selectServerID } = this.account;
    this.ask('version', '/game/version', { platform_id: platform, server_id: selectServerID }, 3);
  }

  /**
   * Failures end here as a log line and an event, because the methods above drop the promise. A
   * null answer is refused like a failed post, since its code reads as undefined and not 0.
   */
  private async ask(name: string, path: string, record: Record<string, unknown>, error: keyof typeof MobileStringTable.Error): Promise<void> {
    let reason: unknown;
    try {
      const answer = (await postJson(this.account.address(path), record)) as MobileAnswer | null;
      if (answer?.code === 0) return void this.event(name, answer);
      reason = `code ${answer?.code}: ${answer?.message ?? ''}`;
    } catch (failure) {
      reason = failure;
    }
    console.warn(MobileStringTable.Error[error], reason);
    this.event('refused', name);
  }
}
