export const SystemConstEnum = {
  CLIENT_STATUS_HOTKEY_PREFIX: 'StatusHotkey-',

  // How long after its creation a new role is helped, in milliseconds.
  STATUS_MOVE_BUFF_LEVEL: 1_800_000,
  STATUS_BUFF2: 1_800_000,
  STATUS_BUFF4: 3_600_000,
  STATUS_SHENGDIANMOSHI: 1_200_000,
  STATUS_PICKUPALL: 300_000,
} as const;
