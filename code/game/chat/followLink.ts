import { Events, type PointerEvent } from '#engine/Events';
import { MOUSE } from '#engine/pointer';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { ItemUtils } from '#game/items/ItemUtils';
import { Logics } from '#game/Logics';
import type { TipKind } from '#game/managers/TipsManager';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { itemTips } from '#game/ui/itemTips';
import { Channel } from './channels';
import { placeOf } from './links';
import { openPlayerMenu } from './playerMenu';

const MOUNTAIN_SEA_HUB = 114;

/**
 * Follows a link of the chat, as a rich text tells it when it is pressed: "event:kind,value,value". A broken one does nothing.
 * An item's tip stands beside the text.
 */
export function followLink(link: string, text: Sprite | null = null): void {
  const fields = link.slice(link.indexOf(':') + 1).split(',');
  if (Object.hasOwn(followers, fields[0])) followers[fields[0]](fields, text);
}

/** The mouse may tremble so far on a line. */
const STILL = 10;

/** The tip is over once the mouse leaves the text, or goes on to its other lines. */
function closeWithMouse(Tips: TipKind, text: Sprite): void {
  const pressedY = stage.mouseY;
  const onMouse = ({ type, stageY, touchId }: PointerEvent): void => {
    if (touchId !== MOUSE || (type === Events.mouseMove && Math.abs(stageY - pressedY) <= STILL)) return;
    for (const event of [Events.mouseMove, Events.mouseOut]) text.off(event, Tips, onMouse);
    Common.tipsManager.directClose(Tips, text);
  };
  for (const event of [Events.mouseMove, Events.mouseOut]) text.on(event, Tips, onMouse);
}

const isOpen = (functionId: number, tell?: 'tell'): boolean => Logics.distributeLogic.isFunctionOpen(functionId, tell);

const followers: Readonly<Record<string, (fields: readonly string[], text: Sprite | null) => void>> = {
  item({ 3: code = '' }, text) {
    const item = ItemUtils.Decoder(code);
    const Tips = itemTips();
    if (!item.itemTypeId) return;
    Common.tipsManager.directShow(Tips, text, item);
    // A gift is read at leisure: it has a button to close it.
    if (text && !item.isOptionalGift()) closeWithMouse(Tips, text);
  },

  dlg({ 2: id, 3: page = '0' }) {
    const functionId = Number(id);
    if (!functionId) return;
    if (functionId === GameFunNumber.SHANHAILINGJIE && isOpen(GameFunNumber.SHANHAIGOD))
      Common.evtMgr.dispatch(ModuleEvent.shanhaigodchange, MOUNTAIN_SEA_HUB);
    else DialogUtils.show(functionId, page);
  },

  fly(fields) {
    const place = placeOf(fields);
    if (!place || (place.needs && !isOpen(place.needs))) return;
    const { map, column, row } = place;
    if (!Logics.mapLogic.isFightBossMap(map) || Logics.mapLogic.isCopyMap(map)) Logics.mapLogic.requestTransfer(map, column, row);
    else if (Logics.mapLogic.isCanFly(true)) Common.evtMgr.dispatch(ModuleEvent.flyBossMap, map, 1000 * column + row);
  },

  player({ 2: id, 8: channel }) {
    // Who speaks from another server is not known here.
    if (Number(channel) !== Channel.current && Number(id) !== Game.player.id) openPlayerMenu(Number(id));
  },

  team({ 2: functionId, 3: captain, 4: map }) {
    if (!Logics.mapLogic.isCanFly(true)) return;
    if (!isOpen(Number(functionId))) Logics.messageLogic.showMouseTips(StringTable.SYSTEMUNOPEN);
    else if (Number(functionId) === GameFunNumber.WEAPONBOSS) Common.evtMgr.dispatch(ModuleEvent.tojoinhelp, Number(captain), Number(map));
  },

  teamup({ 3: troop }) {
    if (Number(troop) && isOpen(GameFunNumber.TEAMUP, 'tell')) Common.evtMgr.dispatch(ModuleEvent.teamupClickLink, Number(troop));
  },

  jointeam({ 2: captain, 3: map, 4: needs }) {
    if (Number(captain) && (!Number(needs) || isOpen(Number(needs), 'tell'))) Logics.teamLogic.onToHelpTeam(Number(captain), Number(map));
  },

  legendarylord({ 4: value }) {
    if (isOpen(GameFunNumber.LEGENDARYLORD, 'tell')) Common.evtMgr.dispatch(ModuleEvent.legendarylordlink, Number(value));
  },
};
