import { prefab, ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Board } from "#core/pieces/board";
import { SignButton } from "#core/pieces/buttons";
import { RewardRow } from "#core/pieces/items";
import { RedDot, SectionTitle } from "#core/pieces/marks";
import { TimePlate } from "#families/pieces/countdown";
import { art } from "#families/pieces/parts";

const marked = { selectedMode: 1, selectedFlag: ref("choose") };

export default prefab(
  "prefab/activity/gift_rec_view",
  <node w={750} h={1340} script="GiftRecView">
    <Board title="限时礼包" w={686} h={1000}>
      <sprite name="bgImg" as="SpriteExtends" y={-22} w={630} h={900} />
      <sprite frame={art("tag_red")} x={-130} y={180} w={280} h={64}>
        <label text="超值" x={-84} size={28} color={ink.light} />
        <label name="numLabel" x={40} w={170} h={54} size={42} color="#fff263" align="center" />
      </sprite>
      <list name="tapList" y={50} w={570} h={72} direction="horizontal" gap={12} elastic={false} repeatSelect>
        <button name="tab" frame={kit("tab_off")} w={182} h={66} zoom={1} script="GiftRecItem" props={marked}>
          <sprite name="choose" frame={kit("tab_on")} w={182} h={66} hidden />
          <rich name="lblPrice" w={170} size={28} lineHeight={36} color={ink.button} align="center" />
          <RedDot x={80} y={24} />
        </button>
      </list>
      <sprite frame={kit("frame_tip")} y={-106} w={580} h={210} />
      <SectionTitle text="购买即得" y={-36} w={520} />
      <RewardRow name="itemList" y={-134} w={380} size={110} />
      <TimePlate label="time" rich y={-256} w={330} />
      <button name="btnSure" frame={kit("btn_main")} y={-342} w={260} h={88}>
        <rich name="moneyLabel" w={230} size={34} lineHeight={44} color={ink.button} align="center" />
      </button>
      <node name="arrow" y={-342} w={600} h={80} hidden>
        <SignButton sign="back" name="btnLeft" x={-240} />
        <SignButton sign="back" name="btnRight" x={240} angle={180} />
      </node>
      <list name="list" y={-428} w={280} h={40} direction="horizontal" hints={false} repeatSelect>
        <node name="dot" w={40} h={40} script="RcmdItem" props={marked}>
          <sprite frame={art("disc")} w={18} h={18} alpha={110} />
          <sprite name="choose" frame={art("disc")} w={24} h={24} color="#ffd95a" hidden />
        </node>
      </list>
    </Board>
  </node>,
);
