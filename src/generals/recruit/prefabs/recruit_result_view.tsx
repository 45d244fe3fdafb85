/*
 * Builds the card of a drawn general and the screen that presents a draw. The screen nests the
 * same card prefab once at a large scale and ten times at its own size, so a change to the card
 * shows in both. It starts with the single card visible and the group of ten hidden.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { outlined } from "../../pieces/general";
import { RecruitButton } from "../pieces/recruit_button";

/**
 * The flip and the dust come after nodeGeneral and so lie over the face. The name stands outside
 * nodeGeneral, so hiding or turning the face leaves it alone. Texts are set at double size and
 * halved, so even the card at 2.2 enlarges them just 1.1 times.
 */
const card = prefab(
  "prefab/recruit/recurit_general_item",
  <node w={160} h={232} script="RecuritGeneralItem">
    <node name="nodeEft" />
    <node name="nodeGeneral" w={160} h={232}>
      <sprite name="bg" as="SpriteExtends" w={160} h={232} mode="sliced" />
      <sprite frame={kit("glow")} y={24} w={156} h={180} color="#ffe6b0" alpha={150} />
      <sprite frame="ui/draw_card/atlas/draw_card:card_rim" w={160} h={232} />
      <sprite name="generalImg" as="SpriteExtends" y={16} w={176} h={247} />
      <sprite name="bgCity" as="SpriteExtends" y={-94} w={152} h={36} />
      <sprite name="imgCity" as="SpriteExtends" x={-57} y={-93} w={38} h={38} />
      <sprite name="fightImg" as="SpriteExtends" x={57} y={-93} w={38} h={38} />
      <label name="lblSuipian" text="碎片" y={-93} scale={0.5} size={44} {...outlined} outlineWidth={4} />
    </node>
    <skeleton name="ske" data="spine/recruit/flip" hidden />
    <skeleton name="skeYan" data="spine/recruit/smoke" hidden />
    <label name="generalName" y={-137} scale={0.5} w={352} h={66} size={48} {...outlined} color={ink.light} outlineWidth={6} />
  </node>,
);

/** Ten cards in rows of three, four and three. */
const places = [3, 4, 3].flatMap((count, row) =>
  Array.from({ length: count }, (_, i) => ({ x: (i - (count - 1) / 2) * 182, y: (1 - row) * 296 })),
);

/**
 * Rows of three stand at x = -182, 0 and 182, the row of four at -273, -91, 91 and 273, with y at
 * 296, 0 and -296. The cards are named item1 to item10, from the upper left.
 */
export default [
  card,
  prefab(
    "prefab/recruit/recruit_result_view",
    <node w={750} h={1340} script="RecruitResultView">
      <sprite name="nodeMask" frame="ui/draw_card/bg_night" w={750} h={1624} />
      <label text="天运祈将" y={586} font="title" size={68} {...outlined} color={ink.gold} outlineColor="#5e140d" outlineWidth={5} />
      <node name="node1" y={110}>
        <nested of={card} name="item" scale={2.2} />
      </node>
      <node name="node10" y={90} hidden>
        {places.map((place, i) => (
          <nested of={card} name={`item${i + 1}`} {...place} />
        ))}
      </node>
      <RecruitButton name="btnRecruit1" y={-470} />
      <label
        name="lblTips"
        text="点击空白位置退出"
        y={-600}
        w={320}
        h={80}
        size={26}
        color={ink.quiet}
        align="center"
        comps={[{ type: "Button" }]}
        hidden
      />
    </node>,
  ),
];
