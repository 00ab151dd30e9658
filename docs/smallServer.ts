/**
 * A game server in one file, to read beside `server.md`: a login service, a world with monsters and tasks, a bag, a shop and a chat.
 * It keeps everything in memory, believes where players say they walk, and knows only what is on this page.
 *
 *   GAME_LOGIN=http://127.0.0.1:9000/login npm start      pages, art and tables of the local host, whose players log in here
 *   npx tsx docs/smallServer.ts                           this server, once the host is ready (another address: as the last word)
 *   http://127.0.0.1:8080/play?account=Lan                the game
 */
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { pathToFileURL } from 'node:url';
import { strFromU8, unzipSync } from 'fflate';
import { type WebSocket, WebSocketServer } from 'ws';
import {
  ActionId, actionAnswer, actionRequest, ActorKind, Channel, chatLine, clientTextAnswer, clientTextRequest, Commands, connectRequest,
  createRoleRequest, dialogAnswer, dialogRequest, type Field, isByColumns, ItemAct, itemAction, ItemActionId, itemInfo, itemInfoAction, ItemPosition,
  itemRequest, LoginAct, loginAccepted, MagicAct, magicAction, magicDamage, magicEffect, magicInfo, MallAct, mallRequest, monsterInView,
  PlayerAttrib, playerInView, purchaseList, roleAttributes, roleRecord, rowsOf, ServerPeer, StatusAct, statusRecord, StatusType, TaskAct, taskAction,
  taskInfo, TaskState, TaskType, TransferKind, TransferResult, walkAnswer, walkRequest, type XByteArray,
} from '../code/game/net/forServers';

// ---- what it knows ----

/** Rows by table and id, the same as the client's: what monsters, tasks and goods there are. Nearly all columns are numbers. */
type Tables = Record<string, Record<string, Row>>;
type Row = Record<string, number>;
interface Ways { transport?: { x: number; y: number; to: number }[]; jump?: { x: number; y: number; tox: number; toy: number }[] }

interface Item { id: number; type: number; amount: number; position: number }
interface Role {
  id: number; name: string; sex: number; level: number; exp: number; life: number; knb: number;
  map: number; column: number; row: number;
  items: Item[];
  /** How far each task is, by its row in `task`. */
  tasks: Record<number, { state: number; count: number }>;
  /** What the client has given to keep. */
  texts: Record<number, string>;
}
interface Monster { id: number; type: number; level: number; map: number; column: number; row: number; life: number }

/** A gate leads from here to the first monsters. The shop has its button from level 5 on, as the table `distribute` says. */
const START = { map: 1101, column: 51, row: 79 };
const SKILLS = [101, 104];
const RETURNS_MS = 8000;
const LIES_MS = 1500;
const IN_PLACE = 1;
/** Tasks for which the server counts what falls. */
const hunts = new Set<number>([TaskType.kill, TaskType.kills, TaskType.killThenTalk]);
/** What the player has chosen in a talk; else the number of the task that he has come to talk about. */
const Option = { accept: 1000, handIn: 1005 };

export class SmallServer {
  readonly accounts = new Map<string, { verify: number; role?: Role }>();
  readonly players = new Set<Player>();
  readonly monsters: Monster[] = [];
  private readonly http: Server;
  /** Of roles, monsters and items alike. */
  private lastId = 100_000;

  constructor(readonly tables: Tables) {
    for (const camp of Object.values(tables.monstersInMap as unknown as Record<string, Row[]>).flat()) {
      for (const side of [-2, 0, 2]) this.addMonster(camp.monster, camp.mapid, camp.x + side, camp.y);
    }
    // What is gathered.
    for (const { id, mapid, posx, posy } of Object.values(tables.monstertype)) if (mapid && posx) this.addMonster(id, mapid, posx, posy);
    this.http = createServer(async (request, answer) => {
      let form = '';
      for await (const part of request) form += part;
      answer.setHeader('access-control-allow-origin', '*');
      answer.end(this.login(new URLSearchParams(form).get('username') ?? ''));
    });
    new WebSocketServer({ server: this.http }).on('connection', (socket) => this.players.add(new Player(this, socket)));
  }

  /** 0 takes any free port. */
  async listen(port: number): Promise<number> {
    await new Promise<void>((done) => this.http.listen(port, '127.0.0.1', done));
    return this.port;
  }

  stop(): void {
    for (const { socket } of this.players) socket.terminate();
    this.http.close();
  }

  newId(): number { return (this.lastId += 1); }
  private get port(): number { return (this.http.address() as AddressInfo).port; }

  /** The login service: whoever comes is let in, with a number that the game shows this server when it connects. */
  private login(name: string): string {
    const account = this.accounts.get(name) ?? { verify: Math.floor(Math.random() * 1e9) };
    this.accounts.set(name, account);
    const code = account.role ? 0 : -20;
    return `<login><code>${code}</code><server host="127.0.0.1" port="${this.port}" wss="0" verify="${account.verify}" remote="0"/></login>`;
  }

  private addMonster(type: number, map: number, column: number, row: number): void {
    const level: number = this.tables.monstertype[type]?.level ?? 1;
    this.monsters.push({ id: this.newId(), type, level, map, column, row, life: monsterLife(level) });
  }
}

const monsterLife = (level: number): number => 200 + 50 * level;

// ---- one line ----

class Player {
  role!: Role;
  private account = '';
  /** He stands on his map, and others are told of him. */
  private isThere = false;
  private readonly peer: ServerPeer;

  constructor(private readonly server: SmallServer, readonly socket: WebSocket) {
    this.peer = new ServerPeer((bytes) => socket.send(bytes), (command, body) => this.take(command, body));
    const clock = setInterval(() => this.peer.tick(), 3000);
    socket.on('close', () => clearInterval(clock)).on('close', () => this.leave());
    socket.on('message', (message: Buffer) => {
      // What is none of the game's ends the line.
      try { this.peer.receive(message); } catch { socket.close(); }
    });
  }

  // ---- what it says ----

  private send<T>(command: number, layout: Field<T>, values: T, act?: number): void { this.peer.send(command, layout, values, act); }

  private act(action: number, values: number[] = [], about = this.role.id): void {
    const [param1 = 0, param2 = 0, param3 = 0, param4 = 0, param5 = 0, param6 = 0] = values;
    this.send(Commands.MSG_ACTION, actionAnswer, { action, userID: about, param1, param2, param3, param4, param5, param6, text: '' });
  }

  /** A line over his game: why something was refused. */
  private tip(message: string): void { this.send(Commands.MSG_TALK, chatLine, chatLine.make({ channel: Channel.tip, senderName: 'SYSTEM', message })); }

  /** Everybody on the same map, himself too. */
  private near(tell: (one: Player) => void): void {
    for (const one of this.server.players) if (one === this || (one.isThere && one.role.map === this.role.map)) tell(one);
  }

  /** Numbers of an actor have changed: his own, or a monster's life. */
  private tellNumbers(roleId: number, numbers: Record<number, number>): void {
    const changes = Object.entries(numbers).map(([key, value]) => ({ key: Number(key), value }));
    this.near((one) => one.send(Commands.MSG_ROLEATTRIB, roleAttributes, { roleId, changes }));
  }

  private tellTasks(id: number, tasks: number[]): void {
    const infos = tasks.map((task) => taskInfo.make({ id: task, state: this.role.tasks[task].state, progress1: this.role.tasks[task].count }));
    this.send(Commands.MSG_TASK, taskAction, taskAction.make({ id, infos }));
  }

  /** One a packet: more than eight would not fit. */
  private tellItem({ id, ...item }: Item): void {
    this.send(Commands.MSG_ITEMINFO, itemInfoAction, [itemInfo.make({ id: 1, ownerId: this.role.id, itemId: id, ...item })]);
  }

  // ---- what it hears ----

  private take(command: number, body: XByteArray): void {
    if (command === Commands.MSG_CONNECT) return this.connect(body);
    if (command === Commands.MSG_LOGIN) return this.create(body);
    if (!this.role) return;
    const { role } = this;
    switch (command) {
      case Commands.MSG_ACTION: {
        const { action, values } = actionRequest.read(body);
        if (action === ActionId.enterMap) this.enter();
        else if (action === ActionId.loginOK) role.items.forEach((item) => this.tellItem(item));
        else if (action === ActionId.requestTrans) this.travel(values);
        else if (action === ActionId.quickReborn) this.rise(values[0]);
        return;
      }
      case Commands.MSG_WALK: {
        const { column, row, direction } = walkRequest.read(body);
        Object.assign(role, { column, row });
        return this.near((one) => one.send(Commands.MSG_WALKEX, walkAnswer, walkAnswer.make({ id: role.id, nodeX: column, nodeY: row, direction })));
      }
      case Commands.MSG_TALK: {
        const { channel, message } = chatLine.read(body);
        // Elsewhere the game itself speaks, with markup.
        if (channel !== Channel.world && channel !== Channel.current) return this.tip('Không thể chat ở kênh này');
        const line = chatLine.make({ channel, message, time: Date.now(), senderId: role.id, senderName: role.name, level: role.level, profession: role.sex });
        for (const one of this.server.players) if (one.isThere) one.send(command, chatLine, line);
        return;
      }
      case Commands.MSG_CLIENTCTRLBUF: {
        const { isSave, type, text } = clientTextRequest.read(body);
        if (isSave) return void (role.texts[type] = text);
        const parts = role.texts[type]?.match(/[^]{1,300}/g) ?? [''];
        return parts.forEach((part, i) => this.send(command, clientTextAnswer, { type, more: i < parts.length - 1, text: part }));
      }
      case Commands.MSG_MAGIC: {
        const cast = magicAction.read(body);
        if (cast.action === MagicAct.use) return this.strike(cast.type, cast.targetId);
        if (cast.action !== MagicAct.query) return;
        for (const type of SKILLS) this.send(Commands.MSG_MAGICINFO, magicInfo, { type, level: 1, cooldownsecs: 0 });
        return this.send(command, magicAction, cast);
      }
      case Commands.MSG_DIALOG: return this.talk(body);
      case Commands.MSG_TASK: return this.report(body);
      case Commands.MSG_ITEM: return this.useItem(body);
      case Commands.MSG_MALL: return this.buy(body);
    }
  }

  // ---- coming and going ----

  private connect(body: XByteArray): void {
    const { account, verify } = connectRequest.read(body);
    const known = this.server.accounts.get(account);
    if (known?.verify !== verify) return this.socket.close();
    this.account = account;
    if (known.role) this.welcome(known.role);
    else this.peer.write(Commands.MSG_LOGIN, (answer) => answer.writeByte(LoginAct.noRole));
  }

  private create(body: XByteArray): void {
    const known = this.server.accounts.get(this.account);
    if (!known || known.role || body.readUint8() !== LoginAct.create) return;
    const { name, sex } = createRoleRequest.read(body);
    const { life } = this.server.tables.levupexp[1];
    known.role = { id: this.server.newId(), name, sex, level: 1, exp: 0, life, knb: 1000, ...START, items: [], tasks: {}, texts: {} };
    this.welcome(known.role);
  }

  private welcome(role: Role): void {
    for (const one of this.server.players) if (one !== this && one.role === role) one.socket.close(1000);
    this.role = role;
    const { id, name: playerName, sex: profession, level, exp, knb: baseemoney } = role;
    this.send(Commands.MSG_LOGIN, roleRecord, roleRecord.make({ id, playerName, profession, level, exp, baseemoney, adult: 1 }), LoginAct.role);
    this.send(Commands.MSG_LOGIN, loginAccepted, { firstLogin: level === 1 }, LoginAct.accepted);
    this.peer.tick();
    this.act(ActionId.serverTimes, [2601010000]);
    this.act(ActionId.levels, [0, 0, 0, 1]);
    this.tellNumbers(id, { [PlayerAttrib.ATTRIB_LIFE]: role.life });
  }

  /** Tells him where he is and who stands there, and the others of him. */
  private enter(): void {
    const { map, column, row, life } = this.role;
    this.act(ActionId.enterMap, [map, map, column, row, 0, map]);
    this.isThere = true;
    this.near((one) => {
      this.show(one);
      if (one !== this) one.show(this);
    });
    for (const monster of this.server.monsters) if (monster.map === map && monster.life > 0) this.showMonster(monster);
    if (life === 0) this.setDead(StatusAct.add);
  }

  private leave(): void {
    if (this.isThere) this.near((one) => one !== this && one.act(ActionId.leaveView, [], this.role.id));
    this.isThere = false;
    this.server.players.delete(this);
  }

  private travel([kind, map, column, row]: number[]): void {
    const { transport = [], jump = [] } = (this.server.tables.map[map] ?? {}) as unknown as Ways;
    if (kind === TransferKind.jump) {
      const way = jump.find(({ x, y }) => Math.abs(x - column) + Math.abs(y - row) < 8);
      if (!way) return;
      Object.assign(this.role, { column: way.tox, row: way.toy });
      return this.near((one) => one.act(ActionId.jumpTo, [way.tox, way.toy, way.x, way.y], this.role.id));
    }
    this.act(ActionId.requestTrans, [kind, TransferResult.done]);
    // A gate is told by its node on this side: he arrives at the one that leads back.
    const gate = kind === TransferKind.transport ? transport.find(({ to }) => to === this.role.map) : undefined;
    this.moveTo({ map, column: gate?.x ?? column, row: gate?.y ?? row });
  }

  private moveTo(place: { map: number; column: number; row: number }): void {
    this.near((one) => one !== this && one.act(ActionId.leaveView, [], this.role.id));
    Object.assign(this.role, place);
    this.enter();
  }

  /** The game adds up the same from the same tables: his level, and what he wears. */
  private get maxLife(): number {
    const { levupexp, itemtype } = this.server.tables;
    const worn = this.role.items.filter(({ type, position }) => position === itemtype[type]?.equipposition);
    return worn.reduce((sum, { type }) => sum + (itemtype[type].life ?? 0), levupexp[this.role.level].life);
  }

  private show({ role: { id, name, sex, level, life, column, row }, maxLife }: Player): void {
    const looks = { kind: ActorKind.player, id, name, prof: sex, level, life, maxLife, nodeX: column, nodeY: row, pkMode: 1 };
    this.send(Commands.MSG_PLAYER, playerInView, playerInView.make(looks));
  }

  private showMonster({ id, type, level, life, column, row }: Monster): void {
    const looks = { kind: ActorKind.monster, id, prof: type, level, life, maxLife: monsterLife(level), nodeX: column, nodeY: row };
    this.send(Commands.MSG_PLAYER, monsterInView, monsterInView.make(looks));
  }

  // ---- life and death ----

  private strike(type: number, targetId: number): void {
    const { role, server } = this;
    const target = server.monsters.find(({ id, map, life }) => id === targetId && map === role.map && life > 0);
    if (!target || !role.life) return;
    const damage = 50 + 20 * role.level;
    target.life = Math.max(0, target.life - damage);
    // First the blow is seen, then the life that is left: who has none falls when the blow lands.
    const effects = [magicDamage.make({ roleId: target.id, data1: damage, skillSegment: 1 })];
    const blow = magicEffect.make({ type, level: 1, roleId: role.id, targetId, nodeX: target.column, nodeY: target.row, flags: 1, effects });
    this.near((one) => one.send(Commands.MSG_MAGICEFFECT, magicEffect, blow));
    this.tellNumbers(target.id, { [PlayerAttrib.ATTRIB_LIFE]: target.life });
    if (target.life) return this.suffer(target);
    this.gain(10 * target.level);
    this.count(target.type);
    setTimeout(() => this.near((one) => one.act(ActionId.leaveView, [], target.id)), LIES_MS);
    setTimeout(() => {
      // Who comes back is somebody else.
      Object.assign(target, { id: server.newId(), life: monsterLife(target.level) });
      for (const one of server.players) if (one.isThere && one.role.map === target.map) one.showMonster(target);
    }, RETURNS_MS);
  }

  /** The monster strikes back. */
  private suffer({ id, level }: Monster): void {
    const { role } = this;
    const damage = 5 * level;
    role.life = Math.max(0, role.life - damage);
    this.near((one) => one.act(ActionId.monsterAttack, [role.id, 0, damage], id));
    this.tellNumbers(role.id, { [PlayerAttrib.ATTRIB_LIFE]: role.life });
    if (!role.life) this.setDead(StatusAct.add);
  }

  /** He lies there, and is asked how he wants to return; or gets up. */
  private setDead(act: number): void {
    const infos = [{ type: StatusType.dead, value: 1, keep: 0, times: 1, level: 1, param: 0 }];
    this.near((one) => one.send(Commands.MSG_STATUS, statusRecord, { id: act, roleId: this.role.id, infos }));
    if (act === StatusAct.add) this.act(ActionId.killed, [0, 1]);
  }

  /** Where he fell, or where everybody begins. */
  private rise(way: number): void {
    const { role } = this;
    if (role.life) return;
    role.life = this.maxLife;
    this.setDead(StatusAct.remove);
    this.tellNumbers(role.id, { [PlayerAttrib.ATTRIB_LIFE]: role.life });
    if (way !== IN_PLACE) this.moveTo(START);
  }

  private gain(exp: number): void {
    const { role, server } = this;
    const before = role.level;
    role.exp += exp;
    for (let need = server.tables.levupexp[role.level]?.exp; need && role.exp >= need; need = server.tables.levupexp[role.level]?.exp) {
      role.exp -= need;
      role.level += 1;
    }
    if (role.level > before) role.life = this.maxLife;
    const { ATTRIB_EXP, ATTRIB_LEV, ATTRIB_MAXLIFE, ATTRIB_LIFE } = PlayerAttrib;
    this.tellNumbers(role.id, { [ATTRIB_EXP]: role.exp, [ATTRIB_LEV]: role.level, [ATTRIB_MAXLIFE]: this.maxLife, [ATTRIB_LIFE]: role.life });
  }

  // ---- tasks ----

  private talk(body: XByteArray): void {
    const { npc, option, taskId } = dialogRequest.read(body);
    const { tasks } = this.role;
    const row = this.server.tables.task[taskId];
    if (!row) {
      const text = String(this.server.tables.npc[npc]?.talk ?? '');
      return this.send(Commands.MSG_DIALOG, dialogAnswer, { id: 2, npc, option: 0, task: 0, text });
    }
    const state = tasks[taskId]?.state;
    if (option === Option.accept && !state) {
      if (row.pretask && tasks[row.pretask]?.state !== TaskState.complete) return this.tip('Hãy hoàn thành nhiệm vụ trước');
      tasks[taskId] = { state: TaskState.accepted, count: 0 };
      if (row.type === TaskType.useItem) this.give(row.item1, 1);
    } else if (option === taskId && state === TaskState.accepted && row.type === TaskType.talk) tasks[taskId].state = TaskState.finishable;
    else if (option === Option.handIn && state === TaskState.finishable) {
      tasks[taskId].state = TaskState.complete;
      this.gain(row.prizeexp ?? 0);
      if (row.prizeitem1) this.give(row.prizeitem1, row.prizenum1 ?? 1);
    }
    this.tellTasks(TaskAct.update, tasks[taskId] ? [taskId] : []);
  }

  /** What the client counts itself: a thing that was gathered, or all monsters that it had set up for this player alone. */
  private report(body: XByteArray): void {
    const { id, data } = taskAction.read(body);
    if (id === TaskAct.all) return this.tellTasks(id, Object.keys(this.role.tasks).map(Number));
    const type = this.server.tables.task[data]?.type;
    if (id === TaskAct.state && type === TaskType.gather) this.progress(data, 1);
    if (id === TaskAct.state && type === TaskType.ownMonsters) this.progress(data, Infinity);
  }

  /** A monster has fallen, or a thing was used: that counts for all tasks that ask for its kind. */
  private count(kind: number): void {
    for (const id of Object.keys(this.role.tasks).map(Number)) {
      const { type, monster1, item1 } = this.server.tables.task[id];
      if (type === TaskType.useItem ? item1 === kind : hunts.has(type) && monster1 === kind) this.progress(id, 1);
    }
  }

  private progress(id: number, steps: number): void {
    const task = this.role.tasks[id];
    if (task?.state !== TaskState.accepted) return;
    const wanted: number = this.server.tables.task[id].amount1 ?? 1;
    task.count = Math.min(wanted, task.count + steps);
    if (task.count === wanted) task.state = TaskState.finishable;
    this.tellTasks(TaskAct.update, [id]);
  }

  // ---- things ----

  private give(type: number, amount: number): void {
    const item = { id: this.server.newId(), type, amount, position: ItemPosition.ITEMPOSITION_NORMALPACK };
    this.role.items.push(item);
    this.tellItem(item);
  }

  private useItem(body: XByteArray): void {
    const { act, itemId, position } = itemRequest.read(body);
    const { items } = this.role;
    // What he takes off is told by its place.
    const item = items.find((one) => (act === ItemAct.unEquip ? one.position === position : one.id === itemId));
    if (!item) return;
    const tell = (id: number, data = 0): void => this.send(Commands.MSG_ITEM, itemAction, { id, itemId: item.id, targetId: 0, data });
    const pack = ItemPosition.ITEMPOSITION_NORMALPACK;
    const place: number = this.server.tables.itemtype[item.type]?.equipposition ?? 0;
    if (act === ItemAct.unEquip) {
      tell(ItemActionId.unEquip, item.position);
      item.position = pack;
    } else if (act === ItemAct.use && place) {
      // What he has worn there goes into the pack by itself.
      for (const worn of items) if (worn.position === place) worn.position = pack;
      item.position = place;
      tell(ItemActionId.equip, place);
    } else if (act === ItemAct.use || act === ItemAct.drop) {
      item.amount = act === ItemAct.use ? item.amount - 1 : 0;
      if (act === ItemAct.use) this.count(item.type);
      if (item.amount) return tell(ItemActionId.amount, item.amount);
      items.splice(items.indexOf(item), 1);
      tell(ItemActionId.drop);
    }
  }

  private buy(body: XByteArray): void {
    const { act, goodsId, amount } = mallRequest.read(body);
    if (act === MallAct.all) return this.send(Commands.MSG_MALL, purchaseList, { isLast: true, purchases: [] }, act);
    const goods = this.server.tables.shoppingmall[goodsId];
    if (!goods || goods.costtype !== 1 || !(amount >= 1 && amount <= 999)) return this.tip('Vật phẩm này không bán');
    const price = amount * (goods.realprice);
    if (this.role.knb < price) return this.tip('Không đủ KNB');
    this.role.knb -= price;
    this.tellNumbers(this.role.id, { [PlayerAttrib.ATTRIB_EMONEY]: this.role.knb });
    this.give(goods.itemtype, amount * (goods.num ?? 1));
  }
}

// ---- starting it ----

/** The tables as the game itself loads them. */
export async function loadTables(site: string): Promise<Tables> {
  const tables: Tables = {};
  for (const name of ['modules', 'res']) {
    const answer = await fetch(`${site}/${name}.edat`);
    if (!answer.ok) throw new Error(`${site} has no tables: ${await answer.text()}`);
    const packed = new Uint8Array(await answer.arrayBuffer());
    const read = JSON.parse(strFromU8(Object.values(unzipSync(packed))[0])) as Record<string, Record<string, Row>>;
    for (const [table, rows] of Object.entries(read)) tables[table] = isByColumns(rows) ? (rowsOf(rows) as Record<string, Row>) : rows;
  }
  return tables;
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  const port = await new SmallServer(await loadTables(process.argv[2] ?? 'http://127.0.0.1:8080')).listen(Number(process.env.PORT ?? 9000));
  console.log(`Players log in at http://127.0.0.1:${port}/login`);
}
