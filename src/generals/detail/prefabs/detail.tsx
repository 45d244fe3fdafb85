/*
 * Lays out the detail screens, the small avatar and the seal list as prefabs. The script attribute
 * ties a prefab to its component, and the node names match the fields that the component binds, so
 * renaming a node means renaming the field as well. Both detail screens share Window for the
 * scenery and the portrait; the one for owned generals puts its three side buttons inside it.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { IconButton, MainButton, RedButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { Stage, StarPlate, StarRow } from "../../pieces/general";
import { StarPanel } from "../../pieces/star_panel";
import type { Child } from "#content/jsx/types";

/**
 * The mask is 8 units smaller than the node on every side, (606 - 590) / 2 and (540 - 524) / 2,
 * and clips the 808 high scenery to the window. The line frame stands outside the mask, so it is
 * not clipped.
 */
const Window = ({ children }: { children?: Child }) => (
  <node w={606} h={540}>
    <mask w={590} h={524}>
      <sprite name="bgCity" as="SpriteExtends" y={62} w={606} h={808} />
    </mask>
    <sprite frame={kit("frame_line")} w={618} h={552} />
    <Stage scale={0.7} feet={-194} top={224} />
    {children}
  </node>
);

/**
 * In the seal list four cells of 140 with three gaps of 15 take 605 of the 606 units, so a wider
 * cell or gap would no longer fit.
 */
export default [
  prefab(
    "prefab/general/general_datail_view",
    <Popup script="GeneralDatailView" title="武将详情" gap={14} padding={[78, 40, 34, 40]}>
      <Window>
        <IconButton name="btnStyle" icon="crown" text="装饰" x={240} y={110} />
        <IconButton name="btnConvert" icon="scales" text="转换" x={240} y={-20} />
        <IconButton name="btnAgain" icon="refresh" text="重置" x={240} y={-150} />
      </Window>
      <StarPanel />
      <MainButton name="btnChange" text="上 阵" textName="lblChange" w={260} />
    </Popup>,
  ),
  prefab(
    "prefab/general/general_desc_view",
    <Popup script="GeneralDescView" title="武将详情" gap={14} padding={[78, 40, 40, 40]}>
      <Window />
      <node w={606} h={260}>
        <StarPanel y={-45} />
      </node>
    </Popup>,
  ),
  prefab(
    "prefab/general/general_avater",
    <node w={110} h={110} script="GeneralAvater">
      <sprite name="bg" as="SpriteExtends" w={110} h={110} />
      <sprite name="img" as="SpriteExtends" w={102} h={102} />
      <sprite name="frameImg" as="SpriteExtends" frame="common/atlas/array:frame_prop_lv1" w={110} h={110} />
      <StarPlate name="bgStar" y={-40} size={17} />
      <StarRow name="starNode" y={-40} size={17} />
    </node>,
  ),
  prefab(
    "prefab/general/general_equip_view",
    <column w={606} gap={16} script="GeneralEquipView">
      <list name="equipNode" w={606} h={180} direction="horizontal" gap={15} select="none">
        <node name="cell" w={140} h={176} script="GeneralEquipItem">
          <sprite frame={kit("item_frame_0")} y={32} />
          <label text="印" y={32} font="title" size={60} color={ink.gold} />
          <sprite name="equipImg" as="SpriteExtends" y={32} w={96} h={96} />
          <label name="equipName" y={-44} w={136} h={32} size={24} color={ink.title} align="center" />
          <label name="attNum" y={-74} w={136} h={28} size={20} color={ink.body} align="center" />
        </node>
      </list>
      <row gap={40}>
        <RedButton name="btnReset" text="重 置" />
        <MainButton name="btnUp" text="升 级" />
      </row>
    </column>,
  ),
];
