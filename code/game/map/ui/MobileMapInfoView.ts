/*
 * Gives name and place a label each, so no name is cut here, and turns the switch by changing its
 * picture instead of rotating it.
 */
import { MobileMapInfoViewUI } from '#layouts/mapview/MobileMapInfoViewUI';
import { mapInfo } from './mapInfo';

/** `MapInfoView` for phones. */
export class MobileMapInfoView extends mapInfo(MobileMapInfoViewUI, 10) {
  override showPlace(name: string, place: string): void {
    this.__labCity.text = name;
    this.__labPos.text = place;
  }

  override turnSwitch(isShow: boolean): void {
    this.__btnSwitch.skin = isShow ? 'mapview/img_zjmsjd_jt1.png' : 'mapview/img_zjmsjd_jt1_1.png';
  }
}
