import type { Common } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { IconButton, MainButton, SignButton } from "#core/pieces/buttons";
import { Cost, ResourceBar } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";
import { TickButton } from "#growth/pieces/tick_button";
import { Head } from "#player/prefabs/pieces";
import { outlined, ScenePage } from "../../prefabs/pieces";
import { FEET, MOUNTAIN_HEIGHT, TERRACES } from "../terraces";

const own = (frame: string): string => `ui/match/atlas/match:${frame}`;
const line = { w: 208, h: 30, align: "center" } as const;

const role = prefab(
  "prefab/pvp_match/pvp_match_role_item",
  <node w={240} h={450} ay={0} script="PvpMatchRoleItem">
    <sprite frame={own("terrace")} y={FEET + 26} ay={1} />
    <node y={FEET} scale={0.37}>
      <sprite name="imgAvatar" as="SpriteExtends" ay={0.035} w={420} h={590} />
      <skeleton name="spineAvatar" as="SpineExtends" scale={1.15} hidden />
    </node>
    <sprite frame={kit("frame_tip")} y={138} w={228} h={128} />
    <label name="lblTitle" {...line} y={181} size={20} h={26} />
    <label name="lblName" {...line} y={153} size={24} color="#ffffff" />
    <label name="lblServer" {...line} y={124} size={20} h={26} color={ink.quiet} />
    <node y={96} w={200} h={28} layout={{ type: "row", gapX: 6, align: "center", resize: true }}>
      <sprite frame={symbol("power")} w={24} h={24} />
      <label name="lblPower" size={22} lineHeight={26} color={ink.gold} />
    </node>
    <sprite name="imgRank" as="SpriteExtends" x={-86} y={FEET + 20} w={76} h={76} />
    <label name="lblRank" x={-86} y={FEET + 21} w={54} h={30} size={22} color={ink.light} align="center" />
    <sprite name="imgMe" frame={own("own_flag")} x={92} y={FEET - 6} ay={0} hidden />
    <label name="lblChallenge" text="挑战中" y={42} size={26} {...outlined} outlineWidth={3} hidden />
    <MainButton small name="btnChallenge" text="挑战" y={42} />
  </node>,
);

/** From the terrace above down to this one. */
const stairs = TERRACES.slice(4).map(({ x, y }, i) => (
  <sprite name={`line${i + 5}`} frame={own("stairs")} y={y + FEET + 104} scale={[Math.sign(x), 1]} />
));

const Foot = () => (
  <node w={750} h={196} widget={{ bottom: 0, centerX: 0 }} comps={[{ type: "BlockInput" }]}>
    <sprite frame={kit("frame_tip")} y={-52} w={800} h={300} />
    <label text="每日23点后发放结算日排名，周日23点后结算赛季排名" y={70} size={22} color={ink.quiet} />
    <SignButton sign="back" name="btnBack" x={-322} y={-14} />
    <IconButton name="btnRank" icon="ranking" text="排行" x={-210} y={-24} />
    <IconButton name="btnReward" icon="gift" text="奖励" x={-100} y={-24} />
    <IconButton name="btnReport" icon="scroll" text="战报" x={10} y={-24} red="red" />
    <MainButton name="btnRefresh" text="刷 新" x={246} y={4} />
    <Cost icon="iconCost" x={246} y={-60} color={ink.light} hidden />
    <label name="lblFree" x={276} y={-60} size={24} color={ink.light} hidden>
      <label text="免费" x={-54} size={24} color={ink.quiet} />
    </label>
  </node>
);

const Purse = () => (
  <node w={750} h={104} widget={{ top: 100, centerX: 0 }} comps={[{ type: "BlockInput" }]}>
    <sprite frame={kit("frame_tip")} y={10} w={800} h={124} />
    <ResourceBar x={-270} />
    <TickButton name="btnTick" tick="tick" label="lblTick" text="跳过战斗" x={-160} color={ink.light} />
    <rich name="rtChestTips" x={152} y={18} w={230} size={24} align="center" hidden />
    <label name="lblChestCurRank" x={152} y={-18} w={230} h={30} size={22} color={ink.quiet} align="center" />
    <button name="btnChest" x={318} w={92} h={92}>
      <sprite frame={kit("icon_chest_off01")} w={84} h={84} />
      <RedDot name="chestRed" x={32} y={30} />
    </button>
  </node>
);

const Portrait = (place: Pick<Common, "x" | "y">) => (
  <node scale={0.8} {...place}>
    <Head />
    <label name="lblLv" y={-56} size={26} font="level" {...outlined} />
  </node>
);

export default [
  role,
  prefab(
    "prefab/pvp_match/pvp_match_view",
    <ScenePage script="PvpMatchView" title="群雄争霸" frame="bg1">
      <Purse />
      <Foot />
      <scroll name="svContent" w={750} h={940} contentH={940} elastic={false} widget={{ top: 204, bottom: 196, left: 0, right: 0 }}>
        <sprite frame="ui/match/bg_ladder" ay={1} w={750} h={MOUNTAIN_HEIGHT} />
        <node name="placeContent" ay={1} w={750} h={940}>
          {stairs}
          {TERRACES.map((place, i) => (
            <nested of={role} name={`place${i + 1}`} {...place} />
          ))}
        </node>
      </scroll>
    </ScenePage>,
  ),
  prefab(
    "prefab/pvp_match/pvp_match_challenger",
    <node w={606} h={132} script="PvpMatchChallenger">
      <sprite name="imgBg" as="SpriteExtends" w={606} h={132} />
      <sprite name="bgRank1" as="SpriteExtends" x={-246} w={72} h={72} />
      <sprite name="bgRank2" frame={kit("frame_tip")} x={-246} w={88} h={46} />
      <label name="lblRank" x={-246} w={78} h={34} size={24} color={ink.light} align="center" />
      <Portrait x={-140} y={6} />
      <label name="lblName" x={-76} y={20} ax={0} w={210} h={36} size={26} color={ink.button} align="left" />
      <label name="lblPower" x={-76} y={-20} ax={0} size={24} color={ink.body} />
      <label name="lblChallenge" text="战斗中..." x={218} size={24} color={ink.bad} hidden />
      <MainButton small name="btnChallenge" text="挑 战" x={218} />
    </node>,
  ),
  prefab(
    "prefab/pvp_match/pvp_match_top_player",
    <node w={190} h={260} script="PvpMatchTopPlayer">
      <sprite name="imgBg" as="SpriteExtends" w={190} h={260} />
      <Portrait y={56} />
      <label name="lblName" y={-28} w={160} h={32} size={24} color="#ffffff" align="center" />
      <label name="lblPower" y={-62} size={22} color={ink.gold} />
    </node>,
  ),
];
