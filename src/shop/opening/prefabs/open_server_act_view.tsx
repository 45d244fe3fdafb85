import { prefab } from "#content/prefab";
import { Board } from "#core/pieces/board";
import { RedDot } from "#core/pieces/marks";
import { TimePlate } from "#families/pieces/countdown";
import { GiftPack } from "#families/pieces/gift_pack";
import { ScoreChest, ScoreChests } from "#families/pieces/score_chests";
import { TaskRow } from "#families/pieces/task_row";
import { ActivityTap, DayTap } from "../../tabs/prefabs/pieces";

const BOX = "prefab/activity/score_item";
const PAGE = { w: 610, h: 820 };

const tasks = prefab(
  "prefab/activity/activity_task_view",
  <node {...PAGE} script="ActivityTaskView">
    <ScoreChests chest={BOX} y={324} even />
    <list name="dayList" y={198} w={606} h={64} direction="horizontal" gap={8} elastic={false}>
      <DayTap />
    </list>
    <list name="list" y={-126} w={610} h={568} gap={8} select="none">
      <TaskRow script="ActivityTaskItem" />
    </list>
  </node>,
);

const power = prefab(
  "prefab/activity/activity_war_view",
  <node {...PAGE} script="ActivityWarView">
    <list name="list" {...PAGE} gap={8} select="none">
      <TaskRow script="ActivityWarItem" />
    </list>
  </node>,
);

const gifts = prefab(
  "prefab/activity/activity_gift_view",
  <node {...PAGE} script="ActivityGiftView">
    <list name="list" {...PAGE} gap={8} select="none">
      <GiftPack script="ActivityGiftItem" keepsLimit />
    </list>
  </node>,
);

export default [
  tasks,
  power,
  gifts,
  prefab(BOX, <ScoreChest script="ScoreItem" w={98} names={{ icon: "iconImg", points: "scoreLabel", amount: "numLabel" }} />),
  prefab(
    "prefab/activity/open_server_act_view",
    <node w={750} h={1340} script="OpenServerActView">
      <Board title="诸侯之始" w={686} h={1220}>
        <sprite frame="ui/activity/bg_zhzs" y={457} />
        <TimePlate label="timeLabel" caption="活动结束倒计时：" x={-95} y={402} w={340} />
        <node name="viewNode" y={-50} {...PAGE}>
          <nested of={tasks} name="activity_task_view" hidden />
          <nested of={power} name="activity_war_view" hidden />
          <nested of={gifts} name="activity_gift_view" hidden />
        </node>
        <list name="tList" y={-520} w={606} h={76} direction="horizontal" gap={9} elastic={false} repeatSelect>
          <ActivityTap />
        </list>
        <node name="redNode" y={-494}>
          {[0, 1, 2].map((i) => (
            <RedDot name={`red${i}`} x={-121 + i * 205} />
          ))}
        </node>
      </Board>
    </node>,
  ),
];
