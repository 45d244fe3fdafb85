import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Board } from "#core/pieces/board";
import { MainButton, SignButton } from "#core/pieces/buttons";
import { RewardRow } from "#core/pieces/items";
import { art, Seal } from "#families/pieces/parts";

const FOOT = -506;

const Member = () => (
  <node name="cell" w={580} h={56} script="LegionBargainingItem">
    <label name="lblName" x={-276} ax={0} w={290} h={36} size={24} color={ink.button} align="left" />
    <label name="lblDesc" x={44} ax={0} w={84} h={36} size={24} color={ink.body} align="left" />
    <sprite name="imgCost" as="SpriteExtends" x={150} w={36} h={36} />
    <label name="lblPrice" x={174} ax={0} w={104} h={36} size={24} color={ink.good} align="left" />
    <sprite name="imgLine" frame={art("tint_bar")} color="#c4a066" y={-27} w={560} h={16} scale={[1, 0.1]} />
  </node>
);

export default prefab(
  "prefab/legion/legion_bargaining_view",
  <node w={750} h={1340} script="LegionBargainingView">
    <Board title="军团议价" w={686} h={1170}>
      <sprite frame="ui/legion/bg_legion_bargain" y={356} w={630} h={330}>
        <sprite frame="ui/legion/img_legion_bargain_talk" x={118} y={58} w={360} h={100}>
          <label name="lblTips" x={10} w={300} h={76} size={24} lineHeight={32} color={ink.button} align="left" wrap />
        </sprite>
        <label text="原价" x={-270} y={-134} ax={0} size={24} color={ink.quiet} />
        <label name="lblOriginal" text="--" x={-206} y={-134} ax={0} w={72} h={34} size={24} color={ink.quiet} align="center" />
        <sprite frame={art("tint_bar")} color="#e0503a" x={-170} y={-134} w={78} h={16} scale={[1, 0.14]} />
        <label text="现价" x={20} y={-134} ax={0} size={28} color={ink.light} />
        <sprite name="iconCost" as="SpriteExtends" x={106} y={-134} w={42} h={42} />
        <label name="lblNow" text="--" x={134} y={-133} ax={0} w={160} h={48} size={38} color="#ffd873" align="left" />
      </sprite>
      <sprite frame={art("card_lit")} y={110} w={630} h={146} />
      <RewardRow name="listItem" y={110} w={600} size={104} gap={26} />
      <sprite frame={art("card")} y={-210} w={630} h={484} />
      <rich name="lblDesc" y={-6} w={590} size={26} align="center" />
      <sprite frame={kit("frame_inner")} y={-238} w={600} h={400} />
      <list name="list" y={-238} w={580} h={388} select="none">
        <Member />
      </list>
      <SignButton sign="help" name="btnTips" x={-274} y={FOOT} />
      <MainButton name="btnClick" text="我要议价" y={FOOT} w={240} hidden />
      <MainButton name="btnBuy" text="我要购买" y={FOOT} w={240} hidden />
      <Seal name="getImg" text="已购买" y={FOOT} />
    </Board>
  </node>,
);
