import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { SignButton } from "#core/pieces/buttons";
import { Frame } from "#core/pieces/frames";
import { EmptyHint } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import { TimePlate } from "#families/pieces/countdown";
import { GiftPack } from "#families/pieces/gift_pack";
import { TaskRow } from "#families/pieces/task_row";
import { Place } from "../../weekly/prefabs/pieces";

const LIST = { w: 620, h: 724, gap: 8, select: "none" } as const;

export default prefab(
  "prefab/act_compliance/act_compliance_view",
  <Place script="ActComplianceView" bg="ui/activity_entrance/bg_festival">
    <Frame title="达 标" y={-16} w={700} h={1220} />
    <column y={-34} gap={12}>
      <sprite name="topImg" as="SpriteExtends" w={620} h={290}>
        <SignButton sign="help" name="btnTips" x={272} y={108} />
        <sprite frame={kit("frame_tip")} x={-158} y={-62} w={280} h={44}>
          <label name="lblRound" w={260} h={34} size={24} color={ink.gold} align="center" />
        </sprite>
        <TimePlate x={-158} y={-112} w={280} />
        <button name="btnJump" x={204} y={-98} w={188} h={80}>
          <sprite name="goImg" as="SpriteExtends" w={188} h={76} />
        </button>
      </sprite>
      <TabBar kind="text" count={2} w={440} />
      <node w={LIST.w} h={LIST.h}>
        <list name="taskList" {...LIST}>
          <TaskRow name="cell" w={616} script="ActComTaskitem" />
        </list>
        <list name="giftList" {...LIST} hidden>
          <GiftPack name="cell" w={616} script="ActComGiftItem" />
        </list>
        <EmptyHint text="奖励正在筹备中" />
      </node>
    </column>
  </Place>,
);
