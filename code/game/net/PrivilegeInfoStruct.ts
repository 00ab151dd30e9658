/** One combination. Bit j of `tag` (0 to 2) says that privilege 10 x type + j + 1 is active. */
export class PrivilegeInfoStruct {
  constructor(
    public type = 0,
    public tag = 0,
  ) {}
}
