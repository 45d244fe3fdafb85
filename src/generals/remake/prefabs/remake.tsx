/*
 * Lays out the three dialogs and the figure of a general that the convert dialog shows twice. Node
 * names are the link to the scripts: each must equal the field that a script binds, so renaming
 * one here means renaming it there. Small local pieces hold what several dialogs share, above all
 * the price with its two buttons. Texts that a script sets on opening, such as the label of
 * btnSure, are only a first filling.
 */
import type { Child } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, SecondButton } from "#core/pieces/buttons";
import { Counter } from "#core/pieces/controls";
import { Popup } from "#core/pieces/frames";
import { ItemCell, RewardRow } from "#core/pieces/items";
import { SectionTitle } from "#core/pieces/marks";
import { outlined, Portrait, StarPlate, StarRow } from "../../pieces/general";

/**
 * A height of 36 holds one line of 34; a longer text needs a larger h. A name is needed only where
 * a script writes the text, as with lblHint.
 */
const Note = ({ text, name, h = 36 }: { text?: string; name?: string; h?: number }) => (
  <label name={name} text={text} w={590} h={h} size={24} lineHeight={34} color={ink.body} align="center" wrap />
);

/** What `PricedDialog` binds. */
const PriceAndButtons = ({ tappable, children }: { tappable?: boolean; children?: Child }) => (
  <node w={606} h={140}>
    {children}
    <node name="buy" x={140} y={42}>
      <sprite name="resIcon" as="SpriteExtends" x={-42} w={64} h={64} comps={tappable ? [{ type: "Button" }] : []} />
      <label name="resNum" x={-6} ax={0} w={110} h={34} size={26} color={ink.body} align="left" />
    </node>
    <SecondButton name="btnCanel" text="取 消" x={-140} y={-30} />
    <MainButton name="btnSure" text="确 定" textName="sureLabel" x={140} y={-30} />
  </node>
);

/**
 * Has the same 264 by 420 as the convert item, so that a figure nested at the same x fills it
 * exactly.
 */
const Niche = ({ x }: { x: number }) => (
  <sprite frame={kit("frame_dark")} x={x} w={264} h={420}>
    <sprite frame={kit("glow")} y={20} w={240} h={330} color="#e0803c" alpha={150} />
  </sprite>
);

/**
 * Kept in a constant because it is both exported as a prefab and nested twice in the convert
 * dialog, as general and generalTo.
 */
const convertItem = prefab(
  "prefab/general/general_convert_item",
  <node w={264} h={420} script="GeneralConvertItem">
    <Portrait still="genImg" scale={0.52} y={-108} />
    <sprite name="fightType" as="SpriteExtends" x={-92} y={-132} w={44} h={44} />
    <label name="genLabel" y={-132} w={136} h={42} font="title" size={34} color={ink.gold} align="center" />
    <StarPlate y={-172} size={28} />
    <StarRow y={-172} size={28} />
  </node>,
);

/**
 * In the convert dialog btnAdd covers the whole right niche and comes after generalTo. Once a
 * target is there only its child add is hidden, so a tap on the figure still opens the picker.
 * generalTo starts hidden until setTarget shows it. The tappable flag gives resIcon its Button,
 * without which the click that explains the price would not come; the reset dialog does without
 * it.
 */
export default [
  convertItem,
  prefab(
    "prefab/general/general_reset_view",
    <Popup script="GeneralResetView" frame="bg" title="武将重置">
      <Note text="重置后武将回到0星，升星消耗的碎片全部返还" />
      <SectionTitle text="返还材料" />
      <node w={606} h={130}>
        <RewardRow w={250} size={110} />
      </node>
      <PriceAndButtons />
    </Popup>,
  ),
  prefab(
    "prefab/general/general_convert_view",
    <Popup script="GeneralConvertView" title="武将转换" gap={14}>
      <Note text="同职业的两名红色武将互换星级" />
      <node w={606} h={420}>
        <Niche x={-168} />
        <Niche x={168} />
        <sprite frame={kit("arrow_right")} y={24} color={ink.title} />
        <sprite frame={kit("arrow_left")} y={-24} color={ink.title} />
        <nested of={convertItem} name="general" x={-168} />
        <nested of={convertItem} name="generalTo" x={168} hidden />
        <button name="btnAdd" x={168} w={264} h={420}>
          <node name="add">
            <sprite frame={kit("btn_plus")} y={20} w={92} h={92} />
            <label text="选择武将" y={-56} size={26} color={ink.light} />
          </node>
        </button>
      </node>
      <PriceAndButtons tappable>
        <rich name="timeLabel" x={-124} y={42} w={356} h={34} size={22} color={ink.good} align="center" />
      </PriceAndButtons>
    </Popup>,
  ),
  prefab(
    "prefab/general/general_exchange_view",
    <Popup script="GeneralExchangeView" frame="bg" title="碎片兑换" gap={24}>
      <sprite frame={kit("frame_inner")} w={606} h={200}>
        <ItemCell x={-140} y={18} />
        <sprite frame={kit("arrow_right")} y={18} color={ink.title} />
        <node x={140} y={18}>
          <sprite frame={kit("item_frame_0")} w={110} h={110} />
          <sprite name="img" as="SpriteExtends" w={102} h={102} />
          <sprite name="bgImg" as="SpriteExtends" w={110} h={110} mode="sliced" />
          <label name="exchangeNum" x={48} y={-36} ax={1} w={90} h={30} size={24} {...outlined} align="right" />
          <label name="lblName" y={-72} w={180} h={30} size={22} {...outlined} />
        </node>
      </sprite>
      <Note name="lblHint" />
      <Counter minus="btnReduce" max="btnMax" label="numLabel" />
      <MainButton name="btnUse" text="兑 换" />
    </Popup>,
  ),
];
