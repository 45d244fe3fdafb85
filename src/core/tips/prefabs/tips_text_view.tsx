import { prefab } from "#content/prefab";
import { ink, kit } from "../../pieces/art";
import { GrowingPanel, ScrollingText } from "../../pieces/panel";

const screen = { top: 0, bottom: 0, left: 0, right: 0 };
const title = (
  <label
    name="fightName"
    text="玩法说明"
    font="title"
    size={44}
    color={ink.gold}
    w={290}
    h={60}
    align="center"
    widget={{ top: -16, centerX: 0 }}
  />
);

export default [
  /** The rules of a feature. */
  prefab(
    "common/prefab/tips_text_view",
    <node w={750} h={1340} widget={screen} script="TipsTextView">
      <GrowingPanel w={680} top={title}>
        <ScrollingText w={580} most={860}>
          <rich name="desc" w={570} size={26} lineHeight={44} color={ink.body} />
          <label name="lblDesc" w={570} size={26} lineHeight={44} color={ink.body} wrap hidden />
        </ScrollingText>
      </GrowingPanel>
    </node>,
  ),
  /** A small explanation on dark. */
  prefab(
    "common/prefab/tips_view",
    <node w={750} h={1340} widget={screen} script="TipsView">
      <sprite
        name="panel"
        frame={kit("frame_tip")}
        w={560}
        h={160}
        layout={{ type: "column", padTop: 30, padBottom: 30, resize: true }}
        comps={[{ type: "BlockInput" }]}
      >
        <rich name="lblDesc" w={490} size={24} lineHeight={38} color={ink.light} text="暂无说明" />
      </sprite>
    </node>,
  ),
];
