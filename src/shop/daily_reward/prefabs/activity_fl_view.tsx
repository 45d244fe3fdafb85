import { prefab } from "#content/prefab";
import { ink } from "#core/pieces/art";
import { Board } from "#core/pieces/board";
import { MainButton } from "#core/pieces/buttons";
import { RewardRow } from "#core/pieces/items";
import { TimePlate } from "#families/pieces/countdown";
import { art } from "#families/pieces/parts";

export default prefab(
  "prefab/activity/activity_fl_view",
  <node w={750} h={1340} script="ActivityFlView">
    <Board title="每日福利" w={686} h={800}>
      <sprite frame="ui/activity/bg_daily_reward" y={188} w={630} h={280} />
      <label name="lblDesc" y={12} w={610} h={36} size={22} color={ink.body} align="center" />
      <sprite frame={art("card_lit")} y={-100} w={620} h={164} />
      <RewardRow y={-100} w={266} size={110} gap={30} />
      <TimePlate y={-222} w={360} />
      <MainButton name="btnSure" text="领 取" y={-308} />
    </Board>
  </node>,
);
