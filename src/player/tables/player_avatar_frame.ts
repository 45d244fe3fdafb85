import { table } from "#content/table";

/** A frame around the player's head. */
export interface AvatarFrameRow {
  /** How it is unlocked. */
  conditionDesc: string;
  desc: string;
  itemId: number;
  order: number;
  quality: number;
  /** Its picture in "common/atlas/common". */
  res: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    player_avatar_frame: AvatarFrameRow;
  }
}

export default table<AvatarFrameRow>("player_avatar_frame", {
  0: { conditionDesc: "初始默认解锁", desc: "头像框-乱斗", itemId: 112019, order: 1, quality: 3, res: "frame_common_head06" },
  1: { conditionDesc: "新手7天签到", desc: "头像框-破阵", itemId: 112020, order: 2, quality: 4, res: "frame_common_head07" },
  2: { conditionDesc: "敬请期待", desc: "头像框-千钧", itemId: 112021, order: 3, quality: 5, res: "frame_common_head08" },
});
