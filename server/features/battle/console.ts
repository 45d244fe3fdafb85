/*
 * Offers a console command that turns typed words into a sample fight. The first word picks the
 * battle type; the others may ask for a skip, a sure end or certain enemy generals. Words that fit
 * none of these are refused, and the rest of the work is left to `fightSample`.
 */
import { BattleType } from "#battle/battle_const";
import { isFighting } from "#server/battle/start_fight";
import { feature } from "#server/feature";
import { serverTable } from "#server/tables";
import { fightSample } from "./fight_sample";

const names: Record<BattleType, string> = {
  [BattleType.PvPSiege]: "攻城掠地",
  [BattleType.PvEUnify]: "一统天下",
  [BattleType.PvPMatch]: "群雄争霸",
  [BattleType.Mine]: "矿区争夺",
  [BattleType.Friend]: "好友切磋",
  [BattleType.Trial]: "兵法试炼",
  [BattleType.FightSelf]: "试打自己的城池",
  [BattleType.LegionBoss]: "军团首领",
  [BattleType.LegionBattle]: "军团战",
  [BattleType.DefensePavilion]: "防守闯关",
  [BattleType.FightAlien]: "讨伐异族",
  [BattleType.AlienInvade]: "异族入侵",
  [BattleType.Maneuver]: "演武",
  [BattleType.Trial_MJ]: "名将试炼",
  [BattleType.LegionBrawl]: "军团乱斗",
  [BattleType.DUNGEON_MONSTER]: "地宫怪物",
  [BattleType.DUNGEON_PLAYER]: "地宫玩家",
};

/** The enemy's force for a sure end. */
const strengths: Record<string, number> = { win: 0.5, lose: 3 };

export default feature({
  name: "battle_console",
  calls: [],
  handlers: {},
  commands: {
    fight: {
      list: {
        ...Object.fromEntries(Object.entries(names).map(([type, name]) => [`战斗：${name}`, type])),
        "战斗：必胜": "1 win",
        "战斗：必败": "2 lose",
        "战斗：跳过群雄争霸": "3 skip win",
        "战斗：跳过演武": "13 skip",
        "战斗：指定敌将": "3 201012 202011 203010 204008",
      },
      // "3 skip win" gives type 3, skip true, strength 0.5 and no gids, so the sample chooses the
      // enemy's generals itself.
      run(player, word = "", ...more) {
        const type = Number(word);
        const words = more.map(String);
        const gids = [...new Set(words.filter((one) => Object.hasOwn(serverTable("info_generals"), one)))].map(Number);
        const ending = words.find((one) => Object.hasOwn(strengths, one));
        // Just the first of win and lose becomes `ending`, so a line with both is refused, as is
        // an id that the table of generals lacks.
        if (!(type in names) || words.some((one) => one !== "skip" && one !== ending && !gids.includes(Number(one)))) {
          return "give a type from 1 to 17, and if you like: skip, win or lose, and the ids of the enemy's generals";
        }
        // Asked here as well, because `fightSample` would return without telling the console why.
        if (isFighting(player)) return "a fight is going on";
        fightSample(player, type, {
          skip: words.includes("skip"),
          strength: strengths[ending ?? ""],
          gids: gids.length ? gids : undefined,
        });
      },
    },
  },
});
