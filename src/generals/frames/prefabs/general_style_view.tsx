/*
 * Lays out the screen for choosing a portrait frame: a two-column list of cells above a strip with
 * the button and the state text. The node names match the fields bound by GeneralStyleView and
 * GeneralStyleItem.
 */
import { prefab, ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";

/**
 * Several nodes share one place because their scripts show one at a time: lock and tick, the
 * labels desc and lblName, and btnSure and getLa. Changing when one of them is shown can make two
 * overlap. Two cells of 270 and a gap of 20 take 560 of the list's 606 units.
 */
export default prefab(
  "prefab/general/general_style_view",
  <Popup script="GeneralStyleView" title="装 饰">
    <label text="装饰将显示在战斗中的武将头像上" size={24} color={ink.body} />
    <list name="styleList" w={606} h={520} columns={2} gap={20} padTop={10} padBottom={10} select="single">
      <sprite
        name="cell"
        frame={kit("frame_inner")}
        w={270}
        h={240}
        script="GeneralStyleItem"
        props={{ selectedMode: 1, selectedFlag: ref("chosen") }}
      >
        <sprite name="spHeadBg" as="SpriteExtends" y={20} w={180} h={180} />
        <mask shape="ellipse" y={20} w={110} h={110}>
          <sprite frame={kit("white")} w={112} h={112} color="#4f7a5a" />
          <sprite name="spHead" as="SpriteExtends" w={102} h={102} />
        </mask>
        <sprite frame={kit("bar_bg")} y={-60} w={128} h={22} />
        <sprite name="Bar" frame={kit("bar_fill_green")} y={-60} w={120} h={14} />
        {["desc", "lblName"].map((name) => (
          <label name={name} y={-94} w={200} h={32} size={24} color={ink.title} align="center" />
        ))}
        <sprite name="lock" frame={kit("lock")} x={100} y={86} w={38} h={38} color={ink.button} />
        <sprite name="tick" frame={kit("tick")} x={100} y={86} />
        <sprite name="chosen" frame={kit("frame_select")} w={282} h={252} hidden />
      </sprite>
    </list>
    <node w={606} h={78}>
      <MainButton name="btnSure" text="穿 戴" />
      <label name="getLa" w={500} h={40} size={28} color={ink.chosen} align="center" />
    </node>
  </Popup>,
);
