import { StringTable } from '#game/data/StringTable';
import { SystemConst } from '#game/data/SystemConst';

let names: Record<string | number, string | number> | undefined;

export const PropertyUtils = {
  /** Attribute types to their names, and names to their types. */
  get property(): Readonly<Record<string | number, string | number>> {
    if (!names) {
      names = {};
      for (const [type, { name }] of Object.entries(StringTable.PROPERTY_SPECIAL)) {
        names[type] = name;
        names[name] = Number(type);
      }
    }
    return names;
  },

  /** A scaled value as a whole number; what is no number counts as 0. */
  getUInt(value: unknown, scale = 1): number {
    return Math.floor((Number(value) || 0) / scale + SystemConst.SYSTEM_ATTR_CALC_OFFSET);
  },

  /** The same with one decimal. */
  getFixedInt(value: unknown, scale = 1): number {
    return Number(((Number(value) || 0) / scale + SystemConst.SYSTEM_ATTR_CALC_OFFSET).toFixed(1));
  },

  formatPropName(type: number): string {
    return `【${PropertyUtils.property[type] ?? ''}】`;
  },
};
