/*
 * Lets a player draw talents, wear one for a template, and sell those left over. A draw puts the
 * new talents into `owned` at once and lists them as offers, which refer to them by tid; a swap
 * exchanges an offer with the worn talent, and a sale removes offer and talent together. No new
 * draw starts while offers remain. The potential (`score`) shifts the quality of a draw, and the
 * grade, which grows with drawing, its level. classForce values a class both for its power and for
 * the comparison sent with an offer.
 */
import { int64ToNumArr } from "#core/text/number_text";
import { random } from "#engine/time/time";
import { TalentAutoSetting, TalentRecord, WarTalentInfo, talentCalls } from "#growth/talents/schema";
import { FIGHT_TYPES, type QualityWeights, qualityTableOf, weightsAt } from "#growth/talents/talent_rules";
import { type Player, feature, wholeNumber } from "#server/feature";
import { sendPower } from "#server/features/generals/lineup";
import { type Boost, boostOf } from "#server/features/generals/strength";
import { give, take } from "#server/features/items/items";
import { advance, followStanding } from "#server/features/missions/missions";
import { serverTable } from "#server/tables";

const [COINS, EXP_OF_A_DRAW] = [101001, 10];
/** What a class's skill is worth, by the levels of its talents and the seconds in between: about a fifth of the talents. */
const SKILL_FORCE = 3000;

interface Offer {
  index: number;
  openId: number;
  /**
   * The tid taken off in exchange, or 0 when there was none. Once set, it is this talent that the
   * offer stands for.
   */
  swapId: number;
}

interface Talents {
  info: WarTalentInfo;
  setting: TalentAutoSetting;
  owned: Map<number, TalentRecord>;
  /** The tid in the slot of each template. */
  worn: Map<number, number>;
  offers: Offer[];
  /**
   * Raised before use, so the first tid is 1 and 0 can mean none in `worn` and `swapId`.
   */
  lastTid: number;
}

const misc = () => serverTable("info_talent_misc")[1]!;
const templates = (): number[] => Object.keys(serverTable("info_talent_infomation")).map(Number);
const templatesOf = (fightType: number): number[] =>
  templates().filter((id) => serverTable("info_talent_infomation")[id]!.fightType === fightType);
const upTo = (count: number): number => Math.floor(random() * count);
/** About a quarter of a weapon of the same quality and level: a class has three of each. */
const forceOf = (talent?: TalentRecord): number => (talent ? talent.qua * (talent.lv + 4) * 100 : 0);
const wornAt = ({ owned, worn }: Talents, template: number) => owned.get(worn.get(template) ?? 0);
const offered = ({ owned }: Talents, { openId, swapId }: Offer): TalentRecord => owned.get(swapId || openId)!;

/** Its attributes follow each other in the table, from the place `first`. */
function create(state: Talents, tfTmpId: number, qua: number, lv: number, first: number): TalentRecord {
  const ids = Object.keys(serverTable("info_talent_props"));
  // The level decides how many attributes are open; their ids run on from `first` and wrap round
  // the table. Quality 6 at level 16 gives 6 * 20 * 0.4 = 48, or 840 for TFXM1008, rounded up
  // where needed.
  const props = Object.values(misc().propSlotOpen)
    .filter((open) => lv >= open)
    .map((_, i) => ids[(first + i) % ids.length]!)
    .map((id) => ({ id, args: [Math.ceil(qua * (lv + 4) * ({ TFXM1007: 0.5, TFXM1008: 7 }[id] ?? 0.4))] }));
  const talent = { tid: ++state.lastTid, tfTmpId, qua, lv, props };
  state.owned.set(talent.tid, talent);
  return talent;
}

/**
 * The grade is raised before the level is rolled, so the draw that fills the bar already profits
 * from it. Grade 22 gives levels 20 to 24; grade 1 would give -1 to 3, and the floor makes that 1
 * to 3. What `exp` has beyond the cost is dropped, and a grade without a cost gathers none.
 */
function comprehend(state: Talents): TalentRecord {
  const { info } = state;
  const table = serverTable(`info_talent_quality_${qualityTableOf(info.score) + 1}`) as Record<string, QualityWeights>;
  // The weights have to cover 10000, as a roll past their sum finds no entry. The quality is the
  // number in the key: `weight7` gives 7.
  let at = random() * 10000;
  const [weight] = Object.entries(weightsAt(table, info.score)!).find(([, chance]) => (at -= chance) < 0)!;
  const cost = serverTable("info_talent_upgrade")[info.grade]?.costExp;
  info.totalDrawCnt++;
  if (cost && (info.exp += EXP_OF_A_DRAW) >= cost) Object.assign(info, { grade: info.grade + 1, exp: 0 });
  const all = templates();
  return create(state, all[upTo(all.length)]!, Number(weight.replace("weight", "")), Math.max(1, info.grade - 2 + upTo(5)), upTo(6));
}

function totalsOf(state: Talents, fightType: number): Record<string, number> {
  const totals: Record<string, number> = {};
  for (const { id, args } of templatesOf(fightType).flatMap((template) => wornAt(state, template)?.props ?? []))
    totals[id] = (totals[id] ?? 0) + args[0]!;
  return totals;
}

/** The power of a class's talents with the skill that they have unlocked, as they are or with this one among them. */
function classForce(state: Talents, fightType: number, other?: TalentRecord): number {
  const slots = templatesOf(fightType).map((id) => (id === other?.tfTmpId ? other : wornAt(state, id)));
  // An empty slot counts as quality 0, so a single gap decides which skill matches.
  const lowest = Math.min(...slots.map((talent) => talent?.qua ?? 0));
  const skill = Object.values(serverTable("info_talent_suit_skill")).find(({ activeQuality }) => activeQuality === lowest);
  // Without a skill the seconds are Infinity and the skill's part becomes 0. With levels adding up
  // to 60 and 20 seconds it is 3000 * 60 / 20 = 9000.
  const [seconds = Infinity] = Object.values(skill?.buffArgs[fightType] ?? {})[0] ?? [];
  const levels = slots.reduce((sum, talent) => sum + (talent?.lv ?? 0), 0);
  return slots.reduce((sum, talent) => sum + forceOf(talent), Math.round((SKILL_FORCE * levels) / seconds));
}

function sendSlots(owner: Player): void {
  const state = owner.of(talents);
  const formations = FIGHT_TYPES.map((fightType) => ({ fightType, tids: templatesOf(fightType).map((id) => state.worn.get(id) ?? 0) }));
  owner.push(talentCalls, "rpc_client_talent_formation", formations);
  for (const fightType of FIGHT_TYPES)
    owner.push(talentCalls, "rpc_client_talent_prop", fightType, JSON.stringify(totalsOf(state, fightType)));
}

function sendOffers(owner: Player): void {
  const state = owner.of(talents);
  const results = state.offers.map((offer) => {
    const talent = offered(state, offer);
    const { fightType } = serverTable("info_talent_infomation")[talent.tfTmpId]!;
    // Nothing for an empty slot: whatever fits it is worth stopping for.
    const present = wornAt(state, talent.tfTmpId) ? classForce(state, fightType) : 0;
    return { ...offer, fmtForce: int64ToNumArr(present), swapForce: int64ToNumArr(classForce(state, fightType, talent)) };
  });
  owner.push(talentCalls, "rpc_client_talent_draw_info", results);
}

/**
 * Looks the talents up before the offers go, because an offer is the way to its tid. An offer
 * already swapped sells the talent that was taken off. Indexes without an offer are passed over;
 * if none fits, nothing is paid and the offers are just sent again. Quality 6 at level 16 brings 6
 * * 20 + 16 = 136 coins.
 */
function sell(owner: Player, indexes: readonly number[]): boolean {
  const state = owner.of(talents);
  const sold = state.offers.filter(({ index }) => indexes.includes(index)).map((offer) => offered(state, offer));
  state.offers = state.offers.filter(({ index }) => !indexes.includes(index));
  if (sold.length) give(owner, "talent.sell", { [COINS]: sold.reduce((sum, { qua, lv }) => sum + qua * 20 + lv, 0) });
  sendOffers(owner);
  for (const { tid } of sold) {
    state.owned.delete(tid);
    owner.push(talentCalls, "rpc_client_talent_del", tid);
  }
  return sold.length > 0;
}

/** Comprehending talents, wearing and selling them, and the potential. */
const talents = feature({
  name: "talents",
  calls: talentCalls,
  state({ isVeteran }): Talents {
    const info = isVeteran ? { grade: 22, exp: 380, score: 2600, totalDrawCnt: 731 } : { grade: 1, exp: 0, score: 0, totalDrawCnt: 0 };
    const state: Talents = { info, setting: { qua: 0, amount: 0, extra: "" }, owned: new Map(), worn: new Map(), offers: [], lastTid: 0 };
    // Fills the first 11 templates. (i * 5) % 11 hits each number from 0 to 10 once, which spreads
    // the levels over 12 to 22.
    if (isVeteran)
      for (const [i, qua] of [6, 7, 6, 8, 8, 9, 5, 4, 7, 6, 5].entries())
        state.worn.set(templates()[i]!, create(state, templates()[i]!, qua, 12 + ((i * 5) % 11), i * 2).tid);
    return state;
  },
  handlers: {
    rpc_server_talent_draw({ player, send, state }, count) {
      // A single draw needs no grade. A bigger count needs the grade in `selectOpenCnt`, and one
      // not listed there would need Infinity, so it is refused.
      const open = count === 1 || state.info.grade >= (misc().selectOpenCnt[count] ?? Infinity);
      if (!open || state.offers.length || !take(player, { [misc().actTalentCost]: count })) {
        sendOffers(player);
        return send.rpc_client_talent_draw(count, 0);
      }
      for (let index = 1; index <= count; index++) {
        const talent = comprehend(state);
        state.offers.push({ index, openId: talent.tid, swapId: 0 });
        send.rpc_client_talent_add(talent);
      }
      advance(player, "TalentDrawTemplate", count);
      followStanding(player);
      send.rpc_client_talent_info(state.info);
      sendOffers(player);
      send.rpc_client_talent_draw(count, 1);
    },
    rpc_server_talent_swap({ player, send, state }, index) {
      const offer = state.offers.find((one) => one.index === index);
      if (offer) {
        const { tid, tfTmpId } = offered(state, offer);
        // Swapping twice undoes itself: with tid 5 worn and 12 offered, the first swap leaves 12
        // worn and 5 in `swapId`, the second 5 worn and 12 in `swapId`.
        offer.swapId = state.worn.get(tfTmpId) ?? 0;
        state.worn.set(tfTmpId, tid);
        // An empty slot gives nothing back. If the offer stayed, it would still point to the
        // talent now worn, and selling it would delete what the slot holds.
        if (!offer.swapId) state.offers = state.offers.filter((one) => one !== offer);
        sendSlots(player);
        sendPower(player);
      }
      sendOffers(player);
      send.rpc_client_talent_swap(offer ? 1 : 0);
    },
    rpc_server_talent_sell: ({ player, send }, indexes) => send.rpc_client_talent_sell(indexes, sell(player, indexes) ? 1 : 0),
    rpc_server_talent_uncondition_sell: ({ player }, indexes) => void sell(player, indexes),
    rpc_server_talent_upscore({ player, send, state: { info } }, count) {
      const { itemId, amount, score } = misc().upScoreCost;
      // Partial points are cut off: at 5 points for 2 items, 5 items give 12. A step that gains
      // nothing or would pass the maximum is refused as a whole, not capped, and costs nothing.
      const reached = info.score + Math.floor((count / amount) * score);
      const allowed = reached > info.score && reached <= misc().maxScore && take(player, { [itemId]: count });
      if (allowed) {
        info.score = reached;
        send.rpc_client_talent_info(info);
      }
      send.rpc_client_talent_upscore(allowed ? 1 : 0);
    },
    rpc_server_talent_setting({ send, state }, setting) {
      send.rpc_client_talent_setting_info((state.setting = setting));
      send.rpc_client_talent_setting(1);
    },
  },
  commands: {
    potential: {
      list: { 天赋潜能9900: "9900", 天赋潜能归零: "0" },
      run(owner, word): string | void {
        const score = wholeNumber(word, 0, misc().maxScore);
        // Compared with undefined, since 0 is a potential that may be set.
        if (score === undefined) return "name the potential, 0 to 10000";
        owner.push(talentCalls, "rpc_client_talent_info", Object.assign(owner.of(talents).info, { score }));
      },
    },
  },
  standings: {
    TalentDrawTotalTemplate: (owner): number => owner.of(talents).info.totalDrawCnt,
    TalentTotalGradeTemplate: (owner): number => owner.of(talents).info.grade,
  },
  strengthens(owner, { fightType }): Boost[] {
    const state = owner.of(talents);
    // `force` comes after the spread, so classForce replaces whatever power boostOf gives.
    return [{ ...boostOf(totalsOf(state, fightType)), force: classForce(state, fightType) }];
  },
  onEnter({ player, send, state }) {
    send.rpc_client_talent_list([...state.owned.values()]);
    send.rpc_client_talent_info(state.info);
    send.rpc_client_talent_setting_info(state.setting);
    sendSlots(player);
    sendOffers(player);
  },
});
export default talents;
