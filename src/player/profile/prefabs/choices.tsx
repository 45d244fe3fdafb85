/*
 * Lays out two dialogs for choosing, one for the player's figure and one for the frame around the
 * head. Each pairs a list with the shared footer Choose, and the list holds one sample cell whose
 * script is named on it. The scripts find their parts by node name, and both cells use the same
 * names for the selection mark, the lock and the tick. Marks, hint and button start hidden, so a
 * dialog claims nothing before its script has decided what to show.
 */
import { prefab, ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { Head, Stage, WIDE } from "../../prefabs/pieces";

/**
 * Both kinds of cell take these props. The ref points to the child named "choose", so a cell that
 * gets them needs a sprite of that name.
 */
const marked = { selectedMode: 1, selectedFlag: ref("choose") };

/** Says why there is no button: worn already, or how it is won. Both share one place. */
const Choose = ({ text }: { text: string }) => (
  <node w={WIDE} h={80}>
    <label name="getLa" w={600} h={50} size={28} color={ink.title} align="center" hidden />
    <MainButton name="btnSure" text={text} hidden />
  </node>
);

/**
 * The list heights follow from the cells. In the first, 6 + 3 × (110 + 12) = 372 leaves 58 of 430
 * for the fourth row. In the second, 6 + 220 + 6 = 232 shows exactly one row.
 */
export default [
  prefab(
    "prefab/player_info/head_change_view",
    <Popup script="HeadChangeView" title="更换形象" gap={14}>
      <Stage h={380} />
      {/* Half a row at the lower edge tells that there are more. */}
      <list name="list" w={WIDE + 12} h={430} columns={5} gap={12} padTop={6} padBottom={6}>
        <node name="cell" w={110} h={110} script="HeadChangeItem" props={marked}>
          <sprite frame={kit("item_frame_0")} w={110} h={110} />
          <sprite name="headImg" as="SpriteExtends" w={98} h={98} />
          <sprite name="choose" frame={kit("frame_select")} w={120} h={120} color="#ff7a3c" hidden />
          <sprite name="lock" frame={kit("lock")} x={34} y={-34} w={36} h={36} hidden />
          <sprite name="tick" frame={kit("tick")} x={32} y={-32} w={44} h={44} hidden />
        </node>
      </list>
      <Choose text="使 用" />
    </Popup>,
  ),
  prefab(
    "prefab/player_info/avatar_frame_change_view",
    <Popup script="AvatarFrameChangeView" title="更换头像框">
      <list name="styleList" w={WIDE + 12} h={232} columns={3} gap={12} padTop={6} padBottom={6}>
        <node name="cell" w={194} h={220} script="AvatarFrameChangeItem" props={marked}>
          <sprite frame={kit("frame_inner")} w={194} h={220} />
          <sprite name="choose" frame={kit("tab_on")} w={194} h={220} hidden />
          <Head head="spHead" frame="spHeadBg" y={10} />
          <sprite name="lock" frame={kit("lock")} x={68} y={82} w={36} h={36} color={ink.title} hidden />
          <sprite name="tick" frame={kit("tick")} x={66} y={80} hidden />
          {["desc", "lblName"].map((name) => (
            <label name={name} y={-82} w={180} h={34} size={22} color={ink.body} align="center" />
          ))}
        </node>
      </list>
      <Choose text="选择" />
    </Popup>,
  ),
];
