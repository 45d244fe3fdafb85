/*
 * Checks that client and server agree on what each deed adds to the missions. Both tables get one
 * artificial mission per tracker, with the template's name as its id, so a count can be looked up
 * by that name on either side. The test then runs the deeds in order, comparing the server's
 * counts before and after each with the expected additions, and the client's counts with the
 * server's. The deeds share one player and build on each other: weapons must be forged before they
 * can be sold, and a repeated reward must add nothing.
 */
import { isDeepStrictEqual } from "node:util";
import { expect, test, vi } from "vitest";
import "#scripts";
import { ShopType, ViewConfig } from "#core/catalogues/view_config";
import { ClientConfig } from "#core/settings/client_config";
import { GameConst } from "#core/settings/game_const";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { REFRESH_AD } from "#horses/horse_const";
import { HorsePto } from "#horses/horse_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { NetName, NetworkManager } from "#net/network_manager";
import { DefensePto } from "#pve/city/defense_pto";
import { PvePto } from "#pve/campaign/pve_pto";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import forge from "#server/features/growth/forge";
import { makeHorse } from "#server/features/horses/breeding";
import { grantHorse } from "#server/features/horses/stable";
import { give } from "#server/features/items/items";
import missions, { addMissions, sendMissions } from "#server/features/missions/missions";
import { serverTable } from "#server/tables";
import { MarketPto } from "#shop/market/market_pto";
import { MonthlySignPto } from "#shop/sign_in/monthly_sign_pto";
import { arriveInBattle, press } from "#tests/arenas";
import { useGame } from "#tests/game";
import { MissionPto } from "../mission_pto";
import { roomMissions } from "../room_missions";
import type { MissionExtraData, MissionRow } from "../tables/mission";

const [COINS, RECRUIT, FORGE, RESEARCH, TALENT, FEED, LASSO, PILL] = [101001, 103010, 103000, 103006, 103001, 106000, 106001, 103017];
/**
 * A target that the deeds here never come near, so that no counting mission is completed halfway
 * through the list.
 */
const FAR = 1e9;
/** For something else than horses. */
const OTHER_AD = 14;

/** What the trial missions are about, and a target that is met at once. */
const about: Record<string, MissionExtraData> = {
  ItemCollectTemplate: { itemId: PILL },
  SellGoldTemplate: { itemId: COINS },
  FightCountsTemplate: { type: 3 },
  BoxSellTemplates: { itemType: "SB" },
  HorseHookRewardTemplate: { itemId: FEED },
  HorseCatchTemplate: { types: "1_2" },
  HorseApplyTemplate: { types: "1_2_3_4" },
  SoldierSelectTemplate: { sid: 102, amount: 1 },
  SoldierLvTemplate: { sid: 101 },
  BuildingUpgradeTemplate: { tmpId: 1005 },
  DailyMissionCompeteCntTemplate: { type: 2 },
  BoxSettingTemplate: { amount: 1 },
  PvpMatchTotalRankTemplate: { amount: 1 },
};
/** No mission uses these, so the server has no standing for them. */
const unused = ["LordLvTemplate", "GetMagicalOrGeneralTemplate", "MagicalOrGeneralTemplate", "TreasureLvCntTemplate"];
/**
 * Taken from the registered trackers, so a new one joins the test by itself and then needs a deed,
 * a standing on the server or a place among the exceptions.
 */
const trackers = Object.keys(roomMissions.trackers).filter((name) => !unused.includes(name));

/**
 * Puts the missions into the tables through `start`, since neither side has rows for these ids on
 * its own.
 */
const game = useGame({
  player: "veteran",
  // A mission for each tracker, too far off to end.
  start() {
    // Client and server read separate tables. A row missing from one of them would leave that side
    // without the mission.
    for (const rows of [TableManager.Instance.getWholeTable(TableConfig.INFO_MISSION), serverTable("info_mission")])
      for (const template of trackers) {
        // `about` is spread last, so its amount wins over FAR: SoldierSelectTemplate gets {
        // amount: 1, sid: 102 }, while FightCountsTemplate keeps 1e9 and gains type 3.
        const extraData = { amount: FAR, ...about[template] };
        (rows as Record<string, MissionRow>)[template] = { type: 999, description: "", sort: 1, reward: {}, template, extraData };
      }
  },
});

/**
 * Sends the bare call past the client's screens and their checks: ask("mbox_open", 5) sends
 * "rpc_server_mbox_open" with 5.
 */
const ask = (name: string, ...values: unknown[]): void => void NetworkManager.getNet(NetName.DEFAULT).send(`rpc_server_${name}`, ...values);
const command = (line: string) => () => game.command(line);
/**
 * Fixes the arguments when the list of deeds is built. A deed that depends on the state of the
 * moment, such as what can be sold, calls `ask` inside its own function instead.
 */
const request =
  (...call: Parameters<typeof ask>) =>
  () =>
    ask(...call);

type Counts = Record<string, number>;
/**
 * Covers all the trackers, so two results can be compared key by key. A mission that is missing on
 * either side throws here rather than passing as 0.
 */
const countsBy = (progressOf: (id: string) => number): Counts => Object.fromEntries(trackers.map((id) => [id, progressOf(id)]));
const inClient = (): Counts => countsBy((id) => MissionPto.getMissionObj(id)!.getProgress());
const inServer = (): Counts => countsBy((id) => game.player.of(missions).records.get(id)!.progress);

/**
 * Read when the deed runs: after five forgings it holds five places, the first sale takes one of
 * them and the next takes the remaining four.
 */
const sellable = (): number[] => game.player.of(forge).results.map(({ index }) => index);
const sign = (): void => ask("monthly_sign_sign", MonthlySignPto.ms!.ver, 0);
/**
 * `at` picks among horses of the same kind. The fusion needs two different ones, hence places 0
 * and 1.
 */
const horse = (tmpId: number, at = 0): string => HorsePto.getListByTmpId(tmpId)[at]!.hid;
/**
 * Opens the horse screen for either advert, so that the two deeds differ in the advert's id alone
 * and only REFRESH_AD may count as a refresh.
 */
const advert = (id: number) => async (): Promise<void> => {
  await game.open(ViewConfig.HORSE_CATCH);
  RewardAdHandler.vipPlayAd(id);
  await game.play(0.5);
};
/** Begins a fight, ends it that way, and leaves its result or the error's dialog. */
async function fight(end: () => unknown): Promise<void> {
  // Kind 3 is the one that the FightCountsTemplate mission is set to in `about`.
  await game.command("$fight 3");
  await arriveInBattle(game);
  await press(game, "btnDropAll");
  await end();
  // Waits for either outcome, because a cut line brings up the error's dialog and no result with
  // its buttons.
  await game.until(() => game.find("rowButtons") ?? game.text().includes("战斗出错"));
  await game.play(2.5);
  game.tap(game.find("btnNext") ?? "确定");
  // The next deed starts from the main screen, so the battle has to be over first.
  await game.until(() => !GameConst.IS_IN_BATTLE);
  // Takes out just the errors about the closed battle socket, and in place, so that `game.errors`
  // remains the same array and other errors stay in it.
  game.errors.splice(0, Infinity, ...game.errors.filter((error) => !error.includes("battle socket onClose")));
}
function buy(): void {
  // Reads the version and the goods at the moment of buying. The market's information must have
  // arrived by then, or there is nothing to take apart here.
  const { ver, mps } = MarketPto.getMarketInfo(ShopType.SECRET_ID)!;
  MarketPto.sendBuy(ShopType.SECRET_ID, mps[0]!.pid, 1, ver);
}

/** They also rise by what a deed happens to bring. */
const byChance = ["GeneralAddTemplate", "SellGoldTemplate", "ItemCollectTemplate"];

/** Nothing counts the first two, and robbers are counted where mines are robbed. */
const countedElsewhere = ["TrialFightNumTemplate", "JiangyinOpenRuneTemplate", "MineCollectOrRobCompeteTemplate"];

/** What each deed adds to the counts. Values that follow it are only compared. */
const deeds: [what: string, adds: Counts, run: () => unknown][] = [
  ["a recruit", { RecruitCntTemplate: 1 }, request("recruit", 1, 1)],
  ["ten recruits", { RecruitCntTemplate: 10 }, request("recruit", 1, 10)],
  ["a recruit from no pool", {}, request("recruit", 7, 1)],
  ["a new general", { GeneralAddTemplate: 1 }, command("$general 201005 0")],
  ["five weapons", { OpenBoxTemplate: 5, MagicalAddTemplate: 5, MillionForgeCntTemplate: 5 }, request("mbox_open", 5)],
  ["weapons before the last are sold", {}, request("mbox_open", 1)],
  ["selling one", { SellMagicalTemplate: 1, BoxSellTemplates: 1 }, () => ask("mbox_sell", sellable().slice(0, 1))],
  ["selling the rest", { SellMagicalTemplate: 4, BoxSellTemplates: 4 }, () => ask("mbox_sell", sellable())],
  ["selling nothing", {}, request("mbox_sell", [77])],
  ["a seal's level", { JiangyinUpgradeTemplate: 1 }, request("jiangyin_upgrade", 0)],
  ["a seal's levels at once", { JiangyinUpgradeTemplate: 1 }, request("jiangyin_upgrade", 1)],
  ["a talent", { TalentDrawTemplate: 1 }, request("talent_draw", 1)],
  ["a talent before the last is sold", {}, request("talent_draw", 1)],
  ["a tactic", { ZhanfaDrawTemplate: 1 }, request("zhanfa_draw", 1)],
  ["five tactics", { ZhanfaDrawTemplate: 5 }, request("zhanfa_draw", 5)],
  ["the taxes", { PveRewardCountsTemplate: 1 }, () => PvePto.getOnhookAward()],
  ["the taxes of hours to come", { PveQuickRewardCountsTemplate: 1 }, () => PvePto.rpcServerPveQuickHook()],
  ["a city's layout", { DefenseUpdateTemplate: 1 }, () => DefensePto.sendDefenseSave(DefensePto.getDefenseData())],
  ["a fusion", { HorseFusionTemplate: 1 }, () => ask("horse_fusion", horse(250201), horse(250201, 1))],
  ["other horses on offer", { HorseRefreshTemplate: 1 }, request("horse_catch_list_refresh", 2)],
  ["a tamed horse", { HorseAccquireTemplate: 1 }, request("horse_accquire", 1)],
  ["the same horse again", {}, request("horse_accquire", 1)],
  ["an advert for horses", { HorseRefreshTemplate: 1 }, advert(REFRESH_AD)],
  ["another advert beside them", {}, advert(OTHER_AD)],
  ["a caught horse", { HorseCatchTemplate: 1 }, request("horse_catch", 2)],
  ["a horse's level", { HorseUpgradeTemplate: 1 }, () => ask("horse_upgrade", horse(250201))],
  ["a horse on patrol", {}, () => ask("horse_hook_up", horse(250201), 1)],
  ["the patrol's income", { HorseHookRewardTemplate: 2400 }, request("horse_hook_draw")],
  ["other soldiers", { SoldierSelectTemplate: 1 }, request("soldier_select", 102)],
  ["an appraisal", { TreasureRecruitTemplate: 1 }, request("treasure_recruit", 1)],
  ["the trial's daily reward", { TrialDailyRewardTemplate: 1, TrialRewardTemplate: 1 }, request("trial_day_reward")],
  ["the same reward again", {}, request("trial_day_reward")],
  ["a friend", { FriendAddTemplate: 1 }, () => ask("friend_request", game.other().player.uid)],
  ["nobody as a friend", {}, request("friend_request", 5)],
  ["black goods", { ShopBuyTemplate: 1 }, buy],
  ["other black goods", { ShopRefreshTemplate: 1 }, () => MarketPto.sendRefresh(ShopType.SECRET_ID)],
  ["a sign-in of the first days", { SignTemplate: 1 }, request("day_check_in")],
  ["the month's sign-in", { SignTemplate: 1 }, sign],
  ["the same once more", {}, sign],
  ["a visit", { GuyHuntCntTemplate: 1 }, request("guy_hunting_hunt", 2)],
  ["many visits", { GuyHuntCntTemplate: 10 }, request("guy_hunting_hunt", 1)],
  ["a dig", { TreaHuntCntTemplate: 1 }, request("trea_hunting_hunt", 2)],
  ["many digs", { TreaHuntCntTemplate: 10 }, request("trea_hunting_hunt", 1)],
  ["a simulation", { WarSimulateCntTemplate: 1 }, request("war_simulate_simul", 2)],
  ["many simulations", { WarSimulateCntTemplate: 10 }, request("war_simulate_simul", 1)],
  ["a fight won at once", { FightCountsTemplate: 1 }, command("$fight 3 skip win")],
  ["a fight that is left", { FightCountsTemplate: 1 }, () => fight(() => press(game, "head/btnClose", "退出"))],
  [
    "a fight whose line is cut",
    {},
    () =>
      fight(() =>
        game.server
          .linesOf()
          .find(({ network }) => network === "battle")!
          .close(),
      ),
  ],
  ["the boards", { RankSeeTemplate: 1 }, () => game.open(ViewConfig.RANK)],
  ["the legion", { LegionOpenTemplate: 1 }, () => JumpViewUtils.gotoLegion()],
  ["pills", { ItemCollectTemplate: 3 }, command(`$give ${PILL} 3`)],
  ...["level 101", "stage 40", "wave 60", "trial 60", "famous 9", "forge 27", "sieges 5", "ladder 50", "soldier 101 30"].map(
    (line): (typeof deeds)[0] => [line, {}, command(`$${line}`)],
  ),
  ["the next day", { LoginCntTemplate: 1 }, command("$day")],
];

test("client and server count each deed once, and alike", async () => {
  // Makes the client report that it supports adverts, whatever the settings of the test run say.
  vi.spyOn(ClientConfig, "isSupportAds", "get").mockReturnValue(true);
  const { player } = game;
  // True for missions whose progress the server takes from a standing, such as a level, rather
  // than from adding up deeds.
  const isValue = (id: string): boolean => game.server.features.some(({ standings }) => standings?.[id]);
  // Leaves out the missions that follow a value, unless a deed names them. Thus "level 101" may
  // expect {} although it moves such values; they are still compared between client and server.
  const counted = trackers.filter((id) => !isValue(id) || deeds.some(([, adds]) => id in adds));
  // Opens the timed events before any deed: forging counts for MillionForgeCntTemplate only while
  // its event is on.
  for (const event of ["guyHunt", "treaHunt", "warSimulate", "millionForge"]) await game.command(`$phase ${event} open`);
  const supplies = [101000, COINS, RECRUIT, FORGE, RESEARCH, TALENT, FEED, LASSO, 103003, 103004, 103005, 112002, 112004, 112006];
  // Gives 100000 of each, so that no deed fails for want of means and looks like a missing count.
  give(player, "player.bornReward", Object.fromEntries(supplies.map((id) => [id, 1e5])));
  // Two horses of one kind, for the fusion to take.
  for (let i = 0; i < 2; i++) grantHorse(player, makeHorse(250201), "horse.catch");
  // The trackers' names serve as mission ids, since the rows were stored under them.
  sendMissions(player, addMissions(player, trackers));
  // Fetches the market's goods in advance; `buy` relies on them.
  MarketPto.rpc_server_market_info(ShopType.SECRET_ID);
  await game.play(0.5);
  await game.toMain();

  // Collected instead of asserted one by one, so a single run shows all the deeds that went wrong.
  const faults: unknown[] = [];
  // The trackers that must move at least once. Those that follow a value and the known exceptions
  // are left out; the others are struck off as soon as the server's count changes, and whatever
  // remains at the end fails the test.
  const unmoved = new Set(trackers.filter((id) => !isValue(id) && !countedElsewhere.includes(id)));
  const differing = (client: Counts, server: Counts) =>
    trackers.filter((id) => client[id] !== server[id]).map((id) => [id, client[id], server[id]]);
  for (const [what, adds, run] of deeds) {
    const before = inServer();
    // `await` accepts both kinds of deed, those that merely send a call and those that play a
    // whole fight.
    await run();
    // Leaves time for the call, its answer and the client's events before the two sides are read.
    await game.play(0.4);
    await game.toMain();
    const server = inServer();
    for (const id of unmoved) if (server[id] !== before[id]) unmoved.delete(id);
    // Gathers what really changed. Trackers in `byChance` are skipped unless the deed names them:
    // selling weapons may raise SellGoldTemplate unnoticed, but three pills must raise
    // ItemCollectTemplate by exactly 3.
    const added = Object.fromEntries(
      counted
        .filter((id) => server[id] !== before[id] && (id in adds || !byChance.includes(id)))
        .map((id) => [id, server[id]! - before[id]!]),
    );
    // Here nothing is skipped, so chance gains and followed values also have to be equal on both
    // sides.
    const apart = differing(inClient(), server);
    // Compares whole objects: an addition that was not expected is as much a fault as one that
    // failed to come, and the order of the keys does not matter.
    if (apart.length || !isDeepStrictEqual(added, adds)) faults.push({ what, adds, added, apart });
  }
  // After the restart the client has only what the server sends it, which shows that the counts
  // outlast the session.
  await game.restart();
  expect([faults, differing(inClient(), inServer())]).toEqual([[], []]);
  // A deed is missing above, or the server forgets to count one.
  expect([...unmoved]).toEqual([]);
});
