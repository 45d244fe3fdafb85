/*
 * Lays out the pavilion's main screen: a wave on top, the player's slots below it, and the buttons
 * around them. Scripts find their nodes by name, so renaming one here means renaming the field
 * bound to it. The wave's texts and hidden marks are only a starting state, which
 * PavilionLayerView replaces once it is told of a wave.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, IconButton } from "#core/pieces/buttons";
import { Frame } from "#core/pieces/frames";
import { RewardRow } from "#core/pieces/items";
import { SectionTitle } from "#core/pieces/marks";
import { TeamSlot } from "#growth/pieces/slots";
import { frameOf, outlined, Slots } from "../pieces/slots";

/**
 * The names are those that PavilionLayerView binds, among them lblSoldierNum, which lies inside
 * soldierItem but belongs to the outer script. A general's cell needs a BoxItem somewhere beneath
 * it, as setLayerGenerals looks for one there. lblNoReward may lie over the reward row because it
 * shows only when that row is empty.
 */
const Wave = () => (
  <node name="layerView" w={710} h={1220} script="PavilionLayerView">
    <sprite frame={kit("frame_tip")} y={232} w={330} h={60} />
    <label name="lblLevel" y={232} w={300} h={46} size={32} color={ink.gold} align="center" />
    <sprite name="nodeBoss" frame={kit("badge")} y={272} w={76} h={38} hidden>
      <label text="首领" size={22} color="#ffffff" />
    </sprite>
    <SectionTitle text="敌人信息" name="lblEnemies" y={164} w={620} />
    <list name="listGenerals" x={-66} y={74} w={500} h={124} direction="horizontal" gap={24} padLeft={12} elastic={false} repeatSelect>
      <node name="cell" w={100} h={100}>
        <TeamSlot />
      </node>
    </list>
    <node name="soldierItem" x={246} y={74} w={100} h={100} script="PavilionFightItem" hidden>
      <sprite frame={frameOf("img_guard_soldier")} w={100} h={100} />
      <sprite name="imgHead" as="SpriteExtends" w={92} h={92} />
      <label name="lblGrade" x={-45} y={36} ax={0} size={24} font="level" {...outlined} />
      <sprite frame={kit("badge")} x={34} y={-38} w={52} h={32}>
        <label name="lblSoldierNum" size={22} color="#ffffff" font="number" />
      </sprite>
    </node>
    <sprite frame={frameOf("img_guard_band")} y={-48} w={640} h={108} />
    <label name="lblPassTip" text="首次通过奖励" x={-20} y={-48} ax={1} w={240} h={38} size={28} color={ink.gold} align="right" />
    <RewardRow name="listRewards" x={150} y={-48} w={300} size={88} />
    <label name="lblNoReward" text="已领取首通奖励" x={10} y={-48} ax={0} size={24} color={ink.quiet} hidden />
  </node>
);

/**
 * The backdrop is 1624 high against the node's 1340, so it reaches beyond it at top and bottom.
 * btnMenu is also named by guide row 95, so the two have to be renamed together. The wider slot
 * gap of 18 makes the grid 4 * 140 + 3 * 18 + 16 = 630 wide.
 */
export default prefab(
  "prefab/defense_pavilion/defense_pavilion_view",
  <node w={750} h={1340} widget={{ top: 0, bottom: 0, left: 0, right: 0 }} script="DefensePavilionView">
    <sprite frame="main_scene/ui/bg_dark" w={750} h={1624} comps={[{ type: "BlockInput" }]} />
    <Frame name="common" y={-12} w={732} h={1260} title="守卫剑阁" />
    <node name="pnlContent" w={710} h={1220}>
      <Wave />
      <IconButton name="btnRank" icon="ranking" text="排行榜" x={-288} y={470} />
      <IconButton name="btnReward" icon="gift" text="速通奖励" x={-288} y={336} />
      <IconButton name="btnTipInfo" icon="scroll" text="玩法说明" x={288} y={470} />
      <IconButton name="btnSetting" icon="settings" text="加成预设" x={288} y={336} />
      <sprite name="openAct" frame={kit("tick")} x={318} y={378} hidden />
      <SectionTitle text="属性加成" y={-136} w={620} />
      <Slots y={-328} gap={18} />
      <MainButton name="btnMenu" text="挑战" red="redDot" y={-548} w={250} />
      <label text="每日0点刷新" x={232} y={-548} size={24} color={ink.quiet} />
    </node>
  </node>,
);
