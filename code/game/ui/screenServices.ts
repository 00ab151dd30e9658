import { EngineViewBase } from '#engine/EngineViewBase';
import { Common } from '#game/Common';
import { workOut } from '#game/data/Followed';

// What every shown screen may use through its base.
EngineViewBase.services = {
  get bus() { return Common.evtMgr; },
  get timers() { return Common.timMgr; },
  workOut,
};
