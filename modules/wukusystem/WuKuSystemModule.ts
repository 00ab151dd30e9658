/*
 * Keeps the levels of the armory, its sword and its belt, and asks the server to raise them. The
 * levels live in Logics.commonLogic: onForge writes them from the answer to a query, and levels()
 * reads them for the dots, the gear totals and the pages. A raise passes through can and refusal,
 * sends its request and then queries, as the levels here change by no other answer. Pieces that
 * come at their time take a road of their own, through onTimed into wuKuEquipDownInfo.
 */
import { assign } from '#engine/assign';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { GearModule, type GearOpening } from '#game/items/GearModule';
import { ownGear } from '#game/items/gearOf';
import { GearTotal } from '#game/items/GearTotal';
import { ItemEvents } from '#game/items/ItemEvents';
import { TimedGear } from '#game/items/TimedGear';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { hub, type HubOpening } from '#game/module/hub';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { type ForgeAction, type TimedPieces, timedPieces } from '#game/net/ItemRecords';
import { once } from '#game/net/once';
import { can, costs, type Refusal, shortOf, type Tell } from '#game/shop/costs';
import { armGains, armOf, type ArmoryLevels, type ArmoryPart, nextLevel } from './levels';

const levels = (): ArmoryLevels => {
  const { beltLevel: belt, swordLevel: sword, wukuLevel: level } = Logics.commonLogic;
  return { level, sword, belt };
};

/** The armory: its six pieces grow with its level; its sword and its belt have levels of their own. */
export class WuKuSystemModule extends GearModule {
  private readonly timed = new TimedGear((typeId) => Logics.itemLogic.wukuItemStorage.countOf(typeId) > 0);
  readonly hub = hub(F.WUKUSYSTEM, [{ fun: F.WUKUSYSTEM, name: 'Vũ Khố', page: 'wukusystem.WuKuSystemView', dot: () => this.dots.any }]);

  constructor() {
    // These levels are the player's own, so the term joins only the totals of ownGear. It reads
    // the levels when it is run, so totals counted later see a raised level.
    const arms = (total: GearTotal): void => { for (const [type, value] of armGains(levels())) total.addValue(type, value); };
    super(
      'isWuKuEquip',
      (gear) => [
        new GearTotal('isWuKuEquip', undefined, 0, { gear, terms: ['pieces', 'sets', 'steps', ...(gear === ownGear ? [arms] : [])] }),
        new GearTotal('isWuKuSpeEquip', undefined, 1, { gear }),
      ],
      {
        level: () => this.can('level'),
        sword: () => this.can('sword'),
        belt: () => this.can('belt'),
      },
    );
  }

  protected override registerUI(): void {
    this.hub.register('wukusystem.WuKuSystemDialog');
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ItemEvents.ITEM_OTHER_ITEM, (answer) => this.onForge(answer));
    this.listen(ItemEvents.WUKUEQUIP_ITEM_OTHER_ITEM, (body) => this.onTimed(timedPieces.read(body)));
  }

  override loginOk(): void {
    super.loginOk();
    this.queryLevels();
    // This answer comes by another event than the levels and ends in onTimed.
    Game.commander.item.sendMsgEquip11Params(Act.EquipForgeAction_TimedWuKuEquip);
  }

  /** The one way to learn its levels, those just raised too. */
  private queryLevels(): void {
    Game.commander.item.sendMsgEquip11Params(Act.EquipForgeAction_QueryWeaponStorageInfo);
  }

  /** It has a window of its own. */
  protected override showNewPiece(data: GearOpening): void {
    DialogUtils.show(F.WUKUSYSTEM, { page: F.WUKUSYSTEM, data } satisfies HubOpening);
  }

  level(part: ArmoryPart): number {
    return levels()[part];
  }

  /** Why a part gains no level now. */
  refusal(part: ArmoryPart): Refusal | undefined {
    // No row means the top for the armory. Sword and belt get the same row at every level, so what
    // holds them back is the condition or the price in it.
    const next = nextLevel(part, levels());
    if (!next) return 'Đã đạt cấp tối đa';
    // A missing condition counts as 0, which asks for nothing. The condition is checked before the
    // price, so a player who fails both is told of the condition.
    const { conditiontype = 0 } = next;
    if (conditiontype && !Logics.commonLogic.isCompeletVL(conditiontype)) return `Cần ${Logics.commonLogic.conditionText(conditiontype)}`;
    return shortOf(costs(next));
  }

  can(part: ArmoryPart, tell?: Tell): boolean {
    return can(this.refusal(part), tell);
  }

  raise(part: ArmoryPart): void {
    if (!this.can(part, 'tell')) return;
    // What a new level brings finds its place in the pack.
    if (part === 'level' && !Logics.itemLogic.checkPackageCount(1, 'tell')) return;
    once(() => {
      if (part === 'level') Game.commander.item.sendMsgEquip11Params(Act.EquipForgeAction_WeaponStorageUpLev);
      else Game.commander.item.sendMsgEquip11Params(Act.EquipForgeAction_ScabbardGirdleUpLev, armOf[part]);
      // The answer to the raise itself is not read for levels, so without this query the old level
      // would stay until something else asked.
      this.queryLevels();
    });
  }

  private onForge({ act, data0: swordLevel, data1: beltLevel, data2: wukuLevel }: ForgeAction): void {
    // Other forge actions arrive by the same event, and their numbers would overwrite the three
    // levels.
    if (act !== Act.EquipForgeAction_QueryWeaponStorageInfo) return;
    assign(Logics.commonLogic, { swordLevel, beltLevel, wukuLevel });
  }

  private onTimed(pieces: TimedPieces): void {
    const { commonLogic } = Logics;
    // The new entries are laid over a copy of the old ones, so a place that tell leaves out keeps
    // what was known of it.
    commonLogic.wuKuEquipDownInfo = { ...commonLogic.wuKuEquipDownInfo, ...this.timed.tell(pieces) };
  }
}

export const module = new WuKuSystemModule();
