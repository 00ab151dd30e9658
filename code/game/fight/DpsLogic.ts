import { Events, type KeyEvent } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { MagicEffect } from '#game/net/MagicEffect';
import type { MapChangedInfo } from '#game/WorldEvent';
import { SkillUtils } from './SkillUtils';

const KEY_G = 71;
const STAFF = '[PM]';

/** Where damage comes from; what is neither a companion's nor a weapon's counts by its skill. */
export const DamageSource = { player: 1, kerun: 2, fabao: 3, skill: 4 } as const;

/** Hits of one source, and of what it is made of. */
export class DpsData {
  count = 0;
  damage = 0;
  readonly son: DpsData[] = [];

  constructor(readonly type: number, readonly extraType = 0) {}

  append(type: number, extraType: number, damage: number): void {
    let part = this.son.find((one) => one.type === type && one.extraType === extraType);
    if (!part) this.son.push((part = new DpsData(type, extraType)));
    for (const one of [this, part]) {
      one.count += 1;
      one.damage += damage;
    }
  }
}

/** The staff's damage meter: Shift+G opens it, and it counts the own role's hits for as long as it stands. */
export class DpsLogic extends LogicBase {
  /** By caster: the own role. */
  readonly dpsDatas: Record<number, DpsData | undefined> = {};
  private wasDuplicate = false;
  private readonly panel = new SingleView('staff', 'DpsView', (view) => {
    Game.dlgSprite.addChildAt(view, 0);
    Common.layoutMgr.register(view, { x: 330, y: -460 }, 'rel', 'lb', 'lb');
  });

  override loginOk(): void {
    stage.on(Events.keyDown, this, this.onKey);
  }

  /** A dungeon begins with nothing, and so does the way out of it. */
  override onMapChanged(_info: MapChangedInfo): void {
    const isDuplicate = Logics.mapLogic.isDuplicate();
    if (isDuplicate !== this.wasDuplicate) this.clear();
    this.wasDuplicate = isDuplicate;
  }

  onMagicDamange({ roleId, type, effects }: MagicEffect): void {
    if (!this.panel.shown || roleId !== Game.player.id) return;
    for (const { data1 } of effects) this.putDamange(roleId, type, data1);
  }

  putDamange(casterId: number, skillType: number, damage = 0): void {
    const data = (this.dpsDatas[casterId] ??= new DpsData(DamageSource.player));
    if (SkillUtils.isKerunSkill(skillType)) data.append(DamageSource.kerun, 0, damage);
    else if (SkillUtils.isMagicWeaponSkill(skillType)) data.append(DamageSource.fabao, 0, damage);
    else data.append(DamageSource.skill, SkillUtils.isBloodKRSkill(skillType) ? 0 : skillType, damage);
    Common.evtMgr.dispatch(ModuleEvent.DPS_CHANGED, casterId);
  }

  clear(): void {
    for (const id of Object.keys(this.dpsDatas)) delete this.dpsDatas[Number(id)];
  }

  private onKey({ keyCode, shiftKey }: KeyEvent): void {
    if (keyCode !== KEY_G || !shiftKey) return;
    this.clear();
    if (this.panel.shown) this.panel.close();
    else if (Game.player.playerName.includes(STAFF)) this.panel.show();
  }
}
