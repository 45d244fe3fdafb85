/*
 * Lays out the prayer event's screens as prefabs: the menu, the draw tab, the box of the target
 * bar, and the lists of missions and gifts. The pieces are tied to their scripts by name, so a
 * node's name here must match the field or lookup that expects it, such as nodeGrid, light or
 * shakeEft. Lantern is the shared body of all ten reward cells, and Grid sets their order. BAR
 * ties the target bar, the strip for its boxes and the tags on them to the same measures.
 */
import { asset, prefab, ref } from "#content/prefab";
import { LocalStorageConfig } from "#core/catalogues/local_storage_config";
import { ink, kit } from "#core/pieces/art";
import { Bar } from "#core/pieces/controls";
import { ItemCell } from "#core/pieces/items";
import { TimePlate } from "#families/pieces/countdown";
import { GiftPack } from "#families/pieces/gift_pack";
import { art, face } from "#families/pieces/parts";
import { TaskRow } from "#families/pieces/task_row";
import { Taken } from "#shop/prefabs/pieces";
import { DrawFoot, PrizeButton } from "../../events/prefabs/pieces";
import { ListTab } from "../../tabs/prefabs/pieces";
import { TAB, WeeklyMenu } from "../../weekly/prefabs/pieces";

/**
 * Used both to register the box's prefab and to hand it to the target bar, so the two cannot drift
 * apart.
 */
const BOX = "prefab/act_talent/act_talent_reward_box";
const BANNER = "pic_activity_banner02";
const frame = (name: string): string => `ui/weekly/atlas/act_talent:${name}`;
const outlined = { color: "#ffffff", outlineColor: ink.outline, outlineWidth: 3, align: "center" } as const;

/**
 * The light stands first and so lies behind the button; it stays hidden until the script turns it
 * on. Size scales the pictures, while the count keeps its type size of 22: at 1.3 the button is
 * 130 by 156, at 0.9 it is 90 by 108.
 */
const Lantern = ({ size }: { size: number }) => (
  <>
    <sprite name="light" frame={frame("lantern_light")} w={200 * size} h={200 * size} hidden />
    <button name="btnReward" w={100 * size} h={120 * size}>
      <sprite name="imgQuality" as="SpriteExtends" frame={frame("frame_act_talent_lv1")} w={100 * size} h={120 * size} />
      <sprite name="imgIcon" as="SpriteExtends" y={16 * size} w={76 * size} h={76 * size} />
      <label name="lblCount" y={-30 * size} w={80} h={30} size={22} {...outlined} />
    </button>
  </>
);

/** The limited and the guaranteed reward hang in the middle, the others around the censer. */
const PLACES = [
  [-252, 322],
  [252, 282],
  [-252, 164],
  [252, 142],
  [-138, 72],
  [138, 52],
  [-252, 4],
  [252, 2],
] as const;

/**
 * The order of the children is the order of the rewards: the two large cells take indexes 0 and 1,
 * and the eight of PLACES take 2 to 9. Moving a cell within the list would give it another reward,
 * whereas changing its x and y is harmless. The second cell is the guaranteed one.
 */
const Grid = () => (
  <node name="nodeGrid">
    {[-88, 88].map((x, i) => (
      <node name={`reward${i + 1}`} x={x} y={300} w={130} h={156} script="ActTalentSpReward" props={{ isGuaranteed: i === 1 }}>
        <Lantern size={1.3} />
        <sprite frame={art("tag_red")} y={-96} w={140} h={32} />
        <label name="lblLimit" y={-96} w={128} h={28} size={20} color={ink.gold} align="center" />
        <Bar name="pbDraw" label="lblDrawCnt" y={-130} w={140} hidden />
      </node>
    ))}
    {PLACES.map(([x, y], i) => (
      <node name={`reward${i + 3}`} x={x} y={y} w={100} h={120} script="ActTalentReward">
        <Lantern size={0.9} />
      </node>
    ))}
  </node>
);

/**
 * The strip runs from -292 to 246. A target of 100 out of 200 lies 269 along it, at x = -23, the
 * middle of the bar.
 */
const BAR = { start: -292, length: 538, y: -56 };

/**
 * The strip is anchored at its left end, so a box's x within it is its share of the length. The
 * bar is 8 wider than the strip and reaches 4 beyond it on either side.
 */
const Boxes = () => (
  <node
    name="nodeChests"
    y={-160}
    w={616}
    h={172}
    comps={face(
      "ChestBarFace",
      { score: ["lblScore", "Label"], bar: ["barReward", "ProgressBar"], strip: "boxNode" },
      { chestPrefab: asset("prefab", BOX) },
    )}
  >
    <sprite frame={kit("frame_tip")} w={616} h={172} />
    <sprite name="iconScore" as="SpriteExtends" x={-278} y={61} w={40} h={40} />
    <label name="lblScore" x={-252} y={61} ax={0} w={130} h={34} size={26} color={ink.gold} align="left" />
    <label name="lblTips" x={186} y={61} ax={1} w={300} h={30} size={20} color={ink.quiet} align="right" />
    <Bar name="barReward" x={BAR.start + BAR.length / 2} y={BAR.y} w={BAR.length + 8} />
    <node name="boxNode" x={BAR.start} ax={0} w={BAR.length} h={140} />
  </node>
);

/**
 * In the draw tab the order decides what covers what: the censer lies behind the lanterns, and
 * nodeEft, which holds the light for the best quality, lies in front of them. The censer's anchor
 * is at its foot, so the shake turns it about its base. In the box, the tag with the points uses
 * BAR.y to sit at the height of the bar. Both list tabs contain a single row called cell, with the
 * script that fills it.
 */
export default [
  prefab("prefab/act_talent/act_talent_menu_view", <WeeklyMenu script="ActTalentMenuView" bg="ui/draw_card/bg_night" />),
  prefab(
    BOX,
    <node w={80} h={140} script="ActTalenRewardBox">
      <node y={2}>
        <ItemCell size={77} />
        <label name="lblAmount" x={32} y={-22} ax={1} w={60} h={28} size={20} {...outlined} align="right" />
        <Taken name="getImg" size={80} />
      </node>
      <sprite frame={art("tag_red")} y={BAR.y} w={62} h={32} />
      <label name="lblPoints" y={BAR.y} w={54} h={28} size={20} color={ink.gold} align="center" />
      <button name="btnClick" y={-12} w={80} h={120} target={ref("item")} />
    </node>,
  ),
  prefab(
    "prefab/act_talent/act_talent_view",
    <node {...TAB} script="ActTalentView">
      <animation name="shakeEft" clips={["ui/weekly/clip/censer_shake"]} y={-68}>
        <sprite name="censer" frame={frame("censer")} ay={0} />
      </animation>
      <Grid />
      <node name="nodeEft" y={40} />
      <TimePlate x={-158} y={432} />
      <PrizeButton x={256} y={408} />
      <Boxes />
      <DrawFoot verb="祈福" storageKey={LocalStorageConfig.ACT_TALENT_ANIMATION} />
    </node>,
  ),
  prefab(
    "prefab/act_talent/act_talent_mission_view",
    <ListTab script="ActTalentMissionView" words="勤勉有功 日得福符" banner={BANNER} time="次日0点重置任务" empty="今日暂无任务">
      <TaskRow name="cell" script="ActTalentMissionItem" names={{ count: "lblCount" }} />
    </ListTab>,
  ),
  prefab(
    "prefab/act_talent/act_talent_gift_view",
    <ListTab script="ActTalentGiftView" words="祈福礼包 每日补货" banner={BANNER} time="次日0点重置礼包" empty="礼包正在筹备中">
      <GiftPack name="cell" script="ActTalentGiftItem" />
    </ListTab>,
  ),
];
