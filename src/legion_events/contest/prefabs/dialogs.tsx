/*
 * Lays out four popups on legion battles as node trees: the reports of a round, its result, a
 * preview of the rewards and the record of the members. Small local components build the parts
 * that recur, and the default export ties each finished tree to a prefab path. The trees hold
 * fixed captions and positions, while labels with a name but no text wait to be filled at run
 * time. Names are therefore a contract with the scripts: RoundDialog, for one, binds fields called
 * btnTurn1 and btnTurn2, so a node and its field must be renamed together.
 */
import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { ItemCell, RewardRow } from "#core/pieces/items";
import { EmptyHint, RedDot, SectionTitle } from "#core/pieces/marks";
import { TabPlates } from "#core/pieces/tabs";
import { art, ROW, Seal } from "#families/pieces/parts";
import { RowPlate } from "#families/pieces/rank_board";
import { BannerLine, NameAndForce, own, PortraitButton, Stat } from "./pieces";

/**
 * The frame number runs against the index: for i = 0 it gives tab02, the picture that
 * RoundDialog.onClickTurn loads for the chosen round, and for i = 1 tab01. The first tab thus
 * looks chosen from the start, in step with the initial _selectTurn of 1. onClickTurn also fetches
 * SpriteExtends from both buttons without a null check, so `as` has to stay.
 */
const RoundTabs = () => (
  <node w={ROW} h={64} layout={{ type: "row", gapX: 8, align: "center", resize: true }}>
    {["第一轮", "第二轮"].map((text, i) => (
      <button
        name={`btnTurn${i + 1}`}
        as="SpriteExtends"
        frame={`ui/activity/atlas/activity:btn_value_tab0${2 - i}`}
        w={299}
        h={64}
        zoom={1}
        text={text}
        textSize={26}
      >
        <RedDot name={`red${i + 1}`} x={130} y={18} />
      </button>
    ))}
  </node>
);

/**
 * `kind` goes into two names, so "Attack" gives btnTypeAttack and lblTypeAttack; it is an
 * identifier and must not be translated along with `text`.
 */
const KindTab = ({ kind, text }: { kind: string; text: string }) => (
  <button name={`btnType${kind}`} w={200} h={64} zoom={1}>
    <TabPlates w={200} />
    <label name={`lblType${kind}`} text={text} size={26} color={ink.body} />
  </button>
);

/**
 * Three shields 46 apart, centred on the parent. A report draws this twice at the same height, the
 * lit row after the unlit one, so that a lit shield covers its unlit twin. The number agrees with
 * STARS_TO_WIN.
 */
const Shields = ({ name, frame }: { name?: string; frame: string }) => (
  <node name={name} y={18}>
    {[-46, 0, 46].map((x) => (
      <sprite frame={own(frame)} x={x} />
    ))}
  </node>
);

/** The attacker is side 1, at the left. */
const Side = ({ side, way }: { side: number; way: number }) => (
  <>
    <PortraitButton name={`btnAvatar${side}`} x={way * 202} y={30}>
      <label name="lblName" y={-60} w={164} h={32} size={24} color={ink.button} align="center" />
    </PortraitButton>
    <node x={way * 202} y={-61} w={160} h={28} layout={{ type: "row", gapX: 4, align: "center", resize: true }}>
      <sprite frame={symbol("battle")} w={20} h={20} color={ink.title} />
      <label name={`lblPower${side}`} size={22} color={ink.title} />
    </node>
    <sprite name={`lblResult${side}`} as="SpriteExtends" x={way * 112} y={26} w={76} h={76} />
  </>
);

/**
 * The two sides mirror each other through `way`: -1 puts a portrait at x = -202, 1 at x = 202.
 * Both portraits contain a label called lblName, so a name has to be looked up below btnAvatar1 or
 * btnAvatar2, not from the cell. The hint shares the list's parent and so lies over the same area.
 */
const reports = (
  <Popup script="LegionBattleReportView" title="战 报" gap={10}>
    <RoundTabs />
    <row gap={20}>
      <KindTab kind="Attack" text="进攻" />
      <KindTab kind="Defence" text="防守" />
    </row>
    <node w={ROW} h={800}>
      <list name="list" w={ROW} h={800} gap={8} select="none">
        <node name="cell" w={ROW} h={170} script="LegionBattleReportItem">
          <sprite frame={art("card")} w={ROW} h={170} />
          <Side side={1} way={-1} />
          <Side side={2} way={1} />
          <Shields frame="shield_off" />
          <Shields name="nodeResult" frame="shield_on" />
          <label name="timeLabel" y={-40} w={160} h={30} size={22} color={ink.body} align="center" />
        </node>
      </list>
      <EmptyHint text="本轮暂无战报" />
    </node>
  </Popup>
);

/**
 * `side` becomes part of a frame name: "own" gives standard_own_short, "enemy"
 * standard_enemy_short, so other values need a picture of that name in the atlas.
 */
const ResultCard = ({ name, side }: { name: string; side: string }) => (
  <node name={name} y={-2} w={236} h={266} script="LegionBattleResultCard">
    <sprite frame={own(`standard_${side}_short`)} />
    <sprite name="legionFlag" as="SpriteExtends" x={-26} y={60} w={92} h={92} />
    <sprite name="imgFightResult" as="SpriteExtends" x={46} y={52} w={76} h={76} />
    <BannerLine name="lblLegionName" y={-8} size={28} color={ink.gold} />
    <BannerLine name="lblLegionServer" y={-40} size={20} color="#e8d4ac" />
    <label text="摧毁度" x={-76} y={-72} ax={0} size={24} color={ink.light} />
    <label name="lblLegionScore" x={6} y={-72} ax={0} w={74} h={34} size={26} color="#ffd25e" align="center" />
  </node>
);

/**
 * nodeInfo starts hidden and the last hint is its sibling, not its child, so the hint can show
 * while the whole result is hidden. The claim button and the seal share one spot at x = 204, y =
 * -428, and nodeEmpty2 spans that entire row, so these are alternatives that must not be visible
 * together. The member list is centred at -78 with a height of 440, reaching from 142 down to
 * -298, which leaves room for the titles at 170 and -340.
 */
const results = (
  <Popup script="LegionBattleFightResult" title="战斗结果" gap={10} padding={[76, 40, 36, 40]}>
    <RoundTabs />
    <node w={ROW} h={980}>
      <node name="nodeInfo" hidden>
        <sprite frame="ui/legion_battle/bg_after" y={345}>
          <ResultCard name="legionSelf" side="own" />
          <ResultCard name="legionEnemy" side="enemy" />
          <sprite name="imgVs" frame={own("img_vs")} y={50} />
        </sprite>
        <SectionTitle text="成员战果" y={170} />
        <list name="fightList" y={-78} w={ROW} h={440} gap={6} select="none">
          <node name="cell" w={ROW} h={96} script="LegionBattleResultItem">
            <RowPlate name="imgBg" h={96} />
            <label name="lblRank" x={-260} w={60} h={42} size={32} color={ink.button} align="center" />
            <PortraitButton x={-178} />
            <label name="lblName" x={-122} y={19} ax={0} w={220} h={36} size={26} color={ink.button} align="left" />
            <label name="lblTitle" x={-122} y={-19} ax={0} w={220} h={30} size={22} color={ink.body} align="left" />
            <label text="摧毁度" x={220} y={20} size={22} color={ink.body} />
            <label name="lblScore" x={220} y={-16} w={120} h={36} size={28} color={ink.chosen} align="center" />
          </node>
        </list>
        <EmptyHint name="nodeEmpty1" text="本轮没有成员出战" y={-84} />
        <SectionTitle text="我的奖励" y={-340} />
        <RewardRow name="nodeReward" x={-100} y={-428} w={400} size={96} />
        <MainButton name="btnGetReward" text="领取" x={204} y={-428} w={180} />
        <Seal name="nodeGotReward" text="已领取" x={204} y={-428} />
        <sprite name="nodeEmpty2" frame={kit("input_field")} y={-428} w={ROW} h={96} hidden>
          <label text="本轮没有可领取的奖励" size={24} color={ink.plain} />
        </sprite>
      </node>
      <EmptyHint text="您的军团本轮 未达成匹配条件" />
    </node>
  </Popup>
);

/**
 * Serves both as a fixed row and as the template of a list, depending on the name it gets. The
 * second flourish is the first turned by 180 degrees, and both stand 78 from the label at -192.
 * Three slots need 8 + 3 * 116 + 2 * 4 = 364 of the 400 available; a fourth would run over the
 * edge.
 */
const RewardLine = ({ name }: { name: string }) => (
  <node name={name} w={ROW} h={124} script="LegionBattleRewardItem">
    <sprite frame={art("card")} w={ROW} h={124} />
    <sprite name="imgLeft" frame={own("flourish")} x={-270} />
    <label name="lblResult" x={-192} w={128} h={44} font="title" size={30} align="center" />
    <sprite name="imgRight" frame={own("flourish")} x={-114} angle={180} />
    <list name="itemList" x={100} w={400} h={120} direction="horizontal" gap={4} padLeft={8} select="none">
      <node name="slot" w={116} h={116}>
        <ItemCell size={96} />
      </node>
    </list>
  </node>
);

/**
 * The legion's rewards have two fixed rows, one for each outcome, while the personal ones come
 * from a list. Its height of 514 shows exactly four rows, 4 * 124 + 3 * 6, as many as the reward
 * table has with rewardType 2.
 */
const rewards = (
  <Popup script="LegionBattleRewardView" title="奖励预览" gap={10}>
    <SectionTitle text="军团奖励" />
    <column name="legionList" gap={6}>
      <RewardLine name="rowWon" />
      <RewardLine name="rowLost" />
    </column>
    <SectionTitle text="个人奖励" />
    <list name="list" w={ROW} h={514} gap={6} select="none">
      <RewardLine name="cell" />
    </list>
  </Popup>
);

/**
 * A Stat's caption ends at its x and the value starts 2 further on. winNum is narrowed to 40
 * because the next caption, about 110 wide, ends at 216: the value stops at 76, where the default
 * 64 would bring it to 100, almost touching that caption.
 */
const intelligence = (
  <Popup script="LegionBattleInfoView" title="军团情报">
    <node w={ROW} h={900}>
      <list name="list" w={ROW} h={900} gap={8} select="none">
        <node name="cell" w={ROW} h={156} script="LegionBattleInfoItem">
          <sprite frame={art("card")} w={ROW} h={156} />
          <PortraitButton x={-242} y={24} />
          <NameAndForce x={-186} y={24} force="lblPower" />
          <Stat caption="摧毁度：" name="score" x={216} y={24} />
          <sprite frame={kit("line")} y={-26} w={570} alpha={130} />
          <Stat caption="进攻次数：" name="attackNum" x={-168} y={-50} />
          <Stat caption="进攻胜场：" name="winNum" x={34} y={-50} w={40} />
          <Stat caption="防守败场：" name="loseNum" x={216} y={-50} />
        </node>
      </list>
      <EmptyHint text="暂无参赛成员" />
    </node>
  </Popup>
);

export default [
  prefab("prefab/legion_battle/legion_battle_report_view", reports),
  prefab("prefab/legion_battle/legion_battle_fight_result", results),
  prefab("prefab/legion_battle/legion_battle_reward_view", rewards),
  prefab("prefab/legion_battle/legion_battle_Info_view", intelligence),
];
