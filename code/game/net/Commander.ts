import type { CommandHandler } from './CommandHandler';
import { Commands } from './Commands';
import { CrossDrop } from './CrossDrop';
import { CrossServer } from './CrossServer';
import { CrossServerUtilAction } from './CrossServerUtilAction';
import { Duplicate } from './Duplicate';
import { FashionCommand } from './FashionCommand';
import { FightBoss } from './FightBoss';
import { FlySwordSoul } from './FlySwordSoul';
import { FlySwordStar } from './FlySwordStar';
import { FlySwordVilla } from './FlySwordVilla';
import { GemCommand } from './GemCommand';
import { GodArmsCommand } from './GodArmsCommand';
import { GodEquipActivationAction } from './GodEquipActivationAction';
import { GodIslandBoss } from './GodIslandBoss';
import { GodanmCommand } from './GodanmCommand';
import { HaloCommand } from './HaloCommand';
import { InterLectEquipAchiTask } from './InterLectEquipAchiTask';
import { ItemCommand } from './ItemCommand';
import { Login } from './Login';
import { LuosanCommand } from './LuosanCommand';
import { Magic } from './Magic';
import { Mall } from './Mall';
import { Message } from './Message';
import { MsgAction } from './MsgAction';
import { MsgString } from './MsgString';
import { OtherAction } from './OtherAction';
import type { Package } from './Package';
import { RankCommands } from './RankCommands';
import { Riding } from './Riding';
import { ShanHaiLingJie } from './ShanHaiLingJie';
import { Task } from './Task';
import { TeamCommand } from './TeamCommand';
import { TemporalMine } from './TemporalMine';
import { UtilCommon } from './UtilCommon';
import { WingCommand } from './WingCommand';
import { World } from './World';
import { WorldBossCommand } from './WorldBossCommand';
import { ZhuanshengBoss } from './ZhuanshengBoss';

/** The built-in handlers in the order in which they are made: of two that read one command the later one gets it. */
const builtIn = {
  login: Login,
  msgAction: MsgAction,
  world: World,
  utilCommon: UtilCommon,
  message: Message,
  item: ItemCommand,
  task: Task,
  riding: Riding,
  magic: Magic,
  mall: Mall,
  gem: GemCommand,
  duplicate: Duplicate,
  wing: WingCommand,
  godArms: GodArmsCommand,
  fashion: FashionCommand,
  halo: HaloCommand,
  msgString: MsgString,
  godanm: GodanmCommand,
  temporalmine: TemporalMine,
  fightboss: FightBoss,
  interLectEquipAchiTask: InterLectEquipAchiTask,
  crossServer: CrossServer,
  crossServerUtilAction: CrossServerUtilAction,
  luosan: LuosanCommand,
  flyswordsoul: FlySwordSoul,
  flySwordStar: FlySwordStar,
  flySwordVilla: FlySwordVilla,
  crossDrop: CrossDrop,
  otherAction: OtherAction,
  rankCommand: RankCommands,
  zhuanshengboss: ZhuanshengBoss,
  worldBoss: WorldBossCommand,
  team: TeamCommand,
  godEquipActivation: GodEquipActivationAction,
  godIslandBoss: GodIslandBoss,
  shanHaiLingJie: ShanHaiLingJie,
};

type Handlers = { readonly [K in keyof typeof builtIn]: InstanceType<(typeof builtIn)[K]> };

/** `initCommands` fills the members. */
const WithHandlers = class {} as new () => Handlers;

/** What a handler must offer; features may bring any object that does. */
export type AnyHandler = Pick<CommandHandler, 'interectings' | 'isInterecting' | 'execute'>;

/** Knows who reads each command, for all connections. Requests go through its members: `commander.item.dropItem(id)`. */
export class Commander extends WithHandlers {
  /** By command. Of full length from the start, so that a look into it stays a plain array access. */
  private readonly handlers: (AnyHandler | undefined)[] = Array.from({ length: Math.max(...Object.values(Commands)) + 1 });
  private isReady = false;

  /** Makes the built-in handlers, once. */
  initCommands(): void {
    if (this.isReady) return;
    this.isReady = true;
    for (const [name, Handler] of Object.entries(builtIn)) {
      const handler = new Handler();
      Object.defineProperty(this, name, { value: handler, enumerable: true });
      this.registCommand(handler);
    }
  }

  /** From now on the handler gets all packets of its commands, whoever had them before. */
  registCommand<H extends AnyHandler>(handler: H): H {
    for (const command of handler.interectings()) this.handlers[command] = handler;
    return handler;
  }

  appoint(pack: Package): AnyHandler | undefined {
    return this.handlers[pack.command];
  }

  /** The busiest commands: each has one buffer that all its packets pass through. */
  getUnclearCommand(): readonly number[] {
    return busiest;
  }
}

const busiest: readonly number[] = [
  Commands.MSG_STATUS, Commands.MSG_WALKEX, Commands.MSG_ROLEATTRIB, Commands.MSG_TALK, Commands.MSG_MAGICEFFECT,
  Commands.MSG_ACTION, Commands.MSG_MAGIC, Commands.MSG_PLAYER,
];
