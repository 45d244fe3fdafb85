import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, SignButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { Popup } from "#core/pieces/frames";
import { RewardRow } from "#core/pieces/items";
import { EmptyHint } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import { art } from "#families/pieces/parts";
import { Head } from "#player/prefabs/pieces";
import { Figure } from "../../prefabs/cave_pieces";

const line = { ax: 0, size: 22, color: ink.body };

const call = (
  <sprite frame={art("card")} w={606} h={236} script="DungeonLogHelpItem">
    <mask x={-212} w={156} h={208}>
      <sprite frame="ui/dungeon/bg_palace_map01" w={260} h={563} />
      <Figure y={-96} scale={0.34} />
    </mask>
    <label name="lblTitle" x={-116} y={84} ax={0} w={390} h={38} size={28} color={ink.button} align="left" />
    <label text="发现者：" x={-116} y={44} {...line} />
    <label name="lblName" x={-24} y={44} {...line} />
    <label name="lblArea" x={-116} y={12} {...line} />
    <label text="剩余生命：" x={-116} y={-22} {...line} />
    <Bar name="hpBar" label="lblHp" color="red" x={140} y={-22} w={280} />
    <label name="lblTime" x={126} y={-76} ax={1} size={24} color={ink.bad} />
    <MainButton small name="btnHelp" text="协 助" x={212} y={-76} />
    <sprite name="bgHelping" frame={kit("frame_tip")} x={82} y={-76} w={400} h={48} />
    <label name="lblHelping" x={82} y={-76} w={380} h={32} size={22} color={ink.light} align="center" />
  </sprite>
);

const entry = (
  <sprite frame={art("card")} w={606} h={204} script="DungeonLogPersonItem">
    <node x={-238} scale={0.8}>
      <Head />
    </node>
    <node x={52} w={460} h={160} layout={{ type: "column", resize: true }}>
      <rich name="lblDesc" w={460} size={24} lineHeight={31} align="left" />
      <node name="nodeReward" w={460} h={84}>
        <RewardRow name="listItem" x={-4} w={468} size={72} gap={8} />
      </node>
    </node>
  </sprite>
);

export default prefab(
  "prefab/dungeon/dungeon_log_view",
  <Popup script="DungeonLogView" title="队友互助" gap={12}>
    <TabBar count={3} />
    <node w={606} h={860}>
      <label name="lblHelp" x={-296} y={400} ax={0} size={26} color={ink.button} />
      <SignButton sign="help" name="btnTips" x={270} y={400} />
      <list name="listHelp" y={-34} w={606} h={792} gap={8} select="none">
        {call}
      </list>
      <list name="listPerson" w={606} h={860} gap={8} select="none">
        {entry}
      </list>
      <EmptyHint text="暂时没有队友求助" />
    </node>
  </Popup>,
);
