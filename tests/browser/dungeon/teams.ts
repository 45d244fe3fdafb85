import { walk } from "../../page";

export default walk("the dungeon's gate, teams, ranks and rewards", async (play) => {
  await play.open("SERVER_PREVIEW", { serverNames: ["7服 当阳", "8服 江夏", "9服 柴桑"], startTime: 1767585600, endTime: 1768104000 });
  await play.look("dungeon-servers", "活动时间");
});
