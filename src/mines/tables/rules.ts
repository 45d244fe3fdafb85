/*
 * Writes the rules text of the mine from the figures in `misc`, so that a change there also
 * changes what players read.
 */
import { TextConfig } from "#core/catalogues/text_config";
import { rules } from "#core/tables/message_id";
import { misc } from "./mine";

/**
 * Takes the value of the first entry, `{ 101000: 200 }`, so the last sentence names a price of
 * 200.
 */
const [[, refresh]] = Object.entries(misc.refreshMineCost) as [[string, Record<number, number>]];

export default rules({
  [TextConfig.MINE]: [
    "派遣矿工采集资源点，可获得对应的资源。",
    "矿工越多、体力越充沛，采集越快。完成采集会消耗体力，每日0点恢复。",
    "也可以抢夺其他主公的资源点，同一矿区同时只能抢夺一处。",
    "资源点被拉到哪一方，资源就归哪一方；双方相争时矿主占优。",
    `资源点每日北京时间${misc.refreshTime.join("、")}点刷新，也可花费${Object.values(refresh)[0]}元宝立即刷新，正在采集的会保留。`,
  ],
});
