import { MapInfoViewUI } from '#layouts/mapview/MapInfoViewUI';
import { mapInfo } from './mapInfo';

const NAME = '#ffef94';
const PLACE = '#a6dfff';

export class MapInfoView extends mapInfo(MapInfoViewUI, 0) {
  override showPlace(name: string, place: string): void {
    this.__txtCityAndPos.innerHTML = `<span style="color:${NAME}">${name}</span><span style="color:${PLACE}">${place}</span>`;
  }

  override turnSwitch(isShow: boolean): void {
    this.__btnSwitch.rotation = isShow ? 0 : 180;
  }
}
