import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';
import type { OtherBaseInfoAction } from '#game/net/OtherRecords';

type Tell = (info: OtherBaseInfoAction) => void;

let asked: { id: number; tell: Tell } | undefined;
const answer = new AwaitedAnswer(forget);

/**
 * Asks the server who a player is, for what is to be done with him at once. The last question counts. Of who is not found it may
 * tell nothing: then nothing happens either, also when somebody else asks about him later.
 */
export function whoIs(id: number, tell: Tell): void {
  forget();
  asked = { id, tell };
  answer.ask();
  Common.evtMgr.listen(ModuleEvent.otherPlayerInfo, whoIs, onInfo);
  Logics.profileLogic.requestOtherPlayerInfo(id);
}

function onInfo(info: OtherBaseInfoAction): void {
  if (info.playerId !== asked?.id) return;
  const { tell } = asked;
  forget();
  tell(info);
}

function forget(): void {
  answer.came();
  asked = undefined;
  Common.evtMgr.cancel(ModuleEvent.otherPlayerInfo, whoIs, onInfo);
}
