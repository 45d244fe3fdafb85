import { GeneralQuality } from "#core/data/tool_const";
import { type Announcement, announcementCalls } from "#main/schema";
import { feature, type Player } from "#server/feature";
import type { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { theCast } from "#server/world/cast";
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

/** Each day somebody else of the player's host is lucky, with another general. */
function luckOfTheDay({ host, server }: Player): string {
  const ofToday = <T>(all: readonly T[]): T => all[server.today() % all.length]!;
  const { name } = ofToday(theCast().filter((one) => one.host === host));
  const general = ofToday(
    Object.values(serverTable("info_generals")).filter(({ isAtlas, quality }) => isAtlas && quality === GeneralQuality.RED),
  );
  return `恭喜 <color=#ffd86a>${name}</color> 在点将台招募到无双武将${general.name}！`;
}

/** Lines that scroll by while they are true, for whom the feature is open. */
const news: [code: string, content: string, isTrue: (server: GameServer) => boolean][] = [
  [
    "YZ",
    "讨伐异族今晚 20:00 开启，请各位主公整军备战。",
    (server) => weekdayOf(server.today()) <= 5 && server.now() < startOfDay(server.today()) + 20 * HOUR,
  ],
  ["JTJS", "军团竞赛报名进行中，快与盟友一同参加！", (server) => server.calendar.run("contest").phase === "signUp"],
];

/** What the operators have to say: one announcement that pops up, and lines that scroll by. */
export default feature({
  name: "gonggao",
  calls: announcementCalls,
  /** The day on which the player heard of the update. */
  state: () => ({ heardOn: 0 }),
  handlers: {},
  onEnter({ player: owner, send, server, state }) {
    // Who has no events yet has no update to hear of, and on the next day it is no news.
    if (isUnlocked(owner, "HUODONG")) state.heardOn ||= server.today();
    send.rpc_client_gonggao(state.heardOn === server.today() ? announcements : []);
    const lines = [
      luckOfTheDay(owner),
      ...news.map(([code, content, isTrue]) => (isUnlocked(owner, code) && isTrue(server) ? content : "")),
    ];
    // Whoever comes back after a broken line is told by the ids what is new.
    send.rpc_client_gonggao_scroll(
      1,
      lines.flatMap((content, i) => (content ? { id: 101 + i, title: "", content, link: "" } : [])),
    );
  },
});
