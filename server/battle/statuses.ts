import { BattleCmd } from "#battle/battle_const";
import type { Body, Status } from "./body";
import type { Field } from "./field";
import { framesOf } from "./setup";

/** A status as a skill or a mark gives it. */
export interface StatusRule {
  type: string;
  /** Without them it lasts. */
  secs?: number;
  /** The sign of the first picks the look; of a shield it is the amount. */
  args?: number[];
  /** What it hurts each second, in blows of the one who gave it. */
  sting?: number;
}

const stopping = new Set(["dizzy", "frozen", "jn203009_frozen"]);

export const burning: StatusRule = { type: "burning_hurt", secs: 4, sting: 0.15 };
export const poisoned: StatusRule = { type: "poison", secs: 4, sting: 0.1 };

/** A shield for a share of its bearer's hit points. */
export const shieldFor = ({ maxHp }: Body, share: number, secs?: number): StatusRule => ({
  type: "shield",
  secs,
  args: [Math.ceil(maxHp * share)],
});

export const isStopped = ({ statuses }: Body): boolean => statuses.some(({ type }) => stopping.has(type));
/** It strikes no blow, but may perform its skill. */
export const isDisarmed = (body: Body): boolean => !!body.statusOf("disarm");
/** It performs no skill, but may strike. */
export const isSilenced = (body: Body): boolean => !!body.statusOf("silence");

export function addStatus(field: Field, to: Body, from: Body, { type, secs = 0, args = [], sting = 0 }: StatusRule): Status | undefined {
  if (to.dead || to.kind === "wall") return undefined;
  const status: Status = {
    id: field.newId(),
    type,
    from,
    since: field.frame,
    until: secs ? field.frame + framesOf(secs) : Infinity,
    sting: sting * from.blow,
    shield: type === "shield" ? args[0]! : 0,
  };
  to.statuses.push(status);
  field.emit(BattleCmd.AddStatus, { id: status.id, to: to.id, from: from.id, type, args, secs });
  if (stopping.has(type)) field.endSkill(to, true);
  return status;
}

export function removeStatuses(field: Field, body: Body, goes: (status: Status) => boolean): void {
  if (!body.statuses.some(goes)) return;
  for (const { id } of body.statuses.filter(goes)) field.emit(BattleCmd.RemoveStatus, { id });
  body.statuses = body.statuses.filter((status) => !goes(status));
}

/** Takes off whatever the enemy has put on. */
export function purify(field: Field, body: Body): void {
  const isHostile = ({ from }: Status): boolean => from.side !== body.side;
  if (body.statuses.some(isHostile)) field.show(body, "purify", []);
  removeStatuses(field, body, isHostile);
}

/** Lets a body's shields take as much as they can, and tells how much that was. */
export function absorb(field: Field, body: Body, amount: number): number {
  let taken = 0;
  for (const status of body.statuses) {
    const part = Math.min(status.shield, amount - taken);
    status.shield -= part;
    taken += part;
  }
  removeStatuses(field, body, ({ type, shield }) => type === "shield" && !shield);
  return taken;
}
