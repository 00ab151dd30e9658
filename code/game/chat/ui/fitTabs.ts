import type { Tab } from '#engine/Tab';

/** Makes the five tabs of a narrow bar as wide as their words need; their slanted edges overlap. */
export function fitTabs(tab: Tab, { widths, height, size }: { widths: readonly number[]; height: number; size: number }): void {
  tab.labels = 'Tất Cả,Thế Giới,Hiện Tại,Bang,Hệ Thống';
  tab.items.forEach((item, i) => {
    item.size(widths[i], height);
    item.labelSize = size;
  });
  tab.space = -7;
}
