/*
 * Lays out the drill's four windows: the board, the opponents, the log and the rewards. Small
 * pieces above build the rows, and the export puts them into popups. The link to the code is by
 * name: script gives the class that runs a node, and the names of the nodes inside are the fields
 * which that class binds, so renaming one side means renaming the other.
 */
import type { Common } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { IconButton, MainButton, SignButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { Cost, ResourceBar, RewardRow } from "#core/pieces/items";
import { TimePlate } from "#families/pieces/countdown";
import { LogRow } from "#families/pieces/log_row";
import { art } from "#families/pieces/parts";
import { OwnLine, RankBoard } from "#families/pieces/rank_board";
import { RankRewardRow, RankRewards } from "#families/pieces/rank_rewards";
import { TickButton } from "#growth/pieces/tick_button";
import { Head } from "#player/prefabs/pieces";
import { ReportList } from "../../prefabs/pieces";
import { Podium } from "../../rank/prefabs/pieces";

/**
 * Anchors a label at its left edge, so x is where the text begins however long it gets. "as const"
 * keeps "left" a literal type instead of widening it to string.
 */
const left = { ax: 0, align: "left" } as const;

/**
 * The icon is 24 wide and centred at 12, so it fills 0 to 24 and the number starts at 30, six
 * units further on. Moving the piece by x and y therefore moves both. Opponents and reports share
 * it, and so share the name lblPower.
 */
const Power = (place: Pick<Common, "x" | "y">) => (
  <node {...place}>
    <sprite frame={symbol("power")} x={12} w={24} h={24} color={ink.title} />
    <label name="lblPower" x={30} {...left} w={130} h={30} size={22} color={ink.button} />
  </node>
);

/**
 * Positions count from the card's centre, so its edges lie at -303 and 303. On the top line the
 * name takes -170 to 50, and the server, anchored at its right edge, takes 70 to 290, which leaves
 * 20 between them.
 */
const Opponent = () => (
  <node w={606} h={152} script="ManeuverChallengeItem">
    <sprite frame={art("card")} w={606} h={152} />
    <node x={-236} scale={0.84}>
      <Head />
    </node>
    <label name="lblName" x={-170} y={42} {...left} w={220} h={36} size={26} color={ink.button} />
    <label name="lblServer" x={290} y={44} ax={1} w={220} h={30} size={22} color={ink.body} align="right" />
    <label name="lblScore" x={-170} y={0} {...left} w={150} h={30} size={22} color={ink.body} />
    <Power x={-170} y={-38} />
    <RewardRow name="itemList" x={72} y={-20} w={168} size={72} gap={6} />
    <MainButton small name="btnChallenge" text="挑战" x={226} y={-20} w={128} />
  </node>
);

/**
 * ManeuverReportItem fills these nodes, so "lblScroce" has to be spelled as it is there. That
 * class also sets the colours of lblScroce and lblResult and the frame of imgResult, which is why
 * none is given here.
 */
const Report = () => (
  <LogRow script="ManeuverReportItem" names={{ result: "imgStamp" }} lines={3}>
    <Power x={-167} y={-2} />
    <label name="lblScroce" x={-167} y={-46} {...left} w={160} h={34} size={24} />
    <sprite name="imgResult" as="SpriteExtends" x={66} y={-26} w={112} h={68}>
      <label name="lblResult" font="title" size={38} />
    </sprite>
    <MainButton small name="btnChallenge" text="切 磋" x={220} y={-6} />
    <Cost icon="iconCost" x={220} y={-58} />
  </LogRow>
);

/**
 * The frame property matches the field that a view binds its CommonPopupBg1 to: "bg1" for the log,
 * "bg" for the rewards. The rewards window has no title here because showTab sets it with each
 * tab. Its two tabs fill the row exactly, 2 × 299 + 8 = 606, so a third would need narrower ones.
 * typeImg starts hidden, and a tab looks unchosen until itemChoose shows it.
 */
export default [
  prefab(
    "prefab/maneuver/maneuver_view",
    <Popup script="ManeuverView" title="演 武" gap={10} padding={[76, 40, 30, 40]}>
      <RankBoard
        podium={<Podium bg="ui/rank/bg_drill" />}
        h={372}
        cell="prefab/maneuver/maneuver_rank_item"
        own={<OwnLine caption="我的排行：" />}
      />
      <node w={606} h={120}>
        <IconButton name="btnReward" icon="gift" text="奖励" x={-250} />
        <IconButton name="btnReport" icon="scroll" text="日志" x={-146} red="redReport" />
        <MainButton name="btnChallenge" text="挑 战" x={60} y={6} w={240} h={88} red="redFight" />
        <SignButton sign="help" name="btnTips" x={256} y={6} />
      </node>
    </Popup>,
  ),
  prefab(
    "prefab/maneuver/maneuver_challenge_view",
    <Popup script="ManeuverChallengeView" frame="bg" title="挑 战" gap={12}>
      <sprite frame={kit("frame_tip")} w={606} h={72}>
        <label text="我的战力" x={-280} ax={0} size={24} color={ink.quiet} />
        <label name="attack" x={-170} ax={0} size={28} color={ink.gold} />
        <ResourceBar x={204} />
      </sprite>
      <list name="list" w={606} h={792} gap={8} select="none">
        <Opponent />
      </list>
      <node w={606} h={120}>
        <TickButton name="btnAck" tick="ackTick" text="自动全军出击" x={-290} y={20} />
        <MainButton name="btnRefresh" text="刷 新" x={186} y={20} />
        <Cost icon="iconCost" x={186} y={-40} />
      </node>
    </Popup>,
  ),
  prefab(
    "prefab/maneuver/maneuver_report_view",
    <Popup script="ManeuverReportView" frame="bg1" title="日 志" gap={12}>
      <sprite frame={kit("frame_tip")} w={606} h={72}>
        <label text="战败后可再与对方切磋一次" x={-280} ax={0} size={24} color={ink.quiet} />
        <ResourceBar x={204} />
      </sprite>
      <ReportList empty="本周还没有演武记录">
        <Report />
      </ReportList>
    </Popup>,
  ),
  prefab(
    "prefab/maneuver/maneuver_reward_view",
    <Popup script="ManeuverRewardView" frame="bg" gap={14}>
      <list name="itemTap" w={606} h={64} direction="horizontal" gap={8} elastic={false}>
        <button name="tab" w={299} h={64} zoom={1} script="ManeuverRewardTap">
          <sprite frame={kit("tab_off")} w={299} h={62} />
          <sprite name="typeImg" frame={kit("tab_on")} w={299} h={62} hidden />
          <label name="lblName" size={26} color={ink.button} />
        </button>
      </list>
      <RankRewards foot={<TimePlate w={380} />}>
        <RankRewardRow script="ManeuverRewardItem" />
      </RankRewards>
    </Popup>,
  ),
];
