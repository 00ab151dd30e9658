import { listOf } from '#engine/counts';
import type { CommandHandler } from './CommandHandler';
import { Commands } from './Commands';
import { CrossDrop } from './commands/CrossDrop';
import { CrossServer } from './commands/CrossServer';
import { CrossServerUtilAction } from './commands/CrossServerUtilAction';
import { Duplicate } from './commands/Duplicate';
import { FightBoss } from './commands/FightBoss';
import { GodEquipActivationAction } from './commands/GodEquipActivationAction';
import { GodIslandBoss } from './commands/GodIslandBoss';
import { InterLectEquipAchiTask } from './commands/InterLectEquipAchiTask';
import { ItemCommand } from './commands/ItemCommand';
import { Login } from './commands/Login';
import { Magic } from './commands/Magic';
import { Mall } from './commands/Mall';
import { Message } from './commands/Message';
import { MsgAction } from './commands/MsgAction';
import { MsgString } from './commands/MsgString';
import { OtherAction } from './commands/OtherAction';
import { RankCommands } from './commands/RankCommands';
import { ShanHaiLingJie } from './commands/ShanHaiLingJie';
import { Task } from './commands/Task';
import { TeamCommand } from './commands/TeamCommand';
import { UtilCommon } from './commands/UtilCommon';
import { World } from './commands/World';
import { ZhuanshengBoss } from './commands/ZhuanshengBoss';
import type { FeatureHandler } from './FeatureHandler';
import type { Package } from './Package';
import { SharedCommand } from './SharedCommand';

/** The built-in handlers in the order in which they are made: of two that read one command the later one gets it. */
const builtIn = {
  login: Login,
  msgAction: MsgAction,
  world: World,
  utilCommon: UtilCommon,
  message: Message,
  item: ItemCommand,
  task: Task,
  magic: Magic,
  mall: Mall,
  duplicate: Duplicate,
  msgString: MsgString,
  fightboss: FightBoss,
  interLectEquipAchiTask: InterLectEquipAchiTask,
  crossServer: CrossServer,
  crossServerUtilAction: CrossServerUtilAction,
  crossDrop: CrossDrop,
  otherAction: OtherAction,
  rankCommand: RankCommands,
  zhuanshengboss: ZhuanshengBoss,
  team: TeamCommand,
  godEquipActivation: GodEquipActivationAction,
  godIslandBoss: GodIslandBoss,
  shanHaiLingJie: ShanHaiLingJie,
};

type Handlers = { readonly [K in keyof typeof builtIn]: InstanceType<(typeof builtIn)[K]> };

/** `initCommands` fills the members. */
const WithHandlers = class {} as new () => Handlers;

/** What a handler must offer; features may bring any object that does. */
export type AnyHandler = Pick<CommandHandler, 'interectings' | 'isInterecting' | 'execute'> & Partial<Pick<FeatureHandler, 'actions' | 'actsOf'>>;

/** Knows who reads each command, for all connections. Requests go through its members: `commander.item.dropItem(id)`. */
export class Commander extends WithHandlers {
  /** By command. Of full length from the start, so that a look into it stays a plain array access. */
  private readonly handlers: (AnyHandler | undefined)[] = listOf(2000, () => undefined);
  private readonly ofFeatures = new Map<number, AnyHandler>();
  private isReady = false;

  /** Makes the built-in handlers, once. */
  initCommands(): void {
    if (this.isReady) return;
    this.isReady = true;
    for (const [name, Handler] of Object.entries(builtIn)) {
      const handler = new Handler();
      Object.defineProperty(this, name, { value: handler, enumerable: true });
      this.route(handler);
    }
  }

  /**
   * From now on a feature's handler gets all packets of its commands, also of those that a built-in one read before. Of a
   * command that it reads by act it gets its own acts, others may bring theirs. What another feature loses by it is told.
   */
  registCommand<H extends AnyHandler>(handler: H): H {
    for (const command of handler.interectings()) {
      const older = this.ofFeatures.get(command);
      const isShared = handler.actsOf?.(command) && this.handlers[command] instanceof SharedCommand;
      if (older && older !== handler && !isShared) console.error(`${nameOf(handler)} takes the command ${command} away from ${nameOf(older)}`);
      this.ofFeatures.set(command, handler);
    }
    this.route(handler);
    return handler;
  }

  private route(handler: AnyHandler): void {
    for (const command of handler.interectings()) {
      const acts = handler.actsOf?.(command);
      if (acts) this.shared(command).join(acts, nameOf(handler));
      else this.handlers[command] = handler;
    }
    if (handler.actions) this.msgAction.join(handler.actions, nameOf(handler));
  }

  private shared(command: number): SharedCommand {
    const known = this.handlers[command];
    if (known instanceof SharedCommand) return known;
    return (this.handlers[command] = new SharedCommand(command));
  }

  appoint(pack: Package): AnyHandler | undefined {
    return this.handlers[pack.command];
  }

  /** The busiest commands: each has one buffer that all its packets pass through. */
  getUnclearCommand(): readonly number[] {
    return busiest;
  }
}

const nameOf = (handler: AnyHandler): string => handler.constructor.name;

const busiest: readonly number[] = [
  Commands.MSG_STATUS, Commands.MSG_WALKEX, Commands.MSG_ROLEATTRIB, Commands.MSG_TALK, Commands.MSG_MAGICEFFECT,
  Commands.MSG_ACTION, Commands.MSG_MAGIC, Commands.MSG_PLAYER,
];
