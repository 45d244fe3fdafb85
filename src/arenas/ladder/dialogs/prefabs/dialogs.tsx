import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { RewardRow } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";
import { LogRow } from "#families/pieces/log_row";
import { Seal, Unmet } from "#families/pieces/parts";
import { OwnLine, RankBoard, RankRow, RowPlate } from "#families/pieces/rank_board";
import { VALUE } from "#families/pieces/rank_board";
import { RankRewardRow, RankRewards } from "#families/pieces/rank_rewards";
import { PictureTabs, ReportList } from "../../../prefabs/pieces";
import { RankChange } from "../../../rank/prefabs/pieces";

const Standing = ({ name }: { name?: string }) => (
  <RankRow name={name} script="PvpMatchRankItem" names={["lblName", "lblPower"]} values={[]}>
    <RankChange x={VALUE} />
  </RankRow>
);

export default [
  prefab(
    "prefab/pvp_match/pvp_match_reward_view",
    <Popup script="PvpMatchRewardView" frame="bg" title="排名奖励" gap={14}>
      <PictureTabs />
      <list name="list" w={606} h={760} gap={8} select="none">
        <RankRewardRow script="PvpMatchRewardItem" />
      </list>
      <OwnLine />
    </Popup>,
  ),
  prefab(
    "prefab/pvp_match/pvp_match_rank_reward_view",
    <Popup script="PvpMatchRankRewardView" frame="bg" title="成就奖励">
      <RankRewards note="首次达到指定名次可领取对应奖励">
        <node w={606} h={128} script="PvpMatchRankRewardItem">
          <RowPlate name="imgBg" h={128} />
          <sprite name="imgRank" as="SpriteExtends" x={-218} w={84} h={84} />
          <label name="lblRank" x={-218} w={144} h={42} size={30} color={ink.button} align="center" />
          <RewardRow name="itemList" x={8} w={270} size={92} />
          <MainButton small name="btnGet" text="领取" x={216} />
          <Seal name="nodeComplete" text="已领取" x={216} />
          <Unmet small name="nodeNot" x={216} />
        </node>
      </RankRewards>
    </Popup>,
  ),
  prefab(
    "prefab/pvp_match/pvp_match_report_view",
    <Popup script="PvpMatchReportView" frame="bg1" title="战 报" gap={14}>
      <PictureTabs />
      <ReportList empty="暂无战报">
        <LogRow script="PvpMatchReportItem" names={{ result: "imgStamp" }} actions={{ btnReplay: "回 放" }}>
          <sprite name="lblResult" as="SpriteExtends" x={-132} y={-26} w={76} h={76} />
          <label text="排名" x={-32} y={-26} size={24} color={ink.body} />
          <RankChange x={60} y={-26} />
        </LogRow>
      </ReportList>
    </Popup>,
  ),
  prefab(
    "prefab/pvp_match/pvp_match_rank_view",
    <Popup script="PvpMatchRankView" frame="bg" title="排行榜">
      <RankBoard tabs={2} heads={["排名", "玩家 / 战力", "名次变化"]} own={<Standing name="mine" />}>
        <Standing />
      </RankBoard>
    </Popup>,
  ),
  prefab(
    "prefab/pvp_match/pvp_match_reward_tap",
    <button frame={kit("tab_off")} w={200} h={64} zoom={1} script="PvpMatchRewardTap">
      <label name="lblBtn" w={180} h={34} size={26} color={ink.button} align="center" />
      <RedDot x={84} y={20} />
    </button>,
  ),
];
