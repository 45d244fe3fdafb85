import { playClick } from "#core/audio/click_sound";
import { component } from "#engine/scene/component";
import { OpeningMissionItem } from "./opening_mission_item";

/** A mission of power; claiming it claims all that are reached. */
@component("ActivityWarItem")
export class ActivityWarItem extends OpeningMissionItem {
  protected readonly canGo = false;

  updateDate(id: string): void {
    this.show(id);
  }

  override onClickHandler(): void {
    playClick();
    if (this.mission) this.claim([this.mission]);
  }
}
