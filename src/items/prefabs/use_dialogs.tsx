import { prefab } from "../../../content/prefab";
import { ink, kit } from "../../core/pieces/art";
import { MainButton, SignButton } from "../../core/pieces/buttons";
import { Popup } from "../../core/pieces/frames";
import { ItemCell } from "../../core/pieces/items";
import { CountSlider, Divider, ItemHead } from "./pieces";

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
    <label name="lblName" x={-172} ax={0} w={200} h={40} size={26} color={ink.body} align="left" />
    <SignButton name="btnSub" sign="minus" x={76} />
    <label name="lblNum" text="0" x={160} w={84} h={40} size={28} color={ink.title} align="center" />
    <SignButton name="btnAdd" sign="plus" x={244} />
  </node>
);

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
    <Popup script="ItemBoxUseView" frame="bg" title="道具详情">
      <ItemHead />
      <sprite frame={kit("frame_inner")} w={606} h={362}>
        <label text="可能获得" y={152} size={24} color={ink.plain} />
        <list name="listItem" y={-16} w={570} h={306} columns={5} gap={16} padTop={6} padBottom={6} select="none">
          <Content />
        </list>
      </sprite>
      <CountSlider />
      <UseButton />
    </Popup>,
  ),
  prefab(
    "prefab/bag/item_select_use_view",
    <Popup script="ItemSelectUseView" frame="bg" title="道具详情">
      <ItemHead />
      <Divider />
      <list name="listItem" w={606} h={520} gap={8} select="none">
        <Choice />
      </list>
      <rich name="lblNum" text="已选择：0/0" w={400} size={26} align="center" />
      <UseButton />
    </Popup>,
  ),
  prefab(
    "prefab/bag/item_compose_view",
    <Popup script="ItemComposeView" frame="bg" title="提示" gap={24}>
      <ItemHead name="item1" />
      <sprite frame={kit("frame_inner")} w={606} h={200}>
        <label text="合成材料" y={74} size={24} color={ink.plain} />
        <ItemCell name="item2" size={96} y={2} />
        <label name="lblHave" y={-74} w={400} h={36} size={24} color={ink.body} align="center" />
      </sprite>
      <CountSlider />
      <UseButton text="合 成" />
    </Popup>,
  ),
];
