/** The daily missions and the challenges of the weekly activities, which differ only in their type. */
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { Mission_Type } from "#missions/mission_const";
import { ACT_Id } from "../act_id";
import { type ActParams, stopTimeOf } from "../weekly/act_records";
import { overText } from "../weekly/time_left";
import { MissionTabItem, MissionTabView } from "./mission_tab";
import { showTabHead } from "./tab_head";

@component("WeeklyActMissionItem")
export class WeeklyActMissionItem extends MissionTabItem {
  protected readonly menus = [ViewConfig.GUY_HUNT_MENU, ViewConfig.TREA_HUNT_MENU, ViewConfig.WAR_SIMULATE_MENU];
}

@component("WeeklyActChallengeItem")
export class WeeklyActChallengeItem extends WeeklyActMissionItem {}

abstract class WeeklyMissionTab extends MissionTabView {
  @BindView(SpriteExtends) imgBanner!: SpriteExtends;
  @BindView(Label) lblTime!: Label;

  /** The type of missions by activity. */
  protected abstract readonly types: Readonly<Record<number, Mission_Type>>;
  private actId = 0;

  protected get missionType(): number {
    return this.types[this.actId] ?? 0;
  }

  override initView(viewInfo: ViewEntry, params: ActParams): void {
    this.actId = params.actId;
    super.initView(viewInfo, params);
    showTabHead(this, this.actId, () => stopTimeOf(this.actId), overText(this.actId));
  }
}

@component("WeeklyActMissionView")
export class WeeklyActMissionView extends WeeklyMissionTab {
  protected readonly types = {
    [ACT_Id.GUY_HUNT]: Mission_Type.GUY_HUNT_ACTIVE_TASK,
    [ACT_Id.TREA_HUNT]: Mission_Type.TREA_HUNT_ACTIVE_TASK,
    [ACT_Id.WAR_SIMULATE]: Mission_Type.WAR_SIMULATE_ACTIVE_TASK,
  };
}

@component("WeeklyActChallengeView")
export class WeeklyActChallengeView extends WeeklyMissionTab {
  protected readonly types = {
    [ACT_Id.GUY_HUNT]: Mission_Type.GUY_HUNT_TASK,
    [ACT_Id.TREA_HUNT]: Mission_Type.TREA_HUNT_TASK,
    [ACT_Id.WAR_SIMULATE]: Mission_Type.WAR_SIMULATE_TASK,
    [ACT_Id.MILLION_FORGE]: Mission_Type.MILLION_FORGE_TASK,
  };
}
