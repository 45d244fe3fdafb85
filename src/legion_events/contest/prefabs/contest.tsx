/*
 * Builds two prefabs: the contest's main screen with both of its panels, and the enemy row that
 * the fight panel's list repeats. The panels share small pieces such as Card, Round and Tools and
 * differ in positions and a few parameters. Scripts bind their nodes by name, so a name here has
 * to match the field in the script set on the node. Both panels start hidden, and LegionBattleMain
 * shows one at run time.
 */
import type { Child } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { heading, ink, kit, symbol } from "#core/pieces/art";
import { IconButton, MainButton, SignButton } from "#core/pieces/buttons";
import { Frame } from "#core/pieces/frames";
import { RewardRow } from "#core/pieces/items";
import { RedDot, SectionTitle } from "#core/pieces/marks";
import { art, ROW, Seal } from "#families/pieces/parts";
import { RowPlate } from "#families/pieces/rank_board";
import { CampBackdrop } from "#legion/prefabs/pieces";
import { BannerLine, NameAndForce, own, Portrait, PortraitButton, Stat, Strip } from "./pieces";

/**
 * Shared by the panel, its frame and both contents, so that they cover the same area.
 */
const HEIGHT = 1250;
/**
 * The tool strip and the back button both use it, which keeps them in one row.
 */
const TOOLS_Y = -523;

/**
 * LegionBattleLegionItem shows and moves these parts, so some share a place. After the season
 * nodeNames drops by 62: the name goes from 20 to -42 and the server from -12 to -74, where
 * lblUserNum (-44) and lblCommNum (-74) are hidden by then. The x of 172 equals CARD_X, which
 * placeCards applies again at run time.
 */
const Card = ({ side, y, planted = false }: { side: "own" | "enemy"; y: number; planted?: boolean }) => (
  <node
    name={side === "own" ? "legionSelf" : "legionEnemy"}
    x={side === "own" ? -172 : 172}
    y={y}
    w={236}
    h={330}
    script="LegionBattleLegionItem"
  >
    {planted && <sprite frame={own("pole")} y={-50} />}
    <sprite frame={own(`standard_${side}`)} />
    <sprite name="legionFlag" as="SpriteExtends" y={90} w={100} h={100} />
    <sprite name="imgFightResult" as="SpriteExtends" y={14} w={76} h={76} hidden />
    <node name="nodeNames">
      <BannerLine name="lblLegionName" y={20} size={28} color={ink.gold} />
      <BannerLine name="lblLegionServer" y={-12} size={20} color="#e8d4ac" />
    </node>
    <BannerLine name="lblUserNum" y={-44} />
    <node name="nodeFouces" y={-80} w={160} h={32} layout={{ type: "row", gapX: 6, align: "center", resize: true }}>
      <sprite name="imgFouces" frame={symbol("battle")} w={26} h={26} />
      <label name="lblLegionFouces" size={26} color="#ffd25e" />
    </node>
    <BannerLine name="lblCommNum" y={-74} />
    <BannerLine name="lblLegionScore" y={-105} size={24} color="#ffd25e" />
  </node>
);

/**
 * The width also picks the font: 220 in the overview gives size 34 and a label of 196, while 124
 * in the fight panel gives size 28 and a label of 100.
 */
const Round = ({ y, w }: { y: number; w: number }) => (
  <sprite name="nodeTurn" frame={kit("plate_name")} y={y} w={w} h={54}>
    <label name="lblTurn" font="title" size={w > 150 ? 34 : 28} w={w - 24} h={44} color={ink.gold} align="center" />
  </sprite>
);

/**
 * A line has no position of its own. The three in the overview lie on top of each other, and
 * showStanding leaves just one visible.
 */
const Line = ({ name }: { name: string }) => <label name={name} w={570} h={34} size={24} color={ink.light} align="center" />;

/**
 * The dot's name differs: reddotResult in the overview, reddotResult1 in the fight panel. With ax
 * at 1 the row's right end stays at 280 when the layout resizes it.
 */
const Tools = ({ red }: { red: string }) => (
  <Strip y={TOOLS_Y} h={128}>
    <node x={280} y={-1} ax={1} w={460} h={116} layout={{ type: "row", gapX: 24, align: "center", resize: true }}>
      <IconButton name="btnFightResult" icon="flag" text="战果" red={red} />
      <IconButton name="btnFightReport" icon="scroll" text="战报" />
      <IconButton name="btnFightInfo" icon="friends" text="情报" />
      <IconButton name="btnReward" icon="gift" text="奖励" />
    </node>
  </Strip>
);

interface DeedsProps {
  name: string;
  script: string;
  title: string;
  /** The label of the force that was beaten. */
  beaten: string;
  y: number;
  h: number;
  children?: Child;
}

/**
 * Parts are placed from the top edge, h / 2: the title sits at 50 for a height of 160 and at 98
 * for 256, both 30 below the edge. Name, script and y pass through to the root.
 */
const Deeds = ({ title, beaten, h, children, ...root }: DeedsProps) => (
  <sprite frame={art("card")} w={580} h={h} hidden {...root}>
    <SectionTitle text={title} y={h / 2 - 30} />
    <Portrait x={-230} y={h / 2 - 102} />
    <NameAndForce x={-176} y={h / 2 - 102} />
    <Stat caption="摧毁度:" name="lblScore" x={160} y={h / 2 - 83} w={110} />
    <Stat caption="击败总战力:" name={beaten} x={160} y={h / 2 - 121} w={110} />
    {children}
  </sprite>
);

/**
 * imgStatus and btnSignUp share the spot at -318, because a standing carries a picture or the
 * button, not both.
 */
const overview = (
  <node name="pnlView" w={ROW} h={HEIGHT} script="LegionBattleView" hidden>
    <sprite frame="ui/legion_battle/bg_field" y={87} />
    <Round y={506} w={220} />
    <Card side="own" y={220} planted />
    <Card side="enemy" y={220} planted />
    <sprite name="imgVs" frame={own("img_vs")} y={230} />
    <sprite name="imgStatus" as="SpriteExtends" y={-318} w={340} h={96} />
    <MainButton name="btnSignUp" text="报名" red="redSignUp" y={-318} w={240} h={88} />
    <Deeds name="pnlMvp" script="FightMvpInfo" title="军团MVP" beaten="lblTotalForce" y={-30} h={160} />
    <Deeds name="pnlMy" script="FightSelfInfo" title="我的战果" beaten="lblFightForce" y={-244} h={256}>
      <RewardRow name="rewardList" x={-90} y={-72} w={380} size={80} />
      <MainButton name="btnGetReward" text="领 取" x={196} y={-72} w={160} />
      <RedDot name="redReward" x={260} y={-46} />
      <Seal name="imgHadGet" text="已领取" x={196} y={-72} />
    </Deeds>
    <Strip y={-419} h={64}>
      <Line name="lblStatusTips" />
      <Line name="lblByeTips" />
      <Line name="lblParticipation" />
    </Strip>
    <Tools red="reddotResult" />
  </node>
);

/**
 * The list's cell and the prefab's path must be the same, or the list wouldn't find its row.
 */
const ENEMY_ITEM = "prefab/legion_battle/fight_enemy_item";

/**
 * The list is 426 high, and four rows of 96 with gaps of 6 need 4 * 96 + 3 * 6 = 402, so further
 * enemies are reached by scrolling.
 */
const fight = (
  <node name="pnlFight" w={ROW} h={HEIGHT} script="LegionBattleFight" hidden>
    <sprite frame="ui/legion_battle/bg_front" y={368} />
    <Card side="own" y={366} />
    <Card side="enemy" y={366} />
    <sprite name="imgVs" frame={own("img_vs")} y={396} />
    <Round y={482} w={124} />
    <Strip y={155} h={46}>
      <Line name="lblStatusTips" />
    </Strip>
    <SectionTitle text="对战对象" y={106} />
    <list name="fightList" y={-132} w={ROW} h={426} gap={6} select="none" cell={ENEMY_ITEM} />
    <sprite frame={own("bg_jtz_my")} y={-407} w={ROW} h={96}>
      <Portrait x={-244} />
      <NameAndForce x={-188} />
      <label name="tips" text="剩余挑战次数" x={144} size={24} color={ink.body} />
      <label name="lblLeftFight" x={284} ax={1} size={30} color={ink.chosen} />
    </sprite>
    <Tools red="reddotResult1" />
  </node>
);

export default [
  prefab(
    "prefab/legion_battle/legion_battle_main",
    <node w={750} h={1340} script="LegionBattleMain">
      <CampBackdrop />
      <node name="panel" y={-8} w={686} h={HEIGHT}>
        <Frame title="军团竞赛" w={686} h={HEIGHT} />
        {overview}
        {fight}
        <SignButton sign="help" name="btnTips" comps={heading} x={-312} y={HEIGHT / 2 - 20} />
        <SignButton sign="back" name="btnClose" x={-246} y={TOOLS_Y} />
      </node>
    </node>,
  ),
  prefab(
    ENEMY_ITEM,
    <node w={ROW} h={96} script="FightEnemyItem">
      <RowPlate h={96} />
      <label name="lblRank" x={-260} w={60} h={42} size={32} color={ink.button} align="center" />
      <PortraitButton x={-178} />
      <NameAndForce x={-122} />
      <MainButton name="btnFight" text="挑 战" x={208} w={160} h={76} />
      <sprite name="imgStatus" as="SpriteExtends" x={208} w={150} h={76} />
    </node>,
  ),
];
