import { prefab } from "#content/prefab";
import { ink, kit } from "../../pieces/art";
import { MainButton } from "../../pieces/buttons";
import { RewardRow } from "../../pieces/items";
import { GrowingPanel } from "../../pieces/panel";

const screen = { top: 0, bottom: 0, left: 0, right: 0 };

/** What a chest holds, with the way to claim it. */
export default prefab(
  "prefab/capture/capture_reward_pre_view",
  <node w={750} h={1340} widget={screen} script="CaptureRewardPreView">
    <GrowingPanel gap={28}>
      <label name="lblDesc" w={540} size={26} color={ink.body} align="center" wrap />
      <RewardRow name="itemList" w={556} />
      <MainButton name="btnGet" text="领 取" textName="lblBtn" />
      <label name="lblNo" text="未达成" w={212} h={64} size={30} color={ink.plain} align="center" hidden />
      <node name="lblGet" w={212} h={64} hidden>
        <sprite frame={kit("tick")} x={-60} />
        <label text="已领取" x={14} size={30} color={ink.good} />
      </node>
    </GrowingPanel>
  </node>,
);
