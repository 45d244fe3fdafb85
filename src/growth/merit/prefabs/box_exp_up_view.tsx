/*
 * Lays out the merit dialog and the cell that its list repeats for each tier. The names of the
 * nodes are the contract with BoxExpUpView and LevelExpUpItem, which bind their fields by them, so
 * a renamed node needs its field renamed too. Texts such as the price of 0 only hold the place
 * until the scripts fill them.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Board } from "#core/pieces/board";
import { MainButton } from "#core/pieces/buttons";

/**
 * The one x shared by track, glow and round badge, which keeps them in a single column.
 */
const TRACK = -262;
/**
 * Spread into the labels of the description. Whatever stands after the spread wins, as the x of 2
 * does for nextNum.
 */
const line = { size: 24, color: ink.body, ax: 0, x: -250 };

/**
 * The track pieces hang from y 73 and y 0, each 73 high, and so span the cell from top to bottom;
 * their fills grow downwards. The shade must stay the first child of lock, because the script
 * hides it by position. Its x of -230 inside lock at 274 gives 44, the centre of bgImg.
 */
const Tier = () => (
  <node name="cell" w={606} h={146} script="LevelExpUpItem">
    {[73, 0].map((y, i) => (
      <sprite name={`proBg${i}`} frame={kit("white")} color="#8a7658" x={TRACK} y={y} ay={1} w={14} h={73}>
        <sprite name={`pro${i}`} frame={kit("white")} color="#f0b12a" ay={1} w={10} h={73} />
      </sprite>
    ))}
    <sprite name="now" frame={kit("glow")} color="#ffb020" x={TRACK} w={120} h={120} />
    <sprite frame={kit("btn_round")} x={TRACK} />
    <label name="lv" x={TRACK} y={2} w={60} h={32} size={24} color={ink.gold} align="center" />
    <sprite name="bgImg" as="SpriteExtends" frame="ui/min_act/bg_cgyx_02" x={44} w={510} h={126} />
    <rich name="desc" x={-190} ax={0} w={310} size={26} lineHeight={42} align="left" />
    <sprite frame={kit("line_v")} x={136} h={90} />
    <node name="numNode" x={212}>
      <label text="消耗" y={20} size={24} color={ink.body} />
      <label name="num" y={-18} w={120} h={36} size={28} color={ink.chosen} align="center" />
    </node>
    <label name="fristDesc" x={212} w={130} h={76} size={26} color={ink.good} align="center" wrap />
    <node name="lock" x={274} y={38}>
      <sprite frame={kit("white")} color="#5a4630" alpha={24} x={-230} y={-38} w={502} h={118} />
      <sprite frame={kit("lock")} color={ink.button} w={32} h={32} />
    </node>
  </node>
);

/**
 * Two pairs share a place: descNode with max, and btnBuy with getImg. The script shows at most one
 * of each pair, and neither button nor mark before the server's first message.
 */
export default prefab(
  "prefab/min_act/box_exp_up_view",
  <node w={750} h={1340} script="BoxExpUpView">
    <Board title="传国玉玺" w={686} h={1180}>
      <sprite frame="ui/min_act/bg_cgyx_01" y={406} />
      <node name="descNode" y={220}>
        <label text="每次锻造可额外获取更多战功" y={42} font="title" size={36} color={ink.chosen} />
        <label text="效果提升所需消耗" y={-6} {...line} />
        <sprite name="imgItem" as="SpriteExtends" x={-24} y={-6} w={38} h={38} />
        <label name="nextNum" {...line} x={2} y={-6} color={ink.good} />
        <label text="额外获取战功次数" y={-46} {...line} />
        <label name="useNum" {...line} x={-44} y={-46} color={ink.good} />
      </node>
      <label name="max" text="当前已达最大等级" y={220} font="title" size={44} color={ink.chosen} hidden />
      <list name="list" y={-148} w={646} h={570} select="none">
        <Tier />
      </list>
      <MainButton name="btnBuy" text="￥0" textName="money" y={-498} />
      <label name="getImg" text="已购买" y={-498} font="title" size={44} color={ink.good} hidden />
    </Board>
  </node>,
);
