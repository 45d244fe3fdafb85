import { table } from "#content/table";

/** The chat's rules; one row. */
export interface ChatRow {
  /** The longest line. */
  msgLen: number;
  /** Lines that a channel keeps; counts above it are cut. */
  showMsgNum: number;
  openLv: number;
}

export interface EmoRow {
  /** Stands for the picture in texts. */
  emoStr: string;
  image: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    chat: ChatRow;
    emo: EmoRow;
  }
}

const faces = ["惊讶", "无语", "鄙视", "大笑", "行", "震惊", "晕", "吐", "爱心", "微笑", "哭", "发怒"];

export default [
  table<ChatRow>("chat", { 1: { msgLen: 200, showMsgNum: 50, openLv: 14 } }),
  table<EmoRow>(
    "emo",
    faces.map((face, i) => ({ id: i + 1, emoStr: `[em]${face}`, image: `img_chat_bq${`${i + 1}`.padStart(2, "0")}` })),
  ),
];
