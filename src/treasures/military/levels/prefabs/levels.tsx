import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { RewardRow } from "#core/pieces/items";
import { art, ROW, Seal } from "#families/pieces/parts";
import { military } from "../../pieces";

const bonus = prefab(
  "prefab/military/military_addition_item",
  <sprite frame={art("card")} w={ROW} h={96} script="MilitaryAdditionItem">
    <sprite name="spLevel" as="SpriteExtends" x={-244} w={68} h={68} />
    <label name="lblLevel" x={-244} w={48} h={36} size={26} color="#ffffff" align="center" />
    <label name="lblAddition" x={-190} y={17} ax={0} w={330} h={38} size={28} color={ink.title} align="left" />
    <label name="lblCondition" x={-190} y={-19} ax={0} w={330} h={32} size={22} color={ink.body} align="left" />
    <label name="lblActive" x={226} w={110} h={36} size={26} align="center" />
  </sprite>,
);

const reward = prefab(
  "prefab/military/military_archive_item",
  <sprite frame={art("card")} w={ROW} h={150} script="MilitaryArchiveItem">
    <sprite frame={military("frame_military_lv3")} x={-226} w={124} h={130} />
    <sprite name="spBase" as="SpriteExtends" x={-226} y={-6} w={80} h={80} scale={0.6} />
    <sprite name="spItem" as="SpriteExtends" x={-226} y={14} w={96} h={96} />
    <label
      name="lblName"
      x={-226}
      y={-44}
      w={112}
      h={30}
      size={22}
      color={ink.light}
      outlineColor={ink.outline}
      outlineWidth={2}
      align="center"
    />
    <label
      name="lblGrade"
      x={-226}
      y={48}
      w={112}
      h={28}
      size={20}
      color="#ffffff"
      outlineColor={ink.outline}
      outlineWidth={2}
      align="center"
    />
    <RewardRow name="listReward" x={-30} w={240} />
    <MainButton name="btnGet" text="领取" x={196} w={170} />
    <Seal name="spHaveGot" text="已领取" x={196} />
    <node name="nodeUnlock" x={196} w={190} h={80}>
      <label name="lblCondition" y={20} w={190} h={34} size={24} color={ink.body} align="center" />
      <sprite frame={kit("lock")} x={-42} y={-18} w={28} h={28} color={ink.button} />
      <label text="可领取" x={14} y={-18} size={24} color={ink.plain} />
    </node>
  </sprite>,
);

export default [
  bonus,
  reward,
  prefab(
    "prefab/military/military_addition_list_view",
    <Popup script="MilitaryAdditionList" title="统帅加成" frame="common" gap={12}>
      <label text="属性对上阵武将进行加成" size={24} color={ink.body} />
      <list name="list" cell={bonus.path} w={ROW} h={780} gap={8} select="none" />
    </Popup>,
  ),
  prefab(
    "prefab/military/military_archive_view",
    <Popup script="MilitaryArchiveView" title="成就" frame="common">
      <list name="list" cell={reward.path} w={ROW} h={860} gap={8} select="none" />
    </Popup>,
  ),
];
