import { table } from "#content/table";

export interface ExplainRow {
  desc: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    explain: ExplainRow;
  }
}

export default table<ExplainRow>("explain", {
  recruit: { desc: "点将可获得武将与武将碎片。\n每十次点将必得一名橙色及以上品质的武将。" },
});
