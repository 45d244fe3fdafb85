/*
 * Lays out the editor's page: the city map above and, fixed to the bottom edge, the panel with
 * counts, building list, hint and commands. The map's layer and the panel each have a script of
 * their own. Node names are the link to the scripts and tests, so they can't change alone.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, SecondButton, RedButton } from "#core/pieces/buttons";
import { Page } from "#core/pieces/frames";
import { CityMap } from "../pieces/city_map";

const outlined = { color: "#ffffff", outlineColor: ink.outline, outlineWidth: 2 };

/**
 * The list's template for one kind. Both sprites share a place, so the building is drawn over its
 * base.
 */
const Kind = () => (
  <button name="cell" w={150} h={204} zoom={1} script="PlaceBuilidingItem">
    <sprite frame={kit("tab_plain")} w={150} h={204} />
    <sprite name="imgSelect" frame={kit("tab_on")} w={150} h={204} hidden />
    <node name="picture" y={-4} scale={0.9}>
      <sprite name="spBasic" as="SpriteExtends" y={12} w={60} h={60} />
      <sprite name="spBuilding" as="SpriteExtends" y={12} w={60} h={60} />
    </node>
    <label name="lblLv" x={-67} y={83} ax={0} size={20} {...outlined} />
    <label name="lblName" y={-46} w={138} h={32} size={24} color={ink.button} align="center" />
    <label name="lblCounts" y={-77} w={138} h={28} size={20} color={ink.button} align="center" />
  </button>
);

/**
 * The caption ends at x and the number starts 10 further right, so neither runs into the other
 * when its text grows.
 */
const Count = ({ text, name, x }: { text: string; name: string; x: number }) => (
  <node x={x}>
    <label text={text} ax={1} size={24} color={ink.quiet} />
    <label name={name} text="0/0" x={10} ax={0} size={26} color={ink.gold} />
  </node>
);

/**
 * The buttons stand 182 apart and are 170 wide, which leaves gaps of 12. Save and trial share the
 * last place, so only one may be visible; the trial is at first.
 */
const command = { y: -170, w: 170, textSize: 28 };

export default prefab(
  "prefab/editor/defence_format_view",
  <Page script="DefenceFormatView" title="城防设置">
    <CityMap script="DefenceObjectLayer" y={176} />
    <node name="panel" w={750} h={460} widget={{ bottom: 0, centerX: 0 }} script="DefenceEditorLayer" comps={[{ type: "BlockInput" }]}>
      <sprite frame={kit("frame_tip")} y={-70} w={800} h={600} />
      <node name="infoArea" y={188} w={520} h={80}>
        <Count text="防御塔" name="lblDefenceLeft" x={-130} />
        <Count text="城墙" name="lblWallLeft" x={70} />
        <sprite frame={kit("btn_help")} x={210} w={46} h={46} />
      </node>
      <list name="listBuilding" y={46} w={722} h={212} direction="horizontal" gap={10} repeatSelect>
        <Kind />
      </list>
      <label name="nodeEmpty" text="升级中军大营后可建造城墙与防御塔" y={46} size={26} color={ink.light} hidden />
      <label name="lblTips" y={-94} w={700} h={34} size={24} color={ink.quiet} align="center" />
      <SecondButton name="btnReset" text="重 置" x={-273} {...command} />
      <SecondButton name="btnRecom" text="推荐阵型" x={-91} {...command} />
      <RedButton name="btnRemove" text="移 除" x={91} {...command} />
      <MainButton name="btnSave" text="保 存" x={273} {...command} hidden />
      <MainButton name="btnTry" text="试 战" x={273} {...command} />
    </node>
  </Page>,
);
