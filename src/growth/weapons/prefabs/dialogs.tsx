import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { AttributeRow } from "#core/pieces/attributes";
import { MainButton, SecondButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { SectionTitle } from "#core/pieces/marks";
import { TeamSlot } from "../../pieces/slots";
import { DarkRow } from "../../pieces/dark_row";

const Weapon = ({ name }: { name: string }) => (
  <sprite name={name} frame={kit("frame_tip")} w={206} h={440} script="MagicInfoItem">
    <label name="lblName" y={186} w={186} h={38} size={28} align="center" />
    <TeamSlot name="boxItem" size={136} y={88} />
    <column name="rows" y={-102}>
      {[36, 36, 12, 36, 36, 36].map((h) => (
        <DarkRow w={192} h={h} />
      ))}
    </column>
  </sprite>
);

export default [
  prefab(
    "prefab/magic/magic_desc_view",
    <Popup script="MagicDescView" title="神兵" w={714} gap={12}>
      <node name="items" w={634} h={440} layout={{ type: "row", gapX: 8, resize: true }}>
        {["ackItem", "defItem", "decItem"].map((name) => (
          <Weapon name={name} />
        ))}
      </node>
      <node name="foot" w={600} h={140}>
        <rich name="desc" w={600} size={24} color={ink.body} align="center" />
        <SecondButton name="btnMagic" text="前往养成" y={-26} />
      </node>
    </Popup>,
  ),
  prefab(
    "prefab/magic/up_achieve_view",
    <Popup script="UpAchieveView" title="精炼成就" gap={16}>
      <row name="steps" gap={8}>
        {["07", "08", "09", "10"].map((sign) => (
          <node w={144} h={64}>
            <sprite frame={`ui/general/atlas/general:img_hero_paging${sign}`} x={-34} w={60} h={60} />
            <label name="step" x={36} w={66} h={36} size={28} color={ink.title} align="center" />
          </node>
        ))}
      </row>
      <SectionTitle text="成就加成" />
      <node name="bonus" w={606} h={44}>
        <row name="bonusRows" gap={60}>
          <AttributeRow name="att0" w={220} />
          <AttributeRow name="att1" w={220} />
        </row>
        <label name="noBonus" text="四类神兵都精炼到指定阶数即可激活" size={24} color={ink.plain} />
      </node>
      <list name="list" w={606} h={532} gap={8} select="none">
        <sprite name="cell" frame={kit("frame_inner")} w={606} h={100} script="AchieveItem">
          <sprite frame={kit("btn_round")} x={-250} />
          <label name="lblStep" x={-250} y={2} w={60} h={32} size={24} color={ink.gold} align="center" />
          <label name="lblAttr" x={-196} ax={0} w={330} h={36} size={26} color={ink.body} align="left" />
          <label name="activated" text="已激活" x={216} size={26} color={ink.good} />
          <MainButton small name="btnAct" text="激 活" x={216} />
        </sprite>
      </list>
    </Popup>,
  ),
  prefab(
    "prefab/magic/magic_buff_tips_view",
    <Popup script="MagicBuffTipsView" w={600}>
      <sprite name="img" as="SpriteExtends" w={110} h={110} />
      <label text="同类属性恰好达到以下条数时" size={24} color={ink.plain} />
      <column name="rows" gap={8}>
        {["2", "4", "6"].map((count) => (
          <sprite frame={kit("frame_inner")} w={520} h={72} script="MagicBuffDescItem">
            <sprite frame={kit("btn_round")} x={-210} w={58} h={58} />
            <label text={count} x={-210} y={2} size={26} color={ink.gold} />
            <label name="lblDesc" x={-160} ax={0} w={400} h={36} size={26} align="left" />
          </sprite>
        ))}
      </column>
    </Popup>,
  ),
  prefab(
    "prefab/magic/magic_attr_show_view",
    <Popup script="MagicAttrShowView" title="洗炼属性">
      <list name="list" w={606} h={774} gap={10} select="none">
        <sprite name="cell" frame={kit("frame_inner")} w={606} h={186} script="AttrInfoItem">
          <sprite name="img" as="SpriteExtends" x={-210} y={24} w={88} h={88} />
          <label name="lblName" x={-210} y={-50} w={140} h={44} font="title" size={34} color={ink.title} align="center" />
          <list name="attrList" x={90} w={380} h={160} select="none" elastic={false}>
            <node name="attribute" w={380} h={40} script="MagicAttrShowItem">
              <label name="lblRange" w={370} h={34} size={26} color={ink.body} align="left" />
            </node>
          </list>
        </sprite>
      </list>
    </Popup>,
  ),
];
