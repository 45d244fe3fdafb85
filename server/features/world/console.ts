import { feature, type Player, wholeNumber } from "#server/feature";
import missions, { setMainIndex } from "#server/features/missions/missions";
import { setLevel } from "#server/features/player/lord";
import player from "#server/features/player/player";
import { boardView } from "#server/world/boards";
import { OLD_HOST, VETERAN } from "#server/world/hosts";
import { DAY, HOUR } from "#server/world/time";

/** Moves the clock by a number of these, a year at most. */
const forwardBy =
  (unit: number) =>
  ({ server }: Player, word = "1"): string | void => {
    const most = (366 * DAY) / unit;
    const count = wholeNumber(word, 1, most);
    return count ? server.forward(count * unit) : `the number must be from 1 to ${most}`;
  };

/** The console's commands that move the whole world: clock and boards. */
export default feature({
  name: "world",
  calls: [],
  // Its rows come first.
  order: 1,
  handlers: {},
  commands: {
    open: {
      list: { 开启全部功能: "" },
      run(owner) {
        if (owner.of(player).info.grade < VETERAN.grade) setLevel(owner, VETERAN.grade);
        if (owner.of(missions).mainIndex < VETERAN.mainIndex) setMainIndex(owner, VETERAN.mainIndex);
        if (owner.worldDay < OLD_HOST.firstDay) owner.server.age(owner, OLD_HOST.firstDay - owner.worldDay);
      },
    },
    hour: { list: { "过去 1 小时": "1" }, run: forwardBy(HOUR) },
    day: { list: { 进入下一天: "", "过去 7 天": "7" }, run: forwardBy(DAY) },
    time: {
      list: {
        "来到下一个 10:00（地宫开放）": "10:00",
        "来到下一个 22:00（地宫关闭）": "22:00",
        "来到周一 12:00（军团首领开放）": "12:00 1",
        "来到周六 12:00（军团首领休战）": "12:00 6",
        "来到周日 23:54（演武即将结算）": "23:54 7",
      },
      run({ server }, time = "", weekday) {
        const [, hour, minute = "0"] = /^([01]?\d|2[0-3])(?::([0-5]\d))?$/.exec(time) ?? [];
        const day = weekday === undefined ? undefined : wholeNumber(weekday, 1, 7);
        if (!hour || (weekday && !day)) return "give a time such as 20:30, and after it a weekday from 1 to 7 if you like";
        return server.moveTo({ weekday: day, hour: Number(hour), minute: Number(minute) });
      },
    },
    board: {
      list: { "排行榜：正常": "full", "排行榜：自己未上榜": "unplaced", "排行榜：空榜": "empty" },
      run({ server }, mode) {
        if (mode !== "full" && mode !== "unplaced" && mode !== "empty") return "boards are full, unplaced or empty";
        boardView(server).mode = mode;
      },
    },
  },
});
