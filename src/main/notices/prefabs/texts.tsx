/*
 * Declares the layouts of three popups: the closed test's notice, the agreements and the news of
 * an opened feature. Each names a script and gives its nodes the names by which they can be found,
 * so renaming a node means changing the code that looks for it.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";

/**
 * A blank line parts the paragraphs. The label below is 548 high with lines of 38, so it holds 14
 * whole lines, and the four blank ones count among them.
 */
const closedTest = [
  "亲爱的主公：\n感谢您参加《群雄逐鹿》限量删档计费测试！",
  "测试时间：2026年1月5日10:00开启，结束时间另行通知。",
  "本次测试结束后将清除全部角色数据。测试期间的全部充值，将在游戏正式上线后，以充值金额150%的点券返还至同一账号创建的第一个角色。",
  "点券可用于购买游戏内的礼包、月卡、基金等各类商品。",
  "祝主公旗开得胜，早日一统天下！",
].join("\n\n");

/**
 * The agreements' cell is a template: its height of 300 only holds until `TextItem` takes on the
 * height of its picture.
 */
export default [
  /** The notice of the closed test. */
  prefab(
    "prefab/player_info/game_desc_view",
    <Popup script="GameDescView" title="测试公告" gap={30}>
      <label text={closedTest} w={580} h={548} size={26} lineHeight={38} color={ink.body} align="left" valign="top" wrap />
      <MainButton name="btnClose" text="知道了" />
    </Popup>,
  ),
  /** Agreements, as prepared pictures. */
  prefab(
    "prefab/player_info/text_view",
    <Popup script="TextView">
      <list name="list" w={606} h={1000} select="none">
        <sprite name="cell" as="SpriteExtends" w={600} h={300} script="TextItem" props={{ adaptiveSize: true }} />
      </list>
    </Popup>,
  ),
  /** Announces a feature that has just opened. */
  prefab(
    "prefab/common/func_open_tips_view",
    <node w={750} h={1340} widget={{ top: 0, bottom: 0, left: 0, right: 0 }} script="FuncOpenTipsView">
      {/* Below the band that tells of a risen power. */}
      <sprite frame={kit("frame_dark")} y={-16} w={600} h={440} />
      <sprite frame={kit("glow")} y={36} w={330} h={300} alpha={190} />
      <sprite frame={kit("plate_title")} y={194} w={420} h={84} />
      <label text="新功能开启" font="title" size={46} color={ink.gold} y={196} />
      <sprite name="iconFunc" as="SpriteExtends" y={40} w={140} h={140} />
      <sprite frame={kit("line_gold")} y={-80} w={460} />
      <label name="lblDesc" y={-132} w={520} h={84} size={28} lineHeight={40} color={ink.light} align="center" wrap />
      <label text="点击任意处继续" y={-194} size={22} color={ink.quiet} />
      <block name="tempMask" w={750} h={1624} />
    </node>,
  ),
];
