import { table } from "#content/table";

/** Rich text. */
export interface MessageRow {
  message: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    message_id: MessageRow;
  }
}

const link = (text: string, param: string): string => `<color=#24609e click="onClicked" param="${param}"><u>${text}</u></color>`;

/**
 * What the help buttons of a room tell, by row of the text table: lines that get numbers, or a text as it stands. It lies in
 * the room's own tables, whose numbers it tells.
 */
export const rules = (texts: Record<number, string | string[]>) =>
  table<MessageRow>(
    "message_id",
    Object.fromEntries(
      Object.entries(texts).map(([id, text]) => [
        id,
        { message: typeof text === "string" ? text : text.map((line, i) => `${i + 1}.${line}`).join("\n") },
      ]),
    ),
  );

export default rules({
  1: "系统",
  2: "欢迎使用本游戏。请在游戏前仔细阅读用户协议与隐私政策。\n您创建角色并进入游戏，即表示您已阅读并同意上述内容。\n请合理安排游戏时间，享受健康生活。",
  3: "我们仅收集提供游戏服务所必需的信息，例如账号标识与设备型号。\n未经您的同意，我们不会向第三方提供您的个人信息。\n您可以随时联系客服查询或删除您的信息。",
  17: `我为大家发放了%d个红包，快来抢红包啦！${link("【前往】", "jumpView:28")}`,
  18: `感谢${link("%s", "uid:uid,2")}的红包，我获得了${link("%s", "itemId:itemId,2")}！`,
  1201: `队伍%d正招募探宝队员！\n${link("【申请加入】", "dungeonInvite:team,2")}`,
});
