/*
 * Lays out four pavilion dialogs: choosing an addition, swapping one, the fast rewards and the
 * presets. Each is an element built while the module loads, so the pieces and constants it uses
 * have to be declared above it. Scripts reach the nodes by name, and the drop-downs of the presets
 * by their order in the tree.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { DropDown } from "#core/pieces/attributes";
import { MainButton, SecondButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { RewardRow } from "#core/pieces/items";
import { SectionTitle } from "#core/pieces/marks";
import { RowPlate } from "#families/pieces/rank_board";
import { Seal, Unmet } from "#families/pieces/parts";
import { additionCell, Slots } from "../pieces/slots";

const Buttons = () => (
  <row gap={60}>
    <SecondButton name="btnCancel" text="取消" />
    <MainButton name="btnConfirm" text="确定" />
  </row>
);

/**
 * Three offers fit without scrolling: 3 * 140 + 2 * 22 + 20 = 484. The scale of 1.25 makes that
 * 605, just inside the 606 of the node around the list.
 */
const choice = (
  <Popup script="PavilionAddSelView" title="选择加成">
    <node w={606} h={230}>
      <list
        name="listSelect"
        w={484}
        h={176}
        scale={1.25}
        direction="horizontal"
        gap={22}
        padLeft={10}
        padRight={10}
        elastic={false}
        repeatSelect
      >
        {additionCell()}
      </list>
    </node>
    <label name="lblLeftSelct" w={400} h={36} size={26} color={ink.chosen} align="center" />
    <SectionTitle text="属性加成" />
    <Slots />
    <Buttons />
  </Popup>
);

/**
 * Here choosable turns on single selection, which the grid otherwise leaves off.
 */
const swap = (
  <Popup script="PavilionAddSwapView" title="替换加成">
    <label text="选择替换一个已拥有的被动加成效果" size={26} color={ink.body} />
    <Slots choosable />
    <Buttons />
  </Popup>
);

/**
 * The view's initView writes the title again, so a new wording has to go into both places.
 */
const fastRewards = (
  <Popup script="PavilionFastRewardView" title="速通奖励">
    <list name="list" w={606} h={840} gap={10} select="none">
      <node name="cell" w={606} h={132} script="PavilionFastRewardItem">
        <RowPlate h={132} />
        <label name="lblChapter" x={-281} y={22} ax={0} w={190} h={40} size={30} color={ink.title} align="left" />
        <label text="速战可以获得:" x={-281} y={-24} ax={0} size={24} color={ink.body} />
        <RewardRow name="listItem" x={26} w={220} size={92} />
        <Seal name="nodeReached" text="已达成" x={218} />
        <Unmet small name="lblAhead" x={218} />
      </node>
    </list>
  </Popup>
);

/**
 * The order is that of the presets: the setting view takes the class at index i for sets[i]. The
 * letter makes the names it binds, so D gives btnTickD and dTick.
 */
const CLASSES = [
  ["盾", "D"],
  ["剑", "J"],
  ["弓", "G"],
  ["扇", "S"],
] as const;
const ROW = 150;
/**
 * Centres the four rows on 0: 225, 75, -75 and -225 for indexes 0 to 3.
 */
const rowY = (index: number): number => (1.5 - index) * ROW;

/**
 * tog comes after the rows so that an open drop-down is drawn over them, and its y of 80 repeats
 * theirs to keep both in line. The drop-downs are made class by class, select0 and select1 for the
 * first, because the script works out class and filter from that order. btnPage is far larger than
 * the panel, so a press well away from a drop-down still folds it.
 */
const presets = (
  <Popup script="PavilionSettingView" padding={[64, 40, 46, 40]}>
    <SectionTitle text="加成预设" w={500} />
    <node w={606} h={4 * ROW + 160}>
      {CLASSES.map(([name, letter], i) => (
        <node y={80 + rowY(i)} w={606} h={ROW}>
          <RowPlate name={`plate${i}`} h={ROW - 10} />
          <label text={`${name}将属性筛选`} x={-186} y={42} ax={0} size={26} color={ink.title} />
          <label text="或者" x={48} y={-20} size={24} color={ink.body} />
          <button name={`btnTick${letter}`} x={-246} w={80} h={80}>
            <sprite frame={kit("tick_box")} />
            <sprite name={`${letter.toLowerCase()}Tick`} frame={kit("tick")} x={2} y={4} hidden />
          </button>
        </node>
      ))}
      <label text="满足以上条件的职业通用属性必定保留" y={-250} size={24} color={ink.body} />
      <MainButton name="btnStart" text="启动预设" textName="lblBtn" y={-336} />
      <node name="tog" y={80} w={606} h={4 * ROW}>
        {CLASSES.flatMap((_, i) => [-93, 189].map((x, side) => <DropDown name={`select${i * 2 + side}`} x={x} y={rowY(i) - 20} />))}
        <button name="btnPage" w={750} h={2000} zoom={1} hidden />
      </node>
    </node>
  </Popup>
);

export default [
  prefab("prefab/defense_pavilion/pavilion_add_sel_view", choice),
  prefab("prefab/defense_pavilion/pavilion_add_swap_view", swap),
  prefab("prefab/defense_pavilion/pavilion_fast_reward_view", fastRewards),
  prefab("prefab/defense_pavilion/pavilion_setting_view", presets),
];
