/*
 * Lays out the log dialog as a list whose one child is the pattern for the rows filled by
 * MineRecordItem, with a hint in the same box for an empty log.
 */
import { prefab } from "#content/prefab";
import { MainButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { EmptyHint } from "#core/pieces/marks";
import { LogRow } from "#families/pieces/log_row";

export default prefab(
  "prefab/mine/mine_record_view",
  <Popup script="MineRecordView" frame="bg" title="矿区日志">
    <node w={606} h={860}>
      <list name="list" w={606} h={860} gap={8} select="none">
        <LogRow script="MineRecordItem" opens={false}>
          <MainButton small name="btnRevenge" text="复 仇" x={220} y={-24} hidden />
        </LogRow>
      </list>
      <EmptyHint text="还没有采集或抢夺的记录" />
    </node>
  </Popup>,
);
