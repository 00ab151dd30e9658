import { EngineViewBase } from '#engine/EngineViewBase';
import './screenServices';

/** Base of the content panels that an activity hub shows, one per activity. */
export class CommonContentPanel extends EngineViewBase {}
