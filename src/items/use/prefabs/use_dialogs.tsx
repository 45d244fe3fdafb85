/*
 * Lays out the dialogs for using, opening, choosing and composing items. They are put together
 * from shared pieces: a heading for the item, dividers, a slider where a number is set, and a
 * button. The two list dialogs hold a single cell as a pattern, whose script fills it with data.
 * The choosing dialog has no slider, because there the number is set in the cells.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, SignButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { ItemCell } from "#core/pieces/items";
import { SectionTitle } from "#core/pieces/marks";
import { CountSlider, Divider, ItemHead, ListDialog } from "../../prefabs/pieces";

/**
 * Carries the same node name in all four dialogs, since their views bind the button as `btnUse`;
 * just the text differs.
 */
const UseButton = ({ text = "使 用" }: { text?: string }) => <MainButton name="btnUse" text={text} />;

/** What a box may hold. */
const Content = () => (
  <node name="cell" w={100} h={100} script="ItemBoxUseRender">
    <ItemCell size={96} />
    <sprite name="imgSel" frame={kit("frame_select")} w={110} h={110} hidden />
  </node>
);

/** One of the things to choose from, with how often. */
const Choice = () => (
  <node name="cell" w={594} h={124} script="ItemSelectUseRender">
    <sprite frame={kit("frame_inner")} w={594} h={120} />
    <ItemCell size={92} x={-236} />
    <label name="lblName" x={-176} ax={0} w={216} h={40} size={26} color={ink.body} align="left" />
    <SignButton name="btnSub" sign="minus" x={76} />
    <label name="lblNum" text="0" x={160} w={84} h={40} size={28} color={ink.title} align="center" />
    <SignButton name="btnAdd" sign="plus" x={244} />
  </node>
);

/**
 * The lists are sized for their cells. Five contents of 100 with gaps of 18 take 572 of the 606 in
 * width. Four choices of 124 with gaps of 4 take 508 of the 520 in height, in line with the 4 that
 * the view hands to fitList. The composing dialog names its icons `item1` and `item2`, because its
 * view binds two of them.
 */
export default [
  prefab(
    "prefab/bag/item_use_view",
    <Popup script="ItemUseView" frame="bg" title="道具使用" gap={26}>
      <ItemHead />
      <Divider />
      <CountSlider />
      <UseButton />
    </Popup>,
  ),
  prefab(
    "prefab/bag/item_box_use_view",
    <ListDialog script="ItemBoxUseView">
      <ItemHead />
      <SectionTitle text="可能获得" />
      <list name="listItem" w={606} h={300} columns={5} gap={18} padTop={10} padBottom={10} select="none">
        <Content />
      </list>
      <Divider />
      <CountSlider />
      <UseButton />
    </ListDialog>,
  ),
  prefab(
    "prefab/bag/item_select_use_view",
    <ListDialog script="ItemSelectUseView">
      <ItemHead />
      <Divider />
      <list name="listItem" w={606} h={520} gap={4} select="none">
        <Choice />
      </list>
      <rich name="lblNum" w={400} size={26} align="center" />
      <UseButton />
    </ListDialog>,
  ),
  prefab(
    "prefab/bag/item_compose_view",
    <Popup script="ItemComposeView" frame="bg" title="提示" gap={18}>
      <ItemHead name="item1" />
      <SectionTitle text="合成材料" />
      <ItemCell name="item2" />
      <label name="lblHave" w={400} h={36} size={26} color={ink.body} align="center" />
      <Divider />
      <CountSlider />
      <UseButton text="合 成" />
    </Popup>,
  ),
];
