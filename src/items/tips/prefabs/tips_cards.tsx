/*
 * Builds the bag's tip cards as prefabs. Card supplies a root that is stretched to its parent on
 * all four sides and carries the script, and inside it a panel whose background follows the
 * panel's own size. The contents are placed from the middle of the panel's upper edge, so negative
 * y values run downwards and x values are written as a distance from the left edge minus half the
 * width.
 */
import type { Child } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { ItemCell } from "#core/pieces/items";

/**
 * The left edge lies at -W / 2 = -230. An icon of 96 at 66 - 230 = -164 therefore spans -212 to
 * -116.
 */
const W = 460;
const outlined = { outlineColor: ink.outline, outlineWidth: 4 } as const;

/**
 * Starts at 130 - 230 = -100, which is 16 to the right of the icon, and ends at 210, 20 before the
 * right edge. The height follows the font: size 22 gives 34 and size 28 gives 40.
 */
const Text = ({ name, y, size = 22 }: { name: string; y: number; size?: number }) => (
  <label name={name} x={130 - W / 2} y={y} ax={0} w={W - 150} h={size + 12} size={size} color={ink.quiet} align="left" {...outlined} />
);
/**
 * Anchored at its top, so longer text grows downwards and the lines above stay put. It leaves a
 * margin of 22 on both sides: 460 - 44 = 416.
 */
const Description = ({ y }: { y: number }) => (
  <rich name="lblDesc" x={22 - W / 2} y={y} ax={0} ay={1} w={W - 44} size={24} lineHeight={34} color={ink.light} align="left" />
);

/** A card that hangs from its upper edge and is as long as its description. */
const Card = ({ script, name = "nodeContent", children }: { script: string; name?: string; children: Child }) => (
  <node w={750} h={1340} widget={{ top: 0, bottom: 0, left: 0, right: 0 }} script={script}>
    <node name={name} w={W} h={240} ay={1} y={160}>
      <sprite name="bgSp" frame={kit("frame_tip")} w={W} h={240} widget={{ top: 0, bottom: 0, left: 0, right: 0 }} />
      {children}
    </node>
  </node>
);
/** Faint, because the name on it has the same colour. */
const Backdrop = () => <sprite name="bgQua" as="SpriteExtends" mode="sliced" alpha={110} y={-66} w={W - 12} h={120} />;

/**
 * The first two cards have a band from -6 to -126 behind the icon, so their description begins at
 * -140. The weapon card puts its attribute list and a line at -220 in between, so its description
 * begins at -240.
 */
export default [
  prefab(
    "prefab/bag/item_common_tips",
    <Card script="ItemCommonTips">
      <Backdrop />
      <ItemCell size={96} x={66 - W / 2} y={-66} />
      <Text name="lblName" y={-46} size={28} />
      <Text name="lblCount" y={-88} />
      <Description y={-140} />
    </Card>,
  ),
  prefab(
    "prefab/bag/item_general_tips",
    <Card script="ItemGeneralTips" name="nodeCotent">
      <Backdrop />
      <node x={66 - W / 2} y={-66} w={96} h={96}>
        <sprite name="imgQuality" as="SpriteExtends" w={96} h={96} />
        <sprite name="imgFrame" as="SpriteExtends" w={96} h={96} />
        <sprite name="itemIcon" as="SpriteExtends" w={88} h={88} />
        <label name="lblCounts" x={42} y={-32} ax={1} w={84} h={30} size={22} color="#ffffff" align="right" {...outlined} />
      </node>
      <Text name="lblName" y={-46} size={28} />
      <Text name="lblType" y={-88} />
      <Description y={-140} />
    </Card>,
  ),
  prefab(
    "prefab/bag/item_weapon_tips",
    <Card script="ItemWeaponTips">
      <ItemCell size={96} x={66 - W / 2} y={-66} />
      <Text name="lblName" y={-40} size={28} />
      <Text name="lblCount" y={-82} />
      <label name="lblPart" x={W / 2 - 20} y={-40} ax={1} w={90} h={32} size={22} color={ink.quiet} align="right" />
      <label name="lblLv" x={W / 2 - 20} y={-82} ax={1} w={90} h={32} size={22} color={ink.quiet} align="right" />
      <list name="listLvAttr" y={-130} ay={1} w={W - 44} h={60} gap={4} select="none">
        <node name="cell" w={W - 44} h={30} script="ItemTipsAttrRender">
          <label name="lblAttr" x={22 - W / 2} ax={0} w={240} h={30} size={22} color={ink.quiet} align="left" />
          <label name="lblVal" x={W / 2 - 22} ax={1} w={140} h={30} size={22} color={ink.light} align="right" />
        </node>
      </list>
      <sprite name="imgLine" frame={kit("line")} y={-220} w={W - 44} />
      <Description y={-240} />
    </Card>,
  ),
];
