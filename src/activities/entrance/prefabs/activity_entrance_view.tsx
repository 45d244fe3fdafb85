import { prefab } from "#content/prefab";
import { ink } from "#core/pieces/art";
import { SecondButton } from "#core/pieces/buttons";
import { Frame } from "#core/pieces/frames";
import { RewardRow } from "#core/pieces/items";
import { EmptyHint } from "#core/pieces/marks";
import { TimePlate } from "#families/pieces/countdown";
import { Place } from "../../weekly/prefabs/pieces";

const BANNER = { w: 612, h: 252 };
const outlined = { outlineColor: ink.outline, outlineWidth: 3 };

export default prefab(
  "prefab/activity/activity_entrance_view",
  <Place script="ActivityEntranceView" bg="ui/activity_entrance/bg_festival">
    <Frame title="活 动" y={-16} w={700} h={1220} />
    <list name="list" y={-36} w={616} h={1100} gap={12} select="none">
      <node name="cell" {...BANNER} script="ActivityEntranceItem">
        <button name="btnBg" {...BANNER} zoom={1}>
          <sprite name="imgPlain" frame="ui/activity_entrance/pic_activity_banner_plain" {...BANNER} hidden />
          <sprite name="imgBg" as="SpriteExtends" {...BANNER} />
        </button>
        <label name="lblName" x={-284} y={84} ax={0} w={300} h={66} font="title" size={54} color={ink.gold} {...outlined} align="left" />
        <TimePlate caption="结束倒计时：" x={-112} y={24} w={352} />
        <label
          name="lblReward"
          text="挑战奖励"
          x={-260}
          y={-66}
          w={52}
          h={60}
          size={22}
          lineHeight={28}
          color={ink.light}
          align="center"
          wrap
        />
        <RewardRow name="itemList" x={-66} y={-66} w={320} size={88} gap={10} />
        <SecondButton name="btnGo" text="前 往" red="red" x={204} y={-72} w={172} />
      </node>
    </list>
    <EmptyHint text="暂无进行中的活动，敬请期待" />
  </Place>,
);
