/*
 * Lays out the choice of an opening bonus and the sheet that explains its effect, each with the
 * cell that its list repeats. The cells are made into prefabs first because the lists refer to
 * them by path. As with the other prefabs, node names match the fields that the scripts bind.
 */
import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { MainButton, SignButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { Cost } from "#core/pieces/items";
import { SectionTitle } from "#core/pieces/marks";
import { Standing } from "../../prefabs/pieces";
import { art } from "#families/pieces/parts";

/**
 * Three of these cells and two gaps of 12 make 3 × 194 + 24 = 606, exactly the list's width.
 * Change the cell, the gap and the list together.
 */
const option = prefab(
  "prefab/legion_brawl/legion_brawl_buff_item",
  <node w={194} h={344} script="LegionBrawlBuffItem">
    <sprite name="imgBg" as="SpriteExtends" y={66} w={190} h={206} />
    <label text="基础属性" y={135} size={24} color={ink.light} />
    <sprite frame={symbol("attack")} y={70} w={68} h={68} />
    <label name="lblBonus" y={4} w={160} h={52} size={40} color="#ffffff" outlineColor={ink.outline} outlineWidth={3} align="center" />
    <Cost y={-64} />
    <MainButton name="btnSel" text="选 择" y={-130} w={176} />
  </node>,
);

/**
 * Has no close control: the script closes it once a bonus is accepted or no longer due. The list's
 * own selection is off, as each cell carries a button for choosing.
 */
const choice = (
  <Popup script="LegionBrawlBuffSelView" title="加成挑选" close={false} gap={14}>
    <sprite frame="ui/legion_brawl/bg_card">
      <sprite frame="char/general/body_lusu" x={-180} y={-140} ay={0.035} w={420} h={590} scale={0.52} />
      <sprite frame={art("card")} x={96} y={40} w={370} h={96}>
        <label text="走过路过不要错过！" x={6} font="title" size={34} color={ink.button} />
      </sprite>
    </sprite>
    <list name="list" w={606} h={348} direction="horizontal" gap={12} select="none" elastic={false} cell={option.path} />
    <node w={606} h={60}>
      <rich name="lblAttr" size={26} align="center" />
      <SignButton sign="help" name="btnTips" x={170} />
    </node>
    <label text="属性加成仅在本场战斗生效" size={24} color={ink.body} />
  </Popup>
);

/**
 * Column centres shared by the headings and the cells, so that numbers stay beneath their
 * captions.
 */
const [ATTACK, HEALTH] = [40, 204];
/**
 * At 150 wide the columns cover -35 to 115 and 129 to 279, which leaves 14 between them.
 */
const value = { w: 150, h: 36, size: 26, color: ink.button, align: "center" } as const;
const rule = { w: 600, h: 34, size: 23, color: ink.body, align: "left" } as const;

/**
 * The name's align stands after the spread and so overrides the centring that the two numbers
 * keep.
 */
const general = prefab(
  "prefab/legion_brawl/legion_brawl_attr_item",
  <node w={606} h={72} script="LegionBrawlAttrItem">
    <sprite frame={kit("frame_inner")} w={606} h={72} />
    <sprite frame={kit("frame_tip")} x={-250} w={68} h={60} />
    <sprite name="imgClass" as="SpriteExtends" x={-250} w={48} h={48} />
    <label name="lblGeneral" x={-130} {...value} align="left" />
    <label name="lblAttack" x={ATTACK} {...value} />
    <label name="lblHp" x={HEALTH} {...value} />
  </node>,
);

/**
 * The list's height of 308 holds four rows: 4 × 72 + 3 × 6 = 306. Further generals are reached by
 * scrolling. The two rule labels are empty here, as their text depends on the match's settings and
 * energy.
 */
const sheet = (
  <Popup script="LegionBrawlAttrView" title="属性加成" close={false} gap={10}>
    <sprite frame={kit("frame_tip")} w={606} h={124}>
      <Standing caption="战力：" label="lblForce" x={-100} y={26} />
      <rich name="lblAttack" x={-130} y={-26} size={28} align="center" />
      <rich name="lblHp" x={130} y={-26} size={28} align="center" />
    </sprite>
    <SectionTitle text="当前属性" />
    <node w={606} h={34}>
      <label text="攻击" x={ATTACK} size={24} color={ink.body} />
      <label text="生命" x={HEALTH} size={24} color={ink.body} />
    </node>
    <list name="list" w={606} h={308} gap={6} select="none" cell={general.path} />
    <SectionTitle text="属性规则" />
    <label name="lblAttr" {...rule} />
    <label name="lblEnergy" {...rule} />
    <label text="以上属性仅在本次匹配战斗中生效" size={24} color={ink.chosen} />
  </Popup>
);

/**
 * Both cells must be exported along with the dialogs, whose lists hold just their paths.
 */
export default [
  option,
  general,
  prefab("prefab/legion_brawl/legion_brawl_buff_sel_view", choice),
  prefab("prefab/legion_brawl/legion_brawl_attr_view", sheet),
];
