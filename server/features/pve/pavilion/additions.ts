import { random } from "#engine/time/time";
import { serverTable } from "#server/tables";
import { AdditionType, isSameAddition } from "#pve/pavilion/pavilion_const";
import type { DefenceWarProp, DefenceWarSetting } from "#pve/pavilion/schema";
import type { Army } from "#server/battle/start_fight";
import { dice } from "#server/world/dice";

const OFFERS = 3;

export const addition = (id: string, type: AdditionType, qua: number, lv = 0): DefenceWarProp => ({
  id,
  type,
  qua,
  lv,
  val: 250 * qua * (lv + 1),
});

export const veteranAdditions = (): DefenceWarProp[] => [
  addition("WJSX1002", AdditionType.All, 5),
  addition("WJSX1008", AdditionType.Sheild, 3, 1),
  addition("WJSX1005", AdditionType.Bow, 4),
];

/** Three different new ones; every other time the last is instead one that the player holds. */
export function rollOffers(held: readonly DefenceWarProp[]): DefenceWarProp[] {
  const draw = dice("additions", Math.floor(random() * 2 ** 31));
  const again = held.length && draw(2) ? held[draw(held.length)] : undefined;
  const ids = Object.keys(serverTable("info_defence_war_attr")).filter((id) => id !== again?.id);
  const fresh = (id: string): DefenceWarProp => {
    const offer = addition(id, draw(5), 1 + draw(5));
    return held.some((other) => isSameAddition(other, offer)) ? fresh(id) : offer;
  };
  const offers = Array.from({ length: OFFERS }, () => fresh(ids.splice(draw(ids.length), 1)[0]!));
  return again ? offers.with(-1, addition(again.id, again.type, again.qua)) : offers;
}

/** Raises the same addition or fills a free slot; false when there is neither. */
export function keep(held: DefenceWarProp[], offer: DefenceWarProp, slots: number): boolean {
  const same = held.findIndex((other) => isSameAddition(other, offer));
  if (same >= 0) held[same] = addition(offer.id, offer.type, offer.qua, held[same]!.lv + 1);
  else if (held.length < slots) held.push(offer);
  else return false;
  return true;
}

/** More than any addition is worth. */
const WISHED = 1_000_000;
const CLASSES = 4;

/**
 * Takes the offer that helps most: a raised addition adds to what is held, a new one may have to replace the worst. What a
 * ticked filter names is better than all that none names.
 */
export function keepByPresets(held: DefenceWarProp[], offers: readonly DefenceWarProp[], slots: number, { sets }: DefenceWarSetting): void {
  const isWished = ({ id, type }: DefenceWarProp): boolean =>
    sets.some(({ isSet, attrIds }, i) => isSet && attrIds.includes(id) && [AdditionType.All, i + 1].includes(type));
  const worthOf = (one: DefenceWarProp): number => one.val * (one.type === AdditionType.All ? CLASSES : 1) + (isWished(one) ? WISHED : 0);
  const worst = held.length < slots ? undefined : held.toSorted((a, b) => worthOf(a) - worthOf(b))[0];
  const gainOf = (offer: DefenceWarProp): number =>
    worthOf(offer) - (worst && !held.some((other) => isSameAddition(other, offer)) ? worthOf(worst) : 0);
  const best = offers.toSorted((a, b) => gainOf(b) - gainOf(a))[0]!;
  if (gainOf(best) > 0 && !keep(held, best, slots)) held[held.indexOf(worst!)] = best;
}

/** Whatever its attribute, an addition makes the generals of its class stronger by its value. */
export function withAdditions(army: Army, held: readonly DefenceWarProp[]): Army {
  const generals = army.generals.map((general) => {
    const types = [AdditionType.All, serverTable("info_generals")[general.gid]!.fightType];
    const bonus = held.reduce((sum, { type, val }) => sum + (types.includes(type) ? val : 0), 0);
    return { ...general, force: Math.round(general.force * (1 + bonus / 10000)) };
  });
  return { ...army, generals };
}
