import { besideThePlates, plateWidth } from './besideThePlates';
import { IconField } from './functionTable';
import { IconRowsBase } from './IconRowsBase';

/** Activities of several servers, below the others. */
export class UniActIconView extends IconRowsBase {
  constructor() {
    super({ field: IconField.jointActivities, anchor: 'rt', x: -plateWidth(), y: 232, columns: besideThePlates });
  }
}
