/*
 * Lays out the task screen, its list cell and chest, the main line's view and the chest preview.
 * The pieces are joined by path and by nesting: the daily panel names the cell and the chest it is
 * to create, and the larger screens embed the finished panel or cell. Scripts are attached by
 * name, and many node names match the fields those scripts bind, so a node and its field must be
 * renamed together.
 */
import { prefab, ref } from "#content/prefab";
import { heading, ink, kit } from "#core/pieces/art";
import { MainButton, SignButton } from "#core/pieces/buttons";
import { Frame, Popup } from "#core/pieces/frames";
import { RewardRow } from "#core/pieces/items";
import { CountBadge, EmptyHint, RedDot } from "#core/pieces/marks";
import { Seal } from "#families/pieces/parts";
import { ScoreChest, ScoreChests } from "#families/pieces/score_chests";
import { TaskRow } from "#families/pieces/task_row";

/**
 * Positions count from the middle, so H / 2 = 575 is the upper edge. The chests stand at 575 - 160
 * = 415, and `FOOT` is 84 - 575 = -491.
 */
const [W, H] = [686, 1150];
/**
 * Shared by the panel that creates the chests and the prefab that defines them, so the two can't
 * drift apart.
 */
const CHEST = "prefab/mission/mission_reward_box";
/** The line of tabs and the claim button. */
const FOOT = 84 - H / 2;

/**
 * Kept in a constant because it is used twice: by its path as the list's cell, and nested in the
 * main line's view.
 */
const item = prefab("prefab/mission/mission_item", <TaskRow script="MissionItem" />);

/**
 * The frame has no close button of its own, since the screen around it brings `btnClose`. The list
 * reaches from 319 down to -443, which leaves 8 above the claim button, whose upper edge is at
 * -451.
 */
const panel = prefab(
  "prefab/mission/mission_daily_task_panel",
  <node w={W} h={H} script="MissionDailyTaskView">
    <Frame name="bg" title="日常任务" close={false} w={W} h={H} />
    <ScoreChests chest={CHEST} y={H / 2 - 160} />
    <node name="nodeList" y={-62} w={606} h={762}>
      <list name="list" cell={item.path} w={606} h={762} gap={6} select="none" />
    </node>
    <EmptyHint text="暂时没有任务" y={-62} />
    <MainButton name="btnGetAll" text="一键领取" x={213} y={FOOT} w={184} h={80} />
  </node>,
);

/**
 * Two tabs of 208 fill the 416 of the `itemTap` list exactly. The width also stands in `TAB_WIDTH`
 * of the view, so a change has to be made in each place.
 */
const Tab = () => (
  <button name="tab" w={208} h={72} zoom={1} script="FightTypeTapItem" props={{ selectedMode: 1, selectedFlag: ref("choose") }}>
    <sprite frame={kit("plate_name")} w={208} h={72} color="#6a6058" />
    <sprite name="choose" frame={kit("plate_name")} w={208} h={72} hidden />
    <sprite name="typeImg" as="SpriteExtends" w={160} h={52} />
    <label name="titleName" size={26} color={ink.quiet} hidden />
    <RedDot x={88} y={24} />
    <CountBadge x={88} y={24} />
  </button>
);

/**
 * In the preview, `itemList` is 556 wide, the same as the `ROW` up to which its script widens the
 * list. The button, the seal and the label share one spot, as the script shows the one that fits
 * the chest's state.
 */
export default [
  item,
  panel,
  prefab(CHEST, <ScoreChest script="MissionRewardBox" />),
  prefab(
    "prefab/mission/mission_view",
    <node w={750} h={1340} script="MissionView">
      <node name="nodePanel" w={W} h={H}>
        <nested of={panel} name="dailyPanel" />
        <list name="itemTap" x={-95} y={FOOT} w={416} h={72} direction="horizontal" elastic={false}>
          <Tab />
        </list>
        <SignButton sign="close" name="btnClose" comps={heading} widget={{ top: -12, right: -8 }} />
      </node>
    </node>,
  ),
  prefab(
    "prefab/mission/mission_main_task_panel",
    <node w={750} h={1340} script="MissionMainTaskView">
      <sprite frame="main_scene/ui/bg_dark" w={750} h={1624} />
      <node w={W} h={320}>
        <Frame name="bg" title="主线任务" w={W} h={320} />
        <nested of={item} name="item" y={-20} />
        <EmptyHint text="主线任务已全部完成" y={-20} />
      </node>
    </node>,
  ),
  prefab(
    "prefab/mission/mission_reward_pre_view",
    <Popup script="MissionRewardPreView" frame="bg" title="奖励预览" gap={28}>
      <RewardRow name="itemList" w={556} />
      <node w={212} h={80}>
        <MainButton name="btnGet" text="领 取" />
        <Seal name="imgGet" text="已领取" />
        <label name="lblNo" text="未达成" size={30} color={ink.plain} hidden />
      </node>
    </Popup>,
  ),
];
