import { npcs, skinModel } from '#game/actors/actorTables';
import { PlayerRole } from '#game/actors/PlayerRole';
import { Logics } from '#game/Logics';
import { nodePoint } from '#game/map/nodePoint';
import { wholeName } from '#game/player/serverOf';

/** Who stands where the statue is. */
export const STATUE_NPC = 112;
/** Nobody's: 0 stands for no target. */
const ID = -1;
const COLUMN = 207;
const ROW = 203;
const SCALE = 3;
const ANGLE = -39;
/** So much lower than the row says its title hangs. */
const HEAD = 0.5;

const modelOf = (look: number): number => skinModel(Math.floor(look / 100));

/** The statue of the main city: the player whom the city honours, in what he wears. Nobody while it honours none. */
export function makeStatue(npcType: number): PlayerRole | null {
  const honoured = Logics.commonLogic.factionid;
  const base = honoured ? Logics.profileLogic.otherPlayerBaseInfo[honoured] : undefined;
  if (!base) return null;
  const statue = new PlayerRole();
  statue.id = ID;
  const plate = statue.actor2dName;
  if (plate) plate.actorName = wholeName(honoured, base.szName);
  statue.resourceId = base.prof;
  statue.changeWing(modelOf(base.wingType));
  statue.changeWeapon(modelOf(base.godArmType));
  statue.changeClothes(modelOf(base.fashionType));
  statue.load();
  statue.nodeX = COLUMN;
  statue.nodeY = ROW;
  statue.position = nodePoint(COLUMN, ROW);
  statue.scale = SCALE;
  statue.rotationY = ANGLE;
  statue.castShadow = true;
  const row = npcs.row(npcType);
  if (row?.title) statue.effectPlay.playAuto(row.title, 'head', { x: 0, y: (row.titleheight ?? 0) - HEAD, z: 0 });
  return statue;
}
