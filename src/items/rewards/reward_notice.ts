import { facts } from "#core/data/facts";
import { WonItems } from "#activities/won_items";
import { BattleType } from "#battle/battle_const";
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { itemTipExtraToObj } from "#core/data/map_tools";
import type { RewardEntry } from "#core/data/records";
import { ABOVE_REWARDS, TipsManager } from "#core/tips/tips_manager";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import type { ItemPto } from "../item_pto";
import type { NoticeExtra } from "../schema";

/** What the player has received, and from where. */
interface Notice {
  source: string;
  items: RewardEntry[];
  extra: NoticeExtra[];
  /** The player's items, which have heard of it. */
  own: typeof ItemPto;
}

type Step = (notice: Notice) => void;

const sound: Step = () => void AudioManager.ins.playSound(AudioConfig.GET_ITEM_AWARD);
const toasts: Step = ({ items }) => TipsManager.Instance.showItemTips(items);
const toastsAbove: Step = ({ items }) => TipsManager.Instance.showItemTips(items, ABOVE_REWARDS);
const float =
  (prefix: string): Step =>
  ({ items, own }) =>
    own.floatTips(items, prefix);
const event =
  (name: string): Step =>
  ({ items }) =>
    EventManager.Instance.emit(name, items);
const announced: Step = ({ items }) => WonItems.announce(items);
/** For a draw's screen to show; if the player has left it meanwhile, what is won is shown without it. */
const drawn =
  (name: string, unseen = announced): Step =>
  (notice) =>
    EventManager.Instance.hasEventListener(name) ? event(name)(notice) : unseen(notice);
const view =
  (entry: ViewEntry, params = ({ items }: Notice): unknown => items): Step =>
  (notice) =>
    void ViewManager.Instance.showView(entry, params(notice));
const popup = view(ViewConfig.ITEM_GET_VIEW);
const described = (desc: string): Step => view(ViewConfig.ITEM_GET_VIEW, ({ items }) => ({ desc, items }));

/** The screens of these sources show their rewards themselves. */
const silent = [
  "firstLogin",
  "pvp.fight",
  "match.fightNormalEnd",
  "match.fightVisitEnd",
  "pve.fightEnd",
  "horse.catch",
  "trial.challengeReward",
  "payPveHookTime",
  "payYuekaZhongshenka",
  "market.fastBuy",
  "legionBoss.fightResult",
  "legionBattle.endFight",
  "weekly_act.guy_hunt",
  "player.bornReward",
  "dw.fightEnd",
  "maneuver.fightEnd",
  "alienInvade.fightResult",
  "trialMJ.fight",
  "adv.adventure",
  "lbrawl.fightEnd",
  "module.activity.imperial_seal.main.reward",
  "dungeon.itemRecoverEnergy",
  "dungeon.teamCreate",
  "taglty.draw",
  "thorns.draw",
  "alienInvade.mopReward",
  "item.sysOpen",
];

/** What happens for each source, in this order. */
const reactions = new Map<string, Step[]>([
  ...silent.map((source): [string, Step[]] => [source, []]),
  ["mbox.sell", [event(EventConfig.BOX_SELL_JINBI_MISSION)]],
  ["mbox.sellRandReward", [toastsOutsideBattle]],
  ["mission.mainComplete", [toasts]],
  ["recruit.fixedReward", [toasts, sound]],
  ["recruit.general", [drawn(EventConfig.UPDATE_RECRUIT_RESULT, showRecruits)]],
  ["talent.sell", [event(EventConfig.TALENT_SELL_AWARD)]],
  ["mine.getSettle", [showMineRewards]],
  ["horse.getHookReward", [event(EventConfig.HORSE_HOOK_REWARD_MISSION), popup]],
  ["horse.break", [float("放生获得 ")]],
  ["treasure.recruit", [view(ViewConfig.TREASURE_RECRUIT_RESULT)]],
  ["zhanfa.draw", [view(ViewConfig.WAR_GET)]],
  ["lr.open", [sound, view(ViewConfig.LEGION_RED_PACKET_RESULT, ({ items, extra }) => ({ items, extra })), toastsAbove]],
  ["weekly_act.treaHunt_pick", [event(EventConfig.TREA_HUNT_RESULT_UPDATE)]],
  ["weekly_act.warSimul_simu", [event(EventConfig.TREA_HUNT_RESULT_UPDATE)]],
  ["activityHorse.pickHorse", [drawn(EventConfig.ACT_HORSE_RESULT)]],
  ["drawAct.draw", [drawn(EventConfig.ACT_TALENT_ITEM_RESULT)]],
  ["dungeon.eMonsterComp", [event(EventConfig.DUNGEON_EVENT_REWARD_UPDATE)]],
  ["dungeon.ePlayerComp", [event(EventConfig.DUNGEON_EVENT_REWARD_UPDATE)]],
  ["dungeon.eBoxOp", [sound, described("你冒着危险拾取了宝箱")]],
  ["dungeon.eSpecialOp", [sound, described("你仔细地在密室中翻找，得到了不少宝贝")]],
  ["dungeon.eSellBuy", [float("获得 ")]],
  ["dungeon.helpWin", [tellHelper]],
  ["dungeon.helpLose", [tellHelper]],
  ["dungeon.ePlayerHelpComp", [showHelp]],
]);

/** Shows what the player has received in the way of its source; unknown sources get the rewards popup. */
export function showReward(notice: Notice): void {
  for (const step of reactions.get(notice.source) ?? [sound, popup]) step(notice);
}

function toastsOutsideBattle(notice: Notice): void {
  if (!GameConst.IS_IN_BATTLE) toasts(notice);
}

function showMineRewards(notice: Notice): void {
  const fighting = GameConst.IS_IN_BATTLE && facts.battleType() === BattleType.Mine;
  if (fighting || ViewManager.Instance.isOpen(ViewConfig.MINE_VIEW.viewName)) toasts(notice);
  else notice.own.mineRwardsTag = true;
}

/** Card by card as at the altar, where the player could draw again; the rewards dialog waits for the end of a battle. */
function showRecruits(notice: Notice): void {
  const cards = view(ViewConfig.RECRUIT_RESULT_VIEW, ({ items }) => ({ items, exitFlag: true }));
  (GameConst.IS_IN_BATTLE ? announced : cards)(notice);
}

function tellHelper({ source, items, extra }: Notice): void {
  EventManager.Instance.emit(EventConfig.DUNGEON_HELP_REWARD_UPDATE, source, items, extra);
}

/** A teammate has beaten a rival for the player, who is only told while exploring. */
function showHelp(notice: Notice): void {
  if (!ViewManager.Instance.getView(ViewConfig.DUNGEON_EXPLORE.viewName)) return;
  const { helpHost = "", helpName = "", targetHost = "", targetName = "", hp = 0 } = itemTipExtraToObj(notice.extra);
  described(`【${helpHost}】${helpName}协助我击败【${targetHost}】${targetName}，造成${Number(hp) / 100}%伤害，我获得奖励：`)(notice);
  sound(notice);
}
