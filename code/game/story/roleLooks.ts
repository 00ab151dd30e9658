import { bodyInCamps } from '#game/actors/bodyInCamps';
import { skinModel, treasureModel } from '#game/actors/actorTables';
import type { PlayerRole } from '#game/actors/PlayerRole';
import { isFoe } from '#game/fight/attackRules';
import { Logics } from '#game/Logics';
import type { MsgPlayerInfo } from '#game/net/MsgPlayerInfo';

/** Puts what a player's record says about one part of his look on his figure. */
type Look = (role: PlayerRole, record: MsgPlayerInfo) => void;

/**
 * How a player's record shows on his figure and his name plate, one part each. Features whose look travels in the
 * record as well add theirs when they start.
 */
export const roleLooks: Look[] = [
  (role) => Logics.changeBodyLogic.dress(role),
  (role, { clothesTypeId, clothesId }) => role.changeClothes(clothesId, clothesTypeId),
  (role, { godarmsType, weaponId }) => role.changeWeapon(weaponId, godarmsType),
  (role, { wingType }) => role.changeWing(skinModel(wingType), wingType),
  (role, { touxianStar }) => role.changeTitleEffect(touxianStar),
  (role, { keruntype, name }) => role.changeGodAnm(keruntype || Logics.skinLogic.getBeastRid(role.id), name),
  (role, { fabaoType, fabaoStep, name }) => role.changeDemonSoul(fabaoType, treasureModel(fabaoType, fabaoStep), name),
  (role, { bloodSuckingBeat, name }) => role.changeBloodKR(bloodSuckingBeat && 1, bloodSuckingBeat, name),
  (role, { profiletittleid }) => role.title.addTitle(profiletittleid),
  (role, record) => {
    role.idgang = record.idgang;
    role.headunreal = record.headunreal;
    role.headframeunreal = record.headframeunreal;
    role.headbubbleunreal = record.headbubbleunreal;
  },
  (role, { name, gangName, realmLev, shanhaiTitle, pkValue }) => {
    const plate = role.actor2dName;
    if (!plate) return;
    plate.actorName = name;
    plate.chunName = name;
    if (gangName || plate.faction) plate.faction = gangName;
    plate.realm = realmLev;
    plate.setShanHaiTitle(shanhaiTitle);
    plate.isFoe = isFoe(role);
    if (!Logics.mapLogic.isinCampWarfareMap()) plate.pkValue = pkValue;
    else {
      // There it tells points and camp.
      plate.campWarfareJiFen = pkValue;
      role.scale = bodyInCamps(Math.floor(pkValue / 10));
    }
  },
];
