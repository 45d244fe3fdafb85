// Lint's rule for the ground, the lowest folders of src/: it imports only what lies below, and no room.
import { relative, resolve, sep } from "node:path";
import { root } from "./steps.mjs";

/** From the lowest up; every other folder of src/ is a room. */
const ground = ["engine", "host", "core", "net", "sdk"];
const besideSrc = ["content", "server", "tests"];

const folderOf = (file) => /^src\/([^/]+)\//.exec(relative(root, file).split(sep).join("/"))?.[1];

const downwards = {
  create(context) {
    const own = folderOf(context.filename);
    const check = ({ source }) => {
      const path = source?.value;
      if (typeof path !== "string" || !/^[#.]/.test(path)) return;
      const target = path.startsWith("#") ? path.slice(1).split("/")[0] : folderOf(resolve(context.filename, "..", path));
      if (!target || besideSrc.includes(target) || ground.slice(0, ground.indexOf(own) + 1).includes(target)) return;
      const what = ground.includes(target) ? target : `the room ${target}`;
      const message = `${own} must not import ${what}: use an event, the view catalogue or #core/data/facts, or move the shared part down.`;
      context.report({ node: source, message });
    };
    return { ImportDeclaration: check, ExportNamedDeclaration: check, ExportAllDeclaration: check, ImportExpression: check };
  },
};

export default { meta: { name: "layers" }, rules: { downwards } };
