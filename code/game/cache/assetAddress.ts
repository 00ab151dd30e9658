let form = (address: string): string => address;

/** Where a resource of the game is fetched from: with its version, at the base address of its kind. */
export function assetAddress(address: string): string {
  return form(address);
}

/** The resource loader knows versions and base addresses; it hands its rule in here when it starts. */
export function setAssetAddress(rule: (address: string) => string): void {
  form = rule;
}
