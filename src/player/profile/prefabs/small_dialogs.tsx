/*
 * Lays out three small dialogs: the settings, the entry of a gift code and the change of the name.
 * The settings consist of four Switch rows that differ in name and text. The other two share a
 * pattern, with a field named "editBox" above a button named "btnSure", and their scripts do the
 * checking and sending.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { personal } from "../../prefabs/pieces";

/** On below, off above it: the first child of the button covers the rest while the setting is off. */
const Switch = ({ name, text }: { name: string; text: string }) => (
  <node w={606} h={84}>
    <sprite frame={kit("frame_inner")} w={606} h={80} />
    <label text={text} x={-280} ax={0} w={420} h={40} size={26} color={ink.body} align="left" />
    <node x={216} w={130} h={64}>
      <sprite frame={personal("switch_on")} w={118} h={46} />
      <label text="开" x={-22} size={22} color="#ffffff" />
      <sprite frame={kit("switch_bar")} x={32} />
      <button name={name} w={130} h={64} zoom={1}>
        <node name="off" w={130} h={64} hidden>
          <sprite frame={kit("switch_bg")} w={118} h={46} />
          <label text="关" x={22} size={22} color={ink.quiet} />
          <sprite frame={kit("switch_bar")} x={-32} gray />
        </node>
      </button>
    </node>
  </node>
);

/**
 * A Switch gives its name to the inner button, so a lookup of "btnMusic" yields the node that
 * holds "off" and not the whole row. In the rename dialog the field is a sprite with a
 * FilterEditBox component, whereas the gift dialog uses a plain edit. The price row starts with
 * the text for a free change; "numLabel" and "sureLabel" are named so that the script can write
 * other words there.
 */
export default [
  prefab(
    "prefab/player_info/set_up_view",
    <Popup script="SetUpView" title="设 置" gap={14}>
      <Switch name="btnMusic" text="音乐" />
      <Switch name="btnSound" text="音效" />
      <Switch name="btnLook" text="隐藏战斗飘字" />
      <Switch name="btnFightInfo" text="全军出击自动开启战报" />
    </Popup>,
  ),
  prefab(
    "prefab/player_info/gift_exchange_view",
    <Popup script="GiftExchangeView" title="礼包码" gap={24}>
      <label text="请输入正确的礼包码后兑换奖励" size={24} color={ink.body} />
      <edit name="editBox" w={480} h={72} frame={kit("input_field")} placeholder="请输入礼包码" size={28} color={ink.body} />
      <MainButton name="btnSure" text="确 定" />
    </Popup>,
  ),
  prefab(
    "prefab/player_info/player_revise_name_view",
    <Popup script="PlayerReviseNameView" title="修 改" gap={20}>
      <sprite
        name="editBox"
        frame={kit("input_field")}
        w={480}
        h={72}
        comps={[{ type: "FilterEditBox", placeholder: "请输入你的新名字", size: 28, color: ink.body }]}
      />
      <label text="最多7个中文字符" size={22} color={ink.body} />
      <node name="cost" w={200} h={44} layout={{ type: "row", gapX: 6, align: "center", resize: true }}>
        <sprite name="icon" as="SpriteExtends" w={42} h={42} />
        <label name="numLabel" text="免 费" size={26} color={ink.title} />
      </node>
      <MainButton name="btnSure" text="确 定" textName="sureLabel" />
    </Popup>,
  ),
];
