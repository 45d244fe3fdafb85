/*
 * Lays out the screens of a brawl match: an enemy's card, the camp, the entrance, the one-key
 * wait, a skipped fight's outcome and the final sums. Each root names the component that drives
 * it, and the names of the nodes within repeat that component's bound fields, so the two must be
 * renamed together. Many labels have no text here because the scripts write it; what is marked
 * hidden waits for a script to show it.
 */
import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { MainButton, SignButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { Page, Popup, Tip } from "#core/pieces/frames";
import { RewardRow } from "#core/pieces/items";
import { SectionTitle } from "#core/pieces/marks";
import { Figure, own, Standing } from "../../prefabs/pieces";

/**
 * Shared by the card's text lines. On a panel 228 wide it leaves 12 free at either side.
 */
const line = { w: 204, align: "center" } as const;

/**
 * Kept in a constant because the camp nests it three times and the export lists it too. The power
 * label has no width of its own: the row grows with the number and keeps icon and digits centred
 * as one, with 6 between them.
 */
const actor = prefab(
  "prefab/legion_brawl/legion_brawl_actor",
  <node w={228} h={560} script="LegionBrawlActor">
    <sprite frame={own("stand")} y={4} />
    <Figure y={10} scale={0.46} />
    <sprite frame={kit("frame_tip")} y={-116} w={228} h={176}>
      <label name="lblTitle" {...line} y={64} h={28} size={20} color={ink.quiet} />
      <label name="lblName" {...line} y={34} h={34} size={24} color="#ffffff" />
      <node y={1} w={200} h={32} layout={{ type: "row", gapX: 6, align: "center", resize: true }}>
        <sprite frame={symbol("power")} w={26} h={26} />
        <label name="lblPower" size={24} color={ink.gold} />
      </node>
      <label name="lblScore" {...line} y={-32} h={30} size={22} color="#b8f08a" />
      <label name="lblScorePer" {...line} y={-62} h={28} size={20} color={ink.light} />
    </sprite>
    <MainButton name="btnChallenge" text="挑 战" y={-246} w={180} />
  </node>,
);

/**
 * The first card stands in the middle and 36 higher than the other two, which gives the strongest
 * enemy the place of honour. Cards are 228 wide and 240 apart, so 12 stays free between them. They
 * are hidden until showEnemies has someone to put there, and the tick until skipping is on. The
 * enemy's panel is held to the top edge and the foot to the bottom, so a taller screen widens the
 * space around the cards.
 */
const battle = (
  <Page script="LegionBrawlBattleView" title="军团乱斗" bg="ui/legion_brawl/bg_camp">
    <sprite name="enemy" frame={kit("frame_tip")} w={710} h={128} widget={{ top: 122 }}>
      <sprite name="headImg" as="SpriteExtends" x={-286} w={104} h={104} />
      <label name="lblName" x={-220} y={26} ax={0} w={320} h={46} font="title" size={36} color={ink.gold} align="left" />
      <label name="lblServe" x={334} y={24} ax={1} w={220} h={34} size={24} color={ink.light} align="right" />
      <label text="剩余成员" x={-172} y={-28} size={24} color={ink.quiet} />
      <Bar name="barMembers" label="lblMembers" x={110} y={-28} w={440} color="red" />
    </sprite>
    <nested of={actor} name="actor1" y={96} hidden />
    <nested of={actor} name="actor2" x={-240} y={60} hidden />
    <nested of={actor} name="actor3" x={240} y={60} hidden />
    <node name="foot" w={750} h={380} widget={{ bottom: 10 }}>
      <Figure x={-250} y={-160} scale={0.58} />
      <sprite frame={kit("frame_dark")} x={116} y={44} w={490} h={240}>
        <Standing caption="战力：" label="lblAttack" x={-210} y={70} />
        <SignButton sign="help" name="btnTips" x={188} y={66} />
        <Standing caption="连胜：" label="lblWin" x={-210} y={26} />
        <label text="精力：" x={-171} y={-20} size={26} color={ink.quiet} />
        <Bar name="barEnergy" label="lblEnergy" x={40} y={-20} w={340} color="green" />
        <label name="lblDesc" y={-68} w={430} h={30} size={22} color={ink.quiet} align="center" />
      </sprite>
      <button name="btnTick" x={-10} y={-130} w={210} h={80}>
        <sprite frame={kit("res_bg")} w={204} h={56} />
        <sprite frame={kit("tick_box")} x={-64} w={34} h={34} />
        <sprite name="tick" frame={kit("tick")} x={-61} y={4} w={42} h={42} hidden />
        <label text="跳过战斗" x={22} size={24} color={ink.light} />
      </button>
      <MainButton name="btnChallenge" text="一键挑战" x={238} y={-130} w={230} />
    </node>
  </Page>
);

/**
 * Here name and serve are node names for the script to bind, not texts to show. The pair is placed
 * around y: for 160 the name stands at 180 and the server at 122.
 */
const Side = ({ name, serve, x, y }: { name: string; serve: string; x: number; y: number }) => (
  <>
    <label name={name} x={x} y={y + 20} w={380} h={64} font="title" size={50} color={ink.gold} align="center" />
    <label name={serve} x={x} y={y - 38} w={380} h={38} size={28} color={ink.light} align="center" />
  </>
);

/**
 * The heights 24 and 6 are also the end points of the moves in LegionBrawlMatchView. The sideways
 * starting places are set there, not here. The versus sign comes last so that it is drawn over
 * both bands, and is hidden until they have met.
 */
const match = (
  <node w={750} h={1340} script="LegionBrawlMatchView">
    <node name="nodeEnemy" y={24}>
      <sprite frame={own("band_enemy")} y={140} />
      <sprite name="headImg" as="SpriteExtends" x={-220} y={150} w={190} h={190} />
      <Side name="lblEnenmyName" serve="lblEnenmyServe" x={120} y={160} />
    </node>
    <node name="nodeMine" y={6}>
      <sprite frame={own("band_own")} y={-160} />
      <Figure x={220} y={-272} scale={0.56} />
      <label text="镇远大将军" x={-120} y={-116} size={22} color={ink.gold} />
      <Side name="lblName" serve="lblServe" x={-120} y={-192} />
    </node>
    <sprite name="imgVs" frame={own("versus")} y={8} hidden />
  </node>
);

/**
 * The label is anchored at its left edge, so the dots added by the script run on to the right and
 * the words don't shift. From -66 its 210 reach to 144, just inside the box's half width of 150.
 */
const oneKey = (
  <Tip script="LegionBrawlOneKeyView" w={420} padding={36}>
    <sprite frame={own("versus")} />
    <node w={300} h={56}>
      <label name="lblLoading" text="厮杀中" x={-66} ax={0} w={210} h={56} font="title" size={44} color={ink.gold} align="left" />
    </node>
  </Tip>
);

/**
 * The panel is the battle's own and is nested by path; overView is the name under which the script
 * binds it.
 */
const skipped = (
  <node w={750} h={1340} script="LegionBrawlFightResultView">
    <nested path="battle/view/battle_over_legion_brawl_view" name="overView" />
  </node>
);

/**
 * The button at the bottom closes the sums, as the popup is given no close control. The note about
 * missing rewards shares the reward row's box and stays hidden unless the list is empty, so the
 * layout is equally high in both cases.
 */
const result = (
  <Popup script="LegionBrawlResultView" title="匹配结算" close={false} gap={16}>
    <sprite frame="ui/legion_brawl/bg_card">
      <Figure x={-170} y={-136} scale={0.5} />
      <sprite frame={kit("frame_tip")} x={124} w={324} h={200}>
        <Standing caption="获胜场次：" label="lblWin" x={-142} y={56} />
        <Standing caption="我方积分：" label="lblScore" x={-142} colors={[ink.quiet, "#b8f08a"]} />
        <Standing caption="敌方军团积分：" label="lblEnemy" x={-142} y={-56} colors={[ink.quiet, "#ff9a80"]} />
      </sprite>
    </sprite>
    <label name="lblDesc" w={610} h={44} size={24} color={ink.button} align="center" />
    <SectionTitle text="获得奖励" />
    <node w={600} h={120}>
      <RewardRow />
      <label name="lblNone" text="本次未获得奖励" size={24} color={ink.plain} hidden />
    </node>
    <MainButton name="btnSure" text="确 定" />
  </Popup>
);

/**
 * The card is already a prefab, since the camp had to refer to it. The others are wrapped here,
 * where their paths are given.
 */
export default [
  actor,
  prefab("prefab/legion_brawl/legion_brawl_battle_view", battle),
  prefab("prefab/legion_brawl/legion_brawl_match_view", match),
  prefab("prefab/legion_brawl/legion_brawl_onekey_view", oneKey),
  prefab("prefab/legion_brawl/legion_brawl_fight_result_view", skipped),
  prefab("prefab/legion_brawl/legion_brawl_result_view", result),
];
