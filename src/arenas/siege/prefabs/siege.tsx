/*
 * Lays out the siege screens as four prefabs: a reward chest, the city page, the battle reports
 * and the official posts. The markup holds only places, sizes, pictures and names; the `script`
 * strings name the components that go with it. Code reaches a node by its name, as the siege tests
 * do with `lblScore` and `officalList`, so a rename has to be made on both sides, odd spellings
 * included. What is marked `hidden` stays out of sight until code turns it on.
 */
import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { IconButton, MainButton, SecondButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { Cost, ItemCell } from "#core/pieces/items";
import { TimePlate } from "#families/pieces/countdown";
import { LogRow } from "#families/pieces/log_row";
import { RowPlate } from "#families/pieces/rank_board";
import { ScoreChest, ScoreChests } from "#families/pieces/score_chests";
import { CityMap } from "#pve/layout/pieces/city_map";
import { PictureTabs, ReportList, ScenePage } from "../../prefabs/pieces";

/**
 * Used twice: the chest is registered under this path below, and `Foot` hands the same path to its
 * row of chests.
 */
const BOX = "prefab/capture/capture_reward_box";

const Score = () => (
  <button name="btnClick" w={230} h={64} zoom={1} widget={{ top: 116, left: 16 }}>
    <sprite frame={kit("frame_tip")} w={230} h={60} />
    <sprite name="resIcon" as="SpriteExtends" x={-84} w={42} h={42} />
    <label text="战功" x={-32} size={24} color={ink.quiet} />
    <label name="lblScore" text="0" x={52} w={100} h={36} size={28} color={ink.gold} align="center" />
  </button>
);

/**
 * The frame is larger than the node on purpose: 500 high around y -55, it ends at the node's top
 * edge (195) and runs 110 past the bottom (-305 against -195), so only its upper border shows.
 */
const Foot = () => (
  <node w={750} h={390} widget={{ bottom: 0, centerX: 0 }}>
    <sprite frame={kit("frame_tip")} y={-55} w={800} h={500} />
    <label name="lblVictory" y={160} size={26} color={ink.light} />
    <ScoreChests chest={BOX} names={{ score: "lblBattles" }} y={46} w={726}>
      <sprite frame={symbol("battle")} x={-297} y={20} w={46} h={46} />
    </ScoreChests>
    <IconButton name="btnRecord" icon="scroll" text="战报" x={-290} y={-118} />
    <IconButton name="btnExchange" icon="city" text="城防" x={290} y={-118} hidden />
    <MainButton name="btnSearch" text="搜索目标" y={-94} w={280} h={88} />
    <Cost icon="iconCost" y={-160} color={ink.light} hidden />
  </node>
);

/**
 * Replay and revenge share one spot (-56 + 280 = 224), so a row can show only one of them at a
 * time.
 */
const Report = () => (
  <LogRow script="CaptureRecordItem" names={{ result: "iconRet" }}>
    <sprite frame={kit("frame_tip")} x={-110} y={-27} w={116} h={48}>
      <sprite name="iconItem" as="SpriteExtends" x={-32} w={38} h={38} />
      <label name="lblScroce" x={20} w={62} h={32} size={24} align="center" />
    </sprite>
    <row name="nodeStar" x={52} y={-27} gap={4}>
      {[1, 2, 3].map((star) => (
        <sprite name={`star_${star}`} as="SpriteExtends" w={52} h={52} />
      ))}
    </row>
    <node x={-56} y={-27}>
      <SecondButton small name="btnReplay" text="回 放" x={280} w={128} />
      <MainButton small name="btnRevenge" text="复 仇" x={280} w={128} />
    </node>
  </LogRow>
);

/**
 * The post's name is a picture, so `lblOfficail` is a sprite despite its prefix. `bgSelf` covers
 * the plate and marks the player's own post. The list has room for three cells (3 * 80 + 2 * 10 =
 * 260 of 277); the posts' table gives two items at most.
 */
const Post = () => (
  <node w={606} h={120} script="CaptureOfficailItem">
    <RowPlate h={120} />
    <sprite name="bgSelf" frame="ui/adventure_rank/adventure_rank:bg_adventure_02" w={606} h={120} />
    <sprite name="imgOfficail" as="SpriteExtends" x={-238} w={104} h={104} />
    <sprite name="lblOfficail" as="SpriteExtends" x={-90} y={20} w={170} h={52} />
    <label text="战功" x={-172} y={-28} ax={0} size={24} color={ink.body} />
    <label name="lblScore" x={-114} y={-28} ax={0} size={24} color={ink.button} />
    <list name="listItem" w={277} h={100} direction="horizontal" gap={10} select="none">
      <node w={80} h={80} script="SmallItemRender">
        <ItemCell size={80} />
      </node>
    </list>
  </node>
);

/**
 * `nodeEft` is empty here and gets the dome of light only while the city is protected.
 */
export default [
  prefab(BOX, <ScoreChest script="CaptureRewardBox" names={{ button: "btnBox" }} />),
  prefab(
    "prefab/capture/capture_view",
    <ScenePage script="CaptureView" title="我方城池" frame="bgCommon">
      <CityMap script="DefenceObjectLayer" layer="formatLayer" ground="ui/capture/bg_pass" y={110} />
      <node name="nodeEft" />
      <Score />
      <SecondButton small name="btnOfficial" text="官 职" w={132} widget={{ top: 116, left: 256 }} hidden />
      <TimePlate w={320} widget={{ top: 126, right: 16 }} hidden />
      <Foot />
    </ScenePage>,
  ),
  prefab(
    "prefab/capture/capture_record_view",
    <Popup script="CaptureRecordView" frame="bg" title="战 报" gap={14}>
      <PictureTabs />
      <ReportList name="listRecord" empty="暂无战报">
        <Report />
      </ReportList>
    </Popup>,
  ),
  prefab(
    "prefab/capture/capture_officail_view",
    <Popup script="CaptureOfficailView" frame="bg" title="官 职">
      <list name="officalList" w={606} h={840} gap={8} select="none">
        <Post />
      </list>
      <label text="战功越高官职越高，俸禄每日随信送达" size={24} color={ink.body} />
    </Popup>,
  ),
];
