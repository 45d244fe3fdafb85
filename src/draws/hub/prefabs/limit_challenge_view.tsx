import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Page } from "#core/pieces/frames";
import { RewardRow } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";

const [W, H] = [690, 274];

export default prefab(
  "prefab/limit_challenge/limit_challenge_view",
  <Page script="LimitChallengeView" title="限时挑战" bg="ui/activity_entrance/bg_festival">
    <list name="list" y={-50} w={W} h={1170} gap={18} select="none">
      <node name="cell" w={W} h={H} script="LimitChallengeItem">
        <sprite name="imgBanner" as="SpriteExtends" w={W} h={H} />
        <label
          name="lblName"
          x={-316}
          y={84}
          ax={0}
          w={320}
          h={72}
          font="title"
          size={58}
          color={ink.gold}
          outlineColor={ink.outline}
          outlineWidth={4}
          align="left"
        />
        <sprite frame={kit("frame_tip")} x={-140} y={14} w={360} h={44}>
          <rich name="lblTime" size={24} />
        </sprite>
        <RewardRow name="listItem" x={-166} y={-72} w={320} size={77} />
        <button name="btnGo" frame={kit("btn_second")} x={230} y={-80} w={184} h={80}>
          <label name="lblGo" text="进 入" size={30} color="#F6F7CB" outlineColor={ink.outline} outlineWidth={3} />
        </button>
        {/* Beside the button, which is grey while its challenge is closed: rewards may still wait there. */}
        <RedDot x={306} y={-54} />
      </node>
    </list>
  </Page>,
);
