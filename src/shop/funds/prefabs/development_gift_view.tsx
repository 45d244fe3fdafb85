import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Board } from "#core/pieces/board";
import { MainButton } from "#core/pieces/buttons";
import { art } from "#families/pieces/parts";
import { AwardCell } from "#main/prefabs/pieces";
import { AtOnce, DoneMark } from "../../prefabs/pieces";

const LINE_X = -244;

/** Half of the line between two rows; it fills from above. */
const Line = ({ name, y }: { name: string; y: number }) => (
  <sprite name={`${name}Line`} frame={kit("white")} x={LINE_X} y={y} ay={1} w={10} h={82} color="#a8967c">
    <sprite name={`${name}Fill`} frame={kit("white")} ay={1} w={10} h={82} color="#d9701c" />
  </sprite>
);

const Step = () => (
  <node name="step" w={606} h={164} script="DevelopmentItem">
    <sprite frame={art("card")} x={59} w={488} h={148} />
    <Line name="up" y={82} />
    <Line name="down" y={0} />
    <sprite name="lvImg" as="SpriteExtends" x={LINE_X} w={112} h={56} />
    <label name="lblLv" x={LINE_X} w={90} h={34} size={24} align="center" />
    <AwardCell name="freeItem" x={-120} size={92} />
    <sprite frame={kit("line_v")} x={-60} h={100} />
    <list name="payList" x={54} w={212} h={112} direction="horizontal" gap={10} padLeft={8} padRight={8} select="none">
      <AwardCell size={92} />
    </list>
    <MainButton small name="btnGet" text="领 取" x={228} w={128} />
  </node>
);

export default prefab(
  "prefab/activity/development_gift_view",
  <node w={750} h={1340} script="DevelopmentGiftView">
    <Board title="成长基金" w={686} h={1200}>
      <sprite name="topImg" as="SpriteExtends" y={388} w={630} h={290} />
      <sprite name="titleImg" as="SpriteExtends" x={-100} y={462} w={400} h={84} />
      <sprite frame={art("tag_red")} x={-100} y={388} w={230} h={44}>
        <label text="超值返利" x={-50} size={24} color={ink.light} />
        <label name="lblFeedback" x={54} w={100} h={34} size={26} color={ink.gold} align="center" />
      </sprite>
      <label name="lblPrice" x={-190} y={294} ax={1} w={110} h={66} size={54} color="#ffd873" align="right" />
      <label text="元惊喜价" x={-184} y={286} ax={0} size={26} color={ink.light} />
      <label name="lblOldPrice" x={0} y={286} w={120} h={36} size={26} color={ink.quiet} align="center" />
      <sprite name="line" frame={kit("white")} y={286} w={104} h={3} angle={8} color="#ff6a50" hidden />
      <MainButton name="btnSure" text="购 买" x={195} y={292} w={200} />
      <AtOnce x={195} y={250} />
      <DoneMark name="nodeBought" text="已购买" x={195} y={292} />
      <sprite name="bg1" frame="ui/activity/atlas/giftPack:bg_gift_01" y={-164} w={630} h={796} />
      <sprite name="bg2" frame="ui/activity/atlas/giftPack:bg_gift_02" y={-164} w={630} h={796} hidden />
      <label text="进度" x={LINE_X} y={206} size={24} color={ink.button} />
      <label text="免费" x={-120} y={206} size={24} color={ink.button} />
      <label text="基金奖励" x={54} y={206} size={24} color={ink.button} />
      <list name="list" y={-186} w={610} h={736} gap={0} select="none">
        <Step />
      </list>
    </Board>
  </node>,
);
