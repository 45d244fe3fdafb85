/*
 * Builds the campaign map, the house that stands on it and the chapter interlude, and exports each
 * as a prefab. The map takes the house prefab as `passItem`, and `PassView` makes its houses from
 * that. Node names and the order of children are part of the contract: the scripts bind fields of
 * the same names and reach pages, road pieces and anchors through `children`. PAGE comes from the
 * path's own module, so that drawing and positioning use one page height.
 */
import { asset, picture, prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { IconButton, MainButton } from "#core/pieces/buttons";
import { Page } from "#core/pieces/frames";
import { RewardRow } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";
import { PAGE } from "../map_path";

const own = (frame: string): string => `ui/pass/atlas/pve:${frame}`;

const W = 750;
/**
 * The road strip stands directly on the foot: its bottom edge is at 140 and its top at 140 + 290 =
 * 430.
 */
const FOOT = 140;
const STRIP = 290;
/**
 * `PassRoad` lays one coin for each anchor under `actionNode`, so this is the size of a wave.
 */
const COINS = 6;

/**
 * `pass` and `boss` are two plates for one place, with the title drawn over either. The reward row
 * hangs from a node at 126, so it lies at 126 - 262 = -136, below the house.
 */
const house = (
  <node w={160} h={160} script="PassHouse">
    <button name="btnClick" y={20} w={160} h={170}>
      <sprite frame={own("yard")} y={-38} />
      <sprite name="img" as="SpriteExtends" y={26} w={190} h={160} />
      <sprite name="cleared" frame={own("mark_cleared")} x={84} y={8} hidden />
      <sprite name="pass" frame={kit("frame_tip")} y={-66} w={116} h={38} />
      <sprite name="boss" frame={own("mark_boss")} y={-66} hidden />
      <label name="titleLabel" y={-66} w={104} h={30} size={22} color={ink.light} align="center" />
    </button>
    <node y={126}>
      <node name="now" hidden>
        <sprite frame={own("mark_now")} y={-12} />
        {/* Below the house lie only those that have fallen. */}
        <sprite frame={kit("frame_tip")} y={-262} w={184} h={94} />
        <RewardRow y={-262} w={176} size={76} gap={8} elastic={false} hints={false} />
      </node>
    </node>
  </node>
);

/** Two pieces side by side, which pass by in turn. */
const twice = (piece: (x: number, name: string) => ReturnType<typeof RedDot>) => [piece(0, "first"), piece(W, "second")];

/**
 * Land and road each have two pieces of width W. One that reaches -750 jumps by 1500 to 750, right
 * behind the other, so the strip has no gap. `coinNode` and `actionNode` must keep the same
 * origin: a picked-up coin's position is copied straight to its anchor. That origin is at -76, so
 * coins are taken at 130 - 76 = 54 in the strip, and new ones start at 704 or beyond, outside the
 * mask. `jinbi` is the hidden pattern they are cloned from.
 */
const Road = () => (
  <mask name="road" w={W} h={STRIP} script="PassRoad" widget={{ bottom: FOOT, centerX: 0 }} comps={[{ type: "BlockInput" }]}>
    <sprite frame="ui/pass/bg_evening" />
    <node name="grassNode" y={56}>
      {twice((x, name) => (
        <node name={name} x={x} w={W} h={170}>
          <sprite frame="ui/pass/bg_hills" />
        </node>
      ))}
    </node>
    <node name="roadNode" y={-92}>
      {twice((x, name) => (
        <node name={name} x={x} w={W} h={160} comps={[{ type: "Sprite", frame: picture("ui/pass/bg_road") }]}>
          {[-60, 240, -290, 90].map((at) => (
            <sprite as="SpriteExtends" x={at} y={104} w={140} h={130} />
          ))}
        </node>
      ))}
    </node>
    <skeleton name="mache" data="spine/pass/mache" animation="mache1" loop x={-210} y={-118} />
    <node name="bNode" x={-210} y={0} />
    <node x={-76} y={280}>
      <node name="coinNode" />
      <node name="actionNode">
        {Array.from({ length: COINS }, () => (
          <node />
        ))}
      </node>
      <sprite name="jinbi" frame={own("coin")} hidden />
    </node>
    <sprite frame={kit("white")} y={STRIP / 2 - 4} w={W} h={8} color="#2a1710" />
    <sprite frame={kit("white")} y={STRIP / 2 - 4} w={W} h={3} color="#e3b355" />
  </mask>
);

/**
 * `upper` must stay the first child of `bgNode` and `lower` the second, and they start PAGE apart,
 * as `PassView` keeps them. The road and the foot come after the map and so cover its lower part.
 * The extra reward's panel has its bottom at 140 + 290 - 146 = 284 and its top at 414, still
 * within the strip.
 */
const map = (
  <Page script="PassView" title="一统天下" help="btnTips" props={{ passItem: asset("prefab", "prefab/pass/pass_house") }}>
    <node name="bgNode">
      {/* With the land of both pages: the rewards below its lowest house reach over the edge. */}
      <sprite name="upper" frame="ui/pass/bg_map" y={1.5 * PAGE} ay={1}>
        <sprite frame="ui/pass/bg_map" y={-PAGE} ay={1} />
        <sprite frame="ui/pass/bg_map" y={1 - 2 * PAGE} ay={1} />
      </sprite>
      <node name="lower" y={0.5 * PAGE} />
    </node>
    <node name="posNode" y={20} />
    <sprite frame={kit("plate_name")} w={400} h={68} widget={{ top: 106, centerX: 0 }}>
      <label name="passTitle" w={340} h={48} font="title" size={36} color={ink.gold} align="center" />
    </sprite>
    <Road />
    <sprite name="itemNode" frame={kit("frame_tip")} w={272} h={130} widget={{ bottom: FOOT + STRIP - 146, right: 10 }}>
      <label name="chapterLabel" y={42} w={250} h={30} size={22} color={ink.light} align="center" />
      <RewardRow name="itemList" y={-16} w={260} size={76} gap={8} elastic={false} hints={false} />
    </sprite>
    <node name="foot" w={W} h={FOOT} widget={{ bottom: 0, centerX: 0 }}>
      <sprite frame={kit("bar_top")} y={-36} w={W} h={220} scale={[1, -1]} comps={[{ type: "BlockInput" }]} />
      <IconButton name="btnAward" icon="cart" text="征收赋税" x={-304} />
      <IconButton name="btnOnhook" icon="coin" text="快速征收" x={-186} red="freeRed" hidden />
      <MainButton name="btnBattle" text="挑 战" w={240} h={92} textSize={36} x={20} />
      <label name="lblComplete" text="天下已定" x={20} font="title" size={46} color={ink.gold} hidden />
      <IconButton name="btnChapterAward" icon="chest" text="章节奖励" x={304} red="chapterRed" />
    </node>
  </Page>
);

/**
 * The button is 1624 high, more than the 1340 of the root, so that a tap above or below the layout
 * counts too on tall screens.
 */
const interlude = (
  <node w={750} h={1340} script="ChapterTipView">
    <button name="btnClose" w={750} h={1624} zoom={1} />
    <skeleton name="scroll" data="spine/pass/interlude" y={80} />
    <label name="lblTitle" y={88} w={540} h={96} font="title" size={68} color="#7c2416" align="center" />
    <sprite frame={kit("frame_tip")} y={-110} w={240} h={48}>
      <label text="点击屏幕继续" size={24} color={ink.light} />
    </sprite>
  </node>
);

/**
 * The path of the house must equal the one in the `passItem` asset above.
 */
export default [
  prefab("prefab/pass/pass_view", map),
  prefab("prefab/pass/pass_house", house),
  prefab("prefab/pass/chapter_tip_view", interlude),
];
