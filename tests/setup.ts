// Node.js 20 lacks a few things that the client expects of its host: the symbol under which standard decorators keep
// their notes, the navigator that PixiJS asks for the browser's name, and a canvas to measure texts on.
import "#engine/scene/metadata";
import "./canvas";

globalThis.navigator ??= { userAgent: "node" } as Navigator;
