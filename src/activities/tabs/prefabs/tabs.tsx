/*
 * Declares the mission, challenge and gift tabs of the weekly activities, which differ in script,
 * words and row. None of them names a banner, so the picture is left for the view to load into
 * `imgBanner`.
 */
import { prefab } from "#content/prefab";
import { GiftPack } from "#families/pieces/gift_pack";
import { TaskRow } from "#families/pieces/task_row";
import { ListTab } from "./pieces";

/**
 * Each child is the cell that its tab's list repeats.
 */
export default [
  prefab(
    "prefab/weekly_act/weekly_act_mission_view",
    <ListTab script="WeeklyActMissionView" words="每日任务 天天可领" empty="今日暂无任务">
      <TaskRow name="cell" script="WeeklyActMissionItem" names={{ count: "lblCount" }} />
    </ListTab>,
  ),
  prefab(
    "prefab/weekly_act/weekly_act_challenge_view",
    <ListTab script="WeeklyActChallengeView" words="累计挑战 厚礼相赠" empty="本期暂无挑战">
      <TaskRow name="cell" script="WeeklyActChallengeItem" names={{ count: "lblCount" }} />
    </ListTab>,
  ),
  prefab(
    "prefab/weekly_act/weekly_act_gift_view",
    <ListTab script="WeeklyActGiftView" words="限时礼包 每日补货" empty="礼包正在筹备中">
      <GiftPack name="cell" script="WeeklyActGiftItem" />
    </ListTab>,
  ),
];
