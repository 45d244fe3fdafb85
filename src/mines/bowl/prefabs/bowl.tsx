import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, SecondButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { Popup } from "#core/pieces/frames";
import { ItemCell } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";
import { plated, TabPlates } from "#core/pieces/tabs";
import { art, Seal } from "#families/pieces/parts";
import { Man, ore, outlined } from "../../prefabs/pieces";

export default [
  prefab(
    "prefab/mine/mine_reward_view",
    <Popup script="MineRewardView" frame="bg" title="聚宝盆" gap={16}>
      <list name="itemTap" w={606} h={64} direction="horizontal" elastic={false} select="single">
        <button name="tab" w={202} h={64} zoom={1} script="MineRewardTap" props={plated}>
          <TabPlates w={202} />
          <label name="titleName" size={28} />
          <sprite name="line" frame={kit("line_v")} x={101} h={36} />
          <RedDot x={82} y={18} />
        </button>
      </list>
      <column name="nodeTier" gap={16}>
        <sprite name="imgBowl" as="SpriteExtends" w={606} h={380}>
          <sprite name="nodeRebate" frame={ore("plate")} x={208} y={134} w={164} h={80}>
            <label name="lblRebate" size={26} lineHeight={32} color="#ffd873" align="center" />
          </sprite>
          <sprite name="nodeBonus" frame={ore("plate")} x={-208} y={134} w={164} h={80}>
            <label text="激活立即获得" y={18} size={22} color={ink.light} />
            <label name="lblBonus" y={-16} size={26} color="#ffd873" />
            <Man who="miner_idle" x={-28} y={-300} />
          </sprite>
        </sprite>
        <rich name="lblTips" w={606} h={34} size={24} align="center" />
        <sprite frame={art("card")} w={606} h={150}>
          <label text="聚宝进度" x={-272} y={28} ax={0} size={26} color={ink.title} />
          <Bar name="barProgress" label="lblProgress" x={-70} y={-22} w={410} />
          <ItemCell x={218} />
          <button name="btnGet" x={218} w={130} h={140}>
            <sprite frame={art("tag_red")} y={54} w={96} h={30}>
              <label text="可领取" size={20} color={ink.light} />
            </sprite>
          </button>
        </sprite>
        <node w={606} h={80}>
          <SecondButton name="btnGo" text="前往采集" />
          <MainButton name="btnBuy" text="" textName="lblPrice" />
          <Seal name="nodeClaimed" text="已领取" />
        </node>
      </column>
    </Popup>,
  ),
  prefab(
    "prefab/mine/mine_reward_item",
    <node w={90} h={90} script="MineRewardItem">
      <button name="btnIcon" w={90} h={90}>
        <sprite name="imgIcon" as="SpriteExtends" w={80} h={80} />
      </button>
      <label name="lblCount" x={42} y={-30} ax={1} size={22} {...outlined} />
    </node>,
  ),
];
