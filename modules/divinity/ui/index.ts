/*
 * Binds four page classes to the lines that DivinityModule builds, so the pages hold no state of
 * their own. opens.ts names these classes in its page strings, and renaming one here means
 * changing it there.
 */
import type { LookLine } from '#game/looks/LookLine';
import { linePage } from '#game/looks/ui/LineView';
import { LineViewUI } from '#layouts/common/LineViewUI';
import { divinityModule } from '../DivinityModule';

/**
 * These are the keys under which the module stores its lines.
 */
const [WEAPON, MOUNT] = [5, 6] as const;
const { lines } = divinityModule;

/** Divine mount and weapon: their levels, and the looks collected for them. */
export class MountLevelView extends linePage(LineViewUI) { protected get line(): LookLine { return lines[MOUNT].levels; } }
export class MountSkinView extends linePage(LineViewUI) { protected get line(): LookLine { return lines[MOUNT].skins; } }
export class WeaponLevelView extends linePage(LineViewUI) { protected get line(): LookLine { return lines[WEAPON].levels; } }
export class WeaponSkinView extends linePage(LineViewUI) { protected get line(): LookLine { return lines[WEAPON].skins; } }
