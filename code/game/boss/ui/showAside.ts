import type { Button } from '#engine/Button';
import type { Sprite } from '#engine/Sprite';
import type { BaseFightBossLogic } from '../BaseFightBossLogic';

interface Aside { __btnAdd: Button; __tispAdd: Sprite; __btnAside: Button; __tispAside: Sprite }

/** Beside a family's bosses: the way to more tries, and what else it has, with how much of it. */
export function showAside(
  { __btnAdd: add, __tispAdd: tickets, __btnAside: button, __tispAside: dot }: Aside, { form: { aside, tries } }: BaseFightBossLogic,
): void {
  add.visible = tries?.more !== undefined;
  tickets.visible = tries?.more?.waits() ?? false;
  button.visible = aside !== undefined && aside.shown?.() !== false;
  if (!aside) return;
  button.label = aside.count ? `${aside.name} (${aside.count()})` : aside.name;
  dot.visible = aside.waits();
}
