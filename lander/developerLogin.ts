import type { WebParam } from '#core/WebParam';

type Login = Partial<Pick<WebParam, 'accountId' | 'server' | 'platform' | 'adult' | 'loginUrl' | 'time' | 'sign'>>;

/**
 * Who a developer's page logs in as. `window.developerLogin` names the account, the login address and the signature that
 * belongs to them; the local host fills it in, and no secret stands in the scripts.
 */
export function developerLogin(): Login {
  return { server: 13, platform: 2, adult: 1, ...(globalThis as { developerLogin?: Login }).developerLogin };
}
