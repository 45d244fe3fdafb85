import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { IconButton } from "#core/pieces/buttons";
import { ResourceBar } from "#core/pieces/items";
import { EmptyHint, RedDot } from "#core/pieces/marks";
import { TimePlate } from "#families/pieces/countdown";
import { TaskRow } from "#families/pieces/task_row";
import { TAB, WeeklyMenu } from "../../weekly/prefabs/pieces";

export default [
  prefab(
    "prefab/million_forge/million_forge_menu_view",
    <WeeklyMenu script="MillionForgeMenuView" bg="ui/activity_entrance/bg_festival">
      <ResourceBar name="resCurrency" x={-56} y={592} />
    </WeeklyMenu>,
  ),
  prefab(
    "prefab/million_forge/million_forge_view",
    <node {...TAB} script="MillionForgeView">
      <sprite frame="ui/weekly/bg_million_forge" y={270}>
        <skeleton data="ui/weekly/figure/smith" animation="work" loop x={-36} y={-116} scale={0.8} />
        <TimePlate y={160} />
        <IconButton name="btnRank" icon="ranking" text="排行榜" red="redRank" x={254} y={74} />
        <IconButton name="btnReward" icon="gift" text="排行奖励" x={254} y={-46} />
        <sprite frame={kit("plate_title")} y={-152} w={460} h={70}>
          <label name="lblScore" y={2} w={360} h={42} size={28} color={ink.gold} align="center" />
        </sprite>
      </sprite>
      <button name="btnForge" y={38} w={606} h={80} zoom={0.98}>
        <sprite frame={kit("frame_tip")} w={606} h={64} />
        <sprite frame={kit("tick_box")} x={-196} />
        <sprite name="tick" frame={kit("tick")} x={-194} y={4} hidden />
        <rich name="lblTips" x={26} w={390} size={26} align="center" />
        <RedDot x={290} y={24} />
      </button>
      <list name="list" y={-232} w={606} h={456} gap={8} select="none">
        <TaskRow name="cell" script="WeeklyActChallengeItem" names={{ count: "lblCount", red: "redGet" }} />
      </list>
      <EmptyHint text="本期暂无挑战" y={-220} />
    </node>,
  ),
];
