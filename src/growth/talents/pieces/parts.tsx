/*
 * Holds the building blocks that the talent page and its popups share: frame names, the label
 * style for dark ground, the row of stars and the talent cell. The cell is one prefab that others
 * nest through TalentCell.
 */
import type { Common } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";

type Place = Pick<Common, "name" | "x" | "y" | "scale">;

export const talentArt = (name: string): string => `ui/talent/atlas/talent:${name}`;
export const onScene = { color: ink.light, outlineColor: ink.outline, outlineWidth: 3, align: "center" } as const;

/**
 * The middle star comes first, then left and right, so child 0 is the centred one.
 */
export const RankStars = () => (
  <node name="star" y={44}>
    {[0, -24, 24].map((x) => (
      <sprite frame={kit("icon_common_star02")} x={x} w={26} h={26} />
    ))}
  </node>
);

/**
 * The frame starts as the empty plaque, while icon and fightImg have no picture until one is set
 * at run time.
 */
export const talentItem = prefab(
  "prefab/talent/talent_item",
  <node w={96} h={96} script="TalentItem">
    <sprite name="bg" frame={kit("glow")} w={150} h={150} color="#c9a050" />
    <sprite name="quaImg" frame={kit("glow")} w={136} h={136} color="#ffe6b0" alpha={110} />
    <sprite name="frame" as="SpriteExtends" frame={talentArt("btn_talent_point01")} w={96} h={96} />
    <sprite name="icon" as="SpriteExtends" w={58} h={58} />
    <sprite name="fightImg" as="SpriteExtends" x={-38} y={34} w={32} h={32} />
    <label name="lv" x={28} y={-34} w={48} h={28} size={22} {...onScene} />
    <RankStars />
    <button name="btnClick" w={96} h={96} zoom={1} />
  </node>,
);

export const TalentCell = (place: Place) => <nested of={talentItem} {...place} />;
