import { Common } from '#game/Common';
import type { BaseAttribute } from '#game/data/BaseAttribute';
import { Followed } from '#game/data/Followed';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import type { ForgeAction } from '#game/net/ItemRecords';
import { once } from '#game/net/once';
import { TimeUtils } from '#game/utils/TimeUtils';
import type { GemLogic } from '#modules/forge/GemLogic';
import { ownGear } from './gearOf';
import { grownTo, type GrowthStep, growthSteps, stepOf } from './growthSteps';
import type { Item } from './Item';
import { ItemEvents } from './ItemEvents';
import { ItemPosition as P } from './ItemPosition';
import { itemTypes } from './itemTables';
import { TimedGear } from './TimedGear';

/** The server gives the piece a little later than it says. */
const FALL_DELAY_MS = 10_000;

/** What forging gives, and the gems in worn pieces. */
interface Forge {
  readonly bless: BaseAttribute;
  readonly gems: Pick<GemLogic, 'openItems' | 'checkZhuGem'>;
}

/** What all gear lines share: the answers of the forge channel, and names in the colour of their quality. */
export class ForgeLogic extends LogicBase {
  private readonly opened = new Followed<'forge'>();
  private forge: Forge | undefined;
  /** Places that were asked to grow, by act, where the answer need not name them. */
  private readonly asked = new Map<number, NonNullable<ReturnType<typeof stepOf>>>();
  private readonly divineWeapons = new TimedGear((typeId) => Logics.itemLogic.wukuItemStorage.countOf(typeId) > 0, true);

  constructor() {
    super();
    Common.evtMgr.listen(ItemEvents.ITEM_OTHER_ITEM, this, (answer) => this.onForge(answer));
  }

  override loginOk(): void {
    for (let position = P.ITEMPOSITION_GODWEAPONSPEEQUIP_START; position <= P.ITEMPOSITION_GODWEAPONEQUIP_END; position++)
      Game.commander.item.toQueryFallEquipPos(position);
  }

  /** Its script has come: who has looked for it before does so again. */
  open(forge: Forge): void {
    this.forge = forge;
    this.opened.changed('forge');
  }

  /** Nothing before the forge is open. */
  get forgeBless(): Forge['bless'] | undefined { return this.whole?.bless; }
  get gems(): Forge['gems'] | undefined { return this.whole?.gems; }
  private get whole(): Forge | undefined {
    this.opened.read('forge');
    return this.forge;
  }

  /** Hands the growth of a place to its pieces again, and tells everybody. */
  equipBuildPartProperpty(position: number): void {
    Logics.partLogic.setSlot(position);
  }

  equipBuildProperty(item: Item): void {
    Logics.partLogic.dress(item);
  }

  /** The next answer of that act is about this place, though it may not say so: its piece has become the next, or it is awakened. */
  expects(step: GrowthStep, position: number): void {
    this.asked.set(step.act!, { step, position, level: 1 });
  }

  /** Makes a piece the next one of its line. `paid`: the pieces that were chosen to pay for it. */
  toshengjie(itemId: number, typeId: number, paid: readonly number[] = []): void {
    this.expects(growthSteps.up, itemTypes.row(typeId)?.equipposition ?? 0);
    once(() => {
      if (paid.length) Game.commander.item.sendMsgEquip11Params(Act.EquiprorgeAction_PublicEquipUpLevel, itemId, typeId, ...paid);
      else Game.commander.item.toshengjiethetic(itemId, typeId);
    });
  }

  /** A piece's name in the colour of its quality; mountain-sea gear has that of its awakening. */
  colorString(item: Item): string {
    return Logics.itemLogic.colorString(item.name, item.shownColor);
  }

  colorString1(text: string, color: number): string {
    return Logics.itemLogic.colorString(text, color, true);
  }

  private onForge(answer: ForgeAction): void {
    const { act, data0 = 0, data1 = 0, data2 = 0, data3 = 0, data4 = 0, data5 = 0 } = answer;
    const named = stepOf(act, [data0, data1, data2, data3, data4, data5]);
    // Of a piece the first value may be anything: it is no place then, though it looks like one.
    const raised = named && named.step.level !== 'type' ? named : (this.asked.get(act) ?? named);
    this.asked.delete(act);
    if (raised) {
      // A new piece has come as an item.
      if (raised.step.level !== 'type') Logics.partLogic.setSlot(raised.position, grownTo(raised.step, ownGear.growth(raised.position), raised.level));
      Common.evtMgr.dispatch(ItemEvents.SLOT_RAISED, raised.step, raised.position);
    } else if (act === Act.EquipForgeAction_QueryDownEquip) this.onFall(data0, data2, data1);
    else if (act === Act.EquipForgeAction_ActivateWraithsEquip) this.onWraithPlace(data0);
    else if (act === Act.EquipForgeAction_QueryTherioEquipMagic) Common.evtMgr.dispatch(ModuleEvent.onqueryholybeastequipskill, answer);
    else if (act === Act.EquipForgeAction_UpTherioEquipMagic) Common.evtMgr.dispatch(ModuleEvent.onupholybeastequipskill, answer);
    else if (act === Act.EquipForgeAction_QueryFengShenEquipPill) Common.evtMgr.dispatch(ModuleEvent.onQueryFengShenEquipPill, [data0, data1, data2, data3]);
    else if (act === Act.EquipForgeAction_QueryMiniAnimalEquipPill) Common.evtMgr.dispatch(ModuleEvent.onQueryminikerunEquipPill, [data0, data1, data2]);
  }

  private onFall(position: number, typeId: number, packedTime: number): void {
    const { commonLogic } = Logics;
    commonLogic.downEquipPositionStatus = { ...commonLogic.downEquipPositionStatus, [position]: 1 };
    this.divineWeapons.set(position, typeId, packedTime ? TimeUtils.millSecondByTimeString(packedTime, 'YYYYMMDDhhmmss') + FALL_DELAY_MS : 0);
  }

  /** The place is open: the first piece that fits is put on. */
  private onWraithPlace(position: number): void {
    const { itemLogic, partLogic } = Logics;
    partLogic.setSlot(position);
    const piece = Object.values(itemLogic.itemPack.container).find((item) => item.equipposition === position && itemLogic.checkEquip(item));
    if (piece) itemLogic.useItem(piece, Game.player.id);
  }
}
