import { prefab } from "#content/prefab";
import { ink, kit } from "../../pieces/art";
import { MainButton, SecondButton } from "../../pieces/buttons";
import { GrowingPanel, ScrollingText } from "../../pieces/panel";

const screen = { top: 0, bottom: 0, left: 0, right: 0 };

/** The confirm dialog: as high as its text, which scrolls before the buttons would leave the screen. */
export default prefab(
  "common/prefab/sure_tip_view",
  <node w={750} h={1340} widget={screen} script="SureTipView" comps={[{ type: "UrlClickHandler" }]}>
    {/* Far larger than the screen: it rises with the dialog, and its edges must not show. */}
    <sprite name="bgMask" frame={kit("white")} w={1500} h={3200} color="#000000" alpha={90} comps={[{ type: "BlockInput" }]} hidden />
    <GrowingPanel>
      <ScrollingText w={550} h={42} most={756}>
        <rich name="desc" w={540} size={28} lineHeight={42} color={ink.body} align="center" />
      </ScrollingText>
      <label name="lblTips" w={540} size={24} color={ink.title} align="center" wrap hidden />
      <button name="btnTick" w={280} h={64} zoom={1} hidden>
        <sprite frame={kit("tick_box")} x={-112} />
        <sprite name="tick" frame={kit("tick")} x={-110} y={4} />
        <label name="lblTick" text="本次登录不再提示" x={26} size={24} color={ink.body} />
      </button>
      <node name="rowButtons" w={540} h={78}>
        <SecondButton name="btnCancel" text="取 消" textName="cancelLabel" x={-132} />
        <MainButton name="btnSure" text="确 认" textName="sureLabel" x={132} />
      </node>
    </GrowingPanel>
  </node>,
);
