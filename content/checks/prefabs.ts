/*
 * Walks the node tree of each prefab and collects messages instead of stopping at the first. Which
 * prefab refers to which is gathered up front, and that graph is searched from each prefab before
 * its nodes are visited. Properties are looked up on one sample instance per component type,
 * shared by all calls.
 */
import { componentClass } from "#engine/scene/component";
import type { NodeData } from "#engine/scene/prefab";
import type { Project } from "../checks";
import { references } from "../deps";

const smallestTarget = 64;
const smallestText = 20;

/** Prefabs use registered components, don't need each other in a circle, and can be read and touched. */
export function checkPrefabs({ prefabs }: Project): string[] {
  const messages: string[] = [];
  const uses = new Map(
    prefabs.map(({ path, root }) => [
      path,
      references(root)
        .filter(({ type }) => type === "prefab")
        .map((used) => used.path),
    ]),
  );
  const circle = (path: string, trail: string[]): string[] | undefined => {
    // The trail may lead into a circle from outside; the slice drops that lead-in, so C > A > B >
    // A gives A > B > A.
    if (trail.includes(path)) return [...trail.slice(trail.indexOf(path)), path];
    for (const next of uses.get(path) ?? []) {
      const found = circle(next, [...trail, path]);
      if (found) return found;
    }
    return undefined;
  };
  for (const { path, place, root } of prefabs) {
    const say = (what: string): void => void messages.push(`${place}: "${path}": ${what}`);
    const round = circle(path, []);
    // A prefab that merely leads into a circle gets no message, since the circle then begins with
    // another path.
    if (round?.[0] === path) say(`the prefabs ${round.join(" > ")} need each other, so none could load: let code load one of them`);
    const visit = (node: NodeData): void => {
      const { name, w, h, comps = [], kids = [] } = node;
      for (const { type, size, ...others } of comps) {
        for (const key of Object.keys(others))
          if (!hasProperty(type, key)) say(`${type} of node "${name}" has no property "${key}": declare it in the class or mend the name`);
        if (!componentClass(type))
          say(`the component "${type}" of node "${name}" is not registered: write it with @component("${type}") or mend the name`);
        // A side without a measure counts as infinite and so passes. Mirrored nodes have negative
        // scales, hence the absolute value: 100 wide at sx -0.5 is 50, too small.
        const [wide, high] = [(w ?? Infinity) * Math.abs(node.sx ?? 1), (h ?? Infinity) * Math.abs(node.sy ?? 1)];
        if (type === "Button" && Math.min(wide, high) < smallestTarget)
          say(`the button "${name}" measures ${wide} x ${high}: fingers need ${smallestTarget} each way`);
        if (typeof size === "number" && size < smallestText) say(`the text "${name}" has size ${size}: eyes need ${smallestText}`);
      }
      for (const kid of kids) if (!kid.prefab) visit(kid);
    };
    visit(root);
  }
  return messages;
}

const samples = new Map<string, object | undefined>();

/** Whether a component declares the property; unknown components are reported elsewhere. */
function hasProperty(type: string, key: string): boolean {
  // Asks has, not get, because unregistered types are stored as undefined too and need no second
  // lookup.
  if (!samples.has(type)) {
    const Class = componentClass(type);
    samples.set(type, Class && new Class());
  }
  const sample = samples.get(type);
  return !sample || key in sample;
}
