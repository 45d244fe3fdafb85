import { prefab, ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Board } from "#core/pieces/board";
import { MainButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { Cost, ItemCell, RewardRow } from "#core/pieces/items";
import { SectionTitle } from "#core/pieces/marks";
import { cave, lit } from "../../prefabs/cave_pieces";

const gems = (
  <Popup script="DungeonAttrView" title="道 具">
    <label text="击败怪物可得宝珠，持有越多，地宫中的武将越强" size={24} color={ink.body} />
    <list name="list" w={622} h={256} columns={5} gap={10} padLeft={14} padTop={12} select="none" elastic={false}>
      <ItemCell />
    </list>
    <SectionTitle text="属性加成" />
    <list name="listAttr" w={606} h={72} direction="horizontal" gap={10} select="none" elastic={false}>
      <sprite frame={kit("frame_inner")} w={298} h={68} script="DungeonAttrItem">
        <label name="lblName" w={270} h={38} size={28} color={ink.good} align="center" />
      </sprite>
    </list>
  </Popup>
);

const boxes = (
  <Popup script="DungeonBoxView" title="宝 箱">
    <list name="list" w={606} h={612} gap={12} select="none" elastic={false}>
      <sprite as="SpriteExtends" w={606} h={300} script="DungeonBoxItem">
        <sprite name="iconBox" as="SpriteExtends" x={-196} y={26} w={200} h={190} />
        <label name="lblHave" x={-196} y={-102} size={26} {...lit} />
        <label name="lblName" x={-78} y={104} ax={0} font="title" size={42} {...lit} />
        <RewardRow name="listItem" x={100} y={14} w={380} size={84} gap={8} />
        <Cost icon="iconCost" label="lblPrice" color={ink.light} x={10} y={-96} />
        <MainButton name="btnClick" text="开 启" red="red" x={194} y={-96} w={170} />
      </sprite>
    </list>
  </Popup>
);

const Turn = ({ name, side }: { name: string; side: number }) => (
  <button name={name} x={side * 256} y={150} w={80} h={100}>
    <sprite frame={cave("chevron")} scale={[side, 1]} />
  </button>
);

const trader = (
  <node w={750} h={1340} script="DungeonShopView">
    <button name="btnBg" w={750} h={1700} zoom={1} />
    <Board title="地宫行商" label="lblName" w={686} h={920}>
      <sprite frame={kit("frame_tip")} y={200} w={606} h={352} />
      <mask y={200} w={594} h={340}>
        <sprite frame="ui/dungeon/bg_palace_map02" y={-20} w={600} h={1299} />
        <sprite frame="ui/dungeon/pic_palace_trader" y={0} scale={0.8} />
      </mask>
      <sprite frame={kit("frame_tip")} name="bgTime" x={192} y={346} w={204} h={42}>
        <label name="lblTime" w={188} h={32} size={22} color={ink.light} align="center" />
      </sprite>
      <Turn name="btnLeft" side={-1} />
      <Turn name="btnRight" side={1} />
      <list name="list" y={-14} w={250} h={64} direction="horizontal" gap={14} repeatSelect hints={false}>
        <button w={74} h={64} zoom={1} script="ListItem" props={{ selectedMode: 1, selectedFlag: ref("choose") }}>
          <sprite frame={kit("tab_off")} w={74} h={56} />
          <sprite name="choose" frame={kit("tab_on")} w={74} h={56} hidden />
          <sprite frame={cave("bundle")} />
        </button>
      </list>
      <sprite name="arrow" frame={cave("chevron")} x={148} y={-14} scale={0.5} />
      <SectionTitle text="行商的货物" y={-78} />
      <RewardRow name="listItem" y={-168} w={460} />
      {/* Clear of the cave's own button below: who explores quickly goes on tapping there, and would buy unasked. */}
      <button name="btnClick" frame={kit("btn_main")} y={-294} w={240} h={78}>
        <Cost icon="iconCost" label="lblPrice" color={ink.button} />
      </button>
    </Board>
  </node>
);

export default [
  prefab("prefab/dungeon/dungeon_attr_view", gems),
  prefab("prefab/dungeon/dungeon_box_view", boxes),
  prefab("prefab/dungeon/dungeon_shop_view", trader),
];
