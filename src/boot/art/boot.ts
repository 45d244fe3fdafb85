/** What the splash shows; it comes before everything else, so it has its own few pictures. */
import { atlas } from "#content/art/api";
import { bar, barGroove } from "#content/art/kit";

export default atlas("main/atlas/boot", { bar_bg: barGroove(), bar_fill: bar(["#ffe08a", "#f0a83a", "#c06f20"]) });
