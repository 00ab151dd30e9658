import { textWidth } from '#engine/text/measure';
import { MapInfoViewUI } from '#layouts/mapview/MapInfoViewUI';
import { mapInfo } from './mapInfo';

const NAME = '#ffef94';
const PLACE = '#a6dfff';

export class MapInfoView extends mapInfo(MapInfoViewUI, 0) {
  /** The place is always whole; a long name gives way. */
  override showPlace(name: string, place: string): void {
    const { __txtCityAndPos: line } = this;
    const { fontSize } = line.style;
    let shown = name;
    for (let end = name.length; end > 0 && textWidth(shown + place, fontSize, 400) > line.width; end--) shown = `${name.slice(0, end).trimEnd()}…`;
    line.innerHTML = `<span style="color:${NAME}">${shown}</span><span style="color:${PLACE}">${place}</span>`;
  }

  override turnSwitch(isShow: boolean): void {
    this.__btnSwitch.rotation = isShow ? 0 : 180;
  }
}
