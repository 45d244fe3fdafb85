/** The bundles that a path's first segment can choose; every other path lies in "res". Players never get the showroom's. */
const routed = ["main", "main_scene", "common", "battle", "building", "showroom"];

export interface Place {
  bundle: string;
  /** Inside the bundle, without extension. */
  path: string;
}

/** Where an asset path leads: "common/atlas/common" is "atlas/common" of the bundle "common". */
export function route(path: string): Place {
  const slash = path.indexOf("/");
  const first = path.slice(0, slash);
  if (slash > 0 && routed.includes(first)) return { bundle: first, path: path.slice(slash + 1) };
  return { bundle: "res", path };
}

export const fileName = (path: string): string => path.slice(path.lastIndexOf("/") + 1);
