import { app } from "#engine/scene/app";
import { type Asset, loadedBundle } from "#engine/assets/assets";
import { Component, nameOfComponent } from "#engine/scene/component";
import { input } from "#engine/input/input";
import { Node } from "#engine/scene/node";
import { scheduler } from "#engine/time/scheduler";
import { tweens } from "#engine/motion/tween";
import { EventManager } from "#core/events/event_manager";
import { RedDotManager, type RedDotNode } from "#core/red_dots/red_dot_manager";
import { ViewManager } from "#core/views/view_manager";

interface Listener {
  callback: { name: string };
  target: unknown;
}

const bundles = ["res", "common", "main_scene", "battle", "building"];

/** A listener, timer or tween's owner, as a developer would look for it. */
function nameOf(owner: unknown): string {
  if (owner instanceof Component) return `${nameOfComponent(owner)} on "${owner.node.name}"`;
  if (owner instanceof Node) return `the node "${owner.name}"`;
  if (typeof owner === "function") return owner.name;
  return (owner as object | null)?.constructor.name ?? "nobody";
}

const referenceOf = ({ bundle, path }: Asset): string => `a reference of the asset "${bundle}/${path}"`;

const isDead = (owner: unknown): boolean => (owner instanceof Component || owner instanceof Node) && !owner.isValid;

/** Everything that runs, listens or is held by someone right now, one line each. */
export function stillThere({ counts = (_owner: unknown): boolean => true, everyListener = false } = {}): string[] {
  const found: string[] = [];
  for (const [target, timers] of scheduler["timers"]) {
    if (counts(target))
      for (const { callback } of timers)
        found.push(`the timer "${callback.name || String(callback).replace(/\s+/g, " ").slice(0, 120)}" of ${nameOf(target)}`);
  }
  for (const { target } of tweens["running"]) if (counts(target)) found.push(`a tween of ${nameOf(target)}`);

  const listeners = (lists: ReadonlyMap<string, readonly Listener[]> | undefined, where: string): void => {
    for (const [type, list] of lists ?? []) {
      // Singletons and protocol classes listen for the whole run.
      for (const { target, callback } of list)
        if (everyListener || isDead(target) || !target)
          found.push(`the listener "${callback.name}" of ${nameOf(target)} for "${type}" ${where}`);
    }
  };
  listeners(EventManager.Instance["eventTarget"], "on the event bus");
  listeners(app.events["lists"], "of the app");
  listeners(input.events["lists"], "of the keys");

  const callbacks = (dot: RedDotNode): void => {
    for (const [key, { target, namePath }] of dot.updateCb)
      if (everyListener || isDead(target) || !target)
        found.push(`the callback "${key}" of ${nameOf(target)} for the red dot "${namePath}"`);
    for (const child of dot.children.values()) callbacks(child);
  };
  if (RedDotManager.Instance.root) callbacks(RedDotManager.Instance.root);

  const assets = bundles.flatMap((name) => loadedBundle(name)?.loadedAssets ?? []);
  const inner = new Map<Asset, number>();
  for (const asset of assets) for (const used of asset.uses) inner.set(used, (inner.get(used) ?? 0) + 1);
  for (const asset of assets) {
    // What other assets hold goes with them.
    for (let i = inner.get(asset) ?? 0; i < asset.refCount; i++) found.push(referenceOf(asset));
  }
  return found;
}

/**
 * The same for the whole client, where the main screen and the rooms' services go on: what has outlived its node, and the
 * layouts that no view holds.
 */
export function orphans(): string[] {
  const ofViews = [...ViewManager.Instance["nodes"]["viewPrefabs"].values()];
  const lines = newOnes(stillThere({ counts: isDead }), ofViews.map(referenceOf));
  return lines.filter((line) => !line.startsWith("a reference") || /\/prefab\/.*_view"$/.test(line));
}

/** What is there now beyond what was there before. */
export function newOnes(now: string[], before: string[]): string[] {
  const known = [...before];
  return now.filter((item) => {
    const at = known.indexOf(item);
    if (at >= 0) known.splice(at, 1);
    return at < 0;
  });
}
