import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { IconButton, MainButton, SecondButton } from "#core/pieces/buttons";
import { Page } from "#core/pieces/frames";
import { ResourceBar } from "#core/pieces/items";
import { TimePlate } from "#families/pieces/countdown";
import { Standing } from "./pieces";

const onDark = { size: 22, color: ink.light, h: 32, ax: 0, align: "left" } as const;

/** A champion on the platform, left or right of its middle. */
const Champion = ({ who, side }: { who: string; side: 1 | -1 }) => (
  <sprite frame={`char/general/body_${who}`} x={118 * side} y={-208} ay={0.035} w={420} h={590} scale={0.62} />
);

export default prefab(
  "prefab/legion_brawl/legion_brawl_view",
  <Page script="LegionBrawlView" title="军团乱斗" bg="ui/legion_brawl/bg_field" help="btnTips">
    <Champion who="sunce" side={-1} />
    <Champion who="taishici" side={1} />
    <node name="top" w={750} h={560} widget={{ top: 110 }}>
      <ResourceBar name="res_1" x={86} y={246} />
      <ResourceBar name="res_2" x={272} y={246} />
      <sprite frame={kit("frame_tip")} y={152} w={710} h={112}>
        <label name="lblTime1" x={-333} y={22} w={510} {...onDark} />
        <label name="lblServe" x={-333} y={-22} w={510} {...onDark} />
        <SecondButton small name="btnServer" text="查看更多" x={268} />
      </sprite>
      <TimePlate y={60} w={320} />
      <IconButton name="btnRank" icon="ranking" text="排行" x={-310} y={16} />
      <IconButton name="btnReward" icon="chest" text="奖励" red="redReward" x={-310} y={-108} />
      <IconButton name="btnReport" icon="scroll" text="战报" x={-310} y={-232} />
      <IconButton name="btnExchange" icon="shop" text="商店" red="redExchange" x={310} y={16} />
      <IconButton name="btnAchieve" icon="star" text="成就" red="redAchieve" x={310} y={-108} />
      <IconButton name="btnGift" icon="gift" text="礼包" red="redGift" x={310} y={-232} />
    </node>
    <sprite name="foot" frame={kit("frame_dark")} w={710} h={290} widget={{ bottom: 16 }}>
      <Standing caption="我的积分：" label="lblScore" x={-280} y={90} />
      <Standing caption="我的排名：" label="lblRank" x={60} y={90} />
      <sprite frame={kit("line")} y={56} w={620} />
      <MainButton name="btnMatch" text="匹 配" textSize={38} red="redMatch" y={-8} w={300} h={96} />
      <sprite name="bgCnt" frame={kit("frame_tip")} y={-88} w={260} h={46}>
        <sprite frame={symbol("rice")} x={-102} w={30} h={30} />
        <label name="lblCnts" x={10} w={160} h={36} size={26} color={ink.light} align="center" />
        <label name="lblLimit" text="不满足匹配条件" x={16} size={24} color="#ff9a80" hidden />
      </sprite>
      <label name="lblRecovry" x={142} y={-88} w={180} {...onDark} color="#b8f08a" />
    </sprite>
  </Page>,
);
