/** A class as the registry knows it; what its constructor takes is only known where it was written. */
export type AnyClass = abstract new (...values: never[]) => object;

const classes = new Map<string, AnyClass>();

/**
 * Files a class under a name, spelled letter for letter. One registry serves layouts ("ui.modules.vip.VipDialogUI"),
 * widgets that layouts bind ("code/game/ui/ItemList"), the screens of features ("vip.VipDialog") and the platform's own
 * component types ("Image"). A later registration wins.
 */
export function REG(name: string, registered: AnyClass): void {
  classes.set(name, registered);
}

export function getClass(name: string): AnyClass | undefined {
  return classes.get(name);
}
