import { prefab } from "#content/prefab";
import { ink } from "#core/pieces/art";
import { Board } from "#core/pieces/board";
import { MainButton } from "#core/pieces/buttons";
import { art } from "#families/pieces/parts";
import { AwardCell } from "#main/prefabs/pieces";
import { AtOnce, DoneMark } from "../../prefabs/pieces";

export default prefab(
  "prefab/activity/gift_feedback_view",
  <node w={750} h={1340} script="GiftFeedbackView">
    <Board title="返利基金" w={686} h={1160}>
      <sprite frame="ui/activity/bg_gift_feedback" y={368} w={630} h={280} />
      <MainButton name="btnSure" x={-120} y={284} text="" textName="moneyLabel" />
      <AtOnce x={-120} y={242} />
      <DoneMark name="getImg" text="已购买" x={-120} y={284} />
      <list name="list" y={-164} w={620} h={760} gap={6} select="none">
        <node name="cell" w={612} h={128} script="GiftFeedbackItem">
          <sprite frame={art("card")} w={612} h={128} />
          <label name="lblDay" x={-232} w={116} h={44} font="title" size={34} color={ink.title} align="center" />
          <list name="itemList" x={-10} w={316} h={110} direction="horizontal" gap={12} padLeft={8} select="none">
            <AwardCell size={90} />
          </list>
          <MainButton small name="btnGet" text="领 取" x={222} />
          <label name="lblState" x={222} w={144} h={36} size={24} color={ink.body} align="center" />
        </node>
      </list>
    </Board>
  </node>,
);
