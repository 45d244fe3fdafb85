// Rules of lint: what may import what (a circle is found by its own), and what all browsers can read.
import { relative, resolve, sep } from "node:path";
import { root } from "./steps.mjs";

/** From the lowest up; every other folder of src/ is a room. */
const ground = ["engine", "host", "core", "net", "sdk"];
const besideSrc = ["content", "server", "tests"];
/** What players don't load, as in src/scripts.ts. */
const atHome = /\/(art|pieces|prefabs|tables|texts)\/|^src\/showroom\/|\.test\.ts$/;

const pathOf = (file) => relative(root, file).split(sep).join("/");
const folderOf = (file) => /^src\/([^/]+)\//.exec(pathOf(file))?.[1];

/** Looks at each import, with the folder it leads to: a name below src/, or one of those beside it. */
const imports = (judge) => ({
  create(context) {
    const check = (node) => {
      const path = node.source?.value;
      if (typeof path !== "string" || !/^[#.]/.test(path)) return;
      const target = path.startsWith("#") ? path.slice(1).split("/")[0] : folderOf(resolve(context.filename, "..", path));
      const message = target && judge(context.filename, target, node);
      if (message) context.report({ node: node.source, message });
    };
    return { ImportDeclaration: check, ExportNamedDeclaration: check, ExportAllDeclaration: check, ImportExpression: check };
  },
});

/** The ground imports only what lies below, and no room. */
const downwards = imports((file, target) => {
  const own = folderOf(file);
  if (besideSrc.includes(target) || ground.slice(0, ground.indexOf(own) + 1).includes(target)) return;
  const what = ground.includes(target) ? target : `the room ${target}`;
  return `${own} must not import ${what}: use an event, the view catalogue or #core/data/facts, or move the shared part down.`;
});

/** The game's code takes nothing but types from what makes its content, serves or tests it. */
const shipped = imports((file, target, { importKind, exportKind }) => {
  if (!besideSrc.includes(target) || importKind === "type" || exportKind === "type" || atHome.test(pathOf(file))) return;
  return `Players would load ${target}/ too: move what needs it to a folder art/ or pieces/.`;
});

/** What iOS 15 can't even read; one such place would keep the whole game from starting there. Missing methods are in index.html. */
const readable = {
  create(context) {
    const refuse = (node) => context.report({ node, message: "Safari reads this only from 16.4 on: write it otherwise." });
    return { StaticBlock: refuse, Literal: (node) => /\(\?<[=!]/.test(node.regex?.pattern) && refuse(node) };
  },
};

export default { meta: { name: "layers" }, rules: { downwards, shipped, readable } };
