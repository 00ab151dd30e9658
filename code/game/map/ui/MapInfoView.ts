/*
 * Shows the map's name and the player's place in one line of two colours, and turns the arrow of
 * the switch by rotating it.
 */
import { textWidth } from '#engine/text/measure';
import { cutText } from '#engine/text/TextBlock';
import { MapInfoViewUI } from '#layouts/mapview/MapInfoViewUI';
import { mapInfo } from './mapInfo';

const NAME = '#ffef94';
const PLACE = '#a6dfff';

export class MapInfoView extends mapInfo(MapInfoViewUI, 0) {
  /** The place is always whole; a long name gives way. */
  override showPlace(name: string, place: string): void {
    const { __txtCityAndPos: line } = this;
    const { fontSize } = line.style;
    // What the place leaves over: in a line of 200 with a place 80 wide, a name wider than 120 is
    // cut.
    const room = line.width - textWidth(place, fontSize, 400);
    const shown = textWidth(name, fontSize, 400) <= room ? name : cutText(name, room, fontSize, 400);
    line.innerHTML = `<span style="color:${NAME}">${shown}</span><span style="color:${PLACE}">${place}</span>`;
  }

  override turnSwitch(isShow: boolean): void {
    this.__btnSwitch.rotation = isShow ? 0 : 180;
  }
}
