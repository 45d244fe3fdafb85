import { prefab } from "#content/prefab";
import { ink, kit } from "../../pieces/art";
import { SecondButton } from "../../pieces/buttons";
import { GrowingPanel, ScrollingText } from "../../pieces/panel";

const screen = { top: 0, bottom: 0, left: 0, right: 0 };

/** An announcement; it darkens the screen itself, as its layer has no mask. */
export default prefab(
  "common/prefab/notice_view",
  <node w={750} h={1340} widget={screen} script="NoticeView">
    <sprite name="bg" frame={kit("white")} w={750} h={1340} color="#000000" alpha={190} widget={screen} comps={[{ type: "BlockInput" }]} />
    <GrowingPanel frame="bgCommon" w={680}>
      <ScrollingText name="list" w={580} h={700}>
        <rich name="desc" w={570} size={26} lineHeight={44} color={ink.body} />
      </ScrollingText>
      <SecondButton name="btnGo" text="前 往" />
    </GrowingPanel>
  </node>,
);
