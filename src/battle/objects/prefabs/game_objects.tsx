/*
 * Templates for the tokens of soldiers, generals and buildings, built from shared pieces: hidden
 * editor marks, a head sized from the radius of its bust, and a bar sized from its outer frame.
 * The unit classes look up `barHp`, `lblName`, `spHead` and others by name, so a name changed here
 * must change there too. Where a soldier's or general's sprite has no frame, its class loads one.
 */
import { prefab, ref } from "#content/prefab";
import { HEAD_FRAME } from "../units/unit_const";

const GENERALS = "battle/head/battle_general_head";
const SOLDIERS = "battle/head/battle_soldier_head";
const BUILDINGS = "building/building";

/** The editor's marks lie under the body. */
const editorMarks = (side: number) => [
  <sprite name="spEditorFit" frame={`${BUILDINGS}:img_fit`} w={side} h={side} hidden />,
  <sprite name="spEditorUnFit" frame={`${BUILDINGS}:img_unfit`} w={side} h={side} hidden />,
];

/** A head whose round bust lies on the token's centre. */
function Head({ radius }: { radius: number }) {
  // The bust takes 0.56 of the frame, so a radius of 50 needs a side of 100 / 0.56, about 179. The
  // sprite rises by 0.19 of that, about 34, to bring the low bust to the centre.
  const side = (2 * radius) / HEAD_FRAME.bust;
  return <sprite name="spHead" as="SpriteExtends" w={side} h={side} y={side * HEAD_FRAME.drop} />;
}

function Bar({ ground, y, w, h }: { ground: string; y: number; w: number; h: number }) {
  // For a bar of 102 by 15 the rim is 3: the fill is 96 by 9 and starts at -48. Its anchor at the
  // left edge keeps that end fixed when its length changes.
  const inset = h / 5;
  return (
    <node name="barHp" y={y} w={w} h={h} comps={[{ type: "ProgressBar", bar: ref("bar"), totalLength: w - 2 * inset, progress: 1 }]}>
      <sprite name="ground" frame={ground} w={w} h={h} />
      <sprite name="bar" as="SpriteExtends" x={inset - w / 2} ax={0} w={w - 2 * inset} h={h - 2 * inset} />
    </node>
  );
}

/**
 * On a soldier it stays hidden until `Soldier.showName` turns it on; a general's label is not
 * built from this.
 */
const debugName = { name: "lblName", size: 20, color: "#ffffff", outlineColor: "#2a1710", outlineWidth: 2, hidden: true };

/** They have no script: whoever makes one adds the class that its template needs. */
export default [
  prefab(
    "battle/game_objects/soldier",
    <node w={60} h={60}>
      {editorMarks(60)}
      <node name="nodeVisible">
        <sprite name="shadow" frame={`${SOLDIERS}:img_shadow`} x={2} y={-22} />
        <sprite name="spHeadBg" as="SpriteExtends" w={52} h={52} />
        <Head radius={20.5} />
        <Bar ground={`${SOLDIERS}:bar_blood_grunt00`} y={-25} w={40} h={8} />
        <label {...debugName} y={-42} />
      </node>
    </node>,
  ),
  prefab(
    "battle/game_objects/general",
    <node w={120} h={120}>
      {editorMarks(120)}
      <node name="nodeVisible">
        <sprite name="shadow" frame={`${GENERALS}:img_shadow`} x={4} y={-52} w={112} h={36} />
        <sprite name="spHeadBg" as="SpriteExtends" w={168} h={168} />
        <sprite name="baseBg" as="SpriteExtends" frame={`${GENERALS}:bg_combat_base`} w={102} h={102} />
        <Head radius={50} />
        <sprite name="spHeadTop" as="SpriteExtends" w={168} h={168} />
        <Bar ground={`${GENERALS}:bar_blood_hero00`} y={-53} w={102} h={15} />
        <sprite name="namePlate" frame={`${GENERALS}:bg_name`} y={-78} w={80} h={33} />
        <label name="lblName" size={27} y={-77} />
      </node>
    </node>,
  ),
  prefab(
    "battle/game_objects/building",
    <node w={60} h={60}>
      {editorMarks(60)}
      <node name="nodeVisible">
        <sprite name="spBasic" as="SpriteExtends" w={60} h={60} />
        <sprite name="spBuilding" as="SpriteExtends" w={60} h={60} />
      </node>
      <progress
        name="barHp"
        frame={`${BUILDINGS}:bar_building_bg`}
        bar={`${BUILDINGS}:bar_building`}
        w={60}
        h={16}
        inset={4}
        progress={1}
        hidden
      />
      <label {...debugName} />
    </node>,
  ),
];
