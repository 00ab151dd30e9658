import { sample } from '#game/ui/screenSamples';
import { profileTittleModule } from './ProfileTittleModule';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  ProfileTittleRemindDialog: sample(() => [1, 2]),
  // It stands for as long as the title is gone.
  ProfileTittleFallStarView: sample(() => void (profileTittleModule.fallStarEndTime = Date.now() + 3_600_000)),
};
