/*
 * Lays out the battle HUD and its statistics view as two prefabs, put together from constants when
 * the module loads. `hud` joins the versus intro, a head pinned to the top edge, a foot pinned to
 * the bottom edge and the picture of a full victory. Behaviour is attached by the names given in
 * `script`. Node names matter as well: the clips in motions.ts address their parts by them, so
 * renaming `userInfo` or `lights/rays` here alone leaves that motion without its target.
 */
import type { Common } from "#content/jsx/types";
import { asset, prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { SignButton } from "#core/pieces/buttons";
import { Cost } from "#core/pieces/items";
import { Effect, FigureTable, GeneralHead, outlined, PlayerHead, screen, ThinBar, ui } from "./pieces";

/**
 * The head has its origin at its top edge, so y runs downwards from 0 and -HEAD is its lower edge.
 * What hangs below it is placed from there: the plunder list at -97 - 22 = -119, the two boss bars
 * at -97 - 72 = -169.
 */
const HEAD = 97;
/**
 * The foot has its origin at its bottom edge, so y = FOOT is its upper edge. The search button
 * sits at 163 + 50 = 213 and, being 78 high, begins 11 above that edge.
 */
const FOOT = 163;
/**
 * Only the foot's background carries this. The list and the drop button come after it among the
 * children and so lie over it.
 */
const blocks = [{ type: "BlockInput" }];
/**
 * Gives the frame as one string, such as `effect/atlas/light:rays`. The function of the same name
 * in motions.ts returns a `$frame` object for particle data, so the two cannot be exchanged.
 */
const light = (name: string): string => `effect/atlas/light:${name}`;

/**
 * `place` is spread after the defaults, so a caller can override y, w and h as well as add a name,
 * an x or `hidden`. With these defaults the button reaches from -1 to -93 and stays within the 97
 * of the head.
 */
const Round = ({ frame, text, ...place }: Common & { frame: string; text: string }) => (
  <button y={-47} w={80} h={92} {...place}>
    <sprite frame={ui(frame)} y={9} />
    <label text={text} y={-30} size={20} color={ink.light} outlineColor={ink.outline} outlineWidth={3} />
  </button>
);

/**
 * Three shields at x = -54, 0 and 54. The head calls this twice for the same places: first the
 * unlit ones, visible and without names, then the lit ones over them, hidden and named `sheild1`
 * to `sheild3` so that each can be shown by itself.
 */
const shields = (frame: string, named: boolean) =>
  [1, 2, 3].map((i) => <sprite name={named ? `sheild${i}` : undefined} frame={ui(frame)} x={(i - 2) * 54} y={-33} hidden={named} />);

/**
 * Some parts share one place and start hidden: the two speed buttons, and `nodeHurt` with
 * `bloodCnt`. The bar art is HEAD + 150 high and therefore reaches 150 above the head's top edge.
 * `nodeBar` starts at -276, which is half of the bar's 560 less the inset of 4.
 */
const head = (
  <node name="head" w={750} h={HEAD} ay={1} widget={{ top: 0, centerX: 0 }}>
    <sprite frame={ui("hud_shade")} y={-HEAD + 2} ay={1} w={750} h={22} />
    <sprite frame={kit("bar_top")} y={-HEAD} ay={0} w={750} h={HEAD + 150} />
    <Round name="btnClose" frame="hud_retreat" text="撤退" x={-327} />
    <Round name="btnShowStat" frame="hud_statistics" text="统计" x={-245} hidden />
    <node name="nodeSpeed" x={-163}>
      <Round name="btnSpeedUp" frame="hud_fast" text="加速" hidden />
      <Round name="btnSpeedDown" frame="hud_fast_on" text="2倍速" hidden />
    </node>
    <sprite frame={kit("plate_name")} y={-46} w={216} h={78}>
      <sprite frame={ui("hud_hourglass")} x={-63} />
      <label name="lblLeftTime" text="00:00" font="number" x={19} size={38} color={ink.light} w={120} h={50} align="center" />
    </sprite>
    <node name="nodeResult" x={249}>
      {shields("hud_shield_off", false)}
      <label text="摧毁度：" x={-28} y={-73} size={21} color={ink.quiet} />
      <label name="lblPercent" text="0%" x={14} y={-73} ax={0} size={25} color="#ffe27a" />
      {shields("hud_shield_on", true)}
    </node>
    <label name="lblLayer" x={244} y={-46} w={240} h={44} size={28} color={ink.gold} align="center" />

    <list name="listPlunder" y={-HEAD - 22} w={740} h={40} direction="horizontal" gap={6} select="none" elastic={false}>
      <sprite name="cell" frame={ui("hud_tag")} w={140} h={36} script="BattleUiPlunderItem">
        <sprite name="iconCoin" as="SpriteExtends" x={-48} w={30} h={30} />
        <label name="lblRobCoin" text="0" x={16} w={94} h={28} size={22} color={ink.light} align="center" />
      </sprite>
    </list>

    <node name="nodeHurt" y={-HEAD - 72} script="BossDamage" hidden>
      <progress name="barHurt" w={560} h={40} frame={kit("bar_bg")} bar={kit("bar_fill")} inset={4}>
        <node name="nodeBar" x={-276} ax={0} w={0} h={32}>
          <sprite frame={light("spark")} w={40} h={56} color="#ffc040" widget={{ right: -16 }} />
        </node>
        <label name="lblHurt" text="0" size={24} color="#ffffff" w={440} h={32} align="center" {...outlined} />
      </progress>
      <sprite frame={ui("hud_boss")} x={-296} />
      <sprite name="nodeChest" frame={ui("hud_chest")} x={300} y={6}>
        <sprite frame={kit("badge")} x={30} y={-26} w={50} h={30}>
          <label name="lblRewardCnts" text="0" size={20} color="#ffffff" font="number" />
        </sprite>
      </sprite>
      <node name="nodeRewardBoxTemplate" hidden>
        <sprite frame={ui("hud_chest")} scale={0.8} />
      </node>
    </node>
    <node name="bloodCnt" y={-HEAD - 72} hidden>
      <progress name="barBlood" w={560} h={40} frame={kit("bar_bg")} bar={kit("bar_fill_red")} inset={4} progress={1} />
      <sprite frame={ui("hud_boss")} x={-296} />
      <sprite frame={kit("plate_name")} x={300} w={108} h={64}>
        <label name="lblBloodCnt" text="x1" size={28} color={ink.gold} w={80} h={36} align="center" />
      </sprite>
    </node>
  </node>
);

/** `side` is -1 on the left and 1 on the right. */
const Card = ({ name, side }: { name: string; side: number }) => (
  <node name={name} script="BattleUserInfo">
    <sprite frame={ui(side < 0 ? "vs_we" : "vs_foe")} x={side * 183} scale={[-side, 1]} />
    <PlayerHead head="spHead" frame="imgFrame" size={88} x={side * 310} y={4} />
    <sprite frame={ui("hud_tag")} x={side * 310} y={-44} w={80} h={28}>
      <label name="lblLv" text="#1" font="level" size={20} color={ink.light} />
    </sprite>
    <label name="lblUserName" x={side * 164} y={22} w={168} h={38} size={28} color="#ffffff" align="center" {...outlined} />
    <node x={side * 164} y={-22} w={160} h={32} layout={{ type: "row", gapX: 4, align: "center", resize: true }}>
      <sprite frame={ui("hud_force")} />
      <label name="lblUserPower" text="0" size={24} color="#ffe27a" {...outlined} />
    </node>
  </node>
);

/**
 * Shared by the two countdown labels, which lie on the same spot because neither has a position.
 * `as const` keeps `align` the literal "center" instead of a plain string.
 */
const seconds = { text: "0", w: 72, h: 56, size: 42, color: "#ffe27a", align: "center" } as const;

/** It lies along the line between the two sides, where it hides the least. */
const intro = (
  <node name="intro" y={-174} script="BattleIntro">
    <animation name="infoView" y={98} clips={["battle/view/clip/versus/newAnimation"]}>
      <Card name="userInfo" side={-1} />
      <Card name="enemyInfo" side={1} />
      <sprite name="sign" frame={ui("vs_sign")} />
    </animation>
    <Effect name="vsEffect" of="tx_ui_battle_vs" y={98}>
      <particles data="battle/view/particle/embers" />
    </Effect>
    <sprite name="timeDisc" frame={kit("btn_round_dark")} w={96} h={96} />
    <node name="timeView">
      <sprite name="timeBg" as="SpriteExtends" frame={kit("plate_name")} w={320} h={88} />
      <label name="timeViewTips" text="备战时间" x={-42} font="title" size={38} color={ink.gold} />
    </node>
    <label name="lblViewTime" {...seconds} />
    <label name="lblViewTime2" {...seconds} />
  </node>
);

/**
 * The cell of `listDrop`, whose width of 560 holds five cells of 112. The head is 100 high and
 * ends at -50; the health bar covers its last 14 and the energy bar lies just below it.
 */
const dropCell = (
  <node name="cell" w={112} h={156} script="BattleUiDropItem">
    <node name="content">
      <GeneralHead ground="imgHeadBg" head="imgHead" frame="quaFrame" size={100} />
      <sprite name="imgSelect" frame={ui("hud_select")} hidden />
      <node name="typeNode" x={-35} y={35}>
        <sprite name="typeImg" as="SpriteExtends" w={40} h={40} />
      </node>
      <label name="leftCount" text="0/0" x={45} y={-33} ax={1} size={23} color="#ffffff" outlineColor={ink.outline} outlineWidth={3} />
    </node>
    <ThinBar name="barHp" fill="hud_hp" y={-43} hidden />
    <ThinBar name="barEnergy" fill="hud_energy" y={-59} hidden />
    <Effect name="performEff" of="tx_ui_battle_skill" />
  </node>
);

/**
 * The position is the fight type less one, so the order must not change. The first word becomes
 * part of a node name, the second is the sign that is shown.
 */
const classes = [
  ["Sheild", "盾"],
  ["Sword", "剑"],
  ["Bow", "弓"],
  ["Fan", "扇"],
] as const;

/**
 * Adds the class column to the shared table. The label ends at -290 + 104 = -186, just left of the
 * first groove, which begins at -181.
 */
const Figures = ({ side, y }: { side: "Atk" | "Def"; y: number }) => (
  <FigureTable
    side={side}
    y={y}
    rowHeight={50}
    who={(fightType) => {
      // Fight types count from 1: type 2 gives "Sword", hence `lblAtkSword` on the attacking side.
      // The `!` holds because the table calls this with 1 to 4 only.
      const [word, sign] = classes[fightType - 1]!;
      return [
        <sprite frame={`common/atlas/array:icon_sign_job0${fightType}`} x={-316} w={44} h={44} />,
        <label name={`lbl${side}${word}`} text={sign} x={-290} ax={0} w={104} h={34} size={24} color={ink.light} align="left" />,
      ];
    }}
  />
);

/**
 * Must stand above `foot`, which nests it while the module loads. Each table reaches 22 + 4 * 50 =
 * 222 below its heading's middle: the upper one ends at 426, above the lower heading's top at 416,
 * and the lower one at 174, clear of the foot's 163.
 */
const statistics = prefab(
  "battle/view/battle_statistics_view",
  <node script="BattleStatisticsView">
    <Figures side="Atk" y={648} />
    <Figures side="Def" y={396} />
    <SignButton sign="close" name="btnClose" x={335} y={700} />
  </node>,
);

const foot = (
  <node name="foot" w={750} h={FOOT} ay={0} widget={{ bottom: 0, centerX: 0 }}>
    <node name="handleArea">
      <sprite frame={kit("white")} y={1} ay={1} w={750} h={160} color="#1c120e" />
      <sprite name="bgHandle" frame={ui("hud_foot")} ay={0} w={750} h={FOOT} comps={blocks} />
      <list name="listDrop" x={-85} y={79} w={560} h={156} direction="horizontal" select="single" repeatSelect elastic={false}>
        {dropCell}
      </list>
      <button name="btnDropAll" frame={ui("hud_drop_all")} x={285} y={80}>
        <label text="全军出击" font="title" size={34} color={ink.button} />
      </button>
    </node>
    <button name="btnSearchNext" frame={kit("btn_second")} text="继续搜寻" x={272} y={FOOT + 50} w={190} h={78} hidden>
      <sprite frame={ui("hud_tag")} y={56} w={150} h={42}>
        <Cost icon="iconCost" color={ink.light} />
      </sprite>
    </button>
    <nested of={statistics} name="statisticsView" />
  </node>
);

/**
 * Has two clips: `js1` brings the parts in, `js2` goes on turning the rays in a loop. Both reach
 * the rays as `lights/rays`, so the nesting has to stay as it is.
 */
const fullVictory = (
  <animation name="nodeVectory" y={120} clips={["battle/view/clip/full_victory/js1", "battle/view/clip/full_victory/js2"]} hidden>
    <node name="lights" comps={[{ type: "Light" }]}>
      <sprite name="rays" frame={light("rays")} color="#ffc040" />
      <sprite name="ring" frame={light("ring")} color="#ffe0a0" />
    </node>
    <sprite name="stroke" frame={ui("full_stroke")} />
    <sprite name="words" frame={ui("full_words")} />
    <particles data="battle/view/particle/burst" />
  </animation>
);

/**
 * The order of the children is the order of drawing: the intro lies below the head and foot, the
 * full victory above everything else. The zero margins of `screen` fit the root and `viewNode` to
 * the real screen, whatever the 750 by 1340 given here.
 */
const hud = prefab(
  "battle/view/battle_ui_view",
  <node w={750} h={1340} widget={screen} script="BattleUiView" props={{ killInfoPrefab: asset("prefab", "battle/view/battle_kill_tips") }}>
    <node name="statistics" script="BattleStatistics" />
    {intro}
    <node name="viewNode" w={750} h={1340} widget={screen}>
      {head}
      {foot}
    </node>
    <node name="nodeKills" />
    {fullVictory}
  </node>,
);

export default [hud, statistics];
