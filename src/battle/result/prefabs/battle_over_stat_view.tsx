/*
 * Lays out the statistics view: one table of figures for each side, under a title plate and above
 * the button that leads back to the result.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { SecondButton, SignButton } from "#core/pieces/buttons";
import { FigureTable, GeneralHead, screen } from "../../hud/prefabs/pieces";
import { Backdrop } from "./pieces";

/**
 * `updateGeneralInfo` finds these nodes by name, expects the `BattleStatGeneralItem` script on
 * them and dims their parent. A node put between slot and row would therefore be dimmed in the
 * row's place.
 */
const Figures = ({ side, y }: { side: "Atk" | "Def"; y: number }) => (
  <FigureTable
    side={side}
    y={y}
    rowHeight={104}
    who={(fightType) => (
      <node name={`gen${side}${fightType}`} x={-262} script="BattleStatGeneralItem">
        <GeneralHead ground="spHeadBg" head="spHead" frame="spFrame" size={74} y={12} />
        <sprite name="spType" as="SpriteExtends" x={-38} y={34} w={36} h={36} />
        <label name="lblName" y={-38} w={140} h={28} size={21} color={ink.light} align="center" />
      </node>
    )}
  />
);

/**
 * The two plates share one spot, and the view activates one of them. `BlockInput` keeps taps on
 * the frame from reaching the mask, which would close the view.
 */
export default prefab(
  "battle/view/battle_over_stat_view",
  <node w={750} h={1340} widget={screen} script="BattleOverStatView">
    <Backdrop name="mask" />
    <node name="panel" y={60}>
      <sprite frame={kit("frame_dark")} w={726} h={1030} comps={[{ type: "BlockInput" }]} />
      <sprite name="winNode" frame={kit("plate_title")} y={500} w={396} h={84} />
      <sprite name="loseNode" frame={kit("plate_title")} y={500} w={396} h={84} gray />
      <label text="战斗统计" y={500} font="title" size={44} color={ink.gold} />
      <SignButton sign="help" name="btnTips" x={330} y={494} />
      <Figures side="Atk" y={422} />
      <Figures side="Def" y={-46} />
      <SecondButton name="btnClose" text="返回结算" y={-580} w={236} h={88} />
    </node>
  </node>,
);
