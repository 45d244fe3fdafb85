import { type Announcement, announcementCalls } from "#main/schema";
import { feature } from "#server/feature";
import player from "#server/features/player/player";
import type { GameServer } from "#server/game_server";
import { HOUR, startOfDay, weekdayOf } from "#server/world/time";

const announcements: Announcement[] = [
  {
    id: 1,
    title: "更新公告",
    content: [
      "亲爱的主公，本次更新内容如下：",
      "",
      "<color=#985a3c>一、新玩法</color>",
      "八荒会盟：与盟友共建联盟大帐，赢取会盟晶石，兑换稀世珍宝。",
      "",
      "<color=#985a3c>二、限时活动</color>",
      "夺宝奇兵、披荆斩棘轮番开启，参与即可获得丰厚奖励。各项活动的开放时间，可在主界面的“日程”中查看。",
      "",
      "<color=#985a3c>三、优化</color>",
      "1. 优化了坐骑与将印界面的显示。",
      "2. 缩短了战斗的加载时间。",
    ].join("\n"),
    link: "",
  },
];

/** Lines that scroll by; some only while they are true. */
const lines: [content: string, isTrue?: (server: GameServer) => boolean][] = [
  ["恭喜 <color=#ffd86a>西凉铁骑</color> 在点将台招募到无双武将吕布！"],
  [
    "讨伐异族今晚 20:00 开启，请各位主公整军备战。",
    (server) => weekdayOf(server.today()) <= 5 && server.now() < startOfDay(server.today()) + 20 * HOUR,
  ],
  ["军团竞赛报名进行中，快与盟友一同参加！", (server) => server.calendar.run("contest").phase === "signUp"],
];

/** What the operators have to say: one announcement that pops up, and lines that scroll by. */
export default feature({
  name: "gonggao",
  calls: announcementCalls,
  handlers: {},
  onEnter({ player: owner, send, server }) {
    // Who has yet to begin has no update to hear of.
    send.rpc_client_gonggao(owner.of(player).info.grade > 1 ? announcements : []);
    send.rpc_client_gonggao_scroll(
      1,
      lines.flatMap(([content, isTrue], i) => ((isTrue?.(server) ?? true) ? [{ id: 101 + i, title: "", content, link: "" }] : [])),
    );
  },
});
