import { expect, test } from "vitest";
import { build } from "#engine/scene/prefab";
import { prefab, ref } from "./prefab";

const icon = prefab(
  "common/prefab/icon",
  <node w={20} h={20}>
    <node name="inner" />
  </node>,
);

test("rows, columns and grids put children side by side whatever their anchor, scale and sign", () => {
  const { root } = prefab(
    "prefab/test",
    <column w={200} gap={10} padding={[5, 0]} align="start">
      <row name="row" gap={4} align="start">
        <node name="a" w={10} h={10} ax={0} ay={1} />
        <node name="free" free x={1} y={2} />
        <node name="b" w={10} h={30} scale={2} ax={1} />
        <node name="c" w={10} h={10} scale={[-1, 1]} ax={0} />
      </row>
      <row name="wide" w={200} justify="between">
        <node name="d" w={20} h={20} />
        <nested of={icon} name="e" />
      </row>
      <grid name="grid" columns={2} gap={2}>
        {["f", "g", "h"].map((name) => (
          <node name={name} w={10} h={10} />
        ))}
      </grid>
    </column>,
  );
  const tree = build(root);
  const corner = (path: string): number[] => {
    const { x, y, height } = tree.childByPath(path)!.worldRect;
    return [x + 100, tree.height / 2 - y - height];
  };
  const corners = Object.fromEntries(
    ["row/a", "row/b", "row/c", "wide/d", "wide/e", "grid/g", "grid/h"].map((path) => [path, corner(path)]),
  );
  expect(corners).toEqual({
    "row/a": [0, 5],
    "row/b": [14, 5],
    "row/c": [38, 5],
    "wide/d": [0, 75],
    "wide/e": [180, 75],
    "grid/g": [12, 105],
    "grid/h": [0, 117],
  });
  expect(tree.childByPath("row/free")).toMatchObject({ x: 1, y: 2 });
});

test("references lead to the nearest node of the name, past unnamed twins and never into a nested prefab", () => {
  const bar = (name: string) => (
    <row>
      <progress name={name} w={100} h={10} bar="common/atlas/common:bar" />
    </row>
  );
  const { root } = prefab(
    "prefab/test",
    <node script="TestView" props={{ second: ref("two", "ProgressBar") }}>
      {bar("one")}
      {bar("two")}
    </node>,
  );
  expect(root.comps).toEqual([{ type: "TestView", second: { $comp: ["row2/two", "ProgressBar"] } }]);
  expect(root.kids![1]!.kids![0]!.comps).toContainEqual(expect.objectContaining({ bar: { $node: "row2/two/bar" } }));
  const hidden = () =>
    prefab(
      "prefab/test",
      <node script="TestView" props={{ x: ref("inner") }}>
        <nested of={icon} />
      </node>,
    );
  expect(hidden).toThrow(/content\/prefab\.test\.tsx:\d+: "prefab\/test": <test> refers to "inner", which the prefab lacks/);
});

test("a faulty element is named with its source line and the fix", () => {
  expect(() => (
    <row>
      <node name="bare" />
    </row>
  )).toThrow(/content\/prefab\.test\.tsx:\d+: <row>: the size of its child "bare" is unknown: give it w and h/);
});
