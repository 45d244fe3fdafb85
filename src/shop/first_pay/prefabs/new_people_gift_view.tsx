import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Board } from "#core/pieces/board";
import { MainButton, SecondButton } from "#core/pieces/buttons";
import { RewardRow } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";

export default prefab(
  "prefab/activity/new_people_gift_view",
  <node w={750} h={1340} script="NewPeopleGiftView">
    <Board title="首充豪礼" w={686} h={1200}>
      <sprite name="bgImg" as="SpriteExtends" y={-22} w={630} h={1100} />
      <sprite name="generalImg" as="SpriteExtends" x={160} y={322} w={285} h={400} />
      <SecondButton small name="btnDetail" text="武将详情" x={-140} y={250} w={170} />
      <node name="nodeTabs" y={166} x={-296} ax={0} w={420} h={64}>
        {[0, 1, 2].map((i) => (
          <button name={`tab${i}`} x={62 + i * 128} w={122} h={64} script="ActivityFristTapItem" hidden>
            <sprite name="img" as="SpriteExtends" w={122} h={60} />
            <label name="lblPrice" w={104} h={36} size={26} color={ink.button} align="center" />
            <RedDot x={52} y={24} />
          </button>
        ))}
      </node>
      <sprite frame={kit("frame_tip")} y={96} w={596} h={56}>
        <label name="lblTop" w={560} h={40} size={28} color={ink.gold} align="center" />
      </sprite>
      <node name="nodeDays" y={-138} w={596} h={390}>
        {[0, 1, 2].map((i) => (
          <node name={`day${i + 1}`} y={132 - i * 132} w={596} h={124}>
            <sprite name="img" as="SpriteExtends" w={596} h={124} />
            <label name="lblDay" x={-226} w={124} h={40} size={28} align="center" />
            <RewardRow x={70} w={440} size={94} gap={12} />
          </node>
        ))}
      </node>
      <label name="lblBottom" y={-372} w={590} h={34} size={24} color={ink.quiet} align="center" />
      <MainButton name="btnSure" y={-470} w={260} h={88} text="" textName="lblSure" textSize={34} />
      <rich name="lblTime" y={-470} w={560} size={28} color={ink.light} align="center" hidden />
    </Board>
  </node>,
);
