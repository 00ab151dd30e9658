import { assign } from '#engine/assign';
import type { actionAnswer } from './ActionRecords';
import { restText, type ValueOf } from './record';
import { longAt, type XByteArray } from './XByteArray';

/** The generic answer: an action id, whom it concerns and up to six numbers. */
export class ActionAnswer implements Omit<ValueOf<typeof actionAnswer>, 'text'> {
  action = 0;
  userID = 0;
  param1 = 0;
  param2 = 0;
  param3 = 0;
  param4 = 0;
  param5 = 0;
  param6 = 0;
  private text = '';

  /** The values as texts, for activities: their text parts, or the numbers where there are none. */
  get strArr(): string[] {
    if (this.text) return this.text.split('|');
    return [this.param1, this.param2, this.param3, this.param4, this.param5, this.param6].map(String);
  }

  /** What it tells of the activity that `param1` names: the texts, or else the numbers behind that one. */
  get activityFields(): string[] {
    return this.text ? this.strArr : this.strArr.slice(1);
  }

  read(body: XByteArray): this {
    const at = body.take(10);
    const { data } = body;
    this.action = data.getUint16(at, true);
    this.userID = longAt(data, at + 2);
    this.text = '';
    if (body.bytesAvailable === 48) {
      const from = body.take(48);
      this.param1 = longAt(data, from);
      this.param2 = longAt(data, from + 8);
      this.param3 = longAt(data, from + 16);
      this.param4 = longAt(data, from + 24);
      this.param5 = longAt(data, from + 32);
      this.param6 = longAt(data, from + 40);
      return this;
    }
    this.param1 = next(body);
    this.param2 = next(body);
    this.param3 = next(body);
    this.param4 = next(body);
    this.param5 = next(body);
    this.param6 = next(body);
    this.text = restText.read(body);
    return this;
  }

  copy(): ActionAnswer {
    return assign(new ActionAnswer(), this);
  }
}

/** Values that an answer ends without are 0. */
function next(body: XByteArray): number {
  return body.bytesAvailable > 0 ? body.readInt64() : 0;
}
