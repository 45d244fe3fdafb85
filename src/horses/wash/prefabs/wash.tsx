import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { IconButton, MainButton, SecondButton, SignButton } from "#core/pieces/buttons";
import { GrowingPanel } from "#core/pieces/panel";
import { PriceRow } from "#growth/pieces/prices";
import { LockList, Paddock } from "../../pieces/sheets";
import { namedEffect } from "../../pieces/widgets";

const stacked = { type: "column", gapY: 10, resize: true } as const;
const SIDE = 160;

const Side = ({ name, x }: { name: string; x: number }) => (
  <list name={name} x={x} w={240} h={300} select="none" elastic={false} hints={false}>
    <nested of={namedEffect} scale={0.84} />
  </list>
);

export default prefab(
  "prefab/horse/horse_reset_skill_view",
  <node w={750} h={1340} script="HorseResetSkillView">
    <GrowingPanel w={686} gap={10}>
      <Paddock>
        <SignButton sign="help" name="btnTips1" x={-260} y={108} />
        <IconButton name="btnTips" icon="book" text="效果" x={244} y={80} />
      </Paddock>
      <node name="nodeLocks" w={606} h={400} layout={stacked}>
        <label text="洗炼将重新随机未锁定的所有效果，并保留等级" size={24} color={ink.body} />
        <LockList name="list" />
        <label text="洗炼的结果可以选择取消或保留" size={22} color={ink.plain} />
        <node w={606} h={48}>
          <PriceRow buttons={["btnCost1", "btnCost2"]} x={40} />
        </node>
        <MainButton name="btnGet" text="洗 炼" />
      </node>
      <node name="nodeVs" w={606} h={400} layout={stacked} script="HorseSkillVsView" hidden>
        <node w={606} h={40}>
          {["当前效果", "洗炼结果"].map((text, i) => (
            <sprite frame={kit("plate_section")} x={i ? SIDE : -SIDE} w={280} h={40}>
              <label text={text} size={24} color={ink.light} />
            </sprite>
          ))}
        </node>
        <node w={606} h={300}>
          <Side name="listOld" x={-SIDE} />
          <sprite frame={kit("arrow_right")} />
          <Side name="listNew" x={SIDE} />
        </node>
        <node w={606} h={78}>
          <SecondButton name="btnNo" text="取 消" x={-SIDE} />
          <MainButton name="btnSure" text="保留结果" x={SIDE} />
        </node>
      </node>
    </GrowingPanel>
  </node>,
);
