import { prefab } from "#content/prefab";
import { LocalStorageConfig } from "#core/catalogues/local_storage_config";
import { TimePlate } from "#families/pieces/countdown";
import { GiftPack } from "#families/pieces/gift_pack";
import { TaskRow } from "#families/pieces/task_row";
import { DrawFoot, PrizeButton } from "../../events/prefabs/pieces";
import { ListTab } from "../../tabs/prefabs/pieces";
import { TAB, WeeklyMenu } from "../../weekly/prefabs/pieces";

const BANNER = "pic_activity_banner05";

export default [
  prefab("prefab/act_horse/act_horse_menu_view", <WeeklyMenu script="ActHorseMenuView" bg="ui/activity_entrance/bg_festival" />),
  prefab(
    "prefab/act_horse/act_horse_view",
    <node {...TAB} script="ActHorseView">
      <sprite frame="ui/weekly/bg_act_horse" />
      <sprite frame="ui/weekly/atlas/act_horse:img_slogan" x={-110} y={386} />
      <TimePlate x={-130} y={296} />
      <PrizeButton x={248} y={388} />
      <sprite frame="ui/horse/icon/horse_250403" x={138} y={30} w={340} h={340} scale={[-1, 1]} />
      <skeleton name="farrier" data="ui/weekly/figure/mafu" animation="mafu_stand" loop x={-160} y={-214} />
      <DrawFoot verb="整备" storageKey={LocalStorageConfig.ACT_HORSE_ANIMATION} />
    </node>,
  ),
  prefab(
    "prefab/act_horse/act_horse_mission_view",
    <ListTab script="ActHorseMissionView" words="每日操练 厉兵秣马" banner={BANNER} empty="今日暂无任务">
      <TaskRow name="cell" script="ActHorseMissionItem" names={{ count: "lblCount" }} />
    </ListTab>,
  ),
  prefab(
    "prefab/act_horse/act_horse_challenge_view",
    <ListTab script="ActHorseChallengeView" words="累计整备 名驹相赠" banner={BANNER} empty="本期暂无挑战">
      <TaskRow name="cell" script="ActHorseChallengeItem" names={{ count: "lblCount" }} />
    </ListTab>,
  ),
  prefab(
    "prefab/act_horse/act_horse_gift_view",
    <ListTab script="ActHorseGiftView" words="战备礼包 每日补货" banner={BANNER} empty="礼包正在筹备中">
      <GiftPack name="cell" script="ActHorseGiftItem" />
    </ListTab>,
  ),
];
