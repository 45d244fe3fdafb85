import { prefab, ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Board } from "#core/pieces/board";
import { IconButton, MainButton } from "#core/pieces/buttons";
import { Check } from "#core/pieces/controls";
import { Frame } from "#core/pieces/frames";
import { Cost } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";
import { TimePlate } from "#families/pieces/countdown";
import { GiftPack } from "#families/pieces/gift_pack";
import { Seal, Unmet } from "#families/pieces/parts";
import { TaskRow } from "#families/pieces/task_row";
import { CzTap } from "#shop/tabs/prefabs/pieces";

/**
 * `own("bowl")` gives "ui/act_draw/act_draw:bowl", a frame of the event's own atlas.
 */
const own = (frame: string): string => `ui/act_draw/act_draw:${frame}`;
/**
 * Width of the content column. Seven day cells of 86 with six gaps of 3 fill it exactly, as do
 * three tabs of 200 with two gaps of 10.
 */
const W = 620;
/**
 * Has to equal the number of rows in the wheel's table: `PrizeWheel` looks up a prize for each
 * slot but divides the circle by the row count. The painted disc has ten fields as well.
 */
const SLOTS = 10;
/** From the wheel's middle to that of a slot. */
const REACH = 190;

/**
 * The task list ends at -144 - 352 = -496, where the gift list ends too, so both stop short of the
 * tabs, whose upper edge is at -506. A change of height needs a change of y to keep that foot.
 */
const Targets = () => (
  <node name="nodeTargets">
    <button name="btnBowl" x={226} y={436} w={150} h={160}>
      <sprite frame={own("bowl")} y={16} w={140} h={126} />
      <sprite frame={kit("frame_tip")} y={-58} w={136} h={36}>
        <label text="礼券聚宝盆" size={22} color={ink.gold} />
      </sprite>
      <RedDot name="bowlRed" x={56} y={58} />
    </button>
    <list name="dayList" y={298} w={W} h={80} direction="horizontal" gap={3} elastic={false} repeatSelect>
      <button name="tab" w={86} h={80} zoom={1} script="ActDrawTapItem" props={{ selectedMode: 1, selectedFlag: ref("choose") }}>
        <sprite frame={kit("frame_tip")} w={86} h={68} />
        <sprite name="choose" frame={own("day_on")} w={86} h={68} hidden />
        <label name="lblTitle" w={78} h={32} size={24} color="#F8ecb4" align="center" />
        <sprite name="lock" frame={kit("lock")} x={28} y={25} w={26} h={26} hidden />
        <RedDot x={30} y={26} />
      </button>
    </list>
    <node y={234} w={W} h={36} layout={{ type: "row", align: "center", resize: true }}>
      <label text="已完成达标任务：" size={24} color={ink.body} />
      <label name="lblDoneNum" size={26} color={ink.chosen} />
    </node>
    <list name="taskList" y={-144} w={W} h={704} gap={8} select="none">
      <TaskRow name="cell" w={616} script="ActDrawMissionItem" />
    </list>
  </node>
);

/**
 * Starts hidden, like the gift list, until `showTab` picks the part to show. The blocker is passed
 * by reference because it lies outside this subtree, among the children of the window itself.
 */
const Wheel = () => (
  <node name="wheel" y={-78} w={W} h={840} script="PrizeWheel" props={{ blocker: ref("blocker") }} hidden>
    <sprite frame="ui/act_draw/bg_wheel" w={W} h={840} />
    <node y={136}>
      <node name="nodeSlots">
        {Array.from({ length: SLOTS }, (_, i) => {
          // Clockwise from the top, so sine gives x and cosine y. Slot 2 has i = 1, which is 36
          // degrees, and lands at (112, 154); slot 6 is at the bottom, at (0, -190).
          const turn = (2 * Math.PI * i) / SLOTS;
          const [x, y] = [Math.sin(turn), Math.cos(turn)].map((share) => Math.round(share * REACH));
          // The order of the slots counts, not their names: `PrizeWheel` gives the child at index
          // i the prize i + 1. That is also why the arrow stays outside `nodeSlots`, where it
          // would be taken for an eleventh slot.
          return <nested path="common/prefab/item_base_round" name={`slot${i + 1}`} x={x} y={y} w={110} h={110} scale={0.86} />;
        })}
      </node>
      <sprite name="arrow" frame={own("arrow")} />
    </node>
    <sprite frame={kit("frame_tip")} y={-178} w={520} h={64}>
      <rich name="lblGuarantee" size={26} lineHeight={52} color={ink.light} />
    </sprite>
    <sprite frame={own("slip")} y={-242} w={190} h={44}>
      <Cost />
    </sprite>
    <MainButton name="btnDraw" text="抽一次" textName="lblDraw" y={-310} w={250} h={88} />
    <IconButton name="btnOdds" icon="dice" text="夺宝概率" x={-236} y={-284} />
    <button name="btnAd" x={236} y={-284} w={96} h={116}>
      <sprite frame={kit("btn_round")} y={14} />
      <sprite frame={kit("icon_sign_ad")} y={14} w={46} h={46} />
      <label name="lblAd" y={-42} size={22} color="#ffffff" outlineColor={ink.outline} outlineWidth={2} />
    </button>
    <Check name="tgTen" text="十连抽" x={-120} y={-382} color={ink.light} />
    <Check name="tgSkip" text="跳过动画" x={120} y={-382} color={ink.light} />
  </node>
);

/**
 * The blocker is the last child of the main window, so it lies over everything else, and at 1800
 * against the window's 1340 it reaches beyond the upper and lower edges. It must stay last to hold
 * back taps on the tabs and the close button during a spin.
 */
export default [
  prefab(
    "prefab/act_draw/act_draw_view",
    <node w={750} h={1340} script="ActDrawView">
      <Frame title="夺宝奇兵" y={-16} w={700} h={1220} />
      <sprite frame="ui/act_draw/bg_banner" y={438} w={W} h={176}>
        <TimePlate x={-120} y={-54} w={350} />
      </sprite>
      <Targets />
      <Wheel />
      <list name="giftList" y={-78} w={W} h={836} gap={8} select="none" hidden>
        <GiftPack name="cell" w={616} script="ActDrawGiftItem" />
      </list>
      <list name="itemTap" y={-546} w={W} h={80} direction="horizontal" gap={10} elastic={false}>
        <CzTap w={200} />
      </list>
      <node name="blocker" w={750} h={1800} comps={[{ type: "BlockInput" }]} hidden />
    </node>,
  ),
  prefab(
    "prefab/act_draw/act_draw_buy_view",
    <node w={750} h={1340} script="ActDrawBuyView">
      <Board title="礼券聚宝盆" w={686} h={1120}>
        <sprite frame="ui/act_draw/bg_bowl" y={364} w={606} h={240}>
          <MainButton name="btnBuy" text="激 活" textName="lblCny" x={-120} y={-66} />
          <sprite name="imgActive" frame={own("slip")} x={-120} y={-66} w={190} h={80} hidden>
            <Seal text="已激活" hidden={false} />
          </sprite>
        </sprite>
        <label name="lblDone" y={214} w={560} h={36} size={26} color={ink.button} align="center" />
        <list name="list" y={-166} w={606} h={700} gap={8} select="none">
          <TaskRow name="cell" script="ActDrawBuyItem">
            <Unmet name="nodeShort" text="未完成" x={199} y={-26} hidden />
          </TaskRow>
        </list>
      </Board>
    </node>,
  ),
];
