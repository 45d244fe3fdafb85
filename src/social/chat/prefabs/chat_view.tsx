import { asset, prefab, ref } from "#content/prefab";
import { heading, ink, kit } from "#core/pieces/art";
import { MainButton, SignButton } from "#core/pieces/buttons";
import { EmptyHint, RedDot } from "#core/pieces/marks";
import { plated, PlateTab, SmallHead, TabPlates } from "../../prefabs/pieces";

const art = (name: string): string => `ui/social/atlas/social:${name}`;
const screen = { top: 0, bottom: 0, left: 0, right: 0 };
const block = [{ type: "BlockInput" }];
const H = 1170;
/** The upper edge of the paper, and the middle of the input line. */
const [PAPER, INPUT] = [-116, -1094];

const bubble = prefab(
  "prefab/chat/chat_text_item",
  <node w={200} h={55} script="ChatTextItem">
    <sprite name="bgSelf" frame={art("bubble_self")} w={200} h={55} hidden />
    <sprite name="bgOther" frame={art("bubble_other")} w={200} h={55} />
    <rich name="descLabel" w={460} size={26} lineHeight={36} comps={[{ type: "ClickEventHandler" }]} />
  </node>,
);

const face = prefab(
  "prefab/chat/emo_item",
  <node w={104} h={96} script="EmoItem">
    <sprite name="emoImg" as="SpriteExtends" w={88} h={88} />
  </node>,
);

const line = prefab(
  "prefab/chat/chat_item",
  <node w={750} h={95} ay={1} script="ChatItem">
    <SmallHead head="icon" opens y={-46} />
    <label name="playerLabel" y={-20} w={560} h={32} size={22} align="left" />
    <node name="chatNode" y={-40}>
      <nested of={bubble} name="chatText" />
      <nested of={face} name="chatEmo" />
    </node>
  </node>,
);

const systemLine = prefab(
  "prefab/chat/chat_system_item",
  <node w={750} h={30} script="ChatSystemItem">
    <sprite frame={kit("res_bg")} w={640} h={38} />
    <label name="lblDesc" w={610} h={30} size={22} color="#ffffff" align="center" />
  </node>,
);

const plainTab = prefab(
  "prefab/chat/chat_tap_item",
  <button w={160} h={72} zoom={1} script="ChatTapItem" props={plated}>
    <TabPlates w={160} />
    <label name="titleName" size={28} color={ink.light} w={130} h={38} align="center" />
    <RedDot x={66} y={24} />
  </button>,
);

const Partners = () => (
  <>
    <sprite name="playerBg" frame={kit("frame_common_extend01")} x={-240} y={PAPER - 460} w={236} h={900} hidden />
    <list name="playerList" x={-240} y={PAPER - 460} w={228} h={886} gap={6} repeatSelect hidden>
      <button name="partner" w={224} h={104} zoom={1} script="PlayerTapItem" props={{ selectedMode: 1, selectedFlag: ref("chosen") }}>
        <sprite frame={kit("tab_off")} w={224} h={104} />
        <sprite name="chosen" frame={kit("tab_on")} w={224} h={104} hidden />
        <SmallHead head="icon" x={-64} />
        <label name="lblName" x={44} w={124} h={32} size={22} color={ink.button} align="left" />
        <RedDot x={-34} y={32} />
      </button>
    </list>
  </>
);

const Faces = () => (
  <sprite name="emoNode" frame={kit("input_field")} y={INPUT + 178} w={710} h={250} comps={block} hidden>
    <list name="emoList" w={660} h={204} columns={6} gap={6} cell="prefab/chat/emo_item" elastic={false} repeatSelect />
    <SignButton sign="close" name="btnEmoClose" x={326} y={128} />
  </sprite>
);

const cells = { chatItem: asset("prefab", line.path), systemItem: asset("prefab", systemLine.path) };

const view = prefab(
  "prefab/chat/chat_view",
  <node w={750} h={1340} widget={screen} script="ChatView" props={cells}>
    <node name="touchNode" w={750} h={1340} widget={screen} />
    <node name="chatNode" ay={1} w={750} h={H} widget={{ bottom: 0 }} comps={block}>
      <sprite frame={kit("frame_dark")} ay={1} w={810} h={H + 60} />
      <list name="tapList" y={-66} w={720} h={96} direction="horizontal" elastic={false}>
        <PlateTab w={144} />
      </list>
      <sprite name="bgContent" frame={kit("paper")} y={PAPER} ay={1} w={754} h={920} />
      <list name="chatList" y={PAPER - 460} w={750} h={886} gap={18} padTop={6} padBottom={10} select="none" cell={line.path} />
      <Partners />
      <EmptyHint name="nothing" text="还没有人发言，打个招呼吧" y={PAPER - 420} />
      <label name="tips" text="加载中..." x={-48} y={PAPER - 420} ax={0} size={26} color={ink.body} hidden />
      <button name="btnTick" x={-246} y={PAPER - 896} w={220} h={64} zoom={1} hidden>
        <sprite frame={kit("tick_box")} x={-82} />
        <sprite name="tick" frame={kit("tick")} x={-80} y={4} />
        <label name="lblTick" text="仅显示聊天" x={-50} ax={0} size={24} color={ink.light} />
      </button>
      <edit
        name="editBox"
        frame={kit("input_field")}
        x={-128}
        y={INPUT}
        w={456}
        h={72}
        placeholder="请输入聊天内容"
        maxLength={200}
        size={26}
        color={ink.body}
      />
      <button name="btnSmile" x={150} y={INPUT} w={80} h={80}>
        <sprite frame="ui/main/atlas/main:img_chat_bq10" w={68} h={68} />
      </button>
      <MainButton name="btnSend" text="发 送" x={280} y={INPUT} w={164} />
      <Faces />
      <SignButton sign="close" name="btnClose" x={330} y={16} comps={heading} />
    </node>
  </node>,
);

export default [bubble, face, line, systemLine, plainTab, view];
