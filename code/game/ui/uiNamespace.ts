import { getClass } from '#engine/ClassRegistry';

/**
 * Layout classes by their folders, for scripts and consoles: `G.ui.modules.vip.VipDialogUI`. Only those of scripts that
 * have loaded are there.
 */
export const uiNamespace: Readonly<Record<string, unknown>> = level('ui');

function level(path: string): Readonly<Record<string, unknown>> {
  return new Proxy({}, {
    get: (_target, name) => (typeof name === 'string' ? (getClass(`${path}.${name}`) ?? (/UI$/.test(name) ? undefined : level(`${path}.${name}`))) : undefined),
  });
}
