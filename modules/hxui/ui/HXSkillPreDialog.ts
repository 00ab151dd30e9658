import { Events } from '#engine/Events';
import { Effect } from '#game/actors/Effect';
import { NpcMonster } from '#game/actors/NpcMonster';
import { PlayerRole } from '#game/actors/PlayerRole';
import { skills } from '#game/fight/skills';
import { Game } from '#game/Game';
import { MessageUtils } from '#game/utils/MessageUtils';
import { HXSkillPreDialogUI } from '#layouts/hxui/HXSkillPreDialogUI';

/** This one comes from the side, and from behind; that one calls a monster. */
const FROM_BEHIND = 2_081_001;
const CALLS = 2_082_001;
const CALLED = 2082;
const FADE_MS = 1500;

/** What a suit's skill looks like, over and over: the role strikes, and its effects (`preview`, joined by "-") play one after the other. */
export class HXSkillPreDialog extends HXSkillPreDialogUI<{ skill: number; preview: string }> {
  override _need3D = true;
  override _closeOther = false;
  private role: PlayerRole | undefined;

  protected override onEnable(): void {
    super.onEnable();
    const row = skills.row(this.data!.skill);
    this.__name.text = row?.name ?? '';
    this.__desc.innerHTML = MessageUtils.formatString(row?.desc);
    const role = (this.role = new PlayerRole());
    role.resourceId = Game.player.profession;
    role.load();
    role.scale = 1;
    // Where the effect sits on the role, it stands in the middle, else at the side.
    role.position = row?.effectspot ? { x: 0, y: -1, z: 0 } : { x: 1.2, y: -1.2, z: 0 };
    role.rotationY = row?.effectspot ? 0 : -60;
    this._scene3D?.addChild3D(role.mesh);
    this.whileShown(() => role.destroy());
    this.play(0);
  }

  private play(index: number): void {
    const names = this.data!.preview.split('-');
    const name = names[index];
    if (!name) return;
    const { skill } = this.data!;
    const { action, effectspot } = skills.row(skill) ?? {};
    if (action) this.role?.attack(action);
    const effect = new Effect();
    effect.reload(name, '', null, true);
    const at = { x: 0, y: effectspot ? -1 : -0.4, z: skill === FROM_BEHIND ? 5.5 : 0 };
    effect.position = at;
    effect.rotationY = skill === FROM_BEHIND ? -125 : 0;
    this._scene3D?.addChild3D(effect.mesh);
    const end = this.whileShown(() => effect.destroy());
    effect.once(Events.complete, this, () => {
      this.after(1, () => {
        end();
        this.play((index + 1) % names.length);
      });
    });
    if (skill === CALLS) this.call(at);
  }

  private call(at: { x: number; y: number; z: number }): void {
    const monster = new NpcMonster();
    monster.resourceId = CALLED;
    monster.load();
    monster.position = at;
    monster.alpha = 0;
    this._scene3D?.addChild3D(monster.mesh);
    const end = this.whileShown(() => monster.destroy());
    this.tween(monster, { alpha: 1 }, FADE_MS, null, end);
  }
}
